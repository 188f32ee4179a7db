export type Organisation = {
  id: string;
  parentId?: string;
  name: string;
  orgCode: string;
  platformCode: string | null;
  contact: string;
  email: string;
  address: string;
  /** Country key of the option lists. */
  countryCode: string;
  createDate: number;
  isEndLevel?: boolean;
};

const organisation = (id: string, parentId: string | undefined, name: string, more: Partial<Organisation> = {}): Organisation => ({
  id,
  parentId,
  name,
  orgCode: `ORG${id.padStart(5, '0')}`,
  platformCode: 'CRV',
  contact: 'Alex Weber',
  email: `office${id}@example.com`,
  address: `Sonnenallee ${id}, Munich`,
  countryCode: 'config.station.country.49',
  createDate: Date.parse('2024-03-05T07:09:10Z'),
  ...more,
});

/** The organisation of the installer's account; a site that names no other belongs to it. */
export const installerOrg = organisation('2', '1', 'Sunward Solar', { orgCode: 'TR58AREA' });

/** The demo account is offered the organisations too. Its own stands apart from all others. */
export const demoOrg = organisation('7', undefined, 'Demo Solar');

export const organisations = [
  organisation('1', undefined, 'Head office', { orgCode: 'KX71BASE' }),
  installerOrg,
  organisation('3', '2', 'Sunward North'),
  organisation('4', '3', 'Hamburg Service', { isEndLevel: true }),
  organisation('5', '2', 'Sunward South'),
  organisation('6', '1', 'Polar Energy', { platformCode: 'YRV' }),
  demoOrg,
];

/** 2,000 more below the installer's: 20 regions of 99 branches. */
export const manyOrganisations = [
  ...organisations,
  ...Array.from({ length: 2000 }, (_, index) => {
    const region = Math.floor(index / 100);
    const id = String(100 + index);
    return index % 100 ? organisation(id, String(100 + region * 100), `Branch ${index}`) : organisation(id, '2', `Region ${region + 1}`);
  }),
];
