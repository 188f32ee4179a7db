/** The editions that have the assistant, by the build's brand code. */
export const AI_ODM_LIST = ['CRV'];

/** The countries in which it is offered. */
export const AI_REGION_LIST = [
  1, 3, 13, 19, 28, 32, 44, 47, 48, 49, 52, 56, 60, 61, 68, 73, 79, 81, 83, 84, 85, 86, 88, 89, 94, 96, 98, 100, 101, 103, 107, 115, 121,
  127, 129, 131, 139, 140, 143, 144, 153, 157, 161, 162, 166, 168, 170, 171, 172, 180, 186, 200, 201, 202, 203, 205, 207, 208, 211, 212,
  213,
].map((number) => `config.station.country.${number}`);

export const isAssistantOffered = (brand: string, region: string | null | undefined) =>
  AI_ODM_LIST.includes(brand) && AI_REGION_LIST.includes(region ?? '');
