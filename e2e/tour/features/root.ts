/*
 * Visits to the start page and the server error page; the newest version is raised to 99.0.0 so
 * that the update offer shows.
 */
import { newestApp } from '../../../simulator/cloud/account';
import type { Visits } from '../types';

export default {
  loading: {
    prepare: (simulator) => Object.assign(newestApp(simulator), { apkVersion: '99.0.0' }),
    shows: 'Update now',
    failsQuietly: 'When the newest version is not known, the app starts without an offer.',
    noRetry: 'The next start asks again.',
  },
  '/screens/serverError': { params: { msg: 'Back at 14:00.' }, shows: 'Back at 14:00.' },
} satisfies Visits;
