import AsyncStorage from '@react-native-async-storage/async-storage';
import * as secure from '../platform/secure';
import * as plain from '../platform/storage';
import { removeUserValues, type StorageKey, StorageUtils } from './storage';

test('values come back as they were stored, and other texts as they are', async () => {
  await StorageUtils.add('isRemember', 'true');
  await StorageUtils.add('AIForecastingShow', true);
  await plain.setItem('homeStyle', 'residence');
  expect(
    await Promise.all(['isRemember', 'AIForecastingShow', 'homeStyle', 'nothing'].map((key) => StorageUtils.get(key as StorageKey))),
  ).toEqual(['true', true, 'residence', undefined]);
});

test('a secret leaves the plain store when it is first read, and a newer one is not replaced by it', async () => {
  await plain.setItem('token', '"old"');
  expect(await StorageUtils.get('token')).toBe('old');
  expect([await plain.getItem('token'), await secure.getItem('token')]).toEqual([null, '"old"']);

  await StorageUtils.remove('token');
  await plain.setItem('token', '"old"');
  const read = StorageUtils.get('token');
  await Promise.all([read, StorageUtils.add('token', 'new')]);
  expect(await StorageUtils.get('token')).toBe('new');
  expect(await StorageUtils.getAll()).not.toHaveProperty('token');
});

test('clearing empties both stores', async () => {
  await StorageUtils.add('pwd', 'secret');
  await StorageUtils.add('country', []);
  await StorageUtils.clearAll();
  expect([await secure.getItem('pwd'), await plain.getAllKeys()]).toEqual([null, []]);
});

test('on a full phone a value counts until it is removed, as a sign-out does, and a removal counts too; a secret fails', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  await StorageUtils.add('language', 'en');
  await StorageUtils.add('historyStationNames', ['Farm']);
  const full = async () => Promise.reject(new Error('full'));
  jest.mocked(AsyncStorage.setItem).mockImplementationOnce(full).mockImplementationOnce(full);
  await StorageUtils.add('language', 'de');
  await StorageUtils.add('loginUserType', 'OWNER');
  expect(await StorageUtils.getAll()).toMatchObject({ language: 'de', loginUserType: 'OWNER' });

  jest.mocked(AsyncStorage.removeItem).mockImplementation(full);
  await removeUserValues();
  expect(await StorageUtils.getAll()).toEqual({ language: 'de' });

  jest.spyOn(secure, 'setItem').mockImplementationOnce(full);
  await expect(StorageUtils.add('token', 'abc')).rejects.toThrow('full');
});
