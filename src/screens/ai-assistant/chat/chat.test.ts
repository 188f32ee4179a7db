/*
 * Drives the chat functions through a fake network and a fake clock, and checks what ends up in
 * the store, in storage and in the requests. Each fetch is recorded and stays pending until a test
 * answers it, so a test decides which of several running calls finishes first. Time moves only as
 * the tests advance it, which makes typing, frames and timeouts exact. The chat's state lives in
 * modules that the tests share, so a sign-out before each test resets it.
 */
import { StorageUtils } from '../../../base/storage';
import { toastHost } from '../../../base/toast';
import { forgetUser } from '../../../core/session/endSession';
import { isRedirectingToLogin } from '../../../core/session/tokenExpiry';
import { store } from '../../../core/store';
import { ask, enterChat, leaveChat, newChat, openSession, retry } from './chat';
import { chatState } from './state';
import { typingSteps } from './typing';

// Looks up `globalThis.fetch` at the call, not when the mock is made, so streamed questions reach
// the fake that `beforeEach` installs later.
jest.mock('../../../platform/stream', () => ({ streamingFetch: (url: string, init: RequestInit) => globalThis.fetch(url, init) }));

type Request = { url: string; fields: Record<string, unknown>; signal: AbortSignal; answer(reply: object): void };
let requests: Request[] = [];

/**
 * Even 0 ms is useful: the async variant also lets pending promise callbacks run, so code gets
 * past its awaits.
 */
const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const asked = (endpoint: string) => requests.filter(({ url }) => new URL(url).pathname.endsWith(endpoint));
const contents = () => chatState().currentMessages.map(({ content }) => content);
const last = () => chatState().currentMessages.slice(-1)[0];

const json = (envelope: object) => ({ ok: true, headers: new Map(), json: async () => envelope });
const event = (content: string) => `data: ${JSON.stringify({ id: 'm1', created: 1767225600, choices: [{ delta: { content } }] })}\n`;
/**
 * Each read takes one block off the list, so a response made here can be read through once. A test
 * that needs two equal streams has to build two.
 */
function stream(...blocks: (string | Uint8Array)[]) {
  const read = async () => {
    const block = blocks.shift();
    return block === undefined ? { done: true } : { done: false, value: Buffer.from(block) };
  };
  return { ok: true, headers: new Map([['content-type', 'text/event-stream']]), body: { getReader: () => ({ read }) } };
}

/** Answers the newest request to an endpoint, or the one at `index`. */
async function reply(endpoint: string, response: object, index = -1) {
  // The code under test awaits storage and other calls before it sends, so the request may not be
  // recorded yet. The second `pass` lets the code take in the answer.
  await pass();
  const request = asked(endpoint).at(index);
  if (!request) throw new Error(`Nothing was sent to ${endpoint}`);
  request.answer(response);
  await pass();
}
const succeed = (endpoint: string, body: unknown) => reply(endpoint, json({ errorCode: 0, body }));
/**
 * One object can serve several tests and calls, because its body is handed out anew by each
 * `json()` and is not used up like a stream.
 */
const refused = json({ errorCode: 9 });
const listOf = (...ids: string[]) => json({ errorCode: 0, body: { session_list: ids.map((session_id) => ({ session_id })) } });
const session = (content: string) => ({ session: { title: 'Old', messages: [{ msg_id: 'old', role: 'agent', content, timestamp: 1 }] } });

/**
 * `ask` is not awaited: it settles only when the answer has ended, and the replies it waits for
 * are sent after it. On return the question is out and its answer is still running.
 */
async function askInNewChat(question: string, id = 's1') {
  ask(question);
  await succeed('/create_session', { session_id: id });
}

beforeEach(async () => {
  jest.useFakeTimers();
  jest
    .spyOn(console, 'log')
    .mockClear()
    .mockImplementation(() => {});
  jest.spyOn(toastHost, 'show').mockClear().mockReturnValue('');
  // A frame becomes a 16 ms timer, so the fake clock drives drawing too, and 960 ms hold at most
  // 60 frames.
  globalThis.requestAnimationFrame = (run) => setTimeout(run, 16) as never;
  globalThis.cancelAnimationFrame = (frame) => clearTimeout(frame as never);
  requests = [];
  globalThis.fetch = ((url: string, { body, signal }: { body?: string; signal: AbortSignal }) =>
    new Promise((answer, fail) => {
      // An abort has to reject the promise as the real fetch does, or an aborted call would hang
      // here forever.
      signal.addEventListener('abort', () => fail(new Error('aborted')));
      requests.push({ url, signal, answer, fields: body ? JSON.parse(body) : Object.fromEntries(new URL(url).searchParams) });
    })) as never;
  // Ends the session of the previous test, which empties the chat and aborts its answers. The
  // token comes afterwards, so it belongs to the new session.
  await forgetUser();
  await StorageUtils.add('token', 'secret-token');
});
afterEach(() => jest.clearAllTimers());

