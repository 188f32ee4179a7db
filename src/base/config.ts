import { build } from '../platform/build';
import { currentEdition } from './edition';
import type { SiteEntry } from './types';

/** The build's settings that screens ask for by name. */
export const Config = build.config;
/** The addresses, accounts and codes that a build supplies. */
export const buildSettings = build.settings;
export const AppManifest = { updates: { version: buildSettings.updatesVersion } };
/** Such as "V4.1.1-(1)". */
export const versionText = `V${Config.VERSION_NAME}-(${AppManifest.updates.version})`;

const { gateways } = buildSettings;
export const isTestPackage = Config.TEST_PACKAGE === 'true';

/** Base address of the cloud until a site is chosen. */
export const requestUrl = isTestPackage ? gateways.test : gateways.production;

export const SiteValue = {
  DEV: {
    code: 'DEV_STATION',
    isMoreLang: false,
    title: 'Development Site',
    desc: 'New features and updates are actively being created and tested by developers.',
  },
  TEST: {
    code: 'TEST_STATION',
    isMoreLang: false,
    title: 'Test Site',
    desc: 'Used for testing new features and updates before they are released to the production site.',
  },
  CN: { code: 'CHINE_STATION', isMoreLang: true, title: 'login.site.china', desc: 'site.china.des' },
  EU: { code: 'INTERNATIONAL_STATION', isMoreLang: true, title: 'login.site.international', desc: 'site.eu.des' },
} as const;

const site = (area: SiteEntry['area'], backend_addr: string, enable = false): SiteEntry => ({
  area,
  backend_addr,
  enable,
  ...SiteValue[area],
});

const allSites = [
  site('DEV', gateways.development),
  site('TEST', gateways.test),
  // China is served from Europe as well.
  site('CN', gateways.europe),
  site('EU', gateways.europe, true),
];

/** The sites that this build offers. */
export const siteList = allSites.filter(({ area }) => isTestPackage || area === 'CN' || area === 'EU');

export const UserRole = {
  owner: 'OWNER',
  superAdmin: 'SUPER_ADMIN',
  admin: 'ADMIN',
  ordinary: 'ORDINARY',
  visitor: 'VISITOR',
  demo: 'DEMO',
} as const;

export const UserType = { owner: 'OWNER', distributor: 'DISTRIBUTOR', plant: 'PLANT' } as const;

/** Who created a station. */
export const CreatType = { byOwner: 'BY_OWNER', byDistributor: 'BY_DISTRIBUTOR' } as const;

/** The month pattern that goes with each day pattern. */
export const MonthType: Record<string, string> = {
  'YYYY.MM.DD': 'YYYY.MM',
  'MM.DD.YYYY': 'MM.YYYY',
  'DD.MM.YYYY': 'MM.YYYY',
};

export const DeviceType = {
  gridInverter: 'GRID_INVERTER',
  storageInverter: 'STORAGE_INVERTER',
  smartCollector: 'SMART_DEVICE_COLLECTOR',
  smartMeter: 'SMART_DEVICE_METER',
  SMART_DEVICE_RMM: 'SMART_DEVICE_RMM',
  SMART_DEVICE: 'SMART_DEVICE',
  chargingStation: 'CHARGING_STATION',
  dieselGenerator: 'DIESEL_GENERATOR',
  captureRods: 'CAPTURE_RODS',
  batteryCabinet: 'BATTERY',
  captureRodsRUDEV: 'CAPTURE_RODS_RUDEV',
  smartLoad: 'SMART_LOAD',
} as const;

/** Paths of web pages; the caller appends "key=value" pairs joined by "&". */
export const h5Url = {
  privacyPolicy: currentEdition.websiteUrl.privacyPolicy,
  termsOfUse: currentEdition.websiteUrl.termsOfUse,
  Statement: '/app.html?type=statement&',
};

/** Address of one of the edition's web pages; before a site is known, the European one. */
export function getH5Url(path: string, siteArea?: string) {
  const { domain } = currentEdition;
  if (!domain) return requestUrl + path;
  return (typeof domain === 'string' ? domain : (domain[siteArea as keyof typeof domain] ?? domain.EU)) + path;
}

/** Base64 of a text, a boolean's name or a record's JSON text; nothing for any other value. */
export function base64Encoded(value: unknown): string | undefined {
  if (typeof value === 'string' || typeof value === 'boolean') return btoa(String(value));
  if (value && typeof value === 'object') return btoa(JSON.stringify(value));
}
