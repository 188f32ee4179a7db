import { NavigationContainer, useNavigation } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, renderHook } from '@testing-library/react-native';
import axios from 'axios';
import type { ReactNode } from 'react';
import { noteFront } from '../../base/away';
import { emitEvent } from '../../base/events';
import { navigationRef } from '../../base/navigationRef';
import { toastHost } from '../../base/toast';
import { post } from '../cloud/calls';
import { type ListPage, withPage } from './pagedList';
import { useAnswer } from './useAnswer';
import { useBusy } from './useBusy';
import { useDraft } from './useDraft';
import { usePagedList } from './usePagedList';
import { watchSend } from './watchSend';

const Stack = createStackNavigator();
const Other = () => null;
const wrapper = ({ children }: { children: ReactNode }) => (
  <NavigationContainer ref={navigationRef}>
    <Stack.Navigator screenOptions={{ animation: 'none' }}>
      <Stack.Screen name="page">{() => children}</Stack.Screen>
      <Stack.Screen name="login" component={Other} />
    </Stack.Navigator>
  </NavigationContainer>
);
const onPage = <T,>(hook: (id: string) => T) => renderHook(({ id }: { id: string }) => hook(id), { wrapper, initialProps: { id: 'a' } });

/** A cloud call that the test answers by hand. */
function cloud<T>() {
  const calls: { given: unknown[]; resolve: (reply: T) => void; reject: (error: unknown) => void }[] = [];
  return {
    calls,
    call: (...given: unknown[]) => new Promise<T>((resolve, reject) => calls.push({ given, resolve, reject })),
    answer: (reply: T, index = -1) => act(async () => calls.at(index)?.resolve(reply)),
    refuse: () => act(async () => calls.at(-1)?.reject('refused')),
  };
}
const start = (work: () => unknown) => act(async () => void work());
const leavePage = () => navigationRef.navigate('login' as never);
const closePage = () => navigationRef.resetRoot({ index: 0, routes: [{ name: 'login' }] });
/** The phone is locked for so many minutes. */
function lock(minutes: number) {
  noteFront(false);
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + minutes * 60_000);
  noteFront(true);
  clock.mockRestore();
}

afterEach(() => jest.restoreAllMocks());

test.each([
  [false, 1],
  [true, 2],
])('without polling a subject is fetched once; onFocus %s makes %i calls after a return', async (onFocus, count) => {
  const { calls, call, answer } = cloud<string>();
  const { result, rerender } = onPage((id) => useAnswer({ id }, { load: call, onFocus }));
  await answer('one');
  await start(() => navigationRef.navigate('login' as never));
  await start(() => navigationRef.goBack());
  expect(calls).toHaveLength(count);

  const { ask, set } = result.current;
  rerender({ id: 'b' });
  await start(ask);
  act(() => set('about a'));
  expect(calls.at(-1)?.given[0]).toEqual({ id: 'b' });
  expect(result.current).toMatchObject({ value: undefined, isWaiting: true });
});

test.each<[string, { onFocus?: boolean; every?: number; isHeld?: () => boolean; isPaused?: boolean }, boolean, number, number]>([
  ['is fetched on each return', { onFocus: true }, true, 2, 1],
  ['is fetched on each return, after half a minute', { onFocus: true }, true, 0.5, 0],
  ['has a value', {}, true, 2, 0],
  ['has none yet', {}, false, 2, 1],
  ['is polled', { onFocus: true, every: 5000 }, false, 2, 0],
  ['would cost the user a place', { onFocus: true, isHeld: () => true }, true, 2, 0],
])('when the phone is taken up again, a subject that %s', async (_, options, hasValue, minutes, more) => {
  const { calls, call, answer } = cloud<string>();
  onPage((id) => useAnswer(id, { load: call, ...options }));
  if (hasValue) await answer('one');
  await start(() => lock(minutes));
  expect(calls).toHaveLength(1 + more);
});

test('after a change in doubt the page in front asks again at once, one beneath on return, a list only on its first page', async () => {
  const [record, list] = [cloud<string>(), cloud<ListPage<string>>()];
  const { result } = onPage((id) => ({ one: useAnswer(id, { load: record.call }), list: usePagedList(id, { load: list.call, size: 1 }) }));
  await record.answer('one');
  await list.answer({ items: ['1'], total: 2 });
  const counts = () => [record.calls.length, list.calls.length];
  const doubt = () => start(() => emitEvent('changeInDoubt', undefined));
  await doubt();
  expect(counts()).toEqual([2, 2]);
  await list.answer({ items: ['1'], total: 2 });
  await start(result.current.list.loadMore);
  await list.answer({ items: ['2'], total: 2 });

  await start(() => navigationRef.navigate('login' as never));
  await doubt();
  expect(counts()).toEqual([2, 3]);
  await start(() => navigationRef.goBack());
  expect(counts()).toEqual([3, 3]);
  await record.refuse();
  expect(result.current.one).toMatchObject({ value: undefined, hasFailed: true });
});

