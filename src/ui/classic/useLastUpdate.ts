import { useRef } from 'react';
import { twoDigits } from '../../base/numbers';

/** "MM.DD HH:mm" */
const clockText = (time: Date) => {
  const [month, day, hour, minute] = [time.getMonth() + 1, time.getDate(), time.getHours(), time.getMinutes()].map(twoDigits);
  return `${month}.${day} ${hour}:${minute}`;
};

/** The time at which the content was last loaded: when it was first shown, then at the end of each refresh. */
export function useLastUpdate(refreshing: boolean) {
  const held = useRef({ time: new Date(), refreshing });
  if (held.current.refreshing !== refreshing) held.current = { time: refreshing ? held.current.time : new Date(), refreshing };
  return clockText(held.current.time);
}
