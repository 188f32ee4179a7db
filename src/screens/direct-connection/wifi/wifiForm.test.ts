import { heldName } from '../../../device/link/networkName';
import type { ReadValues } from '../useDeviceRead';
import { wifiForm, withNetwork } from './wifiForm';

const held: ReadValues = { wifiName: 'Home', wifiPassword: 'Sunshine42' };
const unread: ReadValues = { wifiName: null, wifiPassword: null };
const home = { name: 'Home' };

test.each<[string, ReadValues, Parameters<typeof wifiForm>[1], string[] | undefined]>([
  ['nothing changed', held, {}, undefined],
  ['the password typed as it was', held, { password: 'Sunshine42' }, undefined],
  ['a new password', held, { password: 'secret12' }, ['Home', 'secret12']],
  ['the same network', held, withNetwork(held, home), ['Home', 'Sunshine42']],
  [
    'the same network, with something behind its name',
    { ...held, wifiNameBytes: '486F6D65004B69746368656E' },
    withNetwork({ ...held, wifiNameBytes: '486F6D65004B69746368656E' }, home),
    ['Home', 'Sunshine42'],
  ],
  ['another network', held, withNetwork(held, { name: 'Guests' }), ['Guests', '']],
  ['one that only looks the same', held, withNetwork(held, { name: 'Home', bytes: '486F6D65A0' }), ['486F6D65A0', '']],
  ['a password that does not fit', held, { password: 'ä'.repeat(21) }, undefined],
  ['a password for a network that was not read', unread, { password: 'secret12' }, undefined],
  ['a network whose password was not read', { ...held, wifiPassword: null }, withNetwork(held, home), undefined],
])('%s', (_, values, draft, written) => {
  const { canSend, settingList } = wifiForm(values, draft);
  const textOf = (value: unknown) => (value instanceof Uint8Array ? Buffer.from(value).toString('hex').toUpperCase() : value);
  expect(canSend ? settingList.map(({ value }) => textOf(value)) : undefined).toEqual(written);
});

test.each([
  ['436166E9', 'Café'],
  ['486F6D65004B69746368656E', 'Home'],
])('the name %s stays as it is under a new password', (hex, name) => {
  const register = Buffer.from(hex.padEnd(80, '0'), 'hex');
  const { name: wifiName, bytes: wifiNameBytes = null } = heldName(register);
  const { settingList } = wifiForm({ ...held, wifiName, wifiNameBytes }, { password: 'secret12' });
  expect(settingList[0].valueName).toBe(name);
  expect(
    Buffer.from(settingList[0].value as Uint8Array)
      .toString('hex')
      .toUpperCase()
      .padEnd(80, '0'),
  ).toBe(hex.padEnd(80, '0'));
});