test('a draft is saved only once loaded, once at a time, and keeps what was typed', async () => {
  const [load, save, onSaved] = [cloud<{ name: string; kw: number } | null>(), cloud<boolean | undefined>(), jest.fn()];
  const { result, rerender } = onPage((id) => useDraft(id, { load: load.call, save: save.call, onSaved }));
  await start(() => result.current.save({ name: 'early' }));
  expect([load.calls.length, save.calls]).toEqual([1, []]);

  await load.answer({ name: 'old', kw: 1 });
  await start(() => {
    result.current.change({ name: 'new', kw: 1 });
    result.current.save();
    result.current.save();
  });
  await load.answer({ name: 'old', kw: 1 });
  expect(save.calls.map(({ given }) => given.slice(0, 2))).toEqual([[{ name: 'new', kw: 1 }, 'a']]);
  await save.refuse();
  await start(result.current.save);
  await load.answer(null);
  await start(result.current.save);
  await load.refuse();
  expect(save.calls).toHaveLength(1);

  await start(result.current.save);
  await load.answer({ name: 'old', kw: 2 });
  await save.answer(false);
  expect(result.current).toMatchObject({ value: { name: 'new', kw: 2 }, isChanged: true, isSaving: false });
  expect(onSaved).not.toHaveBeenCalled();

  await start(result.current.save);
  await load.answer({ name: 'old', kw: 2 });
  act(() => result.current.change({ kw: 3 }));
  await save.answer(undefined);
  expect(result.current).toMatchObject({ stored: { name: 'new', kw: 2 }, value: { name: 'new', kw: 3 } });

  await start(result.current.save);
  await load.answer({ name: 'new', kw: 2 });
  rerender({ id: 'b' });
  await load.answer({ name: 'other', kw: 9 });
  await save.answer(undefined);
  expect(result.current).toMatchObject({ value: { name: 'other', kw: 9 }, isChanged: false });
  expect(onSaved).toHaveBeenCalledTimes(1);
});

/** A save that still reads what the cloud holds. */
async function beginSave() {
  const [load, save, toast] = [cloud<{ name: string }>(), cloud<boolean | undefined>(), jest.spyOn(toastHost, 'show')];
  const { result } = onPage((id) => useDraft<{ name: string }>(id, { load: load.call, save: save.call, parts: [] }));
  await load.answer({ name: 'old' });
  await start(() => result.current.save({ name: 'new' }));
  return { load, save, toast };
}

test.each<[string, () => void, string[]]>([
  ['has left the page is told that nothing was saved', leavePage, ['base.notSaved']],
  ['takes up the phone hours later is told the same', () => lock(180), ['base.notSaved']],
  ['has signed out is told nothing', () => [leavePage(), emitEvent('sessionEnded', true)], []],
])('who %s', async (_, goesOn, told) => {
  const { load, save, toast } = await beginSave();
  await start(goesOn);
  await load.answer({ name: 'old' });
  expect([save.calls, toast.mock.calls.map(([message]) => message)]).toEqual([[], told]);
});

test('who closes the page hears it at once: after the read it might stand over a second save', async () => {
  const { load, save, toast } = await beginSave();
  await start(closePage);
  expect(toast).toHaveBeenCalledTimes(1);
  await load.answer({ name: 'old' });
  expect([save.calls, toast.mock.calls.length]).toEqual([[], 1]);
});

test('who is back from another page before the read has ended has lost no press', async () => {
  const { load, save, toast } = await beginSave();
  await start(leavePage);
  await start(() => navigationRef.goBack());
  await load.answer({ name: 'old' });
  expect([save.calls.length, toast.mock.calls]).toEqual([1, []]);
});

test.each([
  ['a press that has failed', () => Promise.reject('refused'), 0],
  ['one that is under way, though another page has ended its own', () => new Promise(() => {}), 1],
])('who closes the page after %s', async (_, read, told) => {
  const toast = jest.spyOn(toastHost, 'show');
  const other = renderHook(useBusy);
  const { result } = onPage(() => ({ page: useNavigation(), run: useBusy()[1] }));
  await start(() =>
    result.current.run(async () => {
      watchSend(result.current.page);
      await read();
    }),
  );
  await act(() => other.result.current[1](async () => {}));
  await start(closePage);
  expect(toast).toHaveBeenCalledTimes(told);
});

