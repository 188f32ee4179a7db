import type { Client } from '@bugsnag/expo';
// First: setting up the network library drops the listeners that it has by then, and the reporter adds some.
import '../network';
import type { Crash } from './types';

let client: Client | undefined;

export const start: Crash['start'] = (apiKey, { unhandledRejections }) => {
  if (!apiKey || client) return;
  try {
    // Not imported: its native modules are linked only into a build that has a key.
    const reporter: typeof import('@bugsnag/expo').default = require('@bugsnag/expo');
    client = reporter.start({
      apiKey,
      enabledErrorTypes: { unhandledExceptions: true, unhandledRejections },
      autoTrackSessions: false,
      // No log lines and no requests: they name accounts and devices.
      enabledBreadcrumbTypes: ['error', 'state'],
    });
  } catch (error) {
    // It reads the encrypted storage, which can fail. That must not keep the app from starting.
    console.log('The crash reporter did not start:', error);
  }
};

export const report: Crash['report'] = (error, componentStack) =>
  client?.notify(error instanceof Error ? error : new Error(String(error)), (event) => {
    event.severity = 'error';
    if (componentStack) event.addMetadata('react', { componentStack });
  });
