/*
 * Drives the alarm, message and push-setting pages in a browser, and checks what they show against
 * what they asked of the simulator. The simulator comes with the `app` fixture and is reset before
 * the test body runs, so alarms, announcements and faults are put into it inside the test that
 * needs them. Its `requests` list records what the app sent, in order, and its `faults` list makes
 * chosen requests fail. What has to be there at the start is set before `app.open`; a fault meant
 * for a later request is added only once the earlier ones are through.
 */
import type { Page } from '@playwright/test';
import { announcementsOf, raiseAlarm } from '../simulator/alarms';
import { homeInverter } from '../simulator/sites';
import { button, choose, field, press, pressBack, reachRoute, tap, tapAgain, tapTab, text } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';

/**
 * An alarm's card is known by "Station name" in its accessible name, so counting these leaves out
 * the other buttons of the page.
 */
const shownAlarms = (page: Page) => page.getByRole('button', { name: /Station name/ });
/**
 * A wheel event goes to whatever lies under the pointer, so the mouse has to be over the list
 * before the wheel turns.
 */
const toEnd = async (page: Page) => {
  await page.mouse.move(180, 600);
  await page.mouse.wheel(0, 9000);
};

test('a tapped notice starts the app at its alarm, which is cleared, leads to the device and is muted there', async ({ app, page }) => {
  const { simulator } = app;
  // The argument is evaluated first, so the alarm already exists in the simulator when the app
  // starts with the notice. The JSON is encoded because its quotes and braces have to survive the
  // query string.
  await app.open({}, `notice=${encodeURIComponent(JSON.stringify(raiseAlarm(simulator, homeInverter)))}`);
  await expect(text(page, 'Arc fault')).toBeVisible();
  await expect.poll(() => simulator.requests.find(({ path }) => path.endsWith('/reads'))?.body).toEqual(['message-alarm-28']);

  await tap(page, 'Clear');
  await tap(page, 'Yes');
  // Gives undefined until the command has been sent, which is why it is handed to `poll` as a
  // function and not read once.
  const sent = () => simulator.requests.find(({ path }) => path.endsWith('/sendCmd'))?.body;
  // The register may be anything but null or undefined; the device and the written value are
  // fixed.
  await expect.poll(sent).toMatchObject({ sn: homeInverter, paramList: [{ registerStart: expect.anything(), value: '0001' }] });
  await expect(button(page, 'Confirm')).toBeEnabled();
  await tap(page, 'Confirm');

  // Its cause is still there.
  raiseAlarm(simulator, homeInverter);
  await tap(page, 'Open device');
  await tapTab(page, 'Alarms');
  // This count is the base for the muting below: three alarms now, two once "Arc fault" is muted.
  await expect(shownAlarms(page)).toHaveCount(3);
  await tap(page, 'Muted alarms');
  await press(page.getByRole('checkbox', { name: 'Arc fault' }));
  await tap(page, 'Yes');
  await expect(shownAlarms(page)).toHaveCount(2);
  // Assigning replaces the whole fault list. The second visit to the muted alarms now gets an
  // `empty` answer in place of the saved filter, and confirming on that must not overwrite the
  // filter: the list stays at two alarms, and the one edit counted below is that of the first
  // visit.
  simulator.faults = [{ match: 'GET */queryAlarmFilter/*', kind: 'empty' }];
  await tapAgain(page, 'Muted alarms');
  await tapAgain(page, 'Yes');
  await expect(shownAlarms(page)).toHaveCount(2);
  expect(simulator.requests.filter(({ path }) => path.endsWith('/editAlarmFilter'))).toHaveLength(1);

  // The search still means the alarm's name after a visit to another page.
  await field(page, 'Alarm name').fill('fan');
  await field(page, 'Alarm name').blur();
  await expect(shownAlarms(page)).toHaveCount(1);
  // The figure at the choice has to agree with the single card that the search leaves.
  await expect(page.getByRole('radio', { name: /Current alarms/ })).toContainText('1');
});

