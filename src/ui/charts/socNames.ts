import type { MaybeList } from '../../base/lists';

/** SOC series by their name ("SOC_" and a device key): the device behind each. Comes with the chart reply. */
export type SocLegendProps = Record<string, { deviceRole?: string | null; deviceName?: string | null } | null | undefined>;

export const isSocName = (name: unknown): name is string => typeof name === 'string' && name.startsWith('SOC_');

/** A station with a single SOC series shows it as plain "SOC". */
export function handleSocName<T extends { legend?: MaybeList<string>; legendDesc?: MaybeList<string> }>(reply: T): T {
  const legend = reply.legend ?? [];
  const legendDesc = reply.legendDesc ?? [];
  if (legend.filter(isSocName).length !== 1 || legendDesc.filter(isSocName).length !== 1) return reply;
  const plain = (name: unknown) => (isSocName(name) ? 'SOC' : name);
  return { ...reply, legend: legend.map(plain), legendDesc: legendDesc.map(plain) };
}

export type SocRole = 'M' | 'S' | '';

const ROLES: Record<string, SocRole | undefined> = {
  DEVICE_ROLE_SINGLE: '',
  DEVICE_ROLE_P_MASTER: 'M',
  DEVICE_ROLE_P_FOLLOWER: 'S',
};

/** Badge letter ("" for a single device) and name of the device behind a SOC series; null when it has no role. */
function socDevice(key: unknown, legendProps?: SocLegendProps | null) {
  if (!isSocName(key) || !legendProps || !Object.hasOwn(legendProps, key)) return null;
  const { deviceRole, deviceName } = legendProps[key] ?? {};
  const role = deviceRole && Object.hasOwn(ROLES, deviceRole) ? ROLES[deviceRole] : undefined;
  return role === undefined ? null : { role, name: deviceName || '' };
}

const firstPart = (seriesName: string | undefined) => (seriesName ?? '').split(',')[0];

/** Text of a classic legend entry. {socBadgeM|M} is drawn as a badge by the styles in `socLegendRich`. */
export function socLegendText(seriesName: string | undefined, legendProps: SocLegendProps = {}) {
  const key = firstPart(seriesName);
  const device = socDevice(key, legendProps);
  if (!device) return key;
  if (!device.role) return device.name ? `SOC_${device.name}` : key;
  return `SOC_ {socBadge${device.role}|${device.role}}${device.name && ` ${device.name}`}`;
}

const HTML: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

export const escapeHtml = (text: unknown) => String(text ?? '').replace(/[&<>"']/g, (sign) => HTML[sign]);

const BADGE = {
  classic: {
    M: { color: '#676cc4', borderColor: 'rgba(103,108,196,0.5)', backgroundColor: 'rgba(103,108,196,0.1)' },
    S: { color: '#8b507e', borderColor: 'rgba(139,80,126,0.5)', backgroundColor: 'rgba(139,80,126,0.1)' },
  },
  new: {
    M: { color: 'rgba(102, 109, 236, 1)', borderColor: 'rgba(103,108,196,0.5)', backgroundColor: 'rgba(102, 109, 236, 0.22)' },
    S: { color: 'rgba(196, 96, 174, 1)', borderColor: 'rgba(139,80,126,0.5)', backgroundColor: 'rgba(196, 96, 174, 0.22)' },
  },
};

const rich = (role: 'M' | 'S') => ({
  ...BADGE.classic[role],
  borderWidth: 0.5,
  width: 20,
  height: 16,
  lineHeight: 12,
  fontSize: 12,
  align: 'center' as const,
  verticalAlign: 'middle' as const,
  borderRadius: 2,
});

export const socLegendRich = { socBadgeM: rich('M'), socBadgeS: rich('S') };

export interface SocSeriesLook {
  /** Longest device name that is shown whole; 0 never shortens. */
  maxLength?: number;
  newLook?: boolean;
  legendProps?: SocLegendProps;
}

/** Markup of a series name in a tooltip. Everything that comes from data is escaped, after it has been cut. */
export function formatSocSeriesHtml(name: string, { maxLength = 8, newLook = true, legendProps = {} }: SocSeriesLook = {}) {
  const device = socDevice(name, legendProps);
  if (!device) return escapeHtml(name);
  const cut = Number.isInteger(maxLength) && maxLength > 0 && device.name.length > maxLength;
  const shown = escapeHtml(cut ? `${device.name.slice(0, maxLength)}...` : device.name);
  if (!device.role) return shown ? `SOC_${shown}` : escapeHtml(name);
  const look = BADGE[newLook ? 'new' : 'classic'][device.role];
  const border = newLook ? 'none' : `1px solid ${look.borderColor}`;
  const style = `display:inline-block;box-sizing:border-box;width:20px;height:16px;line-height:16px;font-size:12px;text-align:center;margin:0 2px;border-radius:2px;border:${border};color:${look.color};background:${look.backgroundColor}`;
  return `SOC_ <span style="${style}">${device.role}</span>${shown}`;
}

/** What a native legend or picker shows of a SOC series: badge letter and device name, or null for its plain label. */
export function getSocLegendPartsByKey(key: unknown, legendProps?: SocLegendProps | null) {
  const device = socDevice(key, legendProps);
  return device?.name ? device : null;
}

/** Box and letter of a native badge in the new look. */
export const getSocBadgeStyle = (role: string) => ({
  ...BADGE.new[role === 'M' ? 'M' : 'S'],
  width: 20,
  height: 16,
  lineHeight: 14,
  textAlign: 'center' as const,
  borderRadius: 2,
  borderWidth: 0,
  overflow: 'hidden' as const,
  alignItems: 'center' as const,
  justifyContent: 'center' as const,
  marginRight: 2,
});
