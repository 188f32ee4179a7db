/*
 * Ties `followProgress` to the focus of a page and turns its reports into React state. Once the
 * logger is online, a countdown starts that ends in `onDone`.
 */
import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { reportError } from '../../../base/reportError';
import { useLoggerRegisters } from '../registers';
import { readLogger } from '../shared/loggerLink';
import type { ProgressParams } from '../shared/params';
import { keepWritten } from '../wifi/recentWifi';
import { followProgress, type Progress } from './progress';

/** Follows the logger while the page has focus. Once it is online, counts down and calls `onDone`, unless the user was quicker. */
export function useProgress(params: ProgressParams, onDone: () => void) {
  const { device, wifiQuickAccess, CaptureRodsWifiName } = params;
  const { state } = useLoggerRegisters(params);
  const isFocused = useIsFocused();
  const [progress, setProgress] = useState<Progress>({ step: 1 });
  const [countdown, setCountdown] = useState(3);
  const [isConfirmed, setConfirmed] = useState(false);

  // The callback must be memoised, or each render would start following anew. Its dependencies are
  // single values, so callers may pass a fresh `params` object every time. The returned stop
  // function runs on blur.
  useFocusEffect(
    useCallback(() => {
      return followProgress({
        readState: async () => (await readLogger(device, [state])).values[state],
        hasLastStep: !wifiQuickAccess,
        onChange(next) {
          setProgress(next);
          if (next.step === 'online' && device) keepWritten(device, CaptureRodsWifiName).catch(reportError);
        },
      });
    }, [device, state, wifiQuickAccess, CaptureRodsWifiName]),
  );

  const isCounting = isFocused && progress.step === 'online';
  // An effect event sees the latest `onDone` and `isConfirmed` without restarting the timer when
  // they change.
  const runOut = useEffectEvent(() => !isConfirmed && onDone());
  useEffect(() => {
    if (!isCounting) return;
    // Counts 3, 2, 1, 0 a second apart, then calls `runOut` at once. Losing focus clears the
    // timer, so the count pauses.
    const timer = countdown > 0 ? setTimeout(() => setCountdown(countdown - 1), 1000) : setTimeout(() => runOut());
    return () => clearTimeout(timer);
  }, [isCounting, countdown]);

  const confirm = () => {
    // Keeps the countdown from calling `onDone` a second time.
    setConfirmed(true);
    onDone();
  };
  return { progress, countdown, confirm };
}
