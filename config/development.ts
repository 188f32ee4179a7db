import type { BuildSettings } from './build';

/** The settings of development: everything points to the simulator, which reads the same values. */
export const development = (simulator: string, edition = 'CRV'): BuildSettings => ({
  gateways: {
    test: simulator,
    development: `${simulator}/gen2api`,
    production: `${simulator}/gen2api`,
    europe: `${simulator}/gen2api/`,
  },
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
});
