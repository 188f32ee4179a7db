/*
 * Models the equipment around the house as named parts for the 3D station. Each builder returns
 * pieces, pairs of a paint and a geometry, and devices() wraps them into parts under the names
 * that the app's scene constants define. Most devices are modelled around their own origin and
 * then moved into place, while what connects two of them is given directly in the station's
 * coordinates. The exported positions are shared with the pipes of the energy flows, so moving a
 * device there moves the ends of its pipes too.
 */
import { CatmullRomCurve3, CircleGeometry, Shape, TorusGeometry, TubeGeometry, Vector3 } from 'three';
import { CAMERA_CONFIG, ENTITY_NAME_MAP, PARTS } from '../../src/screens/overview/scene3d/constants';
import { paints, panel, WALL } from './house';
import { all, box, disc, glow, moved, type Piece, type Point, paint, part, profile, rod, steps } from './shapes';

const { frame, steel, stone, white, lamp } = paints;
/**
 * The curve passes through all the given points, so a few of them are enough for a hanging cable
 * or a bent exhaust.
 */
const cable = (points: Point[], radius: number) =>
  new TubeGeometry(new CatmullRomCurve3(points.map((point) => new Vector3(...point))), 14, radius, 5);

/**
 * The middle of the housing, not its foot. The pipes start 0.42 to its sides and 0.5 above or
 * below, just within its half width of 0.45 and half height of 0.525.
 */
export const INVERTER: Point = [-0.6, 1.6, WALL + 0.18];
/**
 * The foot of the mast; the grid's pipe climbs up in its axis.
 */
export const MAST: Point = [-5.85, 0, 1];
/**
 * Where the pipe for a foreign source ends and the cables of the generator and of the other source
 * begin.
 */
export const JUNCTION: Point = [-2.5, 0, 4.5];

const inverter = (): Piece[] =>
  moved(
    [
      [white, box([0.9, 1.05, 0.34], [0, 0, 0], 0.1)],
      [frame, box([0.56, 0.3, 0.04], [0, 0.17, 0.16], 0.02)],
      [glow(PARTS.pv.color), box([0.32, 0.05, 0.02], [0, 0.17, 0.185])],
      [steel, box([0.7, 0.025, 0.02], [0, -0.28, 0.17])],
    ],
    (piece) => piece.translate(...INVERTER),
  );

/**
 * Three modules sit at heights 0.3, 0.67 and 1.04. Each is 0.345 high, so a gap of 0.025 shows the
 * dark core between them. The four lamps lie on the front of the top module, at half its depth of
 * 0.46.
 */
const battery = (): Piece[] =>
  moved(
    [
      [frame, box([0.86, 1.15, 0.36], [0, 0.6, 0])],
      ...all(
        white,
        steps(3, 0.3, 0.37).map((y) => box([0.98, 0.345, 0.46], [0, y, 0], 0.06)),
      ),
      ...all(
        glow(PARTS.battery.color),
        steps(4, -0.18, 0.12).map((x) => box([0.08, 0.07, 0.02], [x, 1.04, 0.23])),
      ),
    ],
    (piece) => piece.translate(1.1, 0, WALL + 0.28),
  );

/**
 * Given in the station's coordinates, without a move. The ring lies on the front face: 1.33 plus
 * half the depth of 0.2 is 1.43.
 */
const wallbox = (): Piece[] => [
  [white, box([0.46, 0.66, 0.2], [2.35, 1.35, 1.33], 0.09)],
  [glow(PARTS.charger.color), new TorusGeometry(0.11, 0.025, 5, 16).translate(2.35, 1.42, 1.43)],
];

/**
 * The outlines are drawn from the side, and their horizontal axis becomes the car's length along
 * z; the lights at z 1.58 mark the front. The wheels sit at z -0.95 and 0.95 to match.
 */
