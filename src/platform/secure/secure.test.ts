import * as store from 'expo-secure-store';
import { getItem, removeItem, setItem } from '.';

test('long texts come back whole, and nothing of them stays behind', async () => {
  const write = jest.spyOn(store, 'setItemAsync');
  const erase = jest.spyOn(store, 'deleteItemAsync');
  const long = 'Žluťoučký kůň 🐎 '.repeat(300);
  await setItem('list of pwds', long);
  expect(await getItem('list of pwds')).toBe(long);
  expect(Math.max(...write.mock.calls.map(([, value]) => value.length))).toBeLessThan(2048);
  const pieces = new Set(write.mock.calls.map(([key]) => key));
  expect(pieces.size).toBeGreaterThan(1);

  await setItem('list of pwds', '');
  expect(await getItem('list of pwds')).toBe('');
  await removeItem('list of pwds');
  expect(await getItem('list of pwds')).toBeNull();
  expect(new Set(erase.mock.calls.map(([key]) => key))).toEqual(pieces);
});

test('what cannot be decrypted counts as not stored', async () => {
  await setItem('token', 'abc');
  jest.spyOn(store, 'getItemAsync').mockRejectedValueOnce(new Error('key permanently invalidated'));
  expect(await getItem('token')).toBeNull();
});

test('on a full phone a removal counts by what is left', async () => {
  await setItem('token', 'abc');
  const erase = jest.spyOn(store, 'deleteItemAsync').mockRejectedValue(new Error('could not delete'));
  await expect(removeItem('token')).rejects.toThrow('could not delete');
  const read = jest.spyOn(store, 'getItemAsync').mockResolvedValue(null);
  await removeItem('token');
  for (const mock of [erase, read]) mock.mockRestore();
});