test('a save waits for one request at most, and a late reply sends nothing', async () => {
  const [load, save, toast] = [cloud<{ name: string }>(), cloud<boolean | undefined>(), jest.spyOn(toastHost, 'show')];
  const { result } = onPage((id) => useDraft<{ name: string }>(id, { load: load.call, save: save.call, parts: [] }));
  await load.answer({ name: 'old' });
  jest.useFakeTimers();
  await start(() => result.current.save({ name: 'new' }));
  await act(async () => jest.advanceTimersByTime(50_000));
  jest.useRealTimers();
  expect(result.current).toMatchObject({ isSaving: false, value: { name: 'new' } });
  await load.answer({ name: 'old' });
  expect([save.calls, toast.mock.calls.flat()]).toEqual([[], ['base.nework_error']]);
});

test.each([
  ['by a refresh', true],
  ['by the save alone', false],
])('a draft leaves as it is what others have changed since, noticed %s', async (_, refreshes) => {
  type Stored = { name: string; code: string; muted: Record<string, boolean>; levels: number[] };
  const [load, save] = [cloud<Stored>(), cloud<boolean | undefined>()];
  const { result } = onPage((id) => useDraft<Stored>(id, { load: load.call, save: save.call, parts: ['muted', 'levels'] }));
  await load.answer({ name: 'old', code: 'TR58', muted: { a: true, b: false }, levels: [1, 2, 3] });
  act(() => result.current.change({ name: 'new', muted: { a: true, b: true }, levels: [1, 2, 9] }));

  const theirs = { name: 'old', code: '', muted: { a: false, b: false, c: true }, levels: [7, 2, 3] };
  if (refreshes) {
    await start(result.current.refresh);
    await load.answer(theirs);
  }
  // A form hands over all that it shows.
  await start(() => result.current.save(result.current.value));
  await load.answer(theirs);
  expect(save.calls[0].given[0]).toEqual({ name: 'new', code: '', muted: { a: false, b: true, c: true }, levels: [7, 2, 9] });
});

test.each([
  ['of another market are dropped and told, by a refresh', { fee: 2 }, ['refresh'], 1],
  ['of another market are dropped and told, by a save', { fee: 2 }, ['save'], 1],
  ['of another market are dropped and told, by a refresh that overtakes a save', { fee: 2 }, ['save', 'refresh'], 1],
  ['that the record has taken over are none', { market: 'Kr', fee: 9 }, ['refresh'], 0],
] as const)('edits %s', async (_, edits, reads, told) => {
  type Fees = { market: string; fee: number };
  const [load, save, onDropped] = [cloud<Fees>(), cloud<boolean | undefined>(), jest.fn()];
  const isOther = (now: Fees, before: Fees) => now.market !== before.market;
  const { result } = onPage((id) => useDraft<Fees>(id, { load: load.call, save: save.call, isOther, onDropped }));
  await load.answer({ market: '€', fee: 1 });
  act(() => result.current.change(edits));
  for (const read of reads) await start(() => result.current[read]());
  for (let index = reads.length; index > 0; index--) await load.answer({ market: 'Kr', fee: 9 }, index);
  expect([save.calls.length, onDropped.mock.calls.length, result.current.value]).toEqual([0, told, { market: 'Kr', fee: 9 }]);
});

test('after a lost answer a draft sends what the user takes back, or sends again', async () => {
  type Stored = { role: string; muted: Record<string, boolean> };
  const [load, save] = [cloud<Stored>(), cloud<boolean | undefined>()];
  const { result } = onPage((id) => useDraft<Stored>(id, { load: load.call, save: save.call, parts: ['muted'] }));
  const before = { role: 'VISITOR', muted: { a: false } };
  const wanted = { role: 'ADMIN', muted: { a: true } };
  await load.answer(before);
  await start(() => result.current.save(wanted));
  await load.answer(before);
  await act(async () => save.calls[0].reject({ type: 'warning', msg: 'lost' }));

  await start(result.current.save);
  await load.answer(before);
  await act(async () => save.calls[1].reject({ type: 'warning', msg: 'lost' }));
  await start(() => result.current.save(before));
  await load.answer(wanted);
  expect(save.calls.map(({ given }) => given[0])).toEqual([wanted, wanted, before]);
});

test('a save that has sent nothing leaves no doubt: what was taken back is not sent over what others have changed', async () => {
  type Account = { role: string; name: string };
  const [load, save] = [cloud<Account>(), cloud<boolean | undefined>()];
  const { result } = onPage((id) => useDraft<Account>(id, { load: load.call, save: save.call }));
  await load.answer({ role: 'ADMIN', name: 'old' });
  await start(() => result.current.save({ role: 'VISITOR' }));
  await load.answer({ role: 'ADMIN', name: 'old' });
  await save.answer(false);
  await start(() => result.current.save({ role: 'ADMIN', name: 'new' }));
  await load.answer({ role: 'VISITOR', name: 'old' });
  expect(save.calls[1].given[0]).toEqual({ role: 'VISITOR', name: 'new' });
});

