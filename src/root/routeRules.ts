// Which overlays a route gets, by its name.

export const isDirectRoute = (name: string) => name.includes('directConnection') && name !== '/directConnection/bleForceUpgrade';

const withoutLink = ['directConnection/login', '/directConnection/bleConnection', '/directConnection/bleConnectionSearch'];
/** The dialog about a lost Bluetooth link belongs to the pages that use one. */
export const calcShouldShowBleToast = (name: string) =>
  name === '/common/wifiList' || (name.includes('directConnection') && !withoutLink.includes(name));

const withoutAssistant = [
  'loading',
  'login',
  'register',
  'login/register',
  'systemBoot',
  '/setting/lab/aiBot',
  '/common/wifiList',
  '/station/device/scanDevice',
  '/station/device/batteryBarCodeScanner',
  '/station/device/barCodeScanner',
];
/** The assistant's button floats over the owner's pages. */
export const mayShowAssistant = (name: string) => !withoutAssistant.includes(name) && !/^\/?directConnection/.test(name);
