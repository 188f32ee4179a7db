import type { ViewStyle } from 'react-native';

/** A browser does not know `snapToInterval`. */
export const snapStyles = {
  list: { scrollSnapType: 'x mandatory' } as ViewStyle,
  item: { scrollSnapAlign: 'center' } as ViewStyle,
};
