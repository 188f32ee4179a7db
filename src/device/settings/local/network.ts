import { isValidIP } from '../../identity/validators';
import { text as textRegister } from '../../link/registers/row';
import { encodeValue } from '../../link/values';
import { choices, num, page, pick, toggle } from '../builders';
import { is } from '../rules/conditions';
import type { SettingDefinition, TextCheck } from '../types';

/** Name and password have 20 registers each; what does not fit would be cut, and the module could never join. */
const fitsRegister: TextCheck = (text) =>
  encodeValue(textRegister(20100, 20), text) ? null : { msg: 'directConnection.WiFiSetting.tooLong' };

const isAddress =
  (msg: string, msgDesc?: string): TextCheck =>
  (text) =>
    isValidIP(text) ? null : { msg, msgDesc };

const withFixedAddress = [is('DHCP', 0)];
const address = (code: string, register: number, title: string, textCheck: TextCheck) =>
  num(code, register, title, '', undefined, { valueType: 'string', prejudgement: withFixedAddress, textCheck });
const ILLEGAL = 'directConnection.WiFiSetting.illegality';

/** The network of the device's communication module. */
export const networkSettings: SettingDefinition[] = [
  page('wifiName', 20100, 'WiFi', 'directConnection/paramSetting/pageList', { textCheck: fitsRegister }),
  {
    key: 'wifiPassword',
    settingCode: 'wifiPassword',
    settingAddress: '20120',
    title: 'login.password',
    type: 'string',
    isPassword: true,
    textCheck: fitsRegister,
  },
  toggle('DHCP', 20140, 'DHCP'),
  address('IP', 20141, 'IP Address', isAddress('directConnection.WiFiSetting.IPaddressIllegality')),
  address('Gateway', 20143, 'Default Gateway', isAddress(ILLEGAL, 'Gateway ')),
  address('subnetMask', 20145, 'Subnet Mask', isAddress(ILLEGAL, 'subnetMask ')),
  address('DNS', 20147, 'DNS Server', isAddress(ILLEGAL, 'DNS Server ')),
  pick(
    'Encryption',
    20149,
    'Encryption Method',
    choices([0, 'OPEN'], [1, 'WEP'], [2, 'WPA_PSK'], [3, 'WPA2_PSK'], [4, 'WPA_WPA2_PSK'], [5, 'WPA2_ENTERPRISE'], [6, 'WPA3_PSK']),
    { prejudgement: withFixedAddress, disabled: () => true },
  ),
  pick(
    'wifiState',
    18020,
    'directConnection.WiFiSetting.wifiState',
    choices(
      [0, 'directConnection.WiFiSetting.unstart'],
      [1, 'directConnection.WiFiSetting.inProcess'],
      [2, 'directConnection.WiFiSetting.wifiSuccess'],
      [3, 'directConnection.WiFiSetting.wifiFail'],
    ),
    { disabled: () => true },
  ),
];
