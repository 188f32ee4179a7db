/*
 * Drives the app's station pages in a browser against the simulated cloud: creating, editing,
 * deleting, finding, sharing and tagging stations, choosing a place on the map, and bringing a
 * logger online. The tests act on the page as a user does, then check both sides: what the page
 * shows, and what reached the simulator, in its request log or its sites. Failures are staged
 * through `simulator.faults`. Late replies are staged through `hold`: a test awaits `asked`, does
 * something else meanwhile, and then calls `answer`.
 */
import type { Page } from '@playwright/test';
import { raiseAlarm } from '../simulator/alarms';
import { labels } from '../simulator/seeds/labels';
import type { Simulator } from '../simulator/simulator';
import { button, field, fillIn, press, reachRoute, swipeLeft, tap, tapAgain, tapTab, tapText, text } from './actions';
import { expect, test } from './app';
import { currentRoute, hold, openRoute, pause } from './session';
import { describeStation, map, pin, row, tapNotice } from './steps';

/**
 * Matches a part of the path and keeps the order of the log, so callers can take the first or the
 * last request.
 */
const sent = ({ requests }: Simulator, path: string) => requests.filter((request) => request.path.includes(path));
/**
 * Cards that are in the document but cannot be seen are left out, so a count is what the user
 * would count.
 */
const cards = (page: Page) => page.getByTestId('station-card').filter({ visible: true });
const pixel = Buffer.from('iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==', 'base64');

/** Taps when the camera has arrived at the pin: on its way there, the same spot is another place. */
async function tapMap(page: Page, x: number, y: number) {
  // Runs inside the map's frame, so innerWidth and innerHeight are the frame's. It measures from
  // the frame's middle to the middle of the marker's lower edge. In a frame of 360 by 600, a
  // marker with left 170, width 20 and bottom 300 gives 0.
  const offCentre = (marker: Element) => {
    const { left, width, bottom } = marker.getBoundingClientRect();
    return Math.hypot(left + width / 2 - innerWidth / 2, bottom - innerHeight / 2);
  };
  await expect.poll(() => map(page).locator('.maplibregl-marker').evaluate(offCentre)).toBeLessThan(2);
  await map(page).locator('canvas').click({ position: { x, y } });
}

// `as const` keeps each look a literal type instead of a plain string. The labels beside it are
// those that differ between the looks.
for (const { look, placeTitle, pictureButton } of [
  { look: 'classic', placeTitle: 'Location', pictureButton: 'Station picture' },
  { look: 'new', placeTitle: 'Address of the station', pictureButton: /^Upload/ },
] as const)
  test(`a new owner creates a station, changes it and deletes it: ${look} look`, async ({ app, page }) => {
    const { simulator } = app;
    // The slash, question mark, hash, percent sign and emoji would spoil an address or a query
    // that carried the name unescaped.
    const name = 'Barn 5/7?#% 🌞';
    await app.open({ account: 'neighbour', look });
    await tap(page, 'New power station');
    await tap(page, 'Complete');
    await expect(text(page, "Please enter the station's name")).toBeVisible();
    await fillIn(page, { 'Station name': name, 'Organisation code': 'a/b?#%' });
    await describeStation(page, placeTitle);
    await tap(page, pictureButton);
    // The wait starts before the tap that opens the chooser and is awaited only after it; an event
    // that fires before anybody listens is missed.
    const chooser = page.waitForEvent('filechooser');
    await tapText(page, 'Choose from album');
    await (await chooser).setFiles({ name: 'barn.png', mimeType: 'image/png', buffer: pixel });
    await expect(page.locator('img[src*="/files/1/"]')).toBeAttached();

    await tapAgain(page, 'Complete');
    await expect(text(page, 'No organisation has this code')).toBeVisible();
    await fillIn(page, { 'Organisation code': 'TR58AREA' });
    // The first save fails once and the second goes through. Waiting for one logged request in
    // between keeps the second tap from coming before the first save was sent, so the log must end
    // with exactly two.
    simulator.faults = [{ match: 'POST */station/add', kind: 'status', times: 1 }];
    await tapAgain(page, 'Complete');
    await expect.poll(() => sent(simulator, '/station/add')).toHaveLength(1);
    await tapAgain(page, 'Complete');
    await tapText(page, 'Skip');
    await expect(button(page, name)).toBeVisible();
    expect(sent(simulator, '/station/add')).toHaveLength(2);
    // The new site is the last of the list. Its position is the phone's, its currency and prices
    // are those that describeStation typed, and the capacity typed as '7.5' has become a number.
    const site = simulator.sites.at(-1);
    expect(site).toMatchObject({ name, latitude: 48.137, longitude: 11.575, currency: 'EUR', price: { buy: 0.3, sell: 0.08 }, orgId: '2' });
    expect(site?.record).toMatchObject({ installedCapacity: 7.5, imgUrl: expect.stringContaining('/files/1/') });

    await openRoute(page, '/station/edit', { type: 'edit', stationId: site?.id });
    await fillIn(page, { 'Station name': 'Stable' });
    await tap(page, 'Complete');
    await expect(cards(page)).toContainText('Stable');
    // Only the name was changed, so the picture uploaded at the creation must still be in the
    // record.
    expect(site?.record?.imgUrl).toContain('/files/1/');

    await press(cards(page));
    // In the new look the card leads to a page with an Edit button; in the classic look it leads
    // straight to the form.
    if (look === 'new') await tap(page, 'Edit');
    await reachRoute(page, '/station/edit');
    await expect(field(page, 'Station name')).toHaveValue('Stable');
    await tap(page, 'Delete');
    await page
      .getByRole('dialog')
      .getByRole('button', { name: look === 'new' ? 'Delete' : 'Yes' })
      .click();
    await expect(text(page, 'No data')).toBeVisible();
    await tap(page, 'Back');
    await expect(text(page, 'You have no station yet')).toBeVisible();
  });

