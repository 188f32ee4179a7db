/** The pages of a device that an answer may name, and what each of them is. */
export const DEVICE_PAGES = {
  inverterDetail: 'values',
  smartDeviceDetail: 'values',
  batteryCabinetDetail: 'values',
  chargeDetail: 'values',
  J7PCDetail: 'values',
  DGDetail: 'values',
  basicControllOwnner: 'category',
  smartDeviceParams: 'category',
  powerControllOwnner: 'category',
  loadManagement: 'category',
  maintenance: 'maintenance',
  deviceLog: 'log',
  chargeAdvanceSetting: 'chargerSettings',
  dgParams: 'generatorSettings',
} as const;

export type DeviceLink = {
  kind: 'device';
  page: keyof typeof DEVICE_PAGES;
  sn: string;
  /** What the answer calls the device. */
  name?: string;
  /** Key of the page's title. */
  routeName?: string;
};

/** All that a link of an answer can ask for. It says nothing about rights or the state of a device. */
export type AnswerLink = DeviceLink | { kind: 'alarm'; id: string } | { kind: 'outside'; url: string };

const OUTSIDE = /^((https?|ftps?):\/\/|mailto:|tel:)\S+$/i;
const LONGEST_NAME = 60;

function readQuery(query: string) {
  const params = new Map<string, string>();
  for (const [name, value] of query.split('&').map((pair) => pair.split('='))) {
    try {
      if (value !== undefined) params.set(decodeURIComponent(name), decodeURIComponent(value));
    } catch {
      // A pair that does not decode is left out.
    }
  }
  return params;
}

const isDevicePage = (key: string): key is DeviceLink['page'] => Object.hasOwn(DEVICE_PAGES, key);

/** The checked request behind the target of a link, or nothing: then the link is only text. */
export function parseAnswerLink(target: string): AnswerLink | undefined {
  // Android finds no app for a scheme in capitals.
  if (OUTSIDE.test(target)) return { kind: 'outside', url: target.replace(/^\w+/, (scheme) => scheme.toLowerCase()) };
  const [, page = '', query = ''] = /^@page:(\w+)\?(.*)$/.exec(target) ?? [];
  const params = readQuery(query);
  const checked = (name: string, form: RegExp) => form.exec(params.get(name) ?? '')?.[0];

  if (page === 'warnDetail') {
    const id = checked('id', /^[a-z\d-]{1,64}$/i);
    return id ? { kind: 'alarm', id } : undefined;
  }
  const sn = checked('sn', /^[a-z\d]{1,64}$/i);
  if (!sn || !isDevicePage(page)) return undefined;
  const name = params.get('name')?.slice(0, LONGEST_NAME) || undefined;
  return { kind: 'device', page, sn, name, routeName: checked('routeName', /^\w+(\.\w+)+$/) };
}
