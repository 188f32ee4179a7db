export const channel = (): string => '';