test('an installer creates a station for an owner, and changes it', async ({ app, page }) => {
  const { simulator } = app;
  await app.open({ account: 'installer' }, 'edition=PVX');
  await tapTab(page, 'Stations');
  await tap(page, 'Add');
  // This address is well formed, yet it is refused further down because it belongs to an
  // organisation. That message comes only once the number is in range.
  await fillIn(page, { "Owner's e-mail": 'admin@example.com', 'Station name': 'AA' });
  await press(row(page, 'Organisation'));
  await reachRoute(page, '/common/organize');
  await page.getByRole('searchbox').last().fill('South');
  await tapText(page, 'Sunward South');
  // 1000001 lies just above the upper limit. The 0 that replaces it lies on the lower one and must
  // be sent as a number, not be taken for an empty field.
  await fillIn(page, { 'Station name': 'BB', 'Battery capacity': '1000001' });
  await describeStation(page, 'Location');
  await tap(page, 'Complete');
  await expect(text(page, 'Please enter a number from 0 to 1000000')).toBeVisible();
  await fillIn(page, { 'Battery capacity': '0' });
  await tapAgain(page, 'Complete');
  await expect(page.getByText(/belongs to an organisation/)).toBeVisible();
  await fillIn(page, { "Owner's e-mail": 'neighbour@example.com' });
  // The reply to the check of the e-mail address is held while the user opens another page. When
  // it comes, the save must not go on behind the user's back, and the page says that nothing was
  // saved.
  const check = await hold(page, '**/isOrgAccountEmail/**');
  await tapAgain(page, 'Complete');
  await check.asked;
  await openRoute(page, 'message/setting');
  await check.answer();
  await expect(text(page, 'The changes were not saved.')).toBeVisible();
  await tap(page, 'Back');
  await tapAgain(page, 'Complete');
  await tapText(page, 'Skip');
  await expect(cards(page).filter({ hasText: 'BB' })).toBeVisible();
  // toMatchObject compares the length of an array too, so this also proves that the interrupted
  // save sent no station: the only add is that of the later tap.
  expect(sent(simulator, '/station/add')).toMatchObject([
    { query: { orgId: '5', ownerEmail: 'neighbour@example.com' }, body: { name: 'BB', batteryCapacity: 0, countryShortCode: 'de' } },
  ]);

  await tapText(page, 'BB');
  await tapTab(page, 'Details');
  await tap(page, 'Edit');
  // A comma in place of the dot makes the address invalid, so the first Complete must be stopped
  // by the form.
  await fillIn(page, { 'PV capacity': '9', "Owner's e-mail": 'neighbour@example,com' });
  await tap(page, 'Complete');
  await expect(text(page, 'This is not a valid e-mail address')).toBeVisible();
  await fillIn(page, { "Owner's e-mail": 'neighbour@example.com' });
  await tapAgain(page, 'Complete');
  await expect(text(page, '9 kWp')).toBeVisible();
  await tap(page, 'Edit');
  await tap(page, 'Delete');
  await tap(page, 'Yes');
  await reachRoute(page, 'distributor/station');
  // The total must be counted anew after the deletion; a stale one would still include BB.
  await expect(page.getByRole('radio', { name: '12 All' })).toBeVisible();
});

