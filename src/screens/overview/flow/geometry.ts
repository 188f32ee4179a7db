/** Where the parts of an energy picture stand, and how the lines run between them. */

export const PICTURE_HEIGHT = 420;
/** Size of a part's picture. */
export const NODE_SIZE = 50;
export const NODE_WIDTH = 120;

export type Place = 'topLeft' | 'topRight' | 'left' | 'right' | 'bottomLeft' | 'bottomRight' | 'bottom' | 'centre';
type Point = { x: number; y: number };

const ROWS = { top: 35, middle: 191, bottom: 341 };
const HALF = NODE_SIZE / 2;
/** Between a line's end and the picture. */
const GAP = 5;
/** Lines that reach the inverter from above or below stand so far from its middle. */
const APART = 17;
const RADIUS = 18;

/** The middle of a part's picture. */
export function centreOf(place: Place, width: number): Point {
  const [left, centre, right] = [NODE_WIDTH / 2, width / 2, width - NODE_WIDTH / 2];
  const points: Record<Place, Point> = {
    topLeft: { x: left, y: ROWS.top },
    topRight: { x: right, y: ROWS.top },
    left: { x: left, y: ROWS.middle },
    centre: { x: centre, y: ROWS.middle },
    right: { x: right, y: ROWS.middle },
    bottomLeft: { x: left, y: ROWS.bottom },
    bottom: { x: centre, y: ROWS.bottom },
    bottomRight: { x: right, y: ROWS.bottom },
  };
  return points[place];
}

export type Line = {
  /** The drawing area, as small as the line allows: a phone paints all of it anew for every step of the moving dash. */
  left: number;
  top: number;
  width: number;
  height: number;
  path: string;
};

/** The line from a part to the inverter: straight, or with one round corner. */
export function lineFrom(place: Place, width: number): Line {
  const part = centreOf(place, width);
  const inverter = centreOf('centre', width);
  const aside = Math.sign(part.x - inverter.x);
  const above = Math.sign(part.y - inverter.y);
  const from = aside ? { x: part.x - aside * (HALF + GAP), y: part.y } : { x: part.x, y: part.y - above * (HALF + GAP) };
  const to = above
    ? { x: inverter.x + aside * APART, y: inverter.y + above * (HALF + GAP) }
    : { x: inverter.x + aside * (HALF + GAP), y: inverter.y };
  return route(from, to);
}

const BORDER = 4;

function route(from: Point, to: Point): Line {
  const left = Math.min(from.x, to.x) - BORDER;
  const top = Math.min(from.y, to.y) - BORDER;
  const at = ({ x, y }: Point) => `${x - left} ${y - top}`;
  const [right, down] = [Math.sign(to.x - from.x), Math.sign(to.y - from.y)];
  const corner = `L${at({ x: to.x - right * RADIUS, y: from.y })}A${RADIUS} ${RADIUS} 0 0 ${right === down ? 1 : 0} ${at({ x: to.x, y: from.y + down * RADIUS })}`;
  return {
    left,
    top,
    width: Math.abs(to.x - from.x) + 2 * BORDER,
    height: Math.abs(to.y - from.y) + 2 * BORDER,
    path: `M${at(from)}${right && down ? corner : ''}L${at(to)}`,
  };
}
