import { i18nFormat } from '../../i18n';

/** `k` is what the cloud stores, `v` what the user reads. */
export type StationOptionEntry = { k: string; v: string; desc: string };

// The tables are long: each is loaded when it is first asked for.
export const getCountryList = async (): Promise<StationOptionEntry[]> => (await import('./countries')).countryRows();
export const getCurrencyList = async (): Promise<StationOptionEntry[]> => (await import('./currencies')).currencyRows;
export const getTimeZoneList = async (): Promise<StationOptionEntry[]> => (await import('./timeZones')).timeZoneRows;

/** The station types in the language in use. */
export const getStationType = async (): Promise<StationOptionEntry[]> =>
  [1, 2, 3].map((number) => {
    const k = `config.station.type.${number}`;
    return { k, v: i18nFormat(k), desc: '' };
  });
