import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { reportError } from '../../../base/reportError';
import { registerText } from '../../../device/identity/communicationModule';
import { bleLink } from '../../../device/link/ble';
import { isFailure } from '../../../device/link/line';
import { parseProtocol } from '../../../device/link/registers/table';
import { type LoggerRegisters, useLoggerRegisters } from '../registers';
import { isLinked, readLogger, writeLogger } from '../shared/loggerLink';
import type { LoggerDevice, NetworkParams } from '../shared/params';
import { parseScanResult, type WifiScanEntry } from './networks';
import { getRecentWIFI, type WifiNetwork } from './recentWifi';

const BLOCKS = 10;
const BLOCK_SIZE = 50;
const READ_AGAIN = 3000;
const ENOUGH = 10;

/** Block after block, as bytes: a letter may lie on the border of two. Nothing when the logger falls silent or nobody waits any more. */
async function fetchWiFi(device: LoggerDevice, registers: LoggerRegisters, isWanted: () => boolean) {
  const bytes: number[] = [];
  for (let block = 1; block <= BLOCKS; block++) {
    if (!isWanted() || !isLinked(device)) return undefined;
    const start = parseProtocol(`${registers.scanResult}${block}`) ?? 0;
    const data = await bleLink.line.inTurn(() => bleLink.readRegisters(start, BLOCK_SIZE));
    if (!isFailure(data)) bytes.push(...data);
    else if (data !== 'refused') return undefined;
  }
  return parseScanResult(Uint8Array.from(bytes));
}

async function currentNetwork(device: LoggerDevice, { name, password }: LoggerRegisters): Promise<WifiNetwork> {
  const { values } = await readLogger(device, [name, password]);
  return { name: registerText(values[name]), password: registerText(values[password]) };
}

/**
 * The networks that the logger sees, while the page has focus. `isAlone`: no form lies below, so the list reads the logger's network and
 * starts the scan itself; it then reads only until there is a result.
 */
export function useWifiList(params: NetworkParams, isAlone: boolean) {
  const { device } = params;
  const registers = useLoggerRegisters(params);
  const [networks, setNetworks] = useState<WifiScanEntry[]>();
  const [recent, setRecent] = useState<WifiNetwork>();
  const [isRefreshing, setRefreshing] = useState(false);
  const readNow = useRef(async () => {});

  useFocusEffect(
    useCallback(() => {
      let isWanted = true;
      let isReading = false;
      let timer: ReturnType<typeof setTimeout> | undefined;

      async function read() {
        if (isReading) return;
        isReading = true;
        clearTimeout(timer);
        const found = device && (await fetchWiFi(device, registers, () => isWanted));
        isReading = false;
        if (!isWanted) return;
        setNetworks((before) => found ?? before ?? []);
        setRefreshing(false);
        if (isLinked(device) && (found?.length ?? 0) < (isAlone ? 1 : ENOUGH)) timer = setTimeout(read, READ_AGAIN);
      }
      async function begin() {
        const known = device && (await (isAlone ? currentNetwork(device, registers) : getRecentWIFI(device)));
        if (!isWanted) return;
        setRecent(known?.name ? known : undefined);
        if (!isAlone) return;
        await writeLogger(device, { [registers.startScan]: 1 });
        await read();
      }

      setNetworks(undefined);
      readNow.current = read;
      if (!isAlone) timer = setTimeout(read, READ_AGAIN);
      begin().catch(reportError);
      return () => {
        isWanted = false;
        clearTimeout(timer);
        setRefreshing(false);
      };
    }, [device, registers, isAlone]),
  );

  const refresh = () => {
    setRefreshing(true);
    readNow.current();
  };
  return { networks, recent, isRefreshing, refresh };
}