test('a list asks for a failed page again, and drops pages of an earlier run or subject', async () => {
  const { calls, call, answer, refuse } = cloud<ListPage<string>>();
  const { result, rerender } = onPage((id) => usePagedList(id, { load: call, size: 2 }));
  await answer({ items: ['1', '2'], total: 6 });
  await start(() => [result.current.loadMore(), result.current.loadMore()]);
  await refuse();
  expect(result.current).toMatchObject({ items: ['1', '2'], more: 'failed' });
  await start(result.current.loadMore);
  await answer({ items: ['3', '4'], total: 6 });
  expect(calls.map(({ given }) => given[1])).toEqual([1, 2, 2]);

  await start(result.current.refresh);
  await refuse();
  expect(result.current).toMatchObject({ items: ['1', '2', '3', '4'], isRefreshing: false });
  await start(result.current.loadMore);
  await start(result.current.refresh);
  await answer({ items: ['0', '1'], total: 7 });
  await answer({ items: ['5', '6'], total: 6 }, -2);
  expect(result.current).toMatchObject({ items: ['0', '1'], more: 'loadmore' });

  await start(result.current.loadMore);
  rerender({ id: 'b' });
  await answer({ items: ['late'] }, -2);
  expect(result.current).toMatchObject({ items: [], isWaiting: true });
  await answer({ items: ['b'] });
  expect(result.current).toMatchObject({ items: ['b'], more: 'nomore' });
});

test('a long list is renewed where the user stands, when the phone is taken up again', async () => {
  const { calls, call, answer } = cloud<ListPage<string>>();
  const { result } = onPage((id) => usePagedList(id, { load: call, size: 2, onFocus: true, keyOf: (item) => item[0] }));
  await answer({ items: ['1 on', '2 on'], total: 6 });
  await start(result.current.loadMore);
  await answer({ items: ['3 on', '4 on'], total: 6 });
  await start(() => lock(600));
  // The user scrolls on meanwhile.
  await start(result.current.loadMore);
  await answer({ items: ['5 off', '6 off'], total: 6 });
  await answer({ items: ['1 off', '2 on'], total: 6 }, -2);
  await answer({ items: ['1 off', '2 on'], total: 6 });
  await answer({ items: ['3 on', '4 off'], total: 6 });
  await answer({ items: ['5 off', '6 off'], total: 6 });
  expect(result.current.items).toEqual(['1 off', '2 on', '3 on', '4 off', '5 off', '6 off']);
  expect(calls.map(({ given }) => given[1])).toEqual([1, 2, 1, 3, 1, 2, 3]);
});

test.each<[ListPage<string>, string[], boolean]>([
  [{ items: ['b', 'c'], total: 4 }, ['a', 'b', 'c'], true],
  [{ items: ['c', null], pageCount: 3 }, ['a', 'b', 'c'], false],
  [{ items: ['c', 'd'] }, ['a', 'b', 'c', 'd'], false],
  [{ items: null, total: 9 }, ['a', 'b'], true],
])('the second page %j', (reply, items, isEnd) => {
  expect(withPage({ items: ['a', 'b'], page: 1, isEnd: false }, reply, 2, String)).toMatchObject({ items, isEnd });
});

test('a busy task swallows a failed request, but reports a bug and says so', async () => {
  const logged = jest.spyOn(console, 'error').mockImplementation(() => {});
  const toast = jest.spyOn(toastHost, 'show');
  const whenFailed = jest.fn();
  const { result } = renderHook(useBusy);
  await act(() => result.current[1](() => Promise.reject('refused'), whenFailed));
  expect([whenFailed, logged, toast].map(({ mock }) => mock.calls.length)).toEqual([1, 0, 0]);
  await act(() => result.current[1](() => Promise.reject(new TypeError('bug')), whenFailed));
  expect([whenFailed, logged, toast].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1]);
  expect(result.current[0]).toBe(false);
});

test('a press hides what was said of a change in doubt, and no other message', async () => {
  const [hidden, hide] = [jest.spyOn(toastHost, 'hide'), jest.spyOn(toastHost, 'hideAll')];
  jest.spyOn(toastHost, 'show').mockImplementation((message) => `id of ${message}`);
  const { result } = renderHook(useBusy);
  jest.spyOn(axios, 'request').mockRejectedValue(new Error('lost'));
  await act(() => result.current[1](() => post('own', '/station/add')));
  hide.mockClear();
  await act(() => result.current[1](async () => {}));
  expect([hidden.mock.lastCall, hide.mock.calls]).toEqual([['id of base.changeInDoubt'], []]);
});
