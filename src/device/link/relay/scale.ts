import type { Scale } from './decode';

export const scaleOf = (_address: number): Scale | undefined => undefined;
