import type { Visits } from '../types';

export default {
  loading: { skip: 'It leads on at once; every other stop starts through it or beside it.' },
  '/screens/serverError': { params: { msg: 'Back at 14:00.' }, shows: 'Back at 14:00.' },
} satisfies Visits;
