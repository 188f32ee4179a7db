/*
 * Makes the pipes between the inverter and the other parts, and the animations of arrows that run
 * along them. A course of corner points becomes a curve with rounded bends; the curve gives both
 * the pipe's mesh and the path of its arrows. Each flow then gets a clip with position, turn and
 * size of every arrow of its pipe. The clips find the arrows by name, so the names given with the
 * pipe and those in the tracks have to agree.
 */
import {
  AnimationClip,
  ConeGeometry,
  CurvePath,
  LineCurve3,
  Mesh,
  QuadraticBezierCurve3,
  Quaternion,
  QuaternionKeyframeTrack,
  TubeGeometry,
  Vector3,
  VectorKeyframeTrack,
} from 'three';
import { ANIM, type Flow, PART_KEYS, PARTS, type PartKey, partOfFlow } from '../../src/screens/overview/scene3d/constants';
import { INVERTER, JUNCTION, MAST } from './devices';
import { WALL } from './house';
import { glow, merged, type Point, paint, steps } from './shapes';

const [X, Y] = INVERTER;
const Z = WALL + 0.17;
const FLOOR = 0.15;
/**
 * From the inverter's underside to just above the ground, then out to toZ. Callers choose x 0.27
 * apart, so that three pipes run down side by side.
 */
const down = (x: number, toZ: number): Point[] => [
  [x, Y - 0.5, Z],
  [x, FLOOR, Z],
  [x, FLOOR, toZ],
];

/** Each pipe from the inverter to its part. */
const COURSES: Record<PartKey, Point[]> = {
  pv: [
    [X, Y + 0.5, Z],
    [X, 2.45, Z],
    [X, 2.6, 2.2],
    [X, 2.92, 2.06],
    [X, 4.75, -0.1],
  ],
  load: [
    [X - 0.42, Y, Z],
    [-2.3, Y, Z],
  ],
  battery: [
    [X + 0.42, Y + 0.25, Z],
    [1.1, Y + 0.25, Z],
    [1.1, 1.18, Z],
  ],
  grid: [...down(X - 0.27, 2.85), [MAST[0], FLOOR, 2.85], [MAST[0], FLOOR, MAST[2]], [MAST[0], 3.6, MAST[2]]],
  thirdParty: [...down(X, JUNCTION[2]), [JUNCTION[0], FLOOR, JUNCTION[2]]],
  charger: [...down(X + 0.27, 2.85), [2.3, FLOOR, 2.85], [2.3, FLOOR, 1.38], [2.3, 1.05, 1.38]],
};

const BEND = 0.22;
/** Between two arrows; each moves on by that much in one pass of its animation. */
const SPACING = 0.8;
/**
 * Seconds for one pass. With the spacing this sets the speed: 0.8 in 0.9 s.
 */
const PASS_S = 0.9;
const KEYS = 10;
/**
 * As good as invisible, yet not 0: a scale of 0 would give a matrix that cannot be inverted.
 */
const GONE = 1e-4;

/**
 * Replaces each inner corner by a short bend between two straight lines. A course of two points
 * has no corner and stays a single line.
 */
function curveOf(course: Point[]) {
  const points = course.map((point) => new Vector3(...point));
  const curve = new CurvePath<Vector3>();
  let from = points[0];
  for (const [place, corner] of points.slice(1, -1).entries()) {
    // A bend starts at most 0.22 from its corner and takes at most 45 % of the stretch. So two
    // bends on a stretch of 0.3 take 0.135 each and never overlap.
    const towards = (other: Vector3) =>
      other
        .clone()
        .sub(corner)
        .clampLength(0, Math.min(BEND, other.distanceTo(corner) * 0.45))
        .add(corner);
    // The loop leaves out the first point, so place counts from the point before the corner, and
    // place + 2 is the one after it.
    const [enter, leave] = [towards(points[place]), towards(points[place + 2])];
    curve.add(new LineCurve3(from, enter));
    curve.add(new QuadraticBezierCurve3(enter, corner, leave));
    from = leave;
  }
  curve.add(new LineCurve3(from, points[points.length - 1]));
  return curve;
}

