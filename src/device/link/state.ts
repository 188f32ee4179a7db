import type { FieldValue } from './values';

/** Why a firmware upload, or what follows it, cannot go on; `detail` is the error, or the device's answer. */
export type UploadErrorHandler = (detail: unknown, reason: string) => void;

/** What the pages and the link tell each other besides the calls. */
export const InfoForEveryCmdSend = {
  /** True while a handler is called with the whole result of its request; false while more frames follow. */
  finished: false,
  /** All that was read and written since the start of the app: handlers get this record. */
  result: {} as Record<string, FieldValue | undefined>,
  /** Set by a page while it upgrades a firmware. A lost link is then told to it alone, and once. */
  errorHandler: null as UploadErrorHandler | null,
};

/** False when no page upgrades a firmware. */
export function failUpload(detail: unknown, reason: string): boolean {
  const { errorHandler } = InfoForEveryCmdSend;
  InfoForEveryCmdSend.errorHandler = null;
  errorHandler?.(detail, reason);
  return errorHandler !== null;
}
