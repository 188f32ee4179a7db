/*
 * Visits the region, time zone and currency pages, opened without params.
 */
import type { Visits } from '../types';

export default {
  '/common/region': { shows: 'Austria' },
  '/common/time-zone': { shows: 'UTC+01:00' },
  '/common/currency': { shows: 'AED' },
} satisfies Visits;
