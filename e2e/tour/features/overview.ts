import type { Visits } from '../types';

export default {
  'owner/overview': { shows: 'Home' },
  overview_main: { skip: 'The same screen as the first page of its tab.' },
} satisfies Visits;
