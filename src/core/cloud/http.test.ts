/*
 * Runs the HTTP client against a real server on this machine and checks what the server receives,
 * what the caller gets and what the user is told. `answer` decides each reply, `asked` records the
 * requests and `toasts` the messages. Navigation, the network state and the wait between attempts
 * are mocked, so repeats take no time. The records are shared by all tests and emptied before each
 * one, and a test has to set `answer` before it asks.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { noteFront } from '../../base/away';
import { onEvent } from '../../base/events';
import { StorageUtils } from '../../base/storage';
import { registerToastHost } from '../../base/toast';
import { forgetUser } from '../session/endSession';
import { apiPath } from './apiPath';
import { act, read } from './calls';
import { apiRequest, httpGet, httpPost, sessionOver, setBaseUrl, tellFailuresAgain } from './http';
import { asIs } from './shape';

/**
 * Jest lifts `jest.mock` above the imports and lets its factories use outer variables only if
 * their names begin with `mock`. The factories reach them inside functions, because the constants
 * have no value yet when the modules load.
 */
const mockReset = jest.fn();
/**
 * A test changes `key` to stand for the user moving to another page.
 */
const mockPage = { key: 'first' };
jest.mock('../../base/navigationRef', () => ({
  currentRouteName: () => 'owner',
  currentRouteKey: () => mockPage.key,
  navigationRef: { isReady: () => true, getCurrentRoute: () => ({ name: 'owner' }), reset: (state: unknown) => mockReset(state) },
}));

const mockNetwork = { connected: true };
jest.mock('../../platform/network', () => ({ state: async () => mockNetwork }));

/**
 * The mocked sleep returns at once but calls this first, which lets a test act between two
 * attempts.
 */
const mockPause = jest.fn();
jest.mock('../../base/sleep', () => ({ sleep: async () => mockPause() }));

type Asked = { method?: string; url?: string; headers: IncomingMessage['headers']; body: string };
const asked: Asked[] = [];
/**
 * `count` is the number of requests since `asked` was last emptied, beginning with 1, so an answer
 * can fail the first attempt and serve the second.
 */
let answer: (reply: ServerResponse, count: number) => void;
const toasts: string[] = [];
let base = '';

/**
 * The body is read to its end before the request is recorded, so `asked` holds complete requests
 * in their order of completion.
 */
const server = createServer(async (request, reply) => {
  let body = '';
  for await (const part of request) body += part;
  asked.push({ method: request.method, url: request.url, headers: request.headers, body });
  answer(reply, asked.length);
});
/**
 * An object is sent as JSON, a string exactly as it stands, which is how the tests produce broken
 * JSON and HTML.
 */
const sends =
  (envelope: object | string, status = 200) =>
  (reply: ServerResponse) =>
    reply.writeHead(status, { 'content-type': 'application/json' }).end(typeof envelope === 'string' ? envelope : JSON.stringify(envelope));
/**
 * Cuts the connection without a status, which the client sees as a failed transfer.
 */
const drops = (reply: ServerResponse) => reply.destroy();
/**
 * The refusal comes with status 200; only `successful: false` in the envelope tells it from an
 * answer.
 */
const refusal = (code: string, description: string) => sends({ successful: false, errorCode: 1, info: { code, description }, body: null });

beforeAll(async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  // `push` gives the new length, which serves as the id of the toast. Clearing all toasts is
  // recorded as "-", so the order of clearing and showing can be checked.
  registerToastHost({
    show: (message) => String(toasts.push(message)),
    hide: () => {},
    hideAll: () => void toasts.push('-'),
  });
  // Port 0 lets the system pick a free one, so the address is known only once the server listens.
  await new Promise<void>((done) => server.listen(0, '127.0.0.1', done));
  base = `http://127.0.0.1:${(server.address() as AddressInfo).port}/gen2api`;
  setBaseUrl(`${base}/`);
});
afterAll(() => {
  server.close();
  // `close` only stops new connections; those kept alive would hold the process open.
  server.closeAllConnections();
});
beforeEach(async () => {
  asked.length = 0;
  toasts.length = 0;
  mockReset.mockClear();
  // A failure that was already told may be held back. This resets that memory, or the outcome of
  // one test would depend on the one before.
  tellFailuresAgain();
  await StorageUtils.add('token', 'abc');
});

