/** What the app and the map page tell each other. Everything travels as JSON. */
export type Point = [longitude: number, latitude: number];

export type Pin = { point: Point; text: string };

export type ToPage = { type: 'open'; style: string; token: string; language: string; pin: Pin } | { type: 'pin'; pin: Pin };

export type ToApp = { type: 'ready' } | { type: 'drawn' } | { type: 'failed' } | { type: 'tap'; point: Point };

export const PIN = {
  color: '#E5392F',
  width: 22,
  height: 30,
  path: 'M11 30 C4 20 0 16 0 11 A11 11 0 0 1 22 11 C22 16 18 20 11 30 Z M11 7 A4 4 0 1 0 11.01 7 Z',
};