test('a form that was open for long gives nobody back the station that was taken from them', async ({ app, page }) => {
  const { simulator } = app;
  const [home] = simulator.sites;
  await app.open();
  await openRoute(page, '/station/edit', { type: 'edit', stationId: home.id });
  await expect(field(page, 'Organisation code')).toHaveValue('TR58AREA');
  // `home` is the simulator's own record, so this changes the station behind the open form, to an
  // id that no organisation has. The form still shows TR58AREA, and saving a new name must not
  // bring that organisation back.
  home.orgId = 'none';
  await fillIn(page, { 'Station name': 'Villa' });
  await tap(page, 'Complete');
  await reachRoute(page, 'owner/station/manage');
  expect(home.name).toBe('Villa');
  // Compares with the known organisations instead of with 'none', so the save may leave another
  // value as long as it names no organisation.
  expect(simulator.organisations.map(({ id }) => id)).not.toContain(home.orgId);
});

test('nothing is saved over a station that has not loaded', async ({ app, page }) => {
  await app.open();
  // The fault carries no `times`; the test lifts it by emptying the list before it tries again.
  app.simulator.faults = [{ match: 'GET */query/detail', kind: 'nulls' }];
  await openRoute(page, '/station/edit', { type: 'edit', stationId: '1001' });
  await expect(button(page, 'Try again')).toBeVisible();
  await expect(button(page, 'Complete')).toBeHidden();
  app.simulator.faults = [];
  await tap(page, 'Try again');
  // Nothing was touched, so the save has to send back what was loaded, including values that have
  // no field on this page; otherwise they would be lost from the record.
  await tap(page, 'Complete');
  await reachRoute(page, 'owner/station/manage');
  // This edition hides the battery capacity.
  expect(sent(app.simulator, '/station/edit')[0].body).toMatchObject({ batteryCapacity: 10.24, joinGridDate: '2024-07-12' });
});

test('a station that is saved late leaves the user where they have gone', async ({ app, page }) => {
  const { simulator } = app;
  await app.open({ account: 'installer' });
  await openRoute(page, '/station/edit', { type: 'edit', stationId: '1001' });
  await fillIn(page, { 'Station name': 'Villa' });
  // The reply to the save is held until the user has left through a push notice. The message about
  // the save may still appear then, but it must not pull the user away from the alarm.
  const saving = await hold(page, '**/station/edit?*');
  await tap(page, 'Complete');
  await saving.asked;
  await tapNotice(page, raiseAlarm(simulator, simulator.sites[0].devices[0].sn, 'W021'));
  await reachRoute(page, 'distributor/warn/detail');
  await saving.answer();
  await expect(text(page, 'Changes saved')).toBeVisible();
  expect(await currentRoute(page)).toBe('distributor/warn/detail');
});

test('on the map, point and text stay one record', async ({ app, page }) => {
  const { simulator } = app;
  await app.open();
  await openRoute(page, '/station/edit', { type: 'edit', stationId: '1001' });
  await press(row(page, 'Location'));
  await expect(pin(page)).toHaveText('Lindenweg 4, Munich');
  // Opening the map must not look up the stored point, because the answer could replace the stored
  // text with another wording.
  expect(sent(simulator, '/geocoding/')).toEqual([]);

  // The lookup for the tapped point is held until Prague has been chosen from the search. Coming
  // late, it must not overwrite the newer choice, or the pin would stand in Prague and carry the
  // address of the earlier tap.
  const slow = await hold(page, '**/geocoding/**');
  await tapMap(page, 80, 200);
  await slow.asked;
  await field(page, 'Search').fill('Prag');
  await tap(page, 'Prague');
  await slow.answer();
  await expect(pin(page)).toHaveText('Prague, Czechia');
  // The map now lies around Prague, so this tap must give an address there, with a house number, a
  // place and the country.
  await tapMap(page, 300, 500);
  await expect(pin(page)).toHaveText(/ \d+, .+, Czechia$/);

  // From here on the lookups fail. What is saved in the end has to be the stored text with the
  // stored point: neither Prague's, nor the text of one place with the point of another.
  simulator.faults = [{ match: 'GET /map/geocoding/*', kind: 'status' }];
  await tap(page, 'Location');
  await tap(page, 'Confirm');
  await tap(page, 'Complete');
  await reachRoute(page, 'owner/station/manage');
  expect(simulator.sites[0]).toMatchObject({ address: 'Lindenweg 4, Munich', latitude: 48.137, longitude: 11.575 });
});

