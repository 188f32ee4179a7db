import type { Brand } from '../base/edition';

/** What `Backdrop` draws behind a page. */
export type BackdropLook = { color: string; dark?: boolean };

/** The looks of one edition. */
export type BrandLook = {
  /** The main colour: buttons, headers, what is selected. */
  buttonColor: string;
  /** Text of the active tab. */
  fontTheme: string;
  /** Background of a selected row of options. */
  selectSiteBgColor: string;
  menuSelectedColor?: string;
  /** Icons of the overview's statistics; `buttonColor` where an edition has none. */
  primaryColor?: string;
  loginBgPath: BackdropLook;
  registerBgPath?: BackdropLook;
  loading: BackdropLook;
  /** The battery gauge of the owner's overview; without a ring of the edition's own (`circle`) it draws a plain one. */
  liquid: { circle?: string; circleBg: string; circleTextShadow: string };
  /** The page for adding a device shows a picture. */
  addDeviceImage?: boolean;
};

function look(buttonColor: string, more: Partial<BrandLook> = {}): BrandLook {
  const backdrop = { color: buttonColor };
  return {
    buttonColor,
    fontTheme: buttonColor,
    selectSiteBgColor: `${buttonColor}14`,
    menuSelectedColor: buttonColor,
    loginBgPath: backdrop,
    loading: backdrop,
    liquid: { circle: buttonColor, circleBg: `${buttonColor}1f`, circleTextShadow: `${buttonColor}80` },
    addDeviceImage: true,
    ...more,
  };
}

export const brandLooks: Record<Brand, BrandLook> = {
  CRV: look('#676CC4', { primaryColor: '#5A5EA6', liquid: { circleBg: '#676CC41f', circleTextShadow: '#676CC480' } }),
  QKS: look('#fe5000'),
  PVX: look('#D3291E'),
  YRV: look('#3582fa'),
  DRK: look('#F7A824'),
  VDR: look('#f15a24'),
  TMB: look('#0e6a38'),
  PHR: look('#F18C29', { menuSelectedColor: undefined }),
  FNW: look('#407d56', { menuSelectedColor: undefined }),
  GLD: look('#F27D00', { addDeviceImage: undefined }),
  NXL: look('#FF934C', { menuSelectedColor: undefined, addDeviceImage: undefined }),
  HXA: look('#B0063E', { primaryColor: '#B0063E' }),
  ZPL: look('#0A4A4A', { primaryColor: '#0A4A4A', registerBgPath: { color: '#0A4A4A', dark: true } }),
  WXM: look('#C01549', { primaryColor: '#C01549' }),
};
