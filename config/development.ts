import type { BuildSettings } from './build';

/** The settings of development: everything points to the simulator, which reads the same values. */
export const development = (simulator: string, edition = 'CRV'): BuildSettings => ({
  gateways: {
    test: simulator,
    development: `${simulator}/gen2api`,
    production: `${simulator}/gen2api`,
    europe: `${simulator}/gen2api/`,
  },
  assistant: { production: `${simulator}/assistant`, test: `${simulator}/assistant-test` },
  webDomains: { TEST: simulator, DEV: simulator, CN: simulator, EU: simulator },
  officialWebsite: `${simulator}/website`,
  downloadPage: `${simulator}/download/${edition}`,
  warrantyWebsite: `${simulator}/warranty`,
  communityWebsite: `${simulator}/community`,
  helpServer: simulator,
  partnerPassword: '',
  portal: simulator,
  geocoding: `${simulator}/map`,
  mapStyle: `${simulator}/map/style.json`,
  mapToken: 'development',
  defaultDevicePassword: '123456',
  demoAccount: 'demo@example.com',
  demoPassword: 'Solar123',
  rootOrg: 'KX71BASE',
  specialOrgs: ['QM24AREA', 'TR58AREA', 'VB63AREA', 'HN07AREA', 'ZD92AREA'],
  crashKey: '',
  pushAppId: '',
  updatesUrl: '',
  updatesChannel: '',
  updatesVersion: '1',
  developer: {
    sn: 'A112407001230037',
    loggerSn: 'A1L24071012000A7',
    announcementId: '1',
    files: ['V1-1020-0500.bin', 'V1-0915-0405.bin'].map((name) => ({ name, url: `${simulator}/firmware/files/${name}` })),
  },
});
