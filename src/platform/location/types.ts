/** `isPrecise`: a new fix of high accuracy, which may take up to `PRECISE_LIMIT_MS`. */
export type PositionOptions = { isPrecise?: boolean };

export const PRECISE_LIMIT_MS = 60_000;

export type Position = { latitude: number; longitude: number };