test('prose is typed by two letters and pauses at marks; code goes by a hundred, up to its fence', () => {
  const text = `Hi.\n\`\`\`${'x'.repeat(150)}\`\`\`\nEnd`;
  // The full stop and line break end at 4 and wait 40. The opening fence fills 4 to 7, so the step
  // to 8 is the first to have passed it. Code then jumps to 108, and the next jump stops at 160,
  // where the closing fence ends, instead of 208.
  expect([...typingSteps(text)].map(({ end, wait }) => `${end}:${wait}`).join(' ')).toBe('2:20 4:40 6:20 8:20 108:10 160:10 162:20 164:20');
});

test('blocks may end inside a letter and a line; other lines, and what follows the end mark, are skipped', async () => {
  await askInNewChat('Colour?');
  const bytes = Buffer.from(
    `${event('Grün')}: ping\ndata:{"id":"x"}\ndata: {broken\ndata: null\n${event(' ok.')}data: [DONE]\n${event('X')}`,
  );
  // In UTF-8 "ü" takes two bytes, and the first block ends between them. Decoding each block by
  // itself would spoil the letter.
  const cut = bytes.indexOf('ü') + 1;
  await reply('/stream_query', stream(bytes.subarray(0, cut), bytes.subarray(cut, cut + 40), bytes.subarray(cut + 40)));
  await pass(40);
  // While typing goes on, the visible part is kept in `typed` under the answer's id; `endAnswer`
  // moves the whole text into the message.
  expect(Object.values(chatState().typed)).toEqual(['Grün']);
  await pass(60);
  expect(last()).toMatchObject({ content: 'Grün ok.', msg_id: 'm1', isStreaming: false });
  expect(await StorageUtils.get('ai_chat_current_messages')).toMatchObject([{ content: 'Colour?' }, { content: 'Grün ok.' }]);
});

test('a long answer changes the store at most once a frame, and the messages only at its end', async () => {
  await askInNewChat('Code?');
  const before = chatState().currentMessages;
  const changes = jest.fn();
  const stop = store.subscribe(changes);
  // At a hundred letters per 10 ms, 10,000 letters take about a second, so the answer is still
  // being typed after 960 ms. One change per step would make over 90, well above the limit of 60.
  await reply('/stream_query', stream(event(`\`\`\`${'x'.repeat(10_000)}`)));
  await pass(960);
  stop();
  expect(changes.mock.calls.length).toBeGreaterThan(10);
  expect(changes.mock.calls.length).toBeLessThanOrEqual(960 / 16);
  expect(chatState().currentMessages).toBe(before);
});

test.each([
  ['the limit', json({ errorCode: 4, info: 'No more today' }), { errorCode: 4, info: 'No more today' }],
  ['an error in mid-answer', stream(event('Half'), 'data: {"errorCode":7}\n'), { errorCode: 7 }],
  ['a failure without a number', stream('data: {"errorCode":"BUSY"}\n'), { errorCode: -1 }],
  ['a success that is no stream', json({ errorCode: 0 }), { errorCode: -1 }],
  ['a stream without text', stream('data: [DONE]\n'), { errorCode: -1 }],
  ['a status', { ok: false, status: 502 }, { errorCode: -1 }],
])('%s ends the answer without text', async (_name, response, failure) => {
  await askInNewChat('Why?');
  await reply('/stream_query', response);
  expect(last()).toMatchObject({ ...failure, content: '', isStreaming: false });
  expect(chatState().streamingMessageId).toBeNull();
});

