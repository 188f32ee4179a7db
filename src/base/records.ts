import { userMap, userRecord } from './perUser';

// Records that screens share while the app runs. Writers assign their fields; nothing here is stored, and nobody is told of a change.

/** The signed-in user. */
export const userInfo = userRecord(() => ({ tokenVal: '', role: '', siteAddress: '', dateType: '', language: '' }));

/** The station in focus. */
export const selectedStation: {
  isEmpty: boolean;
  id: string;
  name: string;
  /** "hideSnInput": the alarm list was opened for this station. */
  domChange: string;
  /** The station whose date counts where a page names none. An owner's overview sets no `id`. */
  dateOf?: string;
  country?: string;
  startDate?: string;
  curDate?: string;
} = userRecord(() => ({ isEmpty: false, id: '', name: '', domChange: '' }));

/** How far the clocks of the stations seen so far are from UTC, in milliseconds; `dayAt` makes their dates of it. */
export const stationOffsets = userMap<string, number>();

/** The device in focus. A write never takes its target from here. */
export const selectedDevice = userRecord(() => ({ name: '', sn: '' }));

/** Days are written "YYYY-MM-DD". `endTime` is the first day of the next period, and empty in the last one. */
export type IncomePeriod = { beginTime: string; endTime: string; eleValence: number; elePrice: number };

/** The income periods of the station being edited. */
export const stationInComeVOList: { type: string; currency: string; stationInComeVOList: IncomePeriod[] } = userRecord(() => ({
  type: '',
  currency: '',
  stationInComeVOList: [],
}));
