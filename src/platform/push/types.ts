/** A notice as the push service tells it: `payload` is JSON text of our cloud. */
export type PushEvent = { type: 'notificationClicked' | 'notificationReceived'; payload: string };
export type Push = {
  /** Starts the push client; may be called again. */
  init(): void;
  /** The address of this phone in the push service; empty when it has none. */
  clientId(): Promise<string>;
  /** A handler that is there from the app's start also hears the tap that started it. Gives the function that removes the handler. */
  onNotice(handler: (event: PushEvent) => void): () => void;
};
