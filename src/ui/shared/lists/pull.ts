import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** "release": pulled far enough, letting go starts the refresh. */
export type PullState = 'idle' | 'release' | 'refreshing';

export type PullToRefreshProps = {
  refreshing: boolean;
  onRefresh: () => void;
  /** Drawn behind the content; shows while the content is pulled down. */
  header: (state: PullState) => ReactNode;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Height of the header, which is also how far the content must be pulled. */
export const PULL_HEIGHT = 76;

export const pullState = (refreshing: boolean, isFarEnough: boolean): PullState => {
  if (refreshing) return 'refreshing';
  return isFarEnough ? 'release' : 'idle';
};
