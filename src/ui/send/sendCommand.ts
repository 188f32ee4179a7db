import { onSessionEnd } from '../../base/perUser';
import type { SendOptions, SendResult } from '../../device/send/types';

export interface SendRequest extends SendOptions {
  /** Decides for one look; otherwise the user's own counts. */
  useNewUI?: boolean;
  onClose?: (result: SendResult) => void;
}

const waiting: SendRequest[] = [];
let onRequest: (() => void) | undefined;

// Their callers hear no more of them: an outcome would set off their next step, under the next user's name.
onSessionEnd(() => waiting.splice(0));

/** Opens a send sheet over whatever page is there, and settles with its outcome. Requests wait for the sheet before them. */
export function sendCommand(options: SendRequest): Promise<SendResult | null> {
  if (!options?.settingList) {
    console.warn('sendCommand: nothing to send');
    return Promise.resolve(null);
  }
  return new Promise((settle) => {
    const onClose = (result: SendResult) => {
      options.onClose?.(result);
      settle(result);
    };
    waiting.push({ ...options, onClose });
    onRequest?.();
  });
}

export const nextRequest = (): SendRequest | undefined => waiting.shift();

/** The host of the sheets hears when there is something to take. */
export function hostRequests(handler: () => void): () => void {
  onRequest = handler;
  handler();
  return () => {
    onRequest = undefined;
  };
}