test('silence ends after a minute; a retry moves the pair to the end, but not while another answer runs', async () => {
  await askInNewChat('First');
  await pass(60_000);
  const failed = last();
  expect([failed.errorCode, asked('/stream_query')[0].signal.aborted]).toEqual([-1, true]);
  ask('Second');
  await pass();
  // Ignored, because "Second" holds `streamingMessageId`. Had it been sent, the next reply would
  // go to it as the newest request.
  retry(failed);
  await reply('/stream_query', stream(event('B')));
  await pass(100);
  retry(failed);
  await reply('/stream_query', stream(event('A')));
  await pass(100);
  expect(contents()).toEqual(['Second', 'B', 'First', 'A']);
});

test('an answer that was left behind neither lands in the next one nor frees the composer', async () => {
  await askInNewChat('Old');
  leaveChat();
  ask('Also old');
  await pass();
  // Index 0 is the question "Old"; the newest request belongs to "Also old", whose empty answer
  // must keep the composer.
  await reply('/stream_query', stream(event('one')), 0);
  await pass(100);
  expect([contents(), chatState().streamingMessageId]).toEqual([['Old', 'one', 'Also old', ''], last()._id]);

  newChat();
  await askInNewChat('New', 's2');
  // Index 1 is "Also old" again. Its message left with the former chat, so its text has nowhere to
  // go.
  await reply('/stream_query', stream(event('two')), 1);
  await pass(100);
  expect([contents(), chatState().streamingMessageId]).toEqual([['New', ''], last()._id]);
});

test('a session that is created after "new chat" does not become the new chat', async () => {
  ask('Old');
  await pass();
  newChat();
  await succeed('/create_session', { session_id: 's1' });
  expect([chatState().currentSessionId, asked('/stream_query')[0].fields.session_id]).toEqual([null, 's1']);
});

test.each([
  ['nothing', () => {}, ['From the service']],
  ['a question', () => ask('Now'), ['', 'Now', '']],
  ['a new chat', newChat, []],
  ['a sign-out', forgetUser, []],
])('the stored chat shows as ended, and its late refresh follows %s', async (_name, meanwhile, expected) => {
  await StorageUtils.add('ai_chat_current_session_id', 's1');
  // The stored copy holds a broken entry and an answer that was cut off while running. Nothing
  // will finish that answer, so it must not come back as streaming.
  await StorageUtils.add('ai_chat_current_messages', [null, { _id: '1agent', role: 'agent', content: '', isStreaming: true }]);
  enterChat();
  await pass();
  expect(last().isStreaming).toBe(false);
  // The refresh is already under way here. `refreshMessages` compares the message array with the
  // one it started from, and drops the session if that was replaced.
  meanwhile();
  await succeed('/get_session', session('From the service'));
  expect(contents()).toEqual(expected);
});

test('a failed question outlasts a refresh, unless the service has it', async () => {
  await askInNewChat('Kept');
  await reply('/stream_query', stream('data: [DONE]\n'));
  ask('Answered late');
  await reply('/stream_query', stream('data: [DONE]\n'));
  enterChat();
  const messages = [
    { msg_id: 'm', role: 'user', content: 'Answered late' },
    { msg_id: 'm', role: 'agent', content: 'Here' },
  ];
  await succeed('/get_session', { session: { title: 'Old', messages } });
  expect(contents()).toEqual(['Answered late', 'Here', 'Kept', '']);

  // Asked in the same words as one that was answered.
  ask('Answered late');
  await reply('/stream_query', stream('data: [DONE]\n'));
  enterChat();
  await succeed('/get_session', { session: { title: 'Old', messages } });
  // The service has these words once, which accounts for the first question only. Matching by text
  // alone would lose the second, failed one.
  expect(contents()).toEqual(['Answered late', 'Here', 'Kept', '', 'Answered late', '']);
});

test.each([
  ['refused, of a chat that is gone,', refused, listOf('s0'), '/create_session'],
  ['refused, of a chat that is still listed,', refused, listOf('s0', 's1'), '/stream_query'],
  ['refused, as was the list,', refused, refused, '/stream_query'],
  ['lost', { ok: false, status: 502 }, undefined, '/stream_query'],
])('after a refresh that was %s the next question goes on', async (_name, response, list, endpoint) => {
  await askInNewChat('Mine');
  await reply('/stream_query', stream(event('Yours')));
  await pass(100);
  enterChat();
  await reply('/get_session', response);
  // `reply` throws if no list was requested, so these rows also prove that a refusal leads to a
  // look at the list.
  if (list) await reply('/list_sessions', list);
  const before = asked(endpoint).length;
  ask('Next');
  await pass();
  expect([asked(endpoint).length - before, contents()]).toEqual([1, ['Mine', 'Yours', 'Next', '']]);
});

