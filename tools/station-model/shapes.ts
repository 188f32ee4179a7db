import {
  BoxGeometry,
  type BufferGeometry,
  CylinderGeometry,
  ExtrudeGeometry,
  Group,
  type Material,
  Mesh,
  MeshBasicMaterial,
  MeshStandardMaterial,
  Quaternion,
  Shape,
  SphereGeometry,
  Vector2,
  Vector3,
} from 'three';
import { RoundedBoxGeometry } from 'three/examples/jsm/geometries/RoundedBoxGeometry.js';
import { mergeGeometries, mergeVertices, toCreasedNormals } from 'three/examples/jsm/utils/BufferGeometryUtils.js';

/** In metres: x to the right, y up, z to the viewer. */
export type Point = [x: number, y: number, z: number];
export type Piece = [Material, BufferGeometry];

export const paint = (color: string, roughness = 0.85, metalness = 0) => new MeshStandardMaterial({ color, roughness, metalness });
export const glow = (color: string) => new MeshBasicMaterial({ color });

export const box = (size: Point, at: Point, radius = 0) =>
  (radius ? new RoundedBoxGeometry(...size, 2, radius) : new BoxGeometry(...size)).translate(...at);
export const ball = (radius: number, at: Point, height = 1) => new SphereGeometry(radius, 14, 10).scale(1, height, 1).translate(...at);
export const disc = (radius: number, height: number, at: Point, sides = 24) =>
  new CylinderGeometry(radius, radius, height, sides).translate(...at);

export function rod(from: Point, to: Point, radius: number, sides = 5) {
  const [start, end] = [new Vector3(...from), new Vector3(...to)];
  const along = end.clone().sub(start);
  return new CylinderGeometry(radius, radius, along.length(), sides, 1, sides < 8)
    .applyQuaternion(new Quaternion().setFromUnitVectors(new Vector3(0, 1, 0), along.normalize()))
    .translate(...start.lerp(end, 0.5).toArray());
}

/** An outline of z and y, drawn out from one x to another. */
export function profile(outline: [z: number, y: number][] | Shape, fromX: number, toX: number, bevel = 0) {
  const shape = outline instanceof Shape ? outline : new Shape(outline.map((point) => new Vector2(...point)));
  const solid = new ExtrudeGeometry(shape, {
    depth: toX - fromX,
    curveSegments: 5,
    bevelEnabled: bevel > 0,
    bevelSize: bevel,
    bevelThickness: bevel,
    bevelSegments: 3,
  });
  return toCreasedNormals(solid.rotateY(-Math.PI / 2).translate(toX, 0, 0), 0.6);
}

export const all = (material: Material, geometries: BufferGeometry[]) => geometries.map((geometry): Piece => [material, geometry]);
export const moved = (pieces: Piece[], move: (geometry: BufferGeometry) => BufferGeometry) =>
  pieces.map(([material, geometry]): Piece => [material, move(geometry)]);
export const steps = (count: number, from: number, by: number) => Array.from({ length: count }, (_, place) => from + place * by);

export function merged(geometries: BufferGeometry[]) {
  const bare = geometries.map((geometry) => (geometry.index ? geometry.toNonIndexed() : geometry).deleteAttribute('uv'));
  return mergeVertices(mergeGeometries(bare), 1e-3);
}

/** A named node with one mesh for each material, since every mesh costs the phone a draw call. */
export function part(name: string, pieces: Piece[]) {
  const node = Object.assign(new Group(), { name });
  for (const material of new Set(pieces.map(([used]) => used))) {
    node.add(new Mesh(merged(pieces.filter(([used]) => used === material).map(([, geometry]) => geometry)), material));
  }
  return node;
}
