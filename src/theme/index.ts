import { buildSettings } from '../base/config';
import { currentEdition, type Edition } from '../base/edition';
import { type BrandLook, brandLooks } from './brands';
import { ThemeTokens } from './tokens';

export type BrandTheme = typeof ThemeTokens & BrandLook & Edition & { about: { qrImage: string } };

const themeOf = (edition: Edition): BrandTheme => ({
  ...ThemeTokens,
  ...brandLooks[edition.headerKey],
  ...edition,
  // The address that the code on the about and share pages leads to.
  about: { qrImage: buildSettings.downloadPage },
});

/** The running edition's theme. It never changes while the app runs. */
export const AppTheme = themeOf(currentEdition);
