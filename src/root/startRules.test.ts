/*
 * Checks the decisions of the app's start as plain functions, without rendering or mocks: each
 * test hands in facts and compares what comes back. Two tables take the start pages and the update
 * offer case by case, and single tests take the rest. Site and language are looked up in the real
 * siteList and currentEdition, so a change to that configuration can change the results expected
 * here.
 */
import { isDeviceNetwork } from '../base/deviceNetwork';
import type { SiteEntry } from '../base/types';
import {
  decideStart,
  decodeBase64Text,
  hasToOfferUpdate,
  languageInUse,
  newestVersion,
  parseNotice,
  setUpPage,
  siteInUse,
  withOldAccount,
} from './startRules';

/**
 * An owner who is signed in and away from a device's network; a row overrides only the facts it is
 * about.
 */
const session = { isOnDeviceNetwork: false, token: 'abc', userType: 'OWNER' };
/**
 * Keeps the route names, bottom of the stack first, and leaves the params to other tests.
 */
const names = ({ pages }: ReturnType<typeof decideStart>) => pages.map(({ name }) => name);

// A notice counts only with a token and a known type; otherwise the start is decided as if there
// were none. An alarm gives four pages because message/list is put under its detail page, while an
// announcement gives three because message/list is itself the target.
test.each([
  ['nobody signed in', { ...session, token: '' }, ['login'], false],
  ['the network of a device', { ...session, isOnDeviceNetwork: true }, ['directConnection/login'], false],
  ['an owner', session, ['owner'], true],
  ['a plant user', { ...session, userType: 'PLANT' }, ['distributor'], true],
  ['a user of unknown type', { ...session, userType: undefined }, ['login'], true],
  ['a notice without a session', { ...session, token: '', notice: { type: 'warn', warnId: '7' } }, ['login'], false],
  ['a notice of an unknown type', { ...session, notice: { type: 'other' } }, ['owner'], true],
  [
    'an alarm',
    { ...session, notice: { type: 'warn', warnId: '7' } },
    ['owner', 'message/center', 'message/list', 'distributor/warn/detail'],
    true,
  ],
  [
    'an announcement for a distributor',
    { ...session, userType: 'DISTRIBUTOR', notice: { type: 'announcement', announcementId: '8' } },
    ['distributor', 'message/center', 'message/list'],
    true,
  ],
])('the app starts with %s', (_case, facts, pages, replaces) => {
  const start = decideStart(facts);
  expect([names(start), start.replaces]).toEqual([pages, replaces]);
});

// The bottom page opens at the settings screen of the role, and the top one carries warnId as its
// id.
test('a tapped alarm lies over the settings of its user', () => {
  const { pages } = decideStart({ ...session, notice: { type: 'warn', warnId: '7' } });
  expect(pages[0].params).toEqual({ screen: 'owner/settings' });
  expect(pages.at(-1)?.params).toEqual({ id: '7', from: 'getui' });
});

test('only a whole address of the device network counts', () => {
  expect(['10.10.100.5', '110.10.1.5', '10.10.1', '10.10.1.5.6', undefined].map(isDeviceNetwork)).toEqual([
    true,
    false,
    false,
    false,
    false,
  ]);
});

// DEV and a missing area match no entry, so the first enabled one is taken. Only the area of a
// stored site is used, which is why an outdated backend_addr does not survive.
test('a site that this build does not offer gives way to Europe', () => {
  expect([siteInUse({ area: 'DEV' })?.area, siteInUse({ area: 'CN' })?.area, siteInUse(undefined)?.area]).toEqual(['EU', 'CN', 'EU']);
  expect(siteInUse({ area: 'EU', backend_addr: 'http://old' } as SiteEntry)?.backend_addr).not.toBe('http://old');
});

test('the language is the chosen one, the build’s, or the first that the edition has', () => {
  expect(languageInUse({ name: 'Polski', value: 'pl' }, 'en').value).toBe('pl');
  expect(languageInUse(undefined, 'de')).toEqual({ name: 'Deutsch', value: 'de' });
  expect(languageInUse({ name: '日本語', value: 'ja' }, 'ja').value).toBe('en');
});

// Forcing outweighs switched-off reminders, 4.1 and 4.1.0 count as equal, and an empty newest
// version is not offered even when forced.
test.each([
  ['4.2', '4.1', false, false, true],
  ['4.2', '4.1', false, true, false],
  ['4.2', '4.1', true, true, true],
  ['4.1', '4.1.0', true, false, false],
  ['', '4.1', true, false, false],
])('version %s is offered to %s (forced %s, reminders off %s): %s', (newest, current, forced, off, offered) => {
  expect(hasToOfferUpdate(newest, current, forced, off)).toBe(offered);
});

test('packages of the app store have a version of their own', () => {
  const versions = { aabVersion: '2', apkVersion: '1' };
  expect([newestVersion(versions, 'crv-aab'), newestVersion(versions, ''), newestVersion({}, '')]).toEqual(['2', '1', '']);
});

// An empty text gives an empty notice, not undefined. Cut-off JSON throws, while null and a bare
// string parse but are not objects.
test('a damaged notice is no notice', () => {
  expect(['{"type":"warn"}', '', '{"ty', 'null', '"warn"'].map(parseNotice)).toEqual([
    { type: 'warn' },
    {},
    undefined,
    undefined,
    undefined,
  ]);
});

test('the first set-up follows the two flags of the user', () => {
  expect(setUpPage({ systemSettings: true, password: false })?.params).toEqual({ step: 2, isOwner: false });
  expect(setUpPage({ systemSettings: false, password: true })?.params).toEqual({ step: 1, isOwner: true });
  expect([setUpPage({}), setUpPage({ systemSettings: true, password: true })]).toEqual([undefined, undefined]);
});

// Accounts are compared by name alone, so the kept pwd stays. With nine in the list the new entry
// is the tenth, and slice(0, 9) drops it instead of an older one.
test('an account is taken over once, and a site remembers nine', () => {
  const list = [{ account: 'a', pwd: 'kept' }];
  expect(withOldAccount(list, { account: 'a', pwd: 'x' })).toEqual(list);
  expect(withOldAccount(list, { account: 'b' })).toHaveLength(2);
  const nine = Array.from({ length: 9 }, (_, i) => ({ account: String(i) }));
  expect(withOldAccount(nine, { account: 'b' })).toEqual(nine);
  expect(['w6R1', 'YWJj', undefined, '%'].map(decodeBase64Text)).toEqual(['äu', 'abc', undefined, undefined]);
});
