import type { Crash } from './types';

// Nothing leaves a browser: its console shows the errors.
export const start: Crash['start'] = () => {};
export const report: Crash['report'] = () => {};
