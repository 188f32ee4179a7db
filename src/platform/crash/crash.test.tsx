/*
 * Runs the real reporter with its delivery replaced by a mock, which collects in `mockSent` what
 * would have left the phone.
 */
import { report, start } from '.';

const mockSent: { apiKey: string; events: { toJSON(): object }[] }[] = [];
jest.mock('expo-secure-store', () => ({ getItem() {}, setItem() {} }));
jest.mock('@bugsnag/delivery-expo', () => () => ({ sendEvent: (payload: never) => mockSent.push(payload) }));

test('errors are reported only with a key, and without what the app has logged', async () => {
  for (const way of ['log', 'debug'] as const) jest.spyOn(console, way).mockImplementation(() => {});
  // An empty key leaves the client unset, so this report is dropped and the second `start` still
  // takes effect.
  start('', { unhandledRejections: false });
  report(new Error('unheard'));

  const key = '0123456789abcdef0123456789abcdef';
  start(key, { unhandledRejections: false });
  console.log('owner@example.com');
  report(new Error('broken'), 'in Overview');
  // `report` gives nothing to wait for; one turn of the event loop lets the payload reach the
  // mock.
  await new Promise((done) => setImmediate(done));

  expect(mockSent.map(({ apiKey }) => apiKey)).toEqual([key]);
  const sent = JSON.stringify(mockSent[0].events);
  expect(sent).toMatch(/broken.*in Overview/);
  expect(sent).not.toContain('owner@example.com');
});