function car(): Piece[] {
  const [lacquer, glass] = [paint('#DDE3EC', 0.3, 0.1), paint('#141A24', 0.2)];
  const body = new Shape()
    .moveTo(-1.45, 0.33)
    .lineTo(1.45, 0.33)
    .quadraticCurveTo(1.62, 0.58, 1.3, 0.66)
    .quadraticCurveTo(0.9, 0.76, 0.5, 0.76)
    .lineTo(-1.35, 0.8)
    .quadraticCurveTo(-1.56, 0.7, -1.45, 0.33);
  const cabin = new Shape()
    .moveTo(-1.25, 0.8)
    .lineTo(0.75, 0.78)
    .quadraticCurveTo(0.3, 1.19, -0.1, 1.2)
    .quadraticCurveTo(-0.8, 1.22, -1.25, 0.8);
  // Each wheel is a tyre from 0.5 to 0.76 and a rim that reaches 0.015 further out; ending at the
  // same place, the two faces would flicker.
  const wheels = [-0.95, 0.95].flatMap((z) =>
    [-1, 1].flatMap((side): Piece[] => [
      [frame, rod([side * 0.5, 0.36, z], [side * 0.76, 0.36, z], 0.32, 18)],
      [steel, rod([side * 0.7, 0.36, z], [side * 0.775, 0.36, z], 0.19, 12)],
    ]),
  );
  const pieces: Piece[] = [
    [lacquer, profile(body, -0.6, 0.6, 0.12)],
    [glass, profile(cabin, -0.48, 0.48, 0.1)],
    [lacquer, box([1.02, 0.06, 0.72], [0, 1.285, -0.27], 0.03)],
    ...all(
      glow('#EAF4FF'),
      [-0.44, 0.44].map((x) => box([0.34, 0.055, 0.08], [x, 0.62, 1.58])),
    ),
    [frame, box([0.8, 0.09, 0.06], [0, 0.37, 1.58])],
    ...wheels,
  ];
  // Only the car is moved. The charging cable already has station coordinates, as it starts at the
  // wallbox; whoever moves the car has to adjust the cable's last points.
  return [
    ...moved(pieces, (piece) => piece.translate(3.85, 0.02, 2.85)),
    [
      glow(PARTS.charger.color),
      cable(
        [
          [2.5, 1.1, 1.4],
          [2.65, 0.55, 1.6],
          [2.9, 0.5, 1.85],
          [3.15, 0.72, 2],
        ],
        0.028,
      ),
    ],
  ];
}

function mast(): Piece[] {
  // Pairs of height and half width, from the foot to the tip. Another pair adds another section to
  // the lattice.
  const levels = [
    [0, 0.55],
    [1.1, 0.41],
    [2.1, 0.3],
    [2.95, 0.22],
    [3.65, 0.17],
    [4.3, 0.14],
    [5, 0.01],
  ];
  const corners = [
    [1, 1],
    [1, -1],
    [-1, -1],
    [-1, 1],
  ];
  // Corner 4 is corner 0 again, which lets the fourth side close the square: at(0, 3) and at(0, 4)
  // are its two ends.
  const at = (level: number, corner: number): Point => {
    const [[y, half], [x, z]] = [levels[level], corners[corner % 4]];
    return [x * half, y, z * half];
  };
  // Six sections with four sides each; a side gets one leg, two crossing braces and one bar at its
  // top, 96 rods in all. The loop stops one level early because each section reaches up to the
  // next.
  const lattice = steps(levels.length - 1, 0, 1).flatMap((level) =>
    steps(4, 0, 1).flatMap((corner) => [
      rod(at(level, corner), at(level + 1, corner), 0.034),
      rod(at(level, corner), at(level + 1, corner + 1), 0.016, 4),
      rod(at(level, corner + 1), at(level + 1, corner), 0.016, 4),
      rod(at(level + 1, corner), at(level + 1, corner + 1), 0.018, 4),
    ]),
  );
  // Height and reach of the two pairs of arms. The heights repeat those of two levels above, so
  // that the arms start where the lattice has a ring of bars.
  const arms = [
    [3.65, 1],
    [4.3, 0.75],
  ].flatMap(([y, reach]) =>
    [-1, 1].flatMap((side): Piece[] => [
      ...all(steel, [
        rod([0, y, 0.15], [side * reach, y, 0], 0.024),
        rod([0, y, -0.15], [side * reach, y, 0], 0.024),
        rod([0, y + 0.36, 0], [side * reach, y, 0], 0.022),
      ]),
      [white, disc(0.045, 0.24, [side * reach, y - 0.13, 0], 8)],
    ]),
  );
  return moved([...all(steel, lattice), ...arms, [stone, box([1.35, 0.1, 1.35], [0, 0.04, 0], 0.04)]], (piece) => piece.translate(...MAST));
}

