/*
 * Checks the rules behind the settings and service pages with tables of inputs and expected
 * results, without rendering a screen. Rows and tiles are joined with spaces and their groups with
 * bars, so one string pins down content, order and grouping together. The dates are written as
 * local times, because the rules are about the day on the user's calendar.
 */
import { withAddress } from '../../core/session/rememberedAccounts';
import { AppTheme } from '../../theme';
import { moreRows } from './about/moreRows';
import { repeatedEmailError } from './account/emailRules';
import { exportDay } from './exports/exportRules';
import { helpGroups } from './help/questions';
import { getDownloadUrl, getServiceSections } from './service/serviceSections';
import { aroundLink, calcRemainingDays, formatExpiryDate, getSnFormatError } from './warranty/warrantyRules';

test.each([
  ['CRV', 'https://a', 'classic', 'terms privacy update'],
  ['CRV', 'https://a', 'new', 'terms privacy | update'],
  ['YRV', '', 'classic', 'share terms privacy update | feedback'],
  ['DRK', 'https://a', 'new', 'share terms privacy | website update'],
] as const)('more settings in %s (%s, %s)', (brand, website, look, expected) => {
  const cards = moreRows(brand, website, look).map((rows) => rows.join(' '));
  expect(cards.join(' | ')).toBe(expected);
});

describe('service tiles', () => {
  // The base case is an owner who gets the lab tile. Each row below overrides only what it names,
  // so the difference to the first row shows the effect of that one change.
  const owner = { userType: 'OWNER', region: 'config.station.country.49', useNewUI: true, theme: AppTheme, locale: 'en', brand: 'CRV' };
  // With no website and no download flag an owner has no resource tile left, so the last case
  // expects two groups instead of three.
  const plain = { websiteUrl: { ...AppTheme.websiteUrl, officialWebsite: '' }, showDownLoad: false };

  test.each([
    [{}, 'directConnection | officialWeb download | aiLab warranty feedback share'],
    [{ useNewUI: false }, 'directConnection | officialWeb download | warranty feedback share'],
    [{ region: 'config.station.country.2' }, 'directConnection | officialWeb download | warranty feedback share'],
    [{ userType: 'PLANT' }, 'alarm directConnection | officialWeb download designTools | warranty feedback share'],
    [{ theme: plain, brand: 'DRK' }, 'directConnection | warranty share'],
  ])('case %#', (change, expected) => {
    const sections = getServiceSections({ ...owner, ...change }).map(({ items }) => items.map(({ key }) => key).join(' '));
    expect(sections.join(' | ')).toBe(expected);
  });

  test('the download page follows the language where the site has it', () => {
    expect(getDownloadUrl('de')).toMatch(/website\/de\/downloads\.html$/);
    expect(getDownloadUrl('pl')).toMatch(/website\/downloads\.html$/);
  });
});

describe('warranty', () => {
  test.each([
    [' A112407001230037 ', ''],
    ['  ', ''],
    ['A1124070 01230037', 'device.snIllegality'],
    ['a112407001230037', 'device.snIllegality'],
    ['A11240700123003', 'device.snIllegality'],
  ])('serial number "%s"', (sn, error) => expect(getSnFormatError(sn)).toBe(error));

  test.each([
    ['2026-10-30 12:00:00', '2026.10.30'],
    ['2026.10.30', '2026.10.30'],
    ['2026/10/30', '2026/10/30'],
    [null, '--'],
  ])('expiry %s', (text, shown) => expect(formatExpiryDate(text)).toBe(shown));

  // In Europe the clocks go back on this day.
  const now = new Date(2026, 9, 25, 9);
  // Calendar days count, not hours. Midnight on the 25th is nine hours past and still gives 0.
  // From midnight on the 25th to midnight on the 30th there are 121 hours where the clocks change,
  // and the answer must still be 5. A past day and text that is no date both give undefined.
  test.each([
    ['2026-10-25 00:00:01', 0],
    ['2026-10-26 12:00:00', 1],
    ['2026.10.30', 5],
    [new Date(2026, 9, 30, 23, 59).toISOString(), 5],
    ['2026-10-24 23:59:59', undefined],
    ['2026-13-45', undefined],
    ['soon', undefined],
  ])('days until %s', (text, days) => expect(calcRemainingDays(text, now)).toBe(days));

  test('the link stands inside its sentence, or behind it', () => {
    expect(aroundLink('See the site now', 'site')).toEqual(['See the ', ' now']);
    expect(aroundLink('See: ', 'site')).toEqual(['See: ', '']);
  });
});

// An empty repetition gets a different message when the address itself is empty too. Matching
// entries still fail if they are no address, and a difference in case alone is accepted.
test.each([
  ['', 'a@b.de', 'email.check.error'],
  ['', '', 'base.emailEmpty'],
  ['ab', 'ab', 'login.emailNotValid'],
  ['A@b.de', 'a@b.de', ''],
])('"%s" as the repetition of "%s"', (repeated, email, error) => expect(repeatedEmailError(repeated, email)).toBe(error));

test('a new address replaces the old one in the remembered accounts, wherever that stands', () => {
  const entry = (account: string, pwd: string) => ({ account, pwd, isRemember: true });
  const list = [entry('other@b.de', '1'), entry('Old@b.de', '2'), entry('new@b.de', '3')];
  expect(withAddress('old@b.de', 'new@b.de')(list)).toEqual([entry('other@b.de', '1'), entry('new@b.de', '2')]);
  expect(withAddress('absent@b.de', 'new@b.de')(list)).toEqual(list);
});

// The late hours matter: 23:00 local time west of Greenwich is already the next day in UTC, so a
// conversion to UTC would give the wrong day.
test.each(['2026-05-28 23:15:00', '2026-05-28', new Date(2026, 4, 28, 23).getTime()])('the day of an export made at %s', (time) =>
  expect(exportDay(time, 'MM.DD.YYYY')).toBe('05.28.2026'),
);

test('owners and installers have their own help on stations', () => {
  expect(helpGroups(true)[1].questions[0].uri).toMatch(/\/webview\/ownerViewStation\.html$/);
  expect(helpGroups(false)[1].questions[0].uri).toMatch(/\/webview\/disViewStation\.html$/);
});
