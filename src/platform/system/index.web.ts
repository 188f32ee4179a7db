import { type System, safeLink } from './types';

const unsupported = async () => false;

export const openLink: System['openLink'] = async (url) => {
  if (!safeLink(url)) return false;
  window.open(url, '_blank', 'noopener');
  return true;
};
export const openAppSettings: System['openAppSettings'] = unsupported;
export const openWifiSettings: System['openWifiSettings'] = unsupported;
export const exitApp: System['exitApp'] = () => {};
