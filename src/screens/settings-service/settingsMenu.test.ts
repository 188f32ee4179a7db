/*
 * Pins down the cards and rows of the settings tab per role, brand and look, and the name shown
 * for a user. The nested lists compare the grouping into cards and the order of rows as well as
 * their presence.
 */
import { settingsMenu, shownName } from './settingsMenu';

/**
 * Uses one code for both build and theme. Roles other than OWNER become distributors unless
 * `more`, which is spread last, says otherwise.
 */
const titles = (roleType: string, build: string, isNew = false, more = {}) =>
  settingsMenu({ roleType, userType: roleType === 'OWNER' ? 'OWNER' : 'DISTRIBUTOR', ...more }, { build, theme: build, isNew }).map(
    (card) => card.map(({ title }) => title),
  );

test('each role sees its rows of the settings tab', () => {
  expect(titles('OWNER', 'CRV')).toEqual([['overView.plantManagement', 'manage.notice', 'setting.more']]);
  expect(titles('OWNER', 'CRV', true)).toEqual([['overView.plantManagement', 'manage.notice', 'setting.homepageStyle'], ['setting.more']]);
  expect(titles('OWNER', 'DRK')).toEqual([
    ['login.localConfig', 'overView.plantManagement', 'manage.notice', 'setting.more'],
    ['partner.title'],
  ]);
  const administrator = [['setting.orgManager', 'device.upgrade', 'export.records', 'manage.notice', 'setting.more']];
  expect(titles('ADMIN', 'CRV')).toEqual(administrator);
  // The region alone adds the second card; the first stays as it was.
  expect(titles('ADMIN', 'CRV', false, { region: 'config.station.country.10' })).toEqual([...administrator, ['Dex Nomination']]);
  expect(titles('VISITOR', 'CRV')).toEqual([['setting.orgManager', 'manage.notice', 'setting.more']]);
  expect(titles('DEMO', 'QKS')).toEqual([['setting.orgManager', 'login.localConfig', 'export.records']]);
});

test('a user without a name is called by the first part of the account', () => {
  expect(shownName({ userName: '', account: 'ann@example.com' })).toBe('ann');
  expect(shownName({ account: 'ann' })).toBe('ann');
  expect(shownName({ userName: 'Ann', account: 'x@example.com' })).toBe('Ann');
});
