import { isValidIP } from '../../../device/identity/validators';
import { addressToNumber, numberToAddress } from '../../../device/link/ipAddress';
import type { SendItem } from '../../../device/send/types';

/** In the order of the form. A field's name is its device's prefix and the key. */
export const ADDRESS_ROWS = [
  { key: 'IP', title: 'realtime.rmd.addressIP' },
  { key: 'SubnetMask', title: 'captureRods.subnetMask' },
  { key: 'Gateway', title: 'captureRods.defaultGateway' },
  { key: 'DNS', title: 'captureRods.DNSServer' },
] as const;

export type LanPrefix = 'CaptureRods' | 'Inverter';
export type LanForm = Record<(typeof ADDRESS_ROWS)[number]['key'], string> & { isDhcp: boolean };

export const lanFields = (prefix: LanPrefix) => [`${prefix}DHCP`, ...ADDRESS_ROWS.map(({ key }) => prefix + key)];

/** An address that was never set is 0, or all ones. */
const toAddress = (value: unknown) => (typeof value === 'number' && value > 0 && value < 0xffffffff ? numberToAddress(value) : '');

const networkOf = (address: string) => address.slice(0, address.lastIndexOf('.'));

export function lanForm(prefix: LanPrefix, values: Record<string, unknown> = {}): LanForm {
  const [IP, SubnetMask, Gateway, DNS] = ADDRESS_ROWS.map(({ key }) => toAddress(values[prefix + key]));
  return { isDhcp: !!values[`${prefix}DHCP`], IP, SubnetMask, Gateway, DNS };
}

/**
 * The form as it shows and is written. With `fillsGateway` the gateway moves along into the network of another address, as long as nobody
 * has typed one.
 */
export function editedForm(held: LanForm, edits: Partial<LanForm>, fillsGateway: boolean): LanForm {
  const form = { ...held, ...edits };
  if (!fillsGateway || edits.Gateway !== undefined || form.IP === held.IP || !isValidIP(form.IP)) return form;
  if (!isValidIP(held.Gateway)) return { ...form, Gateway: `${networkOf(form.IP)}.1` };
  if (networkOf(form.IP) === networkOf(held.IP)) return form;
  return { ...form, Gateway: `${networkOf(form.IP)}.${held.Gateway.split('.')[3]}` };
}

export const isComplete = (form: LanForm) => form.isDhcp || ADDRESS_ROWS.every(({ key }) => isValidIP(form[key]));

/** What is written. With DHCP the stored addresses stay as they are. */
export const lanItems = (prefix: LanPrefix, form: LanForm): SendItem[] => [
  { settingCode: `${prefix}DHCP`, title: 'DHCP', type: 'switch', value: Number(form.isDhcp), valueName: '' },
  ...(form.isDhcp ? [] : ADDRESS_ROWS).map(({ key, title }) => ({
    settingCode: prefix + key,
    title,
    value: addressToNumber(form[key]),
    valueName: form[key],
  })),
];
