import { isValidIP } from '../../../device/identity/validators';

/** A communication module that answers in the phone's network. */
export interface DiscoveredModule {
  header: string;
  /** Its IPv4 address. */
  key: string;
  targetPort: number;
}

export const DISCOVERY = { query: 'Query PV Inverter Module Info?', host: '255.255.255.255', port: 5743 };
const LAN_PORT = 502;

/** Reads "Module:ESP32,Name:A1...,Version:1.23,IP:192.168.1.40"; nothing for any other text. */
export function parseDiscoveryReply(text: string): DiscoveredModule | undefined {
  const values = text.split(',').map((field) => field.split(':')[1] ?? '');
  if (values.length !== 4) return undefined;
  return { header: values[1], key: values[3], targetPort: text.includes('Module:ESP32-LAN') ? LAN_PORT : DISCOVERY.port };
}

export const withModule = (list: DiscoveredModule[], module: DiscoveredModule) =>
  isValidIP(module.key) && list.every(({ key }) => key !== module.key) ? [...list, module] : list;
