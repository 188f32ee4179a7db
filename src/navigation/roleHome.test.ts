/*
 * Pins down how the two account flags and the user type are turned into a set-up step and a home
 * route.
 */
import { firstSetUp, roleHome } from './roleHome';

// Columns are systemSettings, password and the expected result. In step 1 isOwner repeats the
// password flag, and one undefined flag is enough for no set-up at all.
test.each([
  [false, false, { step: 1, isOwner: false }],
  [true, false, { step: 2, isOwner: false }],
  [false, true, { step: 1, isOwner: true }],
  [true, true, undefined],
  [undefined, undefined, undefined],
  [undefined, false, undefined],
])('settings %s and password %s ask for %o', (systemSettings, password, expected) => {
  expect(firstSetUp({ systemSettings, password })).toEqual(expected);
});

test('each user type has its home, and one of its tabs can be chosen', () => {
  expect(roleHome('PLANT')).toEqual({ name: 'distributor', params: { screen: 'distributor/station' } });
  expect(roleHome(undefined)).toEqual({ name: 'owner', params: { screen: 'owner/overview' } });
  expect(roleHome('OWNER', 'owner/settings').params.screen).toBe('owner/settings');
});
