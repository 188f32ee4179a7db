import { Accuracy, getCurrentPositionAsync, getLastKnownPositionAsync, hasServicesEnabledAsync, type LocationObject } from 'expo-location';
import { type Position, type PositionOptions, PRECISE_LIMIT_MS } from './types';

export type { Position } from './types';

/** In the phone's settings, for all apps. */
export const isSwitchedOn = () => hasServicesEnabledAsync();

/** The library has no time limit of its own. */
const preciseFix = () =>
  new Promise<LocationObject>((found, failed) => {
    const timer = setTimeout(() => failed(new Error('The phone has found no position in time.')), PRECISE_LIMIT_MS);
    getCurrentPositionAsync({ accuracy: Accuracy.High })
      .then(found, failed)
      .finally(() => clearTimeout(timer));
  });

const quickFix = async () =>
  (await getLastKnownPositionAsync({ maxAge: 60_000 })) ?? getCurrentPositionAsync({ accuracy: Accuracy.Balanced });

/** Ask for the permission first (`permissions`). Rejects when the phone cannot tell. */
export async function position({ isPrecise }: PositionOptions = {}): Promise<Position> {
  const found = await (isPrecise ? preciseFix() : quickFix());
  return { latitude: found.coords.latitude, longitude: found.coords.longitude };
}
