import type { ViewStyle } from 'react-native';

/** A layer as wide as the window is high, turned about its centre so that it covers the window. */
export const turned = ({ width, height }: { width: number; height: number }): ViewStyle => ({
  flex: 0,
  position: 'absolute',
  width: height,
  height: width,
  left: (width - height) / 2,
  top: (height - width) / 2,
  transform: [{ rotate: '90deg' }],
});
