import { copy } from '../../platform/clipboard';

/** Puts a value on the clipboard as it is stored, and tells when it is there. */
export async function copyValue(value: unknown, onCopied: () => void) {
  try {
    await copy(String(value ?? ''));
    onCopied();
  } catch (error) {
    console.log('Copying failed:', error);
  }
}
