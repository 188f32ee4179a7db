import { is257Battery, isY4NPBattery } from '../../../device/identity/deviceTypes';
import type { Look } from '../../../ui/look/look';

/** The builds whose packs stand in bays. */
export type Housed = 'cabinet' | 'rack' | 'largest';
export type Build = Housed | 'stack';
export type Size = { width: number; height: number };
export type Box = Size & { left: number; top: number };

export function buildOf(sn: string, appearance: string | undefined): Build {
  if (isY4NPBattery(sn)) return 'stack';
  if (is257Battery(sn)) return 'largest';
  return appearance === 'RACK' ? 'rack' : 'cabinet';
}

/** `slots` are the places of the packs in the order of their wiring. The housing is drawn around them and the control unit. */
export type Plan = { frame: Size; slots: Box[]; control: Box };

type Column = [left: number, tops: number[]];

function plan(frame: Size, pack: Size, columns: Column[], [left, top]: [left: number, top: number]): Plan {
  const slots = columns.flatMap(([left, tops]) => tops.map((top) => ({ left, top, ...pack })));
  return { frame, slots, control: { left, top, ...pack } };
}

const size = (width: number, height: number) => ({ width, height });
const column = (left: number, ...tops: number[]): Column => [left, tops];

export const PLANS: Record<Look, Record<Housed, Plan>> = {
  classic: {
    cabinet: plan(size(239, 420), size(177, 41), [column(31, 303, 259, 215, 171, 126, 82, 38)], [31, 347]),
    rack: plan(size(300, 298), size(106, 52), [column(157, 90, 147, 204), column(37, 204, 147, 90, 33)], [157, 33]),
    largest: plan(
      size(239, 420),
      size(85, 36),
      [column(33, 308, 268, 229, 190, 151, 111, 72, 33), column(121, 33, 72, 111, 151, 190, 229, 268, 308, 346)],
      [33, 346],
    ),
  },
  new: {
    cabinet: plan(size(280, 452), size(168, 41), [column(56, 320, 276, 232, 188, 144, 100, 56)], [56, 364]),
    rack: plan(size(280, 338), size(105, 52), [column(147, 111, 168, 225), column(28, 225, 168, 111, 54)], [147, 54]),
    largest: plan(
      size(280, 452),
      size(85, 36),
      [column(54, 321, 282, 243, 204, 165, 127, 88, 49), column(141, 49, 88, 127, 165, 204, 243, 282, 321, 360)],
      [54, 360],
    ),
  },
};

/** The slot of the pack at a place of the list, both from 0. With more packs than slots it may lie past the last one. */
export function packSlot(build: Housed, count: number, place: number) {
  if (build !== 'largest' || count >= 17 || place < Math.floor(count / 2)) return place;
  // The second half runs down the right column, and ends level with the first pack or one row below it.
  return place + 16 - count + (count % 2);
}

export const STACK_FRAME = size(280, 452);
export const CHIP_HEIGHT = 84;

const CHIP_TOPS = [[200], [158, 234], [128, 197, 275], [88, 163, 232, 300], [62, 130, 198, 264, 340], [67, 125, 183, 241, 299, 357]];

/** A reversed chip stands left of the middle and points to the right. */
export type Chip = { top: number; isReversed: boolean };

/** A chip for each module of a stack battery. Where its record names no possible number of them, those of the reply count. */
export function chipsOf(declared: unknown, reported: number): Chip[] {
  const tops = CHIP_TOPS[Number(declared) - 1] ?? CHIP_TOPS[Math.min(reported, CHIP_TOPS.length) - 1] ?? CHIP_TOPS[0];
  return tops.map((top, place) => ({ top, isReversed: tops.length > 1 && place % 2 === 0 }));
}
