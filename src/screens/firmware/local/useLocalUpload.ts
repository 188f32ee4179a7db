import { useEffect, useRef, useState } from 'react';
import { sendLocalFirmware } from '../../../device/firmware/localUpgrade';

/** One upload at a time, which ends with the page. */
export function useLocalUpload() {
  const [progress, setProgress] = useState(0);
  const [isRunning, setRunning] = useState(false);
  const running = useRef<AbortController>(undefined);
  useEffect(() => () => running.current?.abort(), []);

  async function upload(path: string, onEnd: (isSent: boolean) => void) {
    if (running.current) return;
    running.current = new AbortController();
    const { signal } = running.current;
    setProgress(0);
    setRunning(true);
    const isSent = await sendLocalFirmware(path, setProgress, signal);
    running.current = undefined;
    setRunning(false);
    if (!signal.aborted) onEnd(isSent);
  }

  return { upload, isRunning, progress, percent: `${Math.floor(progress * 100)}%` };
}
