import type { StyleProp, ViewStyle } from 'react-native';

export type PageRequest = { url: string; isTopFrame: boolean };

export type DocumentFrameProps = {
  /** Address of the web page. */
  uri: string;
  /** Decides about every address that the page wants to go to; false keeps the page. */
  admits(request: PageRequest): boolean;
  /** Runs in the page after each load. */
  script?: string;
  /** Shows the frame's own indicator until the first page is there. */
  showsLoading?: boolean;
  onLoading?(isLoading: boolean): void;
  style?: StyleProp<ViewStyle>;
};
