export type Crash = {
  /** From now on errors that nobody catches are reported. Without a key nothing is started. */
  start(key: string, options: { unhandledRejections: boolean }): void;
  /** Tells of an error that was caught, with the components in which it was thrown. Does nothing unless the reporter runs. */
  report(error: unknown, componentStack?: string | null): void;
};
