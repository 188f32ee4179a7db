import { type Position, type PositionOptions, PRECISE_LIMIT_MS } from './types';

export type { Position } from './types';

export const position = ({ isPrecise }: PositionOptions = {}): Promise<Position> =>
  new Promise((found, failed) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => found({ latitude: coords.latitude, longitude: coords.longitude }),
      ({ message }) => failed(new Error(message)),
      isPrecise ? { enableHighAccuracy: true, maximumAge: 0, timeout: PRECISE_LIMIT_MS } : { timeout: 10_000 },
    ),
  );

export const enabled = async (): Promise<boolean> => 'geolocation' in navigator;
