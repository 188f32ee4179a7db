/** A network that the communication module sees. */
export interface ScannedWifiEntry {
  wifiName: string;
  /** 1 to 4 bars. */
  level: number;
  isSecured: boolean;
}

const levelOf = (signal: number) => 1 + [10, 30, 70].filter((limit) => signal >= limit).length;

/** Reads `WiFi:1,Lab-Net,72"WiFi:0,Guest,29"`: security, name and signal strength of each network. */
export function parseNetworks(reply: string): ScannedWifiEntry[] {
  const networks = new Map<string, ScannedWifiEntry>();
  for (const piece of reply.split('WiFi:').filter((text) => text.includes(','))) {
    // A name may hold commas: it reaches up to the signal.
    const [security, ...name] = piece.split(',');
    const signal = name.length > 1 ? String(name.pop()) : '';
    const wifiName = name.join(',') || '--';
    if (networks.has(wifiName)) continue;
    networks.set(wifiName, { wifiName, level: levelOf(Number(signal.replace('"', ''))), isSecured: Number(security) > 0 });
  }
  return [...networks.values()];
}
