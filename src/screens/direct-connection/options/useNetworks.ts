/*
 * Asks the module for the networks around it and repeats that by timer until enough are found.
 * Focus starts the cycle and losing it ends it, and the returned scan lets the user start a round
 * at once. Each answer replaces the whole list.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { useLatest } from '../../../core/hooks/useLatest';
import { queryModule } from '../../../device/link/tcp';
import { parseNetworks, type ScannedNetwork } from './networks';

const SCAN_AGAIN = 3000;
/** With so many the list is taken as complete. */
const ENOUGH = 10;

/** The networks around the communication module, looked up again and again while the page has focus. */
export function useNetworks() {
  const [networks, setNetworks] = useState<ScannedNetwork[]>([]);
  const [isScanning, setScanning] = useState(false);
  const latest = useLatest();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const scan = useCallback(async () => {
    // A scan started by hand cancels the waiting one, otherwise two chains of timers would run
    // side by side.
    clearTimeout(timer.current);
    setScanning(true);
    const reply = await latest(queryModule('Query Module Router Info?'));
    setScanning(false);
    // Without a reply the last list stays and no further round is planned; a pull or a new focus
    // starts again.
    if (reply === undefined) return;
    const found = parseNetworks(reply);
    setNetworks(found);
    // With 4 networks the next round follows after 3 seconds, with 10 the cycle stops.
    if (found.length < ENOUGH) timer.current = setTimeout(scan, SCAN_AGAIN);
  }, [latest]);

  useFocusEffect(
    useCallback(() => {
      // Loading is shown at once although the first query goes out only after 3 seconds.
      setScanning(true);
      timer.current = setTimeout(scan, SCAN_AGAIN);
      return () => {
        clearTimeout(timer.current);
        latest.drop();
        setScanning(false);
      };
    }, [scan, latest]),
  );

  return { networks, isScanning, scan };
}
