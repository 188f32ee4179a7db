export { CodeCamera } from './CodeCamera';
export type { CodeCameraProps } from './types';
