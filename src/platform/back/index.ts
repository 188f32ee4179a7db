import { BackHandler, DeviceEventEmitter } from 'react-native';

/** The phone's back key. A handler that gives true has dealt with it; the newest is asked first. Gives the function that removes it. */
export function onBack(handler: () => boolean | undefined): () => void {
  const heard = BackHandler.addEventListener('hardwareBackPress', () => handler() === true);
  return () => heard.remove();
}

/** What the back key does when no handler has dealt with it. On a phone the navigation library goes back by itself. */
export function setBackFallback(_goBack: () => void) {}

/** Acts as if the key had been pressed on the page. */
export function pressBackKey() {
  DeviceEventEmitter.emit('hardwareBackPress');
}
