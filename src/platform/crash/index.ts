/** No service has been chosen yet, so nothing leaves the phone; whoever adds one starts it here. */
export type CrashOptions = { unhandledRejections: boolean };

let key = '';

export function start(reporterKey: string, _options: CrashOptions): void {
  key = reporterKey;
}

export const started = (): boolean => key !== '';