test('who confirms before the address of a tap has come gets that place, or none', async ({ app, page }) => {
  await app.open();
  await openRoute(page, '/station/edit', { type: 'edit', stationId: '1001' });
  await press(row(page, 'Location'));
  // Confirms while the address of the tap is still on its way, and gives back the held reply, so
  // that the caller decides when it arrives.
  const confirmEarly = async () => {
    const late = await hold(page, '**/geocoding/**');
    await tapMap(page, 80, 200);
    await late.asked;
    await tapAgain(page, 'Confirm');
    return late;
  };
  // In the first round the lookup fails once it is let through. The tap is then dropped: the map
  // stays open, the pin returns to the stored address, and Confirm can be used again.
  app.simulator.faults = [{ match: 'GET /map/geocoding/*', kind: 'status', times: 1 }];
  await (await confirmEarly()).answer();
  await expect(button(page, 'Confirm')).toBeEnabled();
  await expect(pin(page)).toHaveText('Lindenweg 4, Munich');
  // The fault is used up, so now the address arrives. The Confirm that was tapped before it takes
  // effect by itself and leads back to the form.
  await (await confirmEarly()).answer();
  await reachRoute(page, '/station/edit');
  await expect(row(page, 'Location')).toHaveText(/, Germany/);
});

test("without a map the phone's position and the search still give a place", async ({ app, page }) => {
  // Set before the app opens, so that the very first request for the style fails, and without
  // `times`, so that a retry would fail as well.
  app.simulator.faults = [{ match: 'GET /map/style.json', kind: 'status' }];
  await app.open({ look: 'new' });
  await openRoute(page, '/station/create');
  await press(row(page, 'Address of the station'));
  await expect(text(page, /Munich, Germany$/)).toBeVisible();
  await field(page, 'Search').fill('Oslo');
  await tap(page, 'Oslo');
  await tap(page, 'Confirm');
  await expect(row(page, 'Address of the station')).toContainText('Oslo, Norway');
});

test('a search is remembered and leaves the chosen station alone; a swipe unbinds', async ({ app, page }) => {
  const { simulator } = app;
  // The reset comes before the app opens, so that the first list it loads is already the one of
  // this seed.
  simulator.reset({ seed: 'stations' });
  await app.open({ look: 'new' });
  await openRoute(page, 'owner/station/manage');
  await expect(cards(page)).toHaveCount(4);
  // The blanks around the word must not count: the search still finds one station, and the
  // remembered word is offered below as 'Farm'.
  await field(page, 'Station name').fill(' Farm ');
  await expect(cards(page)).toHaveCount(1);
  await tap(page, 'Clear');
  await expect(cards(page)).toHaveCount(4);
  // Focus on the emptied field brings up the remembered searches, from which the next tap takes
  // one.
  await field(page, 'Station name').focus();
  await tap(page, 'Farm');
  await expect(cards(page)).toHaveCount(1);

  await swipeLeft(page, 'E-today (kWh)');
  // This card offers Unbind after the swipe, but no Edit.
  await expect(button(page, 'Edit')).toBeHidden();
  await tap(page, 'Unbind');
  await press(page.getByRole('dialog').getByRole('button', { name: 'Unbind' }));
  await expect(cards(page)).toHaveCount(0);
  await tap(page, 'Back');
  // Neither the search nor the unbinding may have changed which station is chosen on the page
  // behind.
  await expect(button(page, 'Home')).toBeVisible();
});

test('a swipe opens no card, and read-only rights bar its delete', async ({ app, page }) => {
  // The two lists act differently. A denied right hides its button; a read-only right leaves the
  // button in place, but a tap on it is answered with a refusal before any question about deleting
  // comes up.
  app.simulator.accounts[0].permissions = { readOnly: ['station_list_delete'], deny: ['station_info_edit'] };
  await app.open({ look: 'new' });
  await openRoute(page, 'owner/station/manage');
  await swipeLeft(page, '48.00', 220);
  await expect(button(page, 'Edit')).toBeHidden();
  await tap(page, 'Delete');
  await expect(text(page, 'You do not have the right to do this')).toBeVisible();
  await expect(page.getByText('Delete station')).toBeHidden();
});

