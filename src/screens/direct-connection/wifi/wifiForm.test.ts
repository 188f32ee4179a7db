import { wifiForm, withNetwork } from './wifiForm';

const held = { wifiName: 'Home\0\0', wifiPassword: 'Sunshine42\0' };
const unread = { wifiName: null, wifiPassword: null };

test.each([
  ['nothing changed', held, {}, undefined],
  ['the password typed as it was', held, { password: 'Sunshine42' }, undefined],
  ['a new password', held, { password: 'secret12' }, ['Home', 'secret12']],
  ['the same network', held, withNetwork(held, 'Home'), ['Home', 'Sunshine42']],
  ['another network', held, withNetwork(held, 'Guests'), ['Guests', '']],
  ['a password that does not fit', held, { password: 'ä'.repeat(21) }, undefined],
  ['a password for a network that was not read', unread, { password: 'secret12' }, undefined],
  ['a network whose password was not read', { ...held, wifiPassword: null }, withNetwork(held, 'Home'), undefined],
])('%s', (_, values, draft, written) => {
  const { canSend, settingList } = wifiForm(values, draft);
  expect(canSend ? settingList.map(({ value }) => value) : undefined).toEqual(written);
});
