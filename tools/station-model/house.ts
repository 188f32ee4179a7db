import { CylinderGeometry, LatheGeometry, Vector2 } from 'three';
import { ENTITY_NAME_MAP } from '../../src/screens/overview/scene3d/constants';
import { all, ball, box, disc, glow, moved, type Piece, paint, part, profile, rod, steps } from './shapes';

export const paints = {
  plaster: paint('#A9AFB9'),
  slate: paint('#3E444F', 0.7),
  frame: paint('#1B1E24', 0.6),
  wood: paint('#9A7555'),
  stone: paint('#565D68'),
  steel: paint('#A3ACB9', 0.5, 0.2),
  white: paint('#F4F6F9', 0.4),
  cell: paint('#1F3D78', 0.35, 0.1),
  lamp: glow('#FFD79A'),
  room: glow('#E5AC68'),
};
const { plaster, slate, frame, wood, stone, steel, cell, lamp, room } = paints;
const [ground, lawn, leaves, darkLeaves] = ['#3A4049', '#344844', '#47705F', '#35574F'].map((color) => paint(color, 1));

/** The z of the front wall. */
export const WALL = 1.6;
const [LEFT, RIGHT, BACK, EAVE, RIDGE, MIDDLE] = [-3.9, 1.8, -2.4, 2.9, 4.6, -0.4];
export const PITCH = Math.atan2(RIDGE - EAVE, WALL - MIDDLE);
const SLOPE = 3;

/** A module that lies flat, with its cells. */
export const panel = (x: number, z: number, width = 0.92, depth = 1.16): Piece[] => [
  [steel, box([width, 0.05, depth], [x, 0, z])],
  ...all(
    cell,
    [-1, 1].flatMap((side) =>
      [-1, 0, 1].map((row) =>
        box([width / 2 - 0.026, 0.02, depth / 3 - 0.02], [x + side * (width / 4 - 0.005), 0.025, z + row * (depth / 3 - 0.006)]),
      ),
    ),
  ),
];

function roof(): Piece[] {
  const side = (): Piece[] => [
    [slate, box([RIGHT - LEFT + 0.6, 0.16, SLOPE], [(LEFT + RIGHT) / 2, 0.04, SLOPE / 2], 0.04)],
    ...all(
      slate,
      steps(13, LEFT - 0.15, 0.5).map((x) => box([0.035, 0.05, SLOPE - 0.08], [x, 0.13, SLOPE / 2])),
    ),
  ];
  const panels = [-3.32, -2.35, -1.38, 0.2, 1.17].flatMap((x) =>
    [0.9, 2.11].flatMap((z) => moved(panel(x, z), (piece) => piece.translate(0, 0.2, 0))),
  );
  return [
    ...moved([...side(), ...panels], (piece) => piece.rotateX(PITCH).translate(0, RIDGE, MIDDLE)),
    ...moved(side(), (piece) =>
      piece
        .rotateX(PITCH)
        .rotateY(Math.PI)
        .translate(LEFT + RIGHT, RIDGE, MIDDLE),
    ),
    [slate, rod([LEFT - 0.3, RIDGE + 0.08, MIDDLE], [RIGHT + 0.3, RIDGE + 0.08, MIDDLE], 0.11, 8)],
    [plaster, box([0.5, 1.1, 0.5], [0.9, 4.5, -1.1], 0.03)],
    [frame, box([0.62, 0.08, 0.62], [0.9, 5.08, -1.1])],
  ];
}

/** A lit window that faces the viewer, around the origin. */
const window = (width: number, height: number, panes: number): Piece[] => [
  [frame, box([width + 0.14, height + 0.14, 0.08], [0, 0, 0])],
  ...steps(panes, -width / 2 + width / panes / 2, width / panes).flatMap((x): Piece[] => [
    [room, box([width / panes - 0.06, height, 0.02], [x, 0, 0.04])],
    [lamp, box([width / panes - 0.06, height * 0.72, 0.02], [x, height * 0.14, 0.045])],
  ]),
];

