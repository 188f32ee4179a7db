import { DeviceEventEmitter, NativeModules } from 'react-native';
import Getui from 'react-native-getui';

// The push client as it is, for the developer page.

/** Calls one of the client's operations by name. False when this build lacks it. */
export function callPush(operation: string, ...values: unknown[]): boolean {
  const call = (Getui as unknown as Record<string, ((...values: unknown[]) => void) | undefined>)[operation];
  if (!NativeModules.GetuiModule || !call) return false;
  call(...values);
  return true;
}

export function onPushEvent(name: string, handler: (event: unknown) => void): () => void {
  const heard = DeviceEventEmitter.addListener(name, handler);
  return () => heard.remove();
}
