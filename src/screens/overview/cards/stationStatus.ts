import { toRgba } from '../../../base/numbers';

export type StatusLook = {
  /** "--" has no translation. */
  text: string;
  color?: string;
  /** Behind the text: on light and on dark pages. */
  background?: { classic: string; new: string };
  sign?: 'online' | 'offline' | 'partly' | 'fault' | 'standby';
};

const look = (sign: StatusLook['sign'], text: string, color: string, newBackground = toRgba(color, 0.15), newColor = color) => ({
  classic: { text, color, background: toRgba(color, 0.15), sign },
  new: { text, color: newColor, background: newBackground, sign },
});

const LOOKS: Record<string, ReturnType<typeof look>> = {
  ONLINE: look('online', 'device.normal', '#61AC62', 'rgba(10, 182, 151, 0.12)', '#0AB697'),
  OFFLINE: look('offline', 'state.allOffline', '#646464', 'rgba(175, 181, 186, 0.15)', '#AFB5BA'),
  PARTIALLY_OFFLINE: look('partly', 'state.partOffline', '#DA914E'),
  FAULT: look('fault', 'station.fail', '#DA4E51'),
  standby: look('standby', '--', '#DA914E'),
};

/** How a station's status is told. An unknown one is "--" without a colour. */
export const statusLook = (status: string, isClassic: boolean) =>
  Object.hasOwn(LOOKS, status)
    ? LOOKS[status][isClassic ? 'classic' : 'new']
    : { text: '--', color: isClassic ? undefined : '#ffffff', background: undefined, sign: undefined };