test('a failed page of alarms is asked for again', async ({ app, page }) => {
  await app.open({ account: 'installer' });
  await openRoute(page, 'distributor/warn');
  await choose(page, /Past alarms/);
  await expect(text(page, 'Repaired')).toBeVisible();
  // Added only after the first page is on the screen. It hits one request, so it meets page 2; any
  // earlier it would have hit page 1.
  app.simulator.faults.push({ match: 'POST */queryalarm', kind: 'refuse', times: 1 });
  // Scrolls again until the end of the list is reached. The short timeout inside ends a round soon
  // when a page failed or more are to come, so that the next round can scroll and ask again.
  await expect(async () => {
    await toEnd(page);
    await expect(text(page, 'No more entries')).toBeVisible({ timeout: 700 });
  }).toPass();
  const asked = app.simulator.requests.map(({ body }) => body as { alarmStatus?: string; pageNo?: number } | undefined);
  // A body that is not about past alarms yields an empty list, which `flatMap` drops. What is left
  // are the page numbers in the order asked: 1, then 2 refused, 2 again, and 3.
  expect(asked.flatMap((body) => (body?.alarmStatus === 'HISTORY' && body.pageNo) || [])).toEqual([1, 2, 2, 3]);
});

test('an announcement runs no script, shows its title as text, and is not offered again once read', async ({ app, page }) => {
  // Two ways to run code: a script element, and the error handler of an image that cannot load.
  // Either would add "ran" to the body.
  const html = '<p>Hello</p><script>document.body.append("ran")</script><img src=x: onerror="document.body.append(\'ran\')">';
  announcementsOf(app.simulator).push({ id: 'n2', at: app.simulator.now(), title: '<i>News</i>', html });
  await app.open();
  await tap(page, /<i>News<\/i>/);
  const body = page.frameLocator('iframe[title="announcement"]').locator('body');
  await expect(body).toContainText('<i>News</i>');
  // Compared by inner text, which is what is rendered. The plain text content would also include
  // the source of a script element, where the word "ran" stands without having run.
  await expect(body).not.toContainText('ran', { useInnerText: true });
  await pressBack(page);
  await expect(button(page, 'Do not remind me')).toBeHidden();
});

test('counts follow reading and deleting', async ({ app, page }) => {
  await app.open();
  await tap(page, 'Messages');
  await tap(page, /Alarm messages\s*2/);
  await tap(page, /Fan runs slowly/);
  await reachRoute(page, 'distributor/warn/detail');
  await pressBack(page);
  await tap(page, 'Manage');
  await tap(page, 'Select all');
  await tap(page, 'Delete');
  await expect(text(page, 'No more entries')).toBeVisible();
  // The body is a list, and "Select all" puts twenty entries into one request.
  expect(app.simulator.requests.find(({ path }) => path.endsWith('/delete'))?.body).toHaveLength(20);
  await tap(page, 'Back');
  await expect(button(page, 'Alarm messages')).toBeVisible();
});

test('push settings are not saved before they have loaded, and a refused switch goes back', async ({ app, page }) => {
  const { simulator } = app;
  await app.open();
  await openRoute(page, 'message/setting');
  const master = page.getByRole('switch', { name: 'Whether to push message' });
  // The first fault refuses the master switch. The second holds for one request, so the settings
  // fail to load once and "Try again" gets through.
  simulator.faults.push({ match: 'GET */switch/_edit', kind: 'refuse' }, { match: 'GET /warn/config/_get', kind: 'refuse', times: 1 });
  await press(master);
  await expect(text(page, 'The server refuses this.')).toBeVisible();
  await expect(master).toBeChecked();

  await tap(page, /Alarm messages/);
  await expect(button(page, 'Try again')).toBeVisible();
  // Without loaded settings there is nothing to complete, so a save cannot replace the stored
  // settings with blanks.
  await expect(button(page, 'Complete')).toBeHidden();
  await tap(page, 'Try again');
  await press(page.getByRole('switch', { name: 'By e-mail' }));
  await tap(page, 'Complete');
  await reachRoute(page, 'message/setting');
  // The settings are sent back together: the warning levels are in the body though just the e-mail
  // switch was pressed.
  expect(simulator.requests.find(({ path }) => path === '/warn/config/_edit')?.body).toMatchObject({ pushTo: '2,1,3', warnLevel: '1,2' });
});

