import type { ColorValue } from 'react-native';

/** At least two colours, as the gradient view asks for. */
export type Colors = readonly [ColorValue, ColorValue, ...ColorValue[]];
export type ColorList = readonly ColorValue[];
export type Point = { x: number; y: number };
export type Direction = { start: Point; end: Point };

export const DOWN: Direction = { start: { x: 0.5, y: 0 }, end: { x: 0.5, y: 1 } };
export const RIGHT: Direction = { start: { x: 0, y: 0.5 }, end: { x: 1, y: 0.5 } };
export const UP_RIGHT: Direction = { start: { x: 0, y: 1 }, end: { x: 1, y: 0 } };

/** The direction of an angle: 0 runs from left to right, 90 from top to bottom. */
export function direction(degrees: number): Direction {
  const angle = (degrees * Math.PI) / 180;
  const x = 0.5 * Math.cos(angle);
  const y = 0.5 * Math.sin(angle);
  return { start: { x: 0.5 - x, y: 0.5 - y }, end: { x: 0.5 + x, y: 0.5 + y } };
}

/** A list that a gradient view can draw: one colour fills the whole area, none takes the fallback. */
export function gradientColors(colors: ColorList | null | undefined, fallback: Colors): Colors {
  if (!colors?.length) return fallback;
  return colors.length === 1 ? [colors[0], colors[0]] : (colors as Colors);
}

/** Stops that do not fit the colours are left out: the colours then spread evenly. */
export const gradientStops = (stops: readonly number[] | null | undefined, colors: ColorList) =>
  stops && stops.length === colors.length && stops.length > 1 ? (stops as [number, number, ...number[]]) : undefined;
