import type { Position } from './types';

export type { Position } from './types';

export const position = (): Promise<Position> =>
  new Promise((found, failed) =>
    navigator.geolocation.getCurrentPosition(
      ({ coords }) => found({ latitude: coords.latitude, longitude: coords.longitude }),
      ({ message }) => failed(new Error(message)),
      { timeout: 10_000 },
    ),
  );

export const enabled = async (): Promise<boolean> => 'geolocation' in navigator;