for (const look of ['classic', 'new'] as const)
  test(`an owner shares a station and takes it back: ${look} look`, async ({ app, page }) => {
    const neighbour = app.simulator.accounts.find(({ userName }) => userName === 'Neighbour');
    // Adds 25 characters a hundred times, 2,500 in all, for the check of the question's height
    // further down. The `if` is there because find may give undefined.
    if (neighbour) neighbour.userName += ' with a name that goes on'.repeat(100);
    await app.open({ look });
    // In the new look the test goes to the page for sharing by its route; in the classic look the
    // button is on the page on which the app opens.
    if (look === 'new') await openRoute(page, '/station/share', { stationId: '1001', isShared: false });
    await press(page.getByRole('button', { name: /Add a visitor$/ }));
    // The two refusals come first and must leave the field open for the next address. The owner's
    // address is in capitals, as it has to be recognised whatever its case.
    for (const [email, message] of [
      ['nobody', 'This is not a valid e-mail address'],
      ['OWNER@example.com', 'You cannot share a station with yourself'],
      ['neighbour@example.com', 'Station shared'],
    ]) {
      await field(page, 'E-mail address').fill(email);
      await tapAgain(page, 'Share');
      await expect(text(page, message)).toBeVisible();
    }
    await expect(text(page, /^Neighbour/)).toBeVisible();
    expect(neighbour?.sharedSiteIds).toEqual(['1001']);

    const remove = look === 'new' ? 'Delete' : 'Remove';
    // The dialog for sharing must be gone first, or the lookup of a dialog below could find that
    // one instead of the question.
    await expect(page.getByRole('dialog')).toBeHidden();
    // In the new look the visitor's row shows its Delete button only after a swipe.
    if (look === 'new') await swipeLeft(page, /^Neighbour/);
    await tap(page, remove);
    const question = page.getByRole('dialog');
    // However long the name is, it leaves room for the buttons.
    expect((await question.getByRole('heading').boundingBox())?.height).toBeLessThan(120);
    await press(question.getByRole('button', { name: remove }));
    await expect(text(page, 'Not shared with anybody')).toBeVisible();
    expect(neighbour?.siteIds).toEqual([]);
  });

test('among 2,000 stations one is found by status, tag and name, while pages come late or fail', async ({ app, page }) => {
  const { simulator } = app;
  simulator.reset({ seed: 'fleet' });
  await app.open({ account: 'installer' });
  await tapTab(page, 'Stations');
  await expect(page.getByRole('radio', { name: '2000 All' })).toBeVisible();

  // Set after page 1 has loaded, so it strikes the request for page 2. The log then has to read 1,
  // 2, 2: the retry asks for the failed page again and neither starts over nor goes on to page 3.
  simulator.faults = [{ match: 'POST */station/search', kind: 'refuse', times: 1 }];
  // The wheel scrolls whatever lies under the mouse, so the mouse is first moved over the list.
  await page.mouse.move(180, 500);
  await page.mouse.wheel(0, 3000);
  await expect(button(page, 'Try again')).toBeVisible();
  // The cards that were already loaded must stay when a further page fails.
  await expect(text(page, 'Hartmann Workshop 8')).toBeVisible();
  await tap(page, 'Try again');
  await expect(text(page, 'Imhof Solar park 9')).toBeAttached();
  expect(sent(simulator, '/station/search').map(({ body }) => (body as { pageNo: number }).pageNo)).toEqual([1, 2, 2]);

  // The search for Offline is held while Abnormal is chosen. Its reply then belongs to a filter
  // that is no longer set and must not get into the list, which is why no card may show the
  // Offline mark below.
  const late = await hold(page, '**/station/search');
  await press(page.getByRole('radio', { name: /Offline/ }));
  await late.asked;
  await press(page.getByRole('radio', { name: /Abnormal/ }));
  await expect(text(page, 'Conrad Solar park 3')).toBeVisible();
  await late.answer();
  await tap(page, 'Filter');
  await tapText(page, 'Key customer');
  await tap(page, 'Confirm');
  // The totals on the filters follow the tag as well: of the 2,000 stations, 28 are abnormal and
  // carry this tag.
  await expect(page.getByRole('radio', { name: '28 Abnormal' })).toBeVisible();
  await expect(cards(page).getByRole('img', { name: 'Offline' })).toHaveCount(0);
  await field(page, /^Station name/).fill('Falk House 19');
  await page.keyboard.press('Enter');
  await expect(cards(page)).toHaveCount(1);

  const star = page.getByRole('checkbox', { name: 'Follow' });
  // The first tap is refused, so the star must not stay ticked as if the station were followed.
  // The fault is then used up and the second tap holds.
  simulator.faults = [{ match: 'GET /app/follow/*', kind: 'refuse', times: 1 }];
  await press(star);
  await expect(text(page, 'The server refuses this.')).toBeVisible();
  await expect(star).not.toBeChecked();
  await press(star);
  await expect(star).toBeChecked();
});

