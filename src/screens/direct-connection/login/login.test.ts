import { judgeLogin, type LoginAttempt } from './judgeLogin';
import {
  getDirectLoginPasswordReadParams,
  getDirectLoginPasswordWriteParams,
  getDirectLoginShowPWD,
  keeperOf,
  serialNumberOf,
} from './loginRegisters';

const attempt: LoginAttempt = {
  role: 'DISTRIBUTOR',
  from: 'bluetooth',
  showPWD: true,
  isTBQ: false,
  typed: 'Abcd1234',
  values: { distributorPassword: 'Abcd1234\0\0', distributorPasswordAttempts: 4 },
  factoryPassword: '123456',
};

test.each<[string, Partial<LoginAttempt>, object]>([
  ['the right password', {}, { kind: 'passed', resetsAttempts: true }],
  ['a wrong one', { typed: 'abcd1234' }, { kind: 'miscounted', attempts: 5 }],
  ['a wrong one, with no count read', { typed: 'x', values: { distributorPassword: 'y' } }, { kind: 'miscounted', attempts: 1 }],
  [
    'a count that was never written',
    { values: { ...attempt.values, distributorPasswordAttempts: 0xffff } },
    { kind: 'passed', resetsAttempts: true },
  ],
  [
    'the factory password, as none was ever written',
    { typed: '123456', values: { distributorPassword: '\xff'.repeat(8) } },
    { kind: 'mustChange' },
  ],
  ['a locked role', { values: { ...attempt.values, distributorPasswordAttempts: 5 } }, { kind: 'locked' }],
  ['a password that the device does not tell', { values: { distributorPassword: null } }, { kind: 'unread' }],
  ['the factory password', { typed: '123456', values: { distributorPassword: '123456' } }, { kind: 'mustChange' }],
  ['an old module, installer', { showPWD: false, typed: '123456' }, { kind: 'passed', resetsAttempts: false }],
  ['an old module, wrong', { showPWD: false }, { kind: 'wrong' }],
  ['an old module without a known factory password', { showPWD: false, typed: '', factoryPassword: '' }, { kind: 'wrong' }],
  ['an old module, owner', { showPWD: false, role: 'OWNER', typed: 'left over' }, { kind: 'passed', resetsAttempts: false }],
  ['Wi-Fi, installer', { from: 'wifi', showPWD: false }, { kind: 'passed', resetsAttempts: false }],
  ['Wi-Fi, nothing read', { from: 'wifi', showPWD: false, values: {} }, { kind: 'wrong' }],
  ['Wi-Fi, owner', { from: 'wifi', showPWD: false, role: 'OWNER', typed: '' }, { kind: 'passed', resetsAttempts: false }],
  ['an energy module', { isTBQ: true, values: { CaptureRodsPassword1: 'Abcd1234' } }, { kind: 'passed', resetsAttempts: true }],
])('%s', (_name, change, outcome) => expect(judgeLogin({ ...attempt, ...change })).toEqual(outcome));

test('which devices keep passwords, and where', () => {
  const [inverter, energyModule] = ['A112407001230037', 'A1M2407010431007'];
  expect([22, 23, 'x', 0xffff].map((version) => getDirectLoginShowPWD(version, inverter))).toEqual([false, true, false, false]);
  expect([0x00ff, 0x0100].map((version) => getDirectLoginShowPWD(version, energyModule))).toEqual([false, true]);
  expect(getDirectLoginPasswordReadParams('DISTRIBUTOR', { showPWD: false, isTBQ: false })).toEqual(['distributorPassword']);
  expect(getDirectLoginPasswordReadParams('OWNER', { showPWD: true, isTBQ: true })).toEqual([
    'CaptureRodsPassword2',
    'ownerPasswordAttempts',
  ]);
  expect(getDirectLoginPasswordWriteParams('DISTRIBUTOR', 'Abcd1234', { isTBQ: true, resetAttempts: true })).toEqual({
    CaptureRodsPassword1: 'Abcd1234',
    distributorPasswordAttempts: 0,
  });
});

test.each([
  ['A112407001230037\0', 'A112407030341017', 'A112407001230037'],
  ['\xff'.repeat(16), 'A112407030341017', 'A112407030341017'],
  ['0'.repeat(16), 'A112407030341017', 'A112407030341017'],
  ['\0'.repeat(16), 'A112407030341017', ''],
  ['\xff'.repeat(16), 'A1L24071906000A7', ''],
  ['\xff'.repeat(16), undefined, ''],
])('a device that tells %j and is called %s', (told, name, sn) => expect(serialNumberOf(told, name)).toBe(sn));

// The module's version, and the installer's password, as the device tells them: null when it refuses.
test.each<[unknown, unknown, string]>([
  [23, null, 'device'],
  [22, 'Abcd1234', 'nobody'],
  [0, 'Abcd1234', 'role'],
  [null, 'Abcd1234', 'role'],
  [0, '123456\0\0', 'nobody'],
  [0xffff, '\xff'.repeat(8), 'nobody'],
  [0, '\0'.repeat(8), 'unknown'],
  [0, null, 'nobody'],
  [null, '\0'.repeat(8), 'nobody'],
])('version %j and password %j: kept by %s', (ModuleFirmwareVersionMain, distributorPassword, keeper) => {
  expect(keeperOf({ ModuleFirmwareVersionMain, distributorPassword }, 'A112407001230037', 'DISTRIBUTOR', false)).toBe(keeper);
});
