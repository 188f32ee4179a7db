/*
 * Checks the account rules by the message key they return, where an empty string means the value
 * is accepted.
 */
import { accountError, codeError, newPasswordError, repeatedError } from './accountRules';

test('what an account, a code and a password must be', () => {
  expect(['', 'ann', 'ann@example', 'ann..b@example.com', 'ann@example.com'].map(accountError)).toEqual([
    'base.emailEmpty',
    'login.emailNotValid',
    'login.emailNotValid',
    'login.emailNotValid',
    '',
  ]);
  expect(['', '12345', '12345a', '123456'].map(codeError)).toEqual([
    'login.mailCodeErrTip1',
    'login.mailCodeErrTip',
    'login.mailCodeErrTip',
    '',
  ]);
  const refused = ['', 'abcdef', 'abc_1D', 'Ab1!c', 'Abcdefgh1234567890x'];
  // `filter(Boolean)` drops empty results, so the lengths match only if every sample is refused.
  expect(refused.map(newPasswordError).filter(Boolean)).toHaveLength(refused.length);
  expect(['Abcde1', 'ab1!cd'].map(newPasswordError)).toEqual(['', '']);
  expect(repeatedError('Abcde2', 'Abcde1')).toBe('login.pwdDiff');
  // Equal texts still have to pass the password rule.
  expect(repeatedError('abc', 'abc')).toBe('login.newPwdErrorReg');
});