function pipeOf(key: PartKey) {
  const curve = curveOf(COURSES[key]);
  // A straight stretch needs a single segment; only the bends are divided further.
  const tubes = curve.curves.map((stretch) => new TubeGeometry(stretch, stretch instanceof LineCurve3 ? 1 : 4, 0.045, 6));
  const pipe = Object.assign(new Mesh(merged(tubes), paint('#59606B')), { name: PARTS[key].pipe });
  const [shape, light] = [merged([new ConeGeometry(0.135, 0.36, 10)]), glow(PARTS[key].color)];
  // Rounded up, so that arrows cover the whole length: a pipe of 2.1 gets three, starting at 0,
  // 0.8 and 1.6.
  const arrows = steps(Math.ceil(curve.getLength() / SPACING), 0, 1).map((place) =>
    Object.assign(new Mesh(shape, light), { name: `arrow_${key}_${place}` }),
  );
  for (const arrow of arrows) arrow.scale.setScalar(GONE);
  pipe.add(...arrows);
  return { curve, pipe, arrows };
}

/** At time 0 the pipe is at rest, without arrows; an instant later they are all under way. */
function clipOf(flow: Flow, { curve, arrows }: ReturnType<typeof pipeOf>) {
  const length = curve.getLength();
  const isReverse = flow.endsWith('Reverse');
  // The times are 0, 0.00001, 0.09 and so on to 0.9. The tiny one stands in for a second 0, since
  // key times have to rise.
  const times = [0, ...steps(KEYS + 1, 0, PASS_S / KEYS).map((time) => time || 1e-5)];
  const tracks = arrows.flatMap(({ name }, place) => {
    const poses = times.map((time) => {
      // Each arrow ends where the next one began, so a repeated clip shows no jump. The last one
      // stops at the pipe's end.
      const way = Math.min(length, (place + time / PASS_S) * SPACING);
      const at = isReverse ? 1 - way / length : way / length;
      // The cone points up by itself and is turned from there to the direction of travel, which is
      // the opposite one in a reverse flow.
      const heading = curve.getTangent(at).multiplyScalar(isReverse ? -1 : 1);
      // Arrows grow over the first 0.2 of the pipe and shrink over the last: at 0.1 from an end
      // the size is one half.
      const size = time === 0 ? 0 : Math.min(1, way / 0.2, (length - way) / 0.2);
      return {
        point: curve.getPoint(at),
        turn: new Quaternion().setFromUnitVectors(new Vector3(0, 1, 0), heading),
        size: Math.max(GONE, size),
      };
    });
    return [
      new VectorKeyframeTrack(
        `${name}.position`,
        times,
        poses.flatMap(({ point }) => point.toArray()),
      ),
      new QuaternionKeyframeTrack(
        `${name}.quaternion`,
        times,
        poses.flatMap(({ turn }) => turn.toArray()),
      ),
      new VectorKeyframeTrack(
        `${name}.scale`,
        times,
        poses.flatMap(({ size }) => [size, size, size]),
      ),
    ];
  });
  return new AnimationClip(flow, PASS_S, tracks);
}

export function flows() {
  const pipes = Object.fromEntries(PART_KEYS.map((key) => [key, pipeOf(key)]));
  // The clips follow the numbers in ANIM, whatever the order of its keys. A flow and its reverse
  // use the same pipe and arrows.
  const order = (Object.keys(ANIM) as Flow[]).sort((one, other) => ANIM[one] - ANIM[other]);
  return { pipes: Object.values(pipes).map(({ pipe }) => pipe), animations: order.map((flow) => clipOf(flow, pipes[partOfFlow(flow)])) };
}
