// A made-up Europe for the map and its address search: a rough coast, real cities, and invented villages, roads and lakes between them.
import { chance } from './world';

export type Point = [longitude: number, latitude: number];
export type Town = { name: string; point: Point; country: string; isCity: boolean };

/**
 * Any white space parts the pairs, so an outline may run over several lines of source, but must
 * not begin or end with a blank.
 */
const outline = (text: string) => text.split(/\s+/).map((pair) => pair.split(',').map(Number) as Point);

/**
 * Each ring ends on the point it starts with, because isInside looks only at edges between
 * neighbours in the list.
 */
export const lands = [
  `-9,37 -9.3,43 -1.6,43.4 -1.2,46 -4.7,48.4 -1.5,49.6 1.6,50.9 3.8,51.6 4.8,53 8.6,53.7 8.1,56.8 10.5,57.7 10.9,56.3 9.8,54.8 11,54 14.2,54
  18.4,54.8 21,55.2 21.5,57.5 24,59.4 30,60 40,60 40,47 30.5,46.3 28,42 26,40.7 23,40.3 24,38 21.7,36.8 19.4,41.6 13.6,45.7 12.3,45.2 12.5,44
  18.5,40.1 16,38 15.6,40 11,42.4 9,44.4 6.2,43.1 3.2,43.3 3.1,41.8 0,39.7 -2,36.7 -5.6,36 -9,37`,
  '-5.6,50.1 1.4,51.1 1.7,52.7 -1.6,55.4 -2,57.6 -5,58.6 -5.6,56 -3,54.2 -4.6,52.9 -3.1,51.4 -5.6,50.1',
  '5.5,58.7 5,62 14,68 26,71 31,69 30,60.3 22.5,60 21.3,63 25,65 22,65.7 17.3,62 19,59.8 16.5,57 13,55.4 10.9,59.1 7.5,58 5.5,58.7',
].map(outline);

/**
 * Counts the edges that a ray from the point towards the east crosses; an odd count means inside.
 */
function isInside([x, y]: Point, ring: Point[]) {
  const crossings = ring.slice(1).filter(([x2, y2], index) => {
    // The slice has dropped the first point, so the same index in the whole ring is the start of
    // this edge.
    const [x1, y1] = ring[index];
    // The first condition also rules out level edges, on which the division would be by zero.
    return y1 > y !== y2 > y && x < x1 + ((y - y1) / (y2 - y1)) * (x2 - x1);
  });
  return crossings.length % 2 === 1;
}
export const isOnLand = (point: Point) => lands.some((ring) => isInside(point, ring));

const cities: Town[] =
  `Munich de 11.575,48.137; Augsburg de 10.9,48.37; Starnberg de 11.34,48; Nuremberg de 11.08,49.45; Berlin de 13.4,52.52;
  Hamburg de 9.99,53.55; Leipzig de 12.37,51.34; Cologne de 6.96,50.94; Stuttgart de 9.18,48.78; Vienna at 16.37,48.21; Innsbruck at 11.39,47.27;
  Zurich ch 8.54,47.37; Prague cz 14.42,50.08; Warsaw pl 21.01,52.23; Poznan pl 16.93,52.41; Budapest hu 19.04,47.5; Milan it 9.19,45.46;
  Rome it 12.5,41.9; Paris fr 2.35,48.86; Lyon fr 4.84,45.76; Amsterdam nl 4.9,52.37; Madrid es -3.7,40.42; Lisbon pt -9,38.72;
  London gb -0.13,51.51; Aarhus dk 10.2,56.16; Oslo no 10.75,59.91; Stockholm se 18.07,59.33; Helsinki fi 24.94,60.2`
    .split(/;\s+/)
    .map((row) => row.split(' '))
    .map(([name, country, point]) => ({ name, country, point: outline(point)[0], isCity: true }));

/**
 * In degrees of latitude. A degree of longitude counts 0.65 of one, about its true width near
 * 49.5° north.
 */
const distance = ([x1, y1]: Point, [x2, y2]: Point) => Math.hypot((x1 - x2) * 0.65, y1 - y2);
export const nearest = (towns: Town[], point: Point) =>
  towns.reduce((best, town) => (distance(town.point, point) < distance(best.point, point) ? town : best));

/** One of the words, always the same for a key. */
export const wordFor = (words: string, key: string) => {
  const list = words.split(' ');
  // Needs a chance below 1. With twelve words, 0.5 gives index 6.
  return list[Math.floor(chance(key) * list.length)];
};

const rounded = (x: number, y: number): Point => [Number(x.toFixed(3)), Number(y.toFixed(3))];

/**
 * Puts at most one town into a cell of 0.4 by 0.28 degrees. The shift covers up to 0.7 of the
 * cell, so neighbours keep a gap.
 */
function villageAt(column: number, row: number): Town | undefined {
  const key = `${column} ${row}`;
  const point = rounded(4 + (column + chance(`x ${key}`) * 0.7) * 0.4, 45 + (row + chance(`y ${key}`) * 0.7) * 0.28);
  if (!isOnLand(point)) return undefined;
  const city = nearest(cities, point);
  // A city this close takes the village's place, so that the roads of the grid lead to it.
  if (distance(city.point, point) < 0.16) return city;
  const name =
    wordFor('Alt Birk Eich Falken Gold Hasel Linden Mühl Rosen Stein Tann Wald', key) +
    wordFor('au bach berg dorf feld hausen heim stedt', `${key}.`);
  return { name, point, country: city.country, isCity: false };
}

/**
 * A closed ring of 14 corners north-east of the village. The factor 1.6 widens it in longitude,
 * which makes it look roughly round on a map.
 */
function lakeBeside({ name, point: [x, y] }: Town) {
  const shore = Array.from({ length: 14 }, (_, step) => {
    const [angle, reach] = [(step / 14) * 2 * Math.PI, 0.035 + 0.02 * chance(`${name} ${step}`)];
    return rounded(x + 0.16 + Math.cos(angle) * reach * 1.6, y + 0.11 + Math.sin(angle) * reach);
  });
  return [...shore, shore[0]];
}

function survey() {
  const grid = Array.from({ length: 50 }, (_, column) => Array.from({ length: 36 }, (_, row) => villageAt(column, row)));
  // Each town looks only to the next row and the next column, so no road is listed twice. Cells at
  // the border or in the sea give none.
  const roads = grid.flatMap((line, column) =>
    line.flatMap((town, row) =>
      [line[row + 1], grid[column + 1]?.[row]].flatMap((next) => (town && next ? [[town.point, next.point]] : [])),
    ),
  );
  // Cities found in the grid are left out here, as the full list of them is added below.
  const villages = grid.flat().filter((town): town is Town => !!town && !town.isCity);
  const lakes = villages.filter(({ point }) => chance(`lake ${point}`) < 0.22).map(lakeBeside);
  return { towns: [...cities, ...villages], roads, lakes };
}

let surveyed: ReturnType<typeof survey> | undefined;
/**
 * Surveyed at the first call and then shared by all callers, who must not change it.
 */
export const geography = () => (surveyed ??= survey());
