import { is257Battery, isY4NPBattery } from '../../../device/identity/deviceTypes';

export type Build = 'cabinet' | 'rack' | 'largest' | 'stack';
export type Box = { left: number; top: number; width: number; height: number };

export const PICTURE = { width: 280, height: 420 };

export function buildOf(sn: string, appearance: string | undefined): Build {
  if (isY4NPBattery(sn)) return 'stack';
  if (is257Battery(sn)) return 'largest';
  return appearance === 'RACK' ? 'rack' : 'cabinet';
}

const column = (left: number, width: number, height: number, tops: number[]) => tops.map((top): Box => ({ left, top, width, height }));

/** The places of the packs, in the order of their wiring. The picture is drawn from the same table. */
export const SLOTS = {
  cabinet: column(56, 168, 40, [303, 259, 215, 171, 127, 83, 39]),
  rack: [...column(146, 110, 50, [170, 227, 284]), ...column(24, 110, 50, [284, 227, 170, 113])],
  largest: [
    ...column(54, 84, 35, [308, 269, 230, 191, 152, 113, 74, 35]),
    ...column(142, 84, 35, [35, 74, 113, 152, 191, 230, 269, 308, 347]),
  ],
};

const STACK = { most: 6, pitch: 56, floor: 390 };

/** Where the pack at a place of the list (from 0) stands; nowhere when there are more packs than places. */
export function packSlot(build: Build, count: number, place: number): Box | undefined {
  if (build === 'stack') {
    const stacked = Math.min(count, STACK.most);
    return place < stacked ? { left: 50, top: STACK.floor - (stacked - place) * STACK.pitch, width: 180, height: 53 } : undefined;
  }
  const slots = SLOTS[build];
  if (build !== 'largest' || count >= slots.length || place < Math.floor(count / 2)) return slots[place];
  // The second half runs down the right column, and ends level with the first pack or one row below it.
  return slots[place + 16 - count + (count % 2)];
}