test('a new tag is chosen at once, and one that a colleague has added meanwhile is kept', async ({ app, page }) => {
  await app.open({ account: 'installer' });
  const [home] = app.simulator.sites;
  // Without a device it has no status either.
  Object.assign(home, { tagIds: ['tag-2'], devices: [] });
  await openRoute(page, 'distributor/station/editTag', { stationId: '1001' });
  await expect(page.getByRole('checkbox', { name: 'Warranty' })).toBeChecked();
  // A change by somebody else after the page has loaded. The save has to apply the user's own
  // changes to the present tags, not to the loaded ones: tag-1 and tag-2, without Warranty (tag-2)
  // and with the new tag-5, give tag-1 and tag-5.
  home.tagIds = ['tag-1', 'tag-2'];
  // 41 characters are too many, and the disabled button must stop the name before it is sent.
  await field(page, 'Name of the new tag').fill('x'.repeat(41));
  await expect(button(page, 'Add a tag')).toBeDisabled();
  await field(page, 'Name of the new tag').fill('Flat roof');
  await tap(page, 'Add a tag');
  await expect(page.getByRole('checkbox', { name: 'Flat roof' })).toBeChecked();
  await tapText(page, 'Warranty');
  // Flat roof is chosen and Warranty no longer is. The colleague's tag-1 is not counted, as the
  // page has not heard of it.
  await expect(text(page, '1 tags selected')).toBeVisible();
  await tap(page, 'Confirm');
  await expect.poll(() => app.simulator.sites[0].tagIds).toEqual(['tag-1', 'tag-5']);
});

test('without the location permission a hint says so, and the map still gives a place', async ({ app, page }) => {
  // Set before the app opens, so that the permission is already blocked when the map asks for the
  // position.
  Object.assign(app.simulator.phone, { permissions: { ACCESS_FINE_LOCATION: 'blocked' } });
  await app.open();
  await openRoute(page, '/station/create');
  await press(row(page, 'Location'));
  const hint = page.getByRole('alertdialog');
  await expect(hint).toContainText('Location');
  await tap(hint, 'Cancel');
  // Without a position there is no place to name, so the pin stays empty until the search gives
  // one.
  await expect(pin(page)).toBeEmpty();
  await field(page, 'Search').fill('Oslo');
  await tap(page, 'Oslo');
  await tap(page, 'Confirm');
  await expect(row(page, 'Location')).toContainText('Oslo, Norway');
});

for (const { person, route } of [
  { person: { account: 'owner', look: 'new' }, route: 'owner/station/manage' },
  { person: { account: 'installer' }, route: 'distributor/station' },
] as const)
  test(`a scanned label is searched for: ${person.account}`, async ({ app, page }) => {
    await app.open(person);
    await openRoute(page, route);
    await tap(page, 'Scan a code');
    await expect(field(page, /^Station name/)).toHaveValue('A112407001230037');
    // Turning the whole request into text finds the label wherever a page puts it: in the path,
    // the query or the body.
    await expect.poll(() => JSON.stringify(sent(app.simulator, '/station/').at(-1))).toContain('A112407001230037');
  });