test('who has never set any messages can switch them on', async ({ app, page }) => {
  await app.open({ account: 'north' });
  await openRoute(page, 'message/setting');
  await press(page.getByRole('switch', { name: 'Whether to push message' }));
  await tap(page, /Alarm messages/);
  // Found by its role alone, which names one element only while the page shows a single switch.
  // The e-mail switch is pressed after it.
  await press(page.getByRole('switch'));
  await press(page.getByRole('switch', { name: 'By e-mail' }));
  await tap(page, 'Complete');
  await reachRoute(page, 'message/setting');
  const sent = app.simulator.requests.find(({ path }) => path === '/warn/config/_edit');
  expect(sent?.body).toMatchObject({ enableSubscribeWarn: true, pushTo: '2' });
});

test('after a start from a notice the detail leads to the station, and the next user sees none of its counts', async ({ app, page }) => {
  const { simulator } = app;
  await app.open({}, `notice=${encodeURIComponent(JSON.stringify(raiseAlarm(simulator, homeInverter)))}`);
  await tap(page, 'Open station');
  // Makes sure that the first user does have an unread mark; otherwise its absence at the end
  // would prove nothing.
  await expect(button(page, 'Messages').getByTestId('unread')).toBeVisible();
  await tapTab(page, 'Settings');
  await press(text(page, 'owner@example.com'));
  await tap(page, 'Sign out');
  // The next user's own count is refused, so a figure on the screen after this sign-in could only
  // be left over from the user before.
  simulator.faults.push({ match: 'GET */unread/count', kind: 'refuse' });
  await field(page, 'E-mail address').fill('neighbour@example.com');
  await field(page, 'Password').fill('Solar123');
  await page.getByRole('checkbox', { name: /agree/i }).check();
  await tap(page, 'Sign in');
  // Waits for the signed-in page first, because a count of zero would hold on the sign-in page
  // too.
  await expect(button(page, 'Messages')).toBeVisible();
  await expect(page.getByTestId('unread')).toHaveCount(0);
});

test('a device opened from the energy picture has its alarms after the owner has looked at another station', async ({ app, page }) => {
  await app.open();
  // Looking at another station first could leave it behind as the current one; the device opened
  // from the picture below must still list its own two alarms.
  await openRoute(page, '/station/detail', { stationId: '1002' });
  await expect(text(page, 'Polna 18, Warsaw')).toBeVisible();
  await pressBack(page);
  await press(page.getByTestId('node-PV'));
  await tapTab(page, 'Alarms');
  await expect(shownAlarms(page)).toHaveCount(2);
});

test('a notice or a route name that the app does not know opens nothing', async ({ app, page }) => {
  const payload = JSON.stringify({ type: 'survey', route: '/survey' });
  await app.open({}, `notice=${encodeURIComponent(payload)}`);
  await reachRoute(page, 'owner/overview_stack');
  // The same payload again, this time as an event to the running app, where the first one came
  // with the start.
  await page.evaluate((detail) => dispatchEvent(new CustomEvent('pushNotice', { detail })), { type: 'notificationClicked', payload });
  await openRoute(page, '/survey');
  await tap(page, 'Messages');
  await reachRoute(page, 'message/center');
  // One step back from the messages lands on the overview, so neither the notices nor the unknown
  // route left a page in between.
  await pressBack(page);
  await reachRoute(page, 'owner/overview_stack');
});