test('the messages of a chat that is gone stay above those of the next one', async () => {
  await askInNewChat('Mine');
  await reply('/stream_query', stream(event('Yours')));
  await pass(100);
  enterChat();
  await reply('/get_session', refused);
  // An empty page is shorter than `LIST_PAGE`, so the search ends there and the chat counts as
  // gone.
  await reply('/list_sessions', listOf());
  await askInNewChat('Next', 's2');
  await reply('/stream_query', stream(event('Here')));
  await pass(100);
  enterChat();
  const messages = [
    { msg_id: 'm', role: 'user', content: 'Next' },
    { msg_id: 'm', role: 'agent', content: 'Here' },
  ];
  await succeed('/get_session', { session: { title: 'New', messages } });
  expect(contents()).toEqual(['Mine', 'Yours', 'Next', 'Here']);
});

test('a session that cannot be loaded leaves the chat as it is', async () => {
  await askInNewChat('Mine');
  // The catch is attached at once, since the rejection comes while the reply is being awaited and
  // would otherwise be unhandled.
  const opening = openSession('s9').catch(() => 'failed');
  await succeed('/get_session', { session: null });
  expect([await opening, chatState().currentSessionId, contents()]).toEqual(['failed', 's1', ['Mine', '']]);
});

/**
 * Entries that are null or lack an id must be passed over, and numeric ids are sent as text: 7
 * becomes '7'.
 */
const stations = [{ station_id: 7, station_name: 'Barn' }, null, { station_name: 'No id' }, { station_id: 8 }];
const home = { label: 'Home', value: '1' };
test.each([
  ['the first of a list', undefined, json({ errorCode: 0, body: stations }), '7'],
  ['the first of a record', {}, json({ errorCode: 0, body: { stations } }), '7'],
  ['the stored one', { label: 'Field', value: '8' }, json({ errorCode: 0, body: stations }), '8'],
  ['the first one when the stored one is gone', home, json({ errorCode: 0, body: stations }), '7'],
  ['the stored one when the list fails', home, refused, '1'],
  ['none without stations', home, json({ errorCode: 0, body: [] }), ''],
])('the question names %s', async (_name, stored, answer, id) => {
  await StorageUtils.add('ai_chat_selected_stations', stored);
  enterChat();
  // Answered before the question, because `runAnswer` reads the selected station when it starts.
  await reply('/get_stations', answer);
  await askInNewChat('Which?');
  expect(asked('/stream_query')[0].fields.station_id).toBe(id);
});

test('a sign-out aborts the answer and leaves nothing; a late expiry spares the next user; no log has the token', async () => {
  enterChat();
  await succeed('/get_stations', stations);
  await askInNewChat('Private');
  await forgetUser();
  await StorageUtils.add('token', 'next');
  // The title was requested for the first user, but its reply comes when the next one's token is
  // stored. Acting on it would send the wrong user to the login.
  await reply('/get_session_title', json({ errorCode: 1 }));

  expect(asked('/stream_query')[0].signal.aborted).toBe(true);
  expect(chatState()).toMatchObject({ currentMessages: [], userStations: [], selectedStation: null });
  expect(JSON.stringify(await StorageUtils.getAll())).not.toContain('ai_chat');
  expect([isRedirectingToLogin(), jest.mocked(toastHost.show).mock.calls]).toEqual([false, []]);
  // Shows that the token really was sent, without which its absence from the log would prove
  // nothing.
  expect(asked('/get_stations')[0].fields.user_token).toBe('secret-token');
  expect(JSON.stringify(jest.mocked(console.log).mock.calls)).not.toContain('secret-token');
});

test('the test sites have a service of their own', async () => {
  await StorageUtils.add('defaultSite', { code: 'DEV_STATION' });
  await askInNewChat('Where?');
  // Removed before the check, so that a failure does not leave the site set.
  await StorageUtils.remove('defaultSite');
  // One question in a new chat makes three calls: the session, its title and the answer.
  expect(requests.map(({ url }) => new URL(url).pathname.split('/')[1])).toEqual(Array(3).fill('assistant-test'));
});
