import { datePatternOf } from '../cloud/accountApi';
import { withAccount, withoutAccount, withPassword } from './rememberedAccounts';

const entry = (account: string, pwd = 'old') => ({ account, pwd, isRemember: !!pwd });

test('the sign-in page remembers nine accounts, the last one first', () => {
  const nine = [...'abcdefghi'].map((name) => entry(name));
  expect(withAccount(entry('new'))(nine).map(({ account }) => account)).toEqual(['new', ...'abcdefgh']);
  expect(withAccount(entry('c', ''))(nine).map(({ account, pwd }) => account + pwd)[0]).toBe('c');
  expect(withAccount(entry('c'))(nine)).toHaveLength(9);
  expect(withAccount(entry('A'))(nine)[1].account).toBe('b');
  expect(withoutAccount('A')(nine)).toHaveLength(8);
});

test('a changed password replaces only one that was remembered', () => {
  const list = [entry('a'), entry('b', '')];
  expect(withPassword('a', 'new')(list)[0].pwd).toBe('new');
  expect(withPassword('b', 'new')(list)[1].pwd).toBe('');
});

test('the day pattern stands inside the key of a date format', () => {
  expect(datePatternOf('xxDD.MM.YYYYyy')).toBe('DD.MM.YYYY');
  expect(datePatternOf('YYYY')).toBeUndefined();
  expect(datePatternOf(undefined)).toBeUndefined();
});
