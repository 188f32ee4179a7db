import type { StationCurrentInfo } from '../../../core/cloud/stationRecords';

export const AREA_HEIGHT = 352;
export const NODE = { width: 70, height: 56 };
export const INVERTER_SIZE = 60;

export type TopologyKey = 'pv' | 'meter' | 'batter' | 'load' | 'third';
export type NodeCount = 3 | 4 | 5;

/** Which diagram a station gets. One without any reading gets the usual four parts. */
export function nodeCount(data: StationCurrentInfo): NodeCount {
  const { pvPowerStr, meterPowerStr, batteryPowerStr, totalThirdPowerGenerationStr, totalLoadPowerStr } = data;
  if (![pvPowerStr, meterPowerStr, batteryPowerStr, totalThirdPowerGenerationStr, totalLoadPowerStr].some(Boolean)) return 4;
  if (totalThirdPowerGenerationStr !== null) return 5;
  return batteryPowerStr === null ? 3 : 4;
}

/** A part's middle and top, and its line: from the part to the inverter, in an area no larger than it needs. */
export type Placed = {
  key: TopologyKey;
  x: number;
  top: number;
  line: { left: number; top: number; width: number; height: number; path: string };
};

const EDGE = 2;
const RADIUS = 6;

function lineBetween([x, y]: [number, number], [endX, endY]: [number, number]): Placed['line'] {
  const [left, top] = [Math.min(x, endX) - EDGE, Math.min(y, endY) - EDGE];
  const [right, down] = [Math.sign(endX - x), Math.sign(endY - y)];
  const at = (pointX: number, pointY: number) => `${pointX - left} ${pointY - top}`;
  const turn = `L${at(x, endY - down * RADIUS)}A${RADIUS} ${RADIUS} 0 0 ${right === down ? 0 : 1} ${at(x + right * RADIUS, endY)}`;
  const path = `M${at(x, y)}${right ? turn : ''}L${at(endX, endY)}`;
  return { left, top, width: Math.abs(endX - x) + 2 * EDGE, height: Math.abs(endY - y) + 2 * EDGE, path };
}

/** Where the parts of a diagram stand in an area of this width. */
export function layoutOf(count: NodeCount, width: number): { inverterTop: number; parts: Placed[] } {
  const middle = width / 2;
  const [inset, upper, lower, inverterTop] = count === 3 ? [57, 86, 266, 155] : [51, 72, 276, 170];
  const place = (key: TopologyKey, side: -1 | 0 | 1, top: number): Placed => {
    const x = middle + side * (middle - inset);
    const isAbove = top < inverterTop;
    const sideY = inverterTop + (count === 3 ? 31 : isAbove ? 22 : 38);
    const end: [number, number] = side
      ? [middle + side * 34, sideY]
      : [middle, isAbove ? inverterTop - 2 : inverterTop + INVERTER_SIZE + 2];
    return { key, x, top, line: lineBetween([x, isAbove ? top + NODE.height + 5 : top - 8], end) };
  };
  const upperRow = [place('pv', -1, upper), place('meter', 1, upper), ...(count === 5 ? [place('third', 0, upper)] : [])];
  const lowerRow = count === 3 ? [place('load', 0, lower)] : [place('batter', -1, lower), place('load', 1, lower)];
  return { inverterTop, parts: [...upperRow, ...lowerRow] };
}

/** How full the battery's gauge is drawn, from 0 to 1. A nearly empty battery still shows `least` percent. */
export function gaugeFill(soc: number | null | undefined, showSOC: boolean, least: number) {
  if (!showSOC || typeof soc !== 'number') return 0.82;
  return soc > 0 ? Math.min(100, Math.max(least, soc)) / 100 : 0;
}
