/** The editions that this code base is built into. `EDITION=<brand code>` picks one; a second app id of a brand has a code of its own. */
export const editions = {
  CRV: { appId: 'corvane-energy', appName: 'Corvane', bundleId: 'com.corvane.energy' },
  QKS: { appId: 'quisk-energy', appName: 'QUISK', bundleId: 'com.quisk.energy' },
  PVX: { appId: 'plenova-energy', appName: 'Plenova', bundleId: 'com.plenova.energy' },
  YRV: { appId: 'yorvel-energy', appName: 'Yorvel', bundleId: 'com.yorvel.energy' },
  YRV2: { appId: 'yorvel-home', appName: 'Yorvel Home', bundleId: 'com.yorvel.home' },
  DRK: { appId: 'drosk-energy', appName: 'DROSK', bundleId: 'com.drosk.energy' },
  VDR: { appId: 'virdo-energy', appName: 'Virdo', bundleId: 'com.virdo.energy' },
  TMB: { appId: 'tamble-energy', appName: 'Tamble', bundleId: 'com.tamble.energy' },
  PHR: { appId: 'pharel-energy', appName: 'Pharel', bundleId: 'com.pharel.energy' },
  FNW: { appId: 'fenwold-energy', appName: 'Fenwold', bundleId: 'com.fenwold.energy' },
  GLD: { appId: 'galdor-energy', appName: 'Galdor', bundleId: 'com.galdor.energy' },
  NXL: { appId: 'noxley-energy', appName: 'Noxley', bundleId: 'com.noxley.energy' },
  HXA: { appId: 'hxa-energy', appName: 'HXA', bundleId: 'com.hxa.energy' },
  ZPL: { appId: 'zephyl-energy', appName: 'Zephyl', bundleId: 'com.zephyl.energy' },
  WXM: { appId: 'wexmor-energy', appName: 'Wexmor', bundleId: 'com.wexmor.energy' },
} as const;

/**
 * Follows the table's keys, so a new row extends it. `buildOf` uses the code itself as HEADER_KEY
 * except for YRV2, which becomes YRV; another code that shares a brand needs the same mapping
 * there, and an exclusion in the type `Build`.
 */
export type Edition = keyof typeof editions;

/**
 * Looks at own keys only: with `in`, an inherited name such as "toString" would pass as an
 * edition. Case counts, so "crv" is refused. The type predicate lets app.config.ts hand the
 * checked name to `buildOf`.
 */
export const isEdition = (name: string): name is Edition => Object.hasOwn(editions, name);
