import { Accuracy, getCurrentPositionAsync, getLastKnownPositionAsync, hasServicesEnabledAsync } from 'expo-location';
import type { Position } from './types';

export type { Position } from './types';

/** Ask for the permission first (`permissions`). Rejects when the phone cannot tell. */
export async function position(): Promise<Position> {
  const found = (await getLastKnownPositionAsync({ maxAge: 60_000 })) ?? (await getCurrentPositionAsync({ accuracy: Accuracy.Balanced }));
  return { latitude: found.coords.latitude, longitude: found.coords.longitude };
}

/** Whether the phone's location service is switched on. */
export const enabled = (): Promise<boolean> => hasServicesEnabledAsync();
