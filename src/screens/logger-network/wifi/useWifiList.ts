/*
 * Keeps the list of scanned networks current while a page has focus. Each focus starts a run with
 * its own flags and timer: begin looks up a network to offer as the recent one, and read fetches
 * the list and schedules itself again while the list is short. The current read is held in a ref,
 * so that refresh, which lives outside the effect, can start it at once.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { reportError } from '../../../base/reportError';
import { useLoggerRegisters } from '../registers';
import { isLinked, writeLogger } from '../shared/loggerLink';
import type { NetworkParams } from '../shared/params';
import type { WifiScanEntry } from './networks';
import { fetchWiFi, readNetwork } from './readNetworks';
import { getRecentWIFI, type WifiNetwork } from './recentWifi';

const READ_AGAIN = 3000;
const ENOUGH = 10;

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
      // Belongs to this run alone. After blur it is false, so an answer that arrives late sets no
      // state and starts no timer.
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
        // A read without a result keeps the list on show. If there is none yet, undefined becomes
        // an empty list.
        setNetworks((before) => found ?? before ?? []);
        setRefreshing(false);
        // With 4 networks, a page with a form reads again after 3000 ms, while a list that stands
        // alone stops.
        if (isLinked(device) && (found?.length ?? 0) < (isAlone ? 1 : ENOUGH)) timer = setTimeout(read, READ_AGAIN);
      }
      async function begin() {
        const known = device && (isAlone ? (await readNetwork(device, registers)).values : await getRecentWIFI(device));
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

  const refresh = async () => {
    setRefreshing(true);
    // The logger may have refused to scan.
    if (!networks?.length) await writeLogger(device, { [registers.startScan]: 1 });
    readNow.current();
  };
  return { networks, recent, isRefreshing, refresh };
}
