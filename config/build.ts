import { type Edition, editions } from './editions';

/** What a build leaves open: addresses, codes and keys. Development values stand in development.ts. */
export type BuildSettings = {
  /** Base addresses of the cloud, with their path. */
  gateways: { test: string; development: string; production: string; europe: string };
  /** Base addresses of the AI service. The test and development sites use `test`. */
  assistant: { production: string; test: string };
  /** Web pages of the edition by site. Editions without a choice of sites use TEST and EU. */
  webDomains: { TEST: string; DEV: string; CN: string; EU: string };
  officialWebsite: string;
  downloadPage: string;
  warrantyWebsite: string;
  /** Serves "/online-tools.html". */
  communityWebsite: string;
  /** Serves the help pages under "/webview/". */
  helpServer: string;
  /** What owners of the edition DRK give its partner's energy manager. Empty: it is not shown. Whoever has the app can read it. */
  partnerPassword: string;
  /** Serves "/_device_meta_.json". */
  portal: string;
  /** Serves "/geocoding/v5/". */
  geocoding: string;
  /** Address of the map's style. */
  mapStyle: string;
  /** The map vendor's public token, for both. */
  mapToken: string;
  /** Six digits. */
  defaultDevicePassword: string;
  demoAccount: string;
  demoPassword: string;
  rootOrg: string;
  specialOrgs: string[];
  /** 32 lowercase hexadecimal characters. Empty: no crash reports are sent. */
  crashKey: string;
  /** The app's id at the push service. Empty: no notices arrive. */
  pushAppId: string;
  /** Where newer code is fetched over the air. Empty: never. */
  updatesUrl: string;
  /** A name that contains "aab" marks a build for the app store, also without `updatesUrl`. */
  updatesChannel: string;
  updatesVersion: string;
  /** What the developer pages try things with. An ordinary build leaves it out. */
  developer?: { sn: string; loggerSn: string; announcementId: string; files: { name: string; url: string }[] };
};

export type Build = {
  config: {
    HEADER_KEY: Exclude<Edition, 'YRV2'>;
    APP_ID: string;
    VERSION_NAME: string;
    TEST_PACKAGE: string;
    APP_NAME: string;
    DEFAULT_LANGUAGE: string;
    BUNDLE_ID: string;
    DEFAULT_DEVICE_PASSWORD: string;
  };
  settings: BuildSettings;
};

export const version = '1.0.0';

export function buildOf(edition: Edition, settings: BuildSettings, test = false, language = ''): Build {
  const { appId, appName, bundleId } = editions[edition];
  return {
    config: {
      HEADER_KEY: edition === 'YRV2' ? 'YRV' : edition,
      APP_ID: appId,
      VERSION_NAME: version,
      TEST_PACKAGE: String(test),
      APP_NAME: appName,
      DEFAULT_LANGUAGE: language || (edition === 'TMB' ? 'pl' : 'en'),
      BUNDLE_ID: bundleId,
      DEFAULT_DEVICE_PASSWORD: settings.defaultDevicePassword,
    },
    // Each of these belongs to one edition, so one file of settings can serve all.
    settings: {
      ...settings,
      ...(edition !== 'CRV' && { crashKey: '', pushAppId: '' }),
      ...(edition !== 'DRK' && { partnerPassword: '' }),
    },
  };
}
