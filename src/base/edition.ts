import { type Edition as BuildEdition, editions as builds } from '../../config/editions';
import { build } from '../platform/build';
import type { LanguageOption } from './types';

/** A brand's code. Yorvel is built twice and stays one brand. */
export type Brand = Exclude<BuildEdition, 'YRV2'>;

/** What an edition does differently, apart from its looks. */
export type Edition = {
  /** Brand code, sent with every cloud request. */
  headerKey: Brand;
  languageList: LanguageOption[];
  /** The user chooses a server site. */
  haveSite?: boolean;
  /** Host of the edition's web pages; one for each site where the user chooses one. */
  domain: string | Record<'TEST' | 'DEV' | 'CN' | 'EU', string>;
  websiteUrl: { termsOfUse: string; privacyPolicy: string; officialWebsite: string };
  showDownLoad: boolean;
  chargingButtonisGradient?: boolean;
};

/** The languages' own names. */
export const languageNames = {
  zh: '中文简体',
  en: 'English',
  es: 'Español',
  pt: 'Português',
  pl: 'Polski',
  it: 'Italiano',
  de: 'Deutsch',
  cs: 'Čeština',
  vi: 'Tiếng Việt',
  hr: 'Hrvatski',
  hu: 'Magyar',
  sv: 'Svenska',
  fr: 'Français',
} as const;

const { config, settings } = build;

function edition(headerKey: Brand, word: string, languages: string, more: Partial<Edition> = {}): Edition {
  return {
    headerKey,
    languageList: languages.split(' ').map((value) => ({ name: languageNames[value as keyof typeof languageNames], value })),
    domain: more.haveSite ? settings.webDomains : settings.webDomains[config.TEST_PACKAGE === 'true' ? 'TEST' : 'EU'],
    websiteUrl: {
      termsOfUse: `/f/${word}/termsOfUse.html?`,
      privacyPolicy: `/f/${word}/privacyPolicy.html?`,
      officialWebsite: headerKey === 'YRV' ? '' : settings.officialWebsite,
    },
    showDownLoad: false,
    ...more,
  };
}

export const editions: Record<Brand, Edition> = {
  CRV: edition('CRV', 'corvane', 'en es pl pt zh de it cs hu sv fr', {
    haveSite: true,
    showDownLoad: true,
    chargingButtonisGradient: true,
  }),
  QKS: edition('QKS', 'quisk', 'en es pl pt zh de it cs'),
  PVX: edition('PVX', 'plenova', 'en pl zh de cs sv'),
  YRV: edition('YRV', 'yorvel', 'en es pl pt zh de it cs hu sv fr', { haveSite: true }),
  DRK: edition('DRK', 'drosk', 'en es de it'),
  VDR: edition('VDR', 'virdo', 'en de it'),
  TMB: edition('TMB', 'tamble', 'pl'),
  PHR: edition('PHR', 'pharel', 'en es pl pt zh de it cs'),
  FNW: edition('FNW', 'fenwold', 'it en es de'),
  GLD: edition('GLD', 'galdor', 'en', { haveSite: false }),
  NXL: edition('NXL', 'noxley', 'en es pl pt de it cs hu', { haveSite: false }),
  HXA: edition('HXA', 'hxa', 'de en', { chargingButtonisGradient: true }),
  ZPL: edition('ZPL', 'zpl', 'en de es fr it', { chargingButtonisGradient: true }),
  WXM: edition('WXM', 'wexmor', 'en', { chargingButtonisGradient: true }),
};

/** Which edition an app id selects; an unknown one counts as the maker's own. */
export function editionOfAppId(appId: string): Edition {
  const code = Object.keys(builds).find((name) => builds[name as BuildEdition].appId === appId) ?? 'CRV';
  return editions[code.slice(0, 3) as Brand];
}

/** The running edition. */
export const currentEdition = editionOfAppId(config.APP_ID);