function offGridSign(): Piece[] {
  const orange = glow('#FE5000');
  const sign: Piece[] = [
    [glow('#33201A'), new CircleGeometry(0.5, 24)],
    [orange, new TorusGeometry(0.5, 0.05, 5, 28)],
    ...all(
      orange,
      [-1, 1].map((side) => rod([-0.2, side * 0.2, 0.05], [0.2, side * -0.2, 0.05], 0.05)),
    ),
  ];
  // The order matters. The sign is tilted around its own middle, then lifted and set 0.75 in front
  // of the axis, then swung around that axis, and only then taken to the mast. Turning it after
  // the last move would swing it around the middle of the station.
  return moved(sign, (piece) =>
    piece
      .rotateX(-CAMERA_CONFIG.elevation)
      .translate(0, 1.9, 0.75)
      .rotateY(CAMERA_CONFIG.home / 2)
      .translate(...MAST),
  );
}

/**
 * The generator and the other source each bring their own box at the same place, so either part is
 * complete without the other.
 */
const junction = (toX: number, toZ: number): Piece[] => [
  [steel, box([0.34, 0.3, 0.34], [JUNCTION[0], 0.15, JUNCTION[2]], 0.05)],
  [stone, rod([JUNCTION[0], 0.08, JUNCTION[2]], [toX, 0.08, toZ], 0.045)],
];

/**
 * The cable's end at x -3.4 and z 4.4 lies under the generator, whose base reaches from -4.6 to
 * -3.1 once moved. Moving the generator means changing that end as well.
 */
const generator = (): Piece[] => [
  ...junction(-3.4, 4.4),
  ...moved(
    [
      [frame, box([1.5, 0.14, 0.85], [0, 0.09, 0])],
      [paint('#D08A3E', 0.5), box([1.42, 0.72, 0.8], [0, 0.52, 0], 0.09)],
      ...all(
        frame,
        steps(4, 0.34, 0.11).map((y) => box([0.62, 0.05, 0.02], [-0.25, y, 0.4])),
      ),
      [frame, box([0.32, 0.3, 0.02], [0.4, 0.56, 0.4])],
      [lamp, box([0.16, 0.06, 0.02], [0.4, 0.61, 0.41])],
      [
        steel,
        cable(
          [
            [-0.45, 0.85, -0.15],
            [-0.45, 1.08, -0.15],
            [-0.6, 1.17, -0.15],
          ],
          0.05,
        ),
      ],
      [frame, disc(0.09, 0.06, [0.35, 0.9, 0], 10)],
    ],
    (piece) => piece.translate(-3.85, 0, 4.3),
  ),
];

/** Somebody else's panels, on a stand in the garden. */
const otherSource = (): Piece[] => [
  ...junction(-1.7, 5.4),
  ...moved(
    [-0.42, 0.42].flatMap((x) => panel(x, 0, 0.8, 1)),
    (piece) => piece.rotateX(0.55).translate(-1.2, 0.5, 5.6),
  ),
  ...all(
    steel,
    [-1.85, -0.55].flatMap((x) => [rod([x, 0, 5.3], [x, 0.66, 5.3], 0.03), rod([x, 0, 5.9], [x, 0.3, 5.9], 0.03)]),
  ),
];

/**
 * Builds new geometry at each call. What is put into one part here shares one name in the model.
 */
export const devices = () => [
  part(ENTITY_NAME_MAP.inverter, inverter()),
  part(ENTITY_NAME_MAP.battery, battery()),
  part(ENTITY_NAME_MAP.chargerBox, wallbox()),
  part(ENTITY_NAME_MAP.car, car()),
  part('Mast', mast()),
  part(ENTITY_NAME_MAP.icon, offGridSign()),
  part(ENTITY_NAME_MAP.generator, generator()),
  part(ENTITY_NAME_MAP.otherSource, otherSource()),
];
