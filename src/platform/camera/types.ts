import type { StyleProp, ViewStyle } from 'react-native';
import type { CodeType } from '../codes/types';

export type CodeCameraProps = {
  codeTypes: (CodeType | 'aztec' | 'pdf417' | 'upc_e' | 'upc_a' | 'datamatrix' | 'itf14')[];
  /** Called for every picture that holds a code, so often several times for one code. */
  onCode(text: string, type: string): void;
  torch?: boolean;
  /** False stops the picture, for a page that is covered. */
  active?: boolean;
  onError?(): void;
  style?: StyleProp<ViewStyle>;
};
