import { report } from '../platform/crash';

/** Logs a bug that the app has survived and sends it to the crash reporter. The end-to-end tests fail on this log line. */
export function reportError(error: unknown, componentStack?: string) {
  console.error('Unexpected error:', error);
  report(error, componentStack);
}
