import { createContext } from 'react';
import type { SharedValue } from 'react-native-reanimated';

/** How far the overview is scrolled. */
export const PageScroll = createContext<SharedValue<number> | undefined>(undefined);

/** Scrolls the overview further down by a distance. */
export const PageScrollBy = createContext<(distance: number) => void>(() => {});