test('sends the session with each request and gives the body of the reply', async () => {
  answer = sends({ successful: true, body: { a: 1 } });
  await StorageUtils.add('language', { name: 'Deutsch', value: 'de' });
  // The slashes and the question mark in the value arrive escaped, so it stays one segment of the
  // path and starts no query.
  expect(await httpPost(apiPath`/tou/${'a/../b?c=1'}`, { x: 1 })).toEqual({ a: 1 });
  const [{ url, headers, body }] = asked;
  expect([url, body]).toEqual(['/gen2api/tou/a%2F..%2Fb%3Fc%3D1', '{"x":1}']);
  expect(headers).toMatchObject({ token: 'abc', lang: 'de', odm: 'CRV', offset: String(new Date().getTimezoneOffset()) });
  expect(headers.version).toMatch(/^V[\d.]+-\(1\)$/);
  // The pattern is that of a version 1 UUID: the third group begins with 1, the fourth with 8, 9,
  // a or b.
  expect(headers.requestid).toMatch(/^[\da-f]{8}-[\da-f]{4}-1[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
});

test('tells no other host about the session', async () => {
  answer = sends({ successful: true, body: 1 });
  // This address begins with the same characters as the base address, so comparing prefixes
  // without the slash would hand it the token.
  await httpGet(`${base}-of-others/x`);
  await httpGet(`${base}/x`);
  expect(asked.map(({ headers }) => headers.token)).toEqual([undefined, 'abc']);
});

// Covers three forms that `failureOf` takes apart: the bare text, the whole envelope for
// `recvCmdResult`, and the reason with its code for `error.40011`. The first four calls are all
// refused, yet "No" is toasted only twice.
test('a refusal is toasted and rejects in the form that its callers read', async () => {
  answer = refusal('error.1', 'No');
  await expect(httpGet('/a')).rejects.toBe('No');
  await expect(httpGet('/a', { notShowError: true })).rejects.toBe('No');
  await expect(apiRequest({ url: '/a', isQuiet: true })).rejects.toBe('No');
  await expect(httpGet('/iot/direct/recvCmdResult')).rejects.toMatchObject({ info: { description: 'No' } });
  answer = refusal('error.40011', 'Why');
  await expect(httpGet('/a')).rejects.toEqual({ code: 'error.40011', description: 'Why' });
  expect(toasts).toEqual(['-', 'No', '-', 'No', '-', 'Why']);
});

// The `cmdId` makes the difference: with it the write is sent a second time, without it the broken
// reply is final after one request.
test('half a reply to a command is asked for again, half a reply to another write is not', async () => {
  answer = (reply, count) => sends(count === 1 ? '{"successful": tr' : { successful: true, body: 1 })(reply);
  expect(await httpPost('/tou/cmd', { cmdId: 'x' })).toBe(1);
  expect(asked).toHaveLength(2);
  asked.length = 0;
  await expect(httpPost('/station', { name: 'x' })).rejects.toMatchObject({ type: 'error' });
  expect(asked).toHaveLength(1);
});

test('repeats after a failed transfer only what cannot be done twice', async () => {
  answer = (reply, count) => (count === 1 ? reply.destroy() : sends({ successful: true, body: 'there' })(reply));
  expect(await apiRequest({ url: '/list', method: 'post', reads: true })).toBe('there');
  asked.length = 0;
  expect(await httpPost('/tou/cmd', { cmdId: '1' })).toBe('there');
  asked.length = 0;
  // A GET without `reads` is not repeated, since the method does not tell whether it changes
  // something. `toasts` was not emptied on the way, so its single entry also shows that the two
  // recovered failures were not told.
  await expect(httpGet('/device/delete')).rejects.toMatchObject({ type: 'warning' });
  expect(asked).toHaveLength(1);
  expect(toasts).toHaveLength(1);
});

// Four sends are the first attempt and three repeats. After a lock of three hours, 10,800,000 ms,
// the request is given up instead of being sent late.
test.each([
  ['a question', { reads: true }, 0, 4],
  ['a command', { params: { cmdId: '1' } }, 0, 4],
  ['a question', { reads: true }, 3 * 3_600_000, 1],
  ['a command', { params: { cmdId: '1' } }, 3 * 3_600_000, 1],
])('%s %j that got lost, with the phone locked for %i ms, is sent %i times', async (_, config, locked, times) => {
  answer = drops;
  const clock = jest.spyOn(Date, 'now');
  // Plays a locked phone during the wait: the app leaves the front, the clock moves on by
  // `locked`, and the app returns.
  mockPause.mockImplementation(() => {
    noteFront(false);
    clock.mockReturnValue(Date.now() + locked);
    noteFront(true);
  });
  await expect(apiRequest({ url: '/a', ...config })).rejects.toMatchObject({ type: 'warning' });
  mockPause.mockReset();
  // Without this the clock would stand still for the tests that follow.
  clock.mockRestore();
  expect(asked).toHaveLength(times);
});

test.each([
  ['<html>Bad gateway</html>', 200, { type: 'error', msg: 'Error.ServerData' }],
  ['{"successful": tr', 200, { type: 'error', msg: 'Error.ServerData' }],
  ['', 204, { type: 'error', msg: 'Error.ServerData' }],
  ['', 404, { type: 'error', msg: 'Error.NotFound' }],
  ['<html>Busy</html>', 503, { type: 'error', msg: 'Error.ServerData' }],
  ['{"msg": "short and stout"}', 418, { type: 'error', msg: 'short and stout' }],
])('the reply %s with status %i ends in one clear message', async (text, status, error) => {
  answer = sends(text, status);
  await expect(httpGet('/a')).rejects.toEqual(error);
});

const DOUBT = 'base.changeInDoubt';
/**
 * `own` passes the gate unasked, so the tests need not set one up.
 */
const change = () => act('own', '/station/add');
// The first three rows leave open whether the change arrived. A refusal, an unknown path and a
// network missing from the start settle that it did not, and the last three rows are calls for
// which doubt is not reported. An empty `told` means no toast at all.
test.each<[string, (reply: ServerResponse) => void, string, () => Promise<unknown>]>([
  ['a lost answer', drops, DOUBT, change],
  ['half an answer', sends('{"successful": tr'), DOUBT, change],
  ['a server that broke down', sends('', 503), DOUBT, change],
  ['a refusal', refusal('error.1', 'No'), 'No', change],
  ['an unknown path', sends('', 404), 'base.nework_error', change],
  [
    'no network from the beginning',
    drops,
    'base.nework_error',
    () => {
      // Switched off only when this row runs, as the table is built before any test starts; the
      // test switches it on again afterwards.
      mockNetwork.connected = false;
      return change();
    },
  ],
  ['what may be sent again', drops, 'base.nework_error', () => act('own', '/email', {}, { changes: false })],
  ['what nobody waits for', drops, '', () => act('own', '/language', {}, { isQuiet: true })],
  ['a question', sends('{"successful": tr'), 'Error.ServerData', () => read(asIs, '/list')],
])('%s: whether a change may have been made is told, and the pages look again', async (_, reply, told, ask) => {
  answer = reply;
  const looked = jest.fn();
  const stop = onEvent('changeInDoubt', looked);
  await expect(ask()).rejects.toBeDefined();
  stop();
  mockNetwork.connected = true;
  expect(toasts.filter((toast) => toast !== '-')).toEqual(told ? [told] : []);
  expect(looked).toHaveBeenCalledTimes(told === DOUBT ? 1 : 0);
  // A refusal that the pages then meet with stands beside it, and the next change is told again.
  if (told !== DOUBT) return;
  answer = refusal('error.1', 'There is no such station.');
  await read(asIs, '/station').catch(() => {});
  expect(toasts).toEqual(['-', DOUBT, 'There is no such station.']);
  // `change` goes through `act`, which calls `tellFailuresAgain` first. That is why the same
  // message appears a second time.
  answer = drops;
  await change().catch(() => {});
  expect(toasts.slice(3)).toEqual(['-', DOUBT]);
});

// None of these holds a description that is text, so the general message takes its place and no
// object reaches the toast.
test.each([null, 'No', { code: 'e' }, { code: 'e', description: { en: 'No' } }])(
  'a refusal with the info %j is told in words',
  async (info) => {
    answer = sends({ successful: false, info });
    await expect(httpGet('/a')).rejects.toBe('Error.ServerData');
    expect(toasts).toEqual(['-', 'Error.ServerData']);
  },
);

test('an empty reply fails a call that needs a body; it is told once, and again when the user asks', async () => {
  answer = sends({ successful: true, body: null });
  const ask = () => expect(apiRequest({ url: '/a', needsBody: true })).rejects.toMatchObject({ type: 'error' });
  // Without `needsBody` an empty body is a valid answer and comes back as null.
  expect(await httpGet('/a')).toBeNull();
  await ask();
  await ask();
  expect(toasts).toHaveLength(1);
  // Stands for the user asking again: the same failure had been held back the second time and is
  // now told once more.
  tellFailuresAgain();
  await ask();
  expect(toasts).toHaveLength(2);
});

test('a lost connection that lasts is told once on each page, until something has come through', async () => {
  const clock = jest.spyOn(Date, 'now');
  const askLater = async (page: string, reply: typeof answer) => {
    // `Date.now` is mocked from the first round on, so the steps add up: after six rounds the
    // clock is 72 seconds ahead.
    clock.mockReturnValue(Date.now() + 12_000);
    mockPage.key = page;
    answer = reply;
    await read(asIs, '/a').catch(() => {});
    return toasts.length;
  };
  const counts = [];
  for (const page of ['first', 'first', 'second', 'second']) counts.push(await askLater(page, drops));
  for (const reply of [sends({ successful: true, body: 1 }), drops]) counts.push(await askLater('second', reply));
  // Told on the first page, silent there, told on the second, silent there, nothing for the
  // success, and told again after it.
  expect(counts).toEqual([1, 1, 2, 2, 2, 3]);
  // What the user does is answered all the same.
  clock.mockReturnValue(Date.now() + 120_000);
  await httpGet('/a').catch(() => {});
  clock.mockRestore();
  expect(toasts).toHaveLength(4);
});

test.each([
  ['answer', sends({ successful: true, body: 'theirs' })],
  ['expiry', refusal('error.10004', 'Expired')],
  ['failed transfer', (reply: ServerResponse) => reply.destroy()],
])('the %s for a user who has left is neither handed on, told nor repeated', async (_, late) => {
  // The user leaves and the next one signs in while the request is under way; only then does the
  // reply go out.
  answer = async (reply) => {
    await forgetUser();
    await StorageUtils.add('token', 'next');
    late(reply);
  };
  await expect(apiRequest({ url: '/a', reads: true })).rejects.toBe(sessionOver);
  // One request although `reads` would allow repeats, and no message after the clearing.
  expect([asked.length, toasts]).toEqual([1, ['-']]);
});

test('an expired session leads to the sign-in page once, unless there was none or a new one has begun', async () => {
  // Waits in real time, which the mocked sleep does not shorten, so that a delayed move to the
  // sign-in page has happened before the test looks.
  const pause = () => new Promise((done) => setTimeout(done, 1100));
  const ask = () => httpGet('/a').catch(() => {});
  answer = refusal('error.10004', 'Expired');
  await StorageUtils.remove('token');
  await ask();
  expect(toasts).toEqual([]);

  await StorageUtils.add('token', 'old');
  await ask();
  // The new session begins before the pause is over, so the expiry of the old one must neither
  // remove its token nor leave the page.
  await forgetUser();
  await StorageUtils.add('token', 'new');
  await pause();
  expect([await StorageUtils.get('token'), mockReset.mock.calls]).toEqual(['new', []]);

  // Two requests meet the expiry together but may cause only one reset. `toasts` still holds
  // everything since the start of the test, so "Expired" may appear once in all.
  await Promise.all([ask(), ask()]);
  await pause();
  expect(await StorageUtils.get('token')).toBeUndefined();
  expect(mockReset.mock.calls).toEqual([[{ index: 0, routes: [{ name: 'login' }] }]]);
  expect(toasts.filter((toast) => toast !== '-')).toEqual(['Expired']);
});
