/*
 * Gives the browser's real position, but only when the simulated phone grants the permission; the
 * switch for location services is the simulated phone's too.
 */
import { check } from '../permissions/index.web';
import { phone } from '../phone/index.web';
import { type Position, type PositionOptions, PRECISE_LIMIT_MS } from './types';

export type { Position } from './types';

export const isSwitchedOn = async () => (await phone()).location === 'on';

export async function position({ isPrecise }: PositionOptions = {}): Promise<Position> {
  // The browser's own permission knows nothing of what the simulated phone allows.
  if ((await check('ACCESS_FINE_LOCATION')) !== 'granted') throw new Error('The location permission is missing.');
  // Wraps the callbacks in a promise and turns the browser's error object into an `Error`. A
  // precise fix may take 60 seconds, others 10.
  return new Promise((found, failed) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => found({ latitude: coords.latitude, longitude: coords.longitude }),
      ({ message }) => failed(new Error(message)),
      isPrecise ? { enableHighAccuracy: true, maximumAge: 0, timeout: PRECISE_LIMIT_MS } : { timeout: 10_000 },
    ),
  );
}
