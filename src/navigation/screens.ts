import type { ComponentType } from 'react';
import type { ScreenKey } from './routes';

// biome-ignore lint/suspicious/noExplicitAny: each screen declares the route parameters that it reads
export type ScreenComponent = ComponentType<any>;
export type LoadScreen = () => Promise<{ default: ScreenComponent }>;

/** One drawing for everybody, or one for each look. In an edition without a `newLook` the classic one serves both. */
export type ScreenRow = LoadScreen | { classic: LoadScreen; newLook?: LoadScreen };

/** What the root shows beside the routes of the table. */
export type OverlayKey =
  'Loading' | 'SendModalProvider' | 'BleLinkLostDialog' | 'AppUpdateModal' | 'AiFloatButton' | 'ChargingDeviceProvider';

/** Every screen, by the key that the route table calls it. */
export type ScreenTable = Record<ScreenKey | OverlayKey, ScreenRow>;

/** A feature's share of the table. */
export type ScreenRows = Partial<ScreenTable>;

let table: ScreenTable;

/** The table of screens lies above the navigation, which only knows their keys. */
export function provideScreens(screens: ScreenTable): void {
  table = screens;
}

export function twinsOf(screen: keyof ScreenTable): { classic: LoadScreen; newLook: LoadScreen } {
  const row = table[screen];
  return typeof row === 'function' ? { classic: row, newLook: row } : { classic: row.classic, newLook: row.newLook ?? row.classic };
}