function walls(): Piece[] {
  const outline: [number, number][] = [
    [BACK, 0],
    [WALL, 0],
    [WALL, EAVE],
    [MIDDLE, RIDGE],
    [BACK, EAVE],
  ];
  return [
    [plaster, profile(outline, LEFT, RIGHT)],
    [stone, box([RIGHT - LEFT + 0.06, 0.22, WALL - BACK + 0.06], [(LEFT + RIGHT) / 2, 0.11, MIDDLE])],
    // The wall with the devices is dark, so that they and their flows stand out.
    [slate, box([3.62, EAVE - 0.1, 0.06], [0, EAVE / 2 - 0.05, WALL])],
    ...moved(window(1.55, 1.9, 2), (piece) => piece.translate(-2.85, 1.24, WALL)),
    ...moved(window(1.1, 0.8, 2), (piece) => piece.rotateY(Math.PI / 2).translate(RIGHT, 3.25, MIDDLE)),
    ...moved(window(2.1, 1.1, 3), (piece) => piece.rotateY(-Math.PI / 2).translate(LEFT, 1.7, MIDDLE)),
    ...moved(window(0.7, 0.6, 1), (piece) => piece.rotateY(-Math.PI / 2).translate(LEFT, 3.4, MIDDLE)),
    ...all(
      wood,
      steps(4, WALL + 0.12, 0.16).map((z) => box([1.9, 0.12, 0.14], [-2.85, 0.1, z])),
    ),
  ];
}

const DOOR = { x: 3.85, width: 2.1, z: 1.2 };

const garage = (): Piece[] => [
  [wood, box([1, 2.2, 3.2], [2.3, 1.1, -0.4])],
  [wood, box([0.25, 2.2, 3.2], [5.02, 1.1, -0.4])],
  [stone, box([2.2, 2.2, 0.2], [DOOR.x, 1.1, -1.85])],
  ...all(
    wood,
    steps(15, -1.9, 0.215).map((z) => box([0.06, 2.2, 0.11], [5.16, 1.1, z])),
  ),
  ...all(
    wood,
    steps(5, 1.9, 0.2).map((x) => box([0.11, 2.2, 0.05], [x, 1.1, 1.21])),
  ),
  [slate, box([3.6, 0.22, 3.6], [3.58, 2.3, -0.35], 0.04)],
  [lawn, box([3.2, 0.04, 3.2], [3.58, 2.42, -0.35])],
  [lamp, box([1.7, 0.035, 0.04], [DOOR.x, 2.16, 1.36])],
];

const tree = (x: number, z: number, size: number): Piece[] => [
  [wood, rod([x, 0, z], [x, 1.5 * size, z], 0.07 * size)],
  [leaves, ball(0.85 * size, [x, 2.3 * size, z], 1.3)],
  [darkLeaves, ball(0.58 * size, [x + 0.5 * size, 1.75 * size, z + 0.25 * size], 1.1)],
];

function garden(): Piece[] {
  const rim = [
    [0, -0.34],
    [6.95, -0.34],
    [7.2, -0.14],
    [7.2, -0.05],
    [7.15, -0.005],
    [7.1, 0],
    [0, 0],
  ].map(([x, y]) => new Vector2(x, y));
  return [
    [ground, new LatheGeometry(rim, 72)],
    [lawn, disc(6.85, 0.03, [0, 0, 0], 72)],
    [ground, box([10.2, 0.05, 5.6], [0.35, 0.01, 0.3])],
    ...all(
      stone,
      steps(4, 1.75, 0.9).map((z) => box([2.3, 0.06, 0.82], [DOOR.x, 0.03, z])),
    ),
    ...tree(3.9, -4.2, 1.25),
    ...tree(5.7, -2.7, 0.8),
    ...tree(-3.4, -4.5, 1.2),
    [leaves, ball(0.42, [5.9, 0.25, 1.4], 0.85)],
    [darkLeaves, ball(0.3, [6.2, 0.18, 0.8], 0.85)],
    [leaves, ball(0.36, [1.6, 0.2, 5.7], 0.85)],
    [darkLeaves, ball(0.26, [1.05, 0.15, 5.95], 0.85)],
    [darkLeaves, new CylinderGeometry(0.02, 0.5, 1.9, 12).translate(-5.3, 1, -2.6)],
  ];
}

const slats = (count: number, from: number) =>
  all(
    steel,
    steps(count, from, -0.27).map((y) => box([DOOR.width, 0.25, 0.06], [DOOR.x, y, DOOR.z - 0.1])),
  );

export const house = () => [
  part('House', [...garden(), ...walls(), ...roof(), ...garage()]),
  part(ENTITY_NAME_MAP.chargerOpen, slats(1, 2.06)),
  part(ENTITY_NAME_MAP.chargerClose, slats(7, 1.79)),
];