test('an installer moves a station to another organisation, and tags it', async ({ app, page }) => {
  await app.open({ account: 'installer' });
  await tapTab(page, 'Stations');
  await tapText(page, 'Farm');
  await tapTab(page, 'Details');
  await tap(page, 'Edit');
  // Typed before the detour to the list of organisations. The request checked below shows that the
  // form keeps its values across it.
  await fillIn(page, { 'Station name': 'Grange' });
  await press(row(page, 'Organisation'));
  await reachRoute(page, '/common/organize');
  await page.getByRole('searchbox').last().fill('South');
  await tapText(page, 'Sunward South');
  await tap(page, 'Complete');
  await reachRoute(page, '/distributor/station/detail');
  await expect(text(page, 'Sunward South')).toBeVisible();
  expect(sent(app.simulator, '/station/edit')).toMatchObject([{ query: { orgId: '5' }, body: { name: 'Grange' } }]);
  await tapTab(page, 'Overview');
  await expect(page.getByRole('heading', { name: 'Grange' })).toBeVisible();
  await tapText(page, 'Add a tag');
  await press(page.getByRole('checkbox', { name: 'Warranty' }));
  await tap(page, 'Confirm');
  await expect(page.getByRole('button', { name: /Warranty$/ })).toBeVisible();
});

test("a station's tabs that open at its device list have its overview too", async ({ app, page }) => {
  await app.open({ account: 'installer' });
  await tapTab(page, 'Stations');
  await tap(page, 'Add');
  await fillIn(page, { 'Station name': 'Mill' });
  await describeStation(page, 'Location');
  await tap(page, 'Complete');
  await tap(page, 'Add Devices');
  await reachRoute(page, '/station/device/scanCaptureRods');
  // The station has only just been created, so it is the last of the list.
  const stationId = app.simulator.sites.at(-1)?.id;
  // Opens the tabs at the device list, so the overview gets to know its station only when its tab
  // is tapped. The request with this id in its path proves that the id was handed on.
  await openRoute(page, '/distributor/station-Gl', { screen: '/distributor/station/devices', params: { stationId } });
  await tapTab(page, 'Overview');
  await expect(page.getByRole('heading', { name: 'Mill' })).toBeVisible();
  await expect.poll(() => sent(app.simulator, `/stationCurrentInfo/${stationId}/`)).not.toHaveLength(0);
});

for (const { look, placeTitle } of [
  { look: 'classic', placeTitle: 'Location' },
  { look: 'new', placeTitle: 'Address of the station' },
] as const)
  test(`a new station gets its logger online and shows live values: ${look} look`, async ({ app, page }) => {
    // Triples the time limit, as the test goes all the way from no station to live values.
    test.slow();
    // The middle of a day in June, so that there is PV power to show. The last check wants a digit
    // from 1 to 9 before the point; 0.85 kW would not pass.
    app.simulator.reset({ time: '2026-06-15T11:00:00Z' });
    await app.open({ account: 'neighbour', look });
    await tap(page, 'New power station');
    await fillIn(page, { 'Station name': 'Barn' });
    await describeStation(page, placeTitle);
    await tap(page, 'Complete');
    await reachRoute(page, '/station/success');
    await tap(page, /^Add (device|equipment)/i);
    await tap(page, labels[4].sn);
    await tap(page, 'LAN');
    await expect(text(page, 'Subnet mask')).toBeVisible();
    await tap(page, 'Next');
    await reachRoute(page, '/station/device/addCaptureRods');
    await tap(page, 'Complete');
    await expect(page.getByRole('tab', { name: 'Inverter (1)' })).toBeVisible();
    // The tab's name differs, so either of the two is taken.
    await tapTab(page, /Overview|Home/);
    await expect(page.getByTestId('node-PV')).toContainText(/[1-9]\.\d\d kW/);
  });

test("the detail's drawer stays where its handle was dragged, and a tap sends it back", async ({ app, page }) => {
  await app.open({ look: 'new' });
  await openRoute(page, '/station/detail', { stationId: '1001' });
  const drawer = page.getByTestId('drawer');
  // boundingBox gives null for an element that is not visible. Counting that as 0 lets the poll go
  // on instead of throwing.
  const height = async () => Math.round((await drawer.boundingBox())?.height ?? 0);
  await expect.poll(height).toBe(568);
  const handle = button(drawer, 'Details');
  // Hovering puts the mouse on the handle, so that the press, the 20 small moves and the release
  // make one drag from there.
  await handle.hover();
  await page.mouse.down();
  await page.mouse.move(187, 140, { steps: 20 });
  await page.mouse.up();
  // A drawer that springs back after the release could pass through 690 on its way, so the height
  // is read only after a pause.
  await pause(page);
  await expect.poll(height).toBe(690);
  await press(handle);
  await expect.poll(height).toBe(568);
});
