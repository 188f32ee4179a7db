import type { ViewStyle } from 'react-native';

/** Styles for a sideways list with `snapToInterval` and for its items. The phone needs none. */
export const snapStyles: { list?: ViewStyle; item?: ViewStyle } = {};
