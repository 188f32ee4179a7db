import type { ComponentType } from 'react';
import type { ScreenKey } from './routes';

// biome-ignore lint/suspicious/noExplicitAny: each screen declares the route parameters that it reads
export type ScreenComponent = ComponentType<any>;
export type LoadScreen = () => Promise<{ default: ScreenComponent }>;

/** One drawing for everybody, or one for each look. While a pair has only one, it serves both looks. */
export type ScreenRow = LoadScreen | { classic?: LoadScreen; newLook?: LoadScreen };

/** What the root shows beside the routes of the table. */
type OverlayKey = 'Loading' | 'SendModalProvider' | 'BleLinkLostDialog' | 'AppUpdateModal' | 'AiFloatButton' | 'ChargingDeviceProvider';

/** A feature's screens, by the keys that the route table calls them. */
export type ScreenRows = { [Key in ScreenKey | OverlayKey]?: ScreenRow };

let table: ScreenRows = {};

/** The table of screens lies above the navigation, which only knows their keys. */
export function provideScreens(screens: ScreenRows): void {
  table = screens;
}

export interface Twins {
  classic?: LoadScreen;
  newLook?: LoadScreen;
}

export function twinsOf(screen: string): Twins {
  const row = table[screen as ScreenKey];
  if (!row) return {};
  if (typeof row === 'function') return { classic: row, newLook: row };
  return { classic: row.classic ?? row.newLook, newLook: row.newLook ?? row.classic };
}
