/** For the code of a page in a web frame: the app gets the message in `onMessage`. */
export function postToApp<Message>(message: Message) {
  const phone = (window as { ReactNativeWebView?: { postMessage(text: string): void } }).ReactNativeWebView;
  if (phone) phone.postMessage(JSON.stringify(message));
  else window.parent.postMessage(JSON.stringify(message), '*');
}
