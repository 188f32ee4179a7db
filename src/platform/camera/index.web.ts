import '../codes/reader.web';

export { CodeCamera } from './CodeCamera';
export type { CodeCameraProps } from './types';
