/** Time stamps by which all screens together ignore hasty taps and back presses. */
export const curTime: { newTime: number | ''; oldTime: number | '' } = { newTime: '', oldTime: '' };

/** Whether a tap now counts: more than `window` ms have passed since the last one that did, anywhere in the app. */
export function acceptTap(window = 1000): boolean {
  curTime.newTime = Date.now();
  if (curTime.newTime - Number(curTime.oldTime) <= window) return false;
  curTime.oldTime = curTime.newTime;
  return true;
}
