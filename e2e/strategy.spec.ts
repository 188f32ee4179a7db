/*
 * Drives the strategy, period and manual control screens in a browser against a simulated cloud
 * and its inverters, and checks what was sent as well as what is shown. A test usually puts time,
 * faults, plan and register contents into the simulator before it opens the app, so that the
 * screens load that state. The helpers at the top reduce the recorded POST requests to register
 * writes and plan pushes in the order they came, so whole sequences can be compared. Failures come
 * in two kinds: a device refuses a register, or a request gets a bad answer.
 */
import type { Page } from '@playwright/test';
import { raiseAlarm } from '../simulator/alarms';
import { give } from '../simulator/commands';
import type { Simulator } from '../simulator/simulator';
import { farm } from '../simulator/sites';
import { MODE, planGroups, planOrder } from '../simulator/strategy';
import { flowAt } from '../simulator/world';
import { button, choose, field, fillIn, press, pressBack, tap, tapAgain, tapText, text, tick } from './actions';
import { clockTest, expect, test } from './app';
import { hold, lockPhone, openRoute, unlockPhone } from './session';
import { pickMode, tapNotice } from './steps';

const sn = 'A112407001230037';
const series44 = 'A112407030744077';
// Late in the evening, when the battery supplies the house. On a stopped clock a plan arrives at once.
const now = '2026-06-15T22:10:00Z';

/**
 * The caller's params are spread last, so a test can pass its own sn to replace the default
 * inverter.
 */
const open = (page: Page, name: string, params: object = {}) => openRoute(page, `/screens/paramsController/${name}`, { sn, ...params });
/**
 * The path must match exactly and only POST counts, so reads of the same address stay out. The
 * cast to Body is unchecked.
 */
const bodies = <Body>({ requests }: Simulator, wanted: string) =>
  requests.filter(({ path, method }) => path === wanted && method === 'POST').map(({ body }) => body as Body);
/**
 * Turns each command into one object from start register to hex value, so registers sent together
 * stay together. Two items with the same start register in one command would collapse into the
 * last.
 */
const writes = (simulator: Simulator) =>
  bodies<{ paramList: { registerStart: number; value: string }[] }>(simulator, '/iot/direct/sendCmd').map(({ paramList }) =>
    Object.fromEntries(paramList.map((item) => [item.registerStart, item.value])),
  );
const pushes = (simulator: Simulator, path = '/tou/cmd') =>
  bodies<{ sn: string; interval: number; params: Record<string, string>[] }>(simulator, path);
/**
 * Keeps the groups that are switched on and gives their times as raw hex, hours in the first byte
 * and minutes in the second: 001E-0100 is 00:30 to 01:00, and 1600-1800 is 22:00 to 24:00.
 */
const timesOf = ({ params }: { params: Record<string, string>[] }) =>
  params.filter((group) => group[53073] === '0001').map((group) => `${group[53074]}-${group[53075]}`);

/**
 * Lays count periods end to end from midnight, so 26 of 30 minutes run from 00:00 to 13:00. The
 * plan goes straight to the first site, not through the app, and so does not show up in pushes.
 */
function givePlan(simulator: Simulator, count: number, minutes: number) {
  const duties = Array.from({ length: count }, (_, index) => ({
    mode: MODE.feedIn,
    start: index * minutes,
    end: (index + 1) * minutes,
    watts: 0,
    endSoc: 0,
  }));
  give(simulator.sites[0], { ...planOrder(planGroups(duties), minutes), sn, at: 0 });
}

const toggle = (page: Page, name: string) => page.getByRole('switch', { name }).last();
const confirm = (page: Page) => button(page, 'Confirm');
/**
 * The sheet's button has the same label as the one on the page below. Waiting for the Progress
 * title first makes sure that the tap meets the sheet, and waiting for it to go lets the next step
 * use the page again.
 */
async function closeSheet(page: Page) {
  await expect(text(page, 'Progress')).toBeVisible();
  await tapAgain(page, 'Confirm');
  await expect(page.getByText('Progress')).toHaveCount(0);
}
for (const look of ['classic', 'new'] as const) {
  test(`a first period is added, refused by the device, and sent again (${look})`, async ({ page, app }) => {
    const { simulator } = app;
    simulator.reset({ seed: 'workshop', time: now });
    // The refusal is used up by the first push, so the second Confirm succeeds without any change
    // to the setup.
    simulator.devices.get(series44)?.faults.push({ kind: 'refuseWrite', address: 53070, times: 1 });
    await app.open({ look });
    await open(page, 'toUManager', { sn: series44 });
    await tap(page, 'Time interval');
    await tapText(page, '60min');
    await tap(page, 'Add');
    await tap(page, 'Time range');
    // Two adjoining hours are ticked and must come out as the single period 06:00-08:00.
    await tick(page, '06:00-07:00');
    await tick(page, '07:00-08:00');
    await tap(page, 'Confirm');
    await pickMode(page, 'Battery discharging');
    // The power is typed with a decimal comma and has to be read as 5.5. Feed in Grid is left
    // empty here, which keeps Confirm disabled until it is filled in.
    await fillIn(page, { 'Target output power': '5,5', 'Grid discharge end SOC': '5', 'Charge end SOC': '95', 'Discharge end SOC': '10' });
    await expect(confirm(page)).toBeDisabled();
    await fillIn(page, { 'Feed in Grid': '1.001' });
    await tapAgain(page, 'Confirm');
    await tap(page, 'Yes');
    await expect(button(page, '06:00-08:00')).toBeVisible();

    await tapAgain(page, 'Confirm');
    await closeSheet(page);
    // After the refusal the draft counts as unsent: the notice shows and Confirm can be pressed
    // again. Once the second push is taken, both the notice and the enabled button must be gone.
    await expect(page.getByText('have not reached the inverter')).toBeVisible();
    await tapAgain(page, 'Confirm');
    await closeSheet(page);
    await expect(confirm(page)).toBeDisabled();
    await expect(page.getByText('have not reached the inverter')).toHaveCount(0);

    // Confirm was sent twice, yet 50000 and 53060 are written once. Only 50012 is written a second
    // time.
    expect(writes(simulator)).toEqual([{ 50000: '0400' }, { 53060: '0001' }, { 50012: '0001' }, { 50012: '0001' }]);
    const push = pushes(simulator)[1];
    expect([push.sn, push.interval, push.params.length]).toEqual([series44, 60, 192]);
    // The values are scaled integers in hex: 1.001 becomes 1001 (03E9) in thousandths, while 5.5
    // becomes 55 (0037), 5 becomes 50 (0032) and 95 becomes 950 (03B6) in tenths.
    expect(push.params[0]).toMatchObject({ 53074: '0600', 53075: '0800', 53077: '000003E9', 53079: '0037', 53080: '0032', 53082: '03B6' });
    await tap(page, 'Back');
    await open(page, 'toUManager', { sn: series44 });
    await expect(text(page, '5.5kW')).toBeVisible();
  });

  test(`leaving intelligent mode stops it in the cloud, also when the device refuses (${look})`, async ({ page, app }) => {
    const { simulator } = app;
    simulator.sites[0].intelligentMode = true;
    simulator.devices.get(sn)?.faults.push({ kind: 'refuseWrite', address: 50000, times: 1 });
    await app.open({ look });
    await open(page, 'systemStrategy');
    await expect(text(page, 'Enabled')).toBeVisible();
    await choose(page, 'Time of use');
    await tap(page, 'Confirm');
    await expect(page.getByText('This stops intelligent mode')).toBeVisible();
    await tapAgain(page, 'Confirm');
    // This sheet is closed by a differently named button in the new look, so closeSheet does not
    // fit here.
    const close = async () => {
      await expect(text(page, 'Progress')).toBeVisible();
      await tapAgain(page, look === 'new' ? 'Yes' : 'Confirm');
    };
    await close();
    // The cloud has stopped intelligent mode although the device refused the write, so the two can
    // differ: the status is Disabled while the old work mode stays marked.
    await expect(text(page, 'Disabled')).toBeVisible();
    await expect(page.getByRole('radio', { name: 'Self-consumption' })).toBeChecked();

    await choose(page, 'Time of use');
    // No question comes this time, because intelligent mode is already off. The same write to
    // 50000 is simply sent again.
    await tapAgain(page, 'Confirm');
    await close();
    await tap(page, 'Period Settings');
    await expect(button(page, '02:00-05:00')).toBeVisible();
    expect(writes(simulator)).toEqual([{ 50000: '0400' }, { 50000: '0400' }]);
  });
}

test('intelligent mode stays known through a refused question, and is asked about when another phone has started it', async ({
  app,
  page,
}) => {
  const { simulator } = app;
  const [home] = simulator.sites;
  // Going to another screen and back makes the page ask for the settings again without losing what
  // it already knows.
  const leaveAndReturn = async () => {
    await openRoute(page, 'message/center');
    await pressBack(page);
  };
  home.intelligentMode = true;
  await app.open();
  await open(page, 'systemStrategy');
  await expect(text(page, 'Enabled')).toBeVisible();
  // Each fault spoils one reading of the settings. The page must report it and still show the last
  // known state, not fall back to Disabled.
  for (const [kind, told] of [
    ['hollow', /^The server does not answer properly/],
    ['refuse', 'The server refuses this.'],
  ] as const) {
    simulator.faults = [{ match: 'GET /dynamic_elec_price/user_settings/*', kind, times: 1 }];
    await leaveAndReturn();
    await expect(text(page, told)).toBeVisible();
    await expect(text(page, 'Enabled')).toBeVisible();
  }

  home.intelligentMode = false;
  await leaveAndReturn();
  await expect(text(page, 'Disabled')).toBeVisible();
  // Switched on behind the page's back, while it still shows Disabled. The question can only
  // appear if the page asks the cloud again on Confirm.
  home.intelligentMode = true;
  await choose(page, 'Time of use');
  await tap(page, 'Confirm');
  await expect(page.getByText('This stops intelligent mode')).toBeVisible();
  // The hold is set up before the tap that sends the request. Going back happens while the answer
  // is outstanding, and the late answer must then end in a failure message.
  const stopped = await hold(page, '**/dynamic_elec_price/**');
  await tapAgain(page, 'Confirm');
  await stopped.asked;
  await pressBack(page);
  await stopped.answer();
  await expect(text(page, 'Sending failed')).toBeVisible();
});

test('a price interval that was changed before the phone slept for hours sends no new plan', async ({ page, app }) => {
  app.simulator.sites[0].intelligentMode = true;
  await app.open();
  await open(page, 'dynamicTime');
  await tapText(page, 'Price interval');
  await choose(page, '15 min');
  await tap(page, 'Yes');
  // Catches the request that follows the last Yes, so that the phone can sleep for three hours in
  // the middle of it. When the answer finally comes, the change is too old to go on with, and no
  // POST to the settings may follow.
  const record = await hold(page, `**/user_settings/${sn}*`);
  await tapAgain(page, 'Yes');
  await record.asked;
  await lockPhone(page);
  await unlockPhone(page, 3 * 3_600_000);
  await record.answer();
  await expect(text(page, 'Sending failed')).toBeVisible();
  expect(bodies(app.simulator, `/dynamic_elec_price/user_settings/${sn}`)).toEqual([]);
});

test('a plan that was not read offers only a retry; one that is too long is sent once it fits', async ({ page, app }) => {
  const { simulator } = app;
  simulator.setTime(now);
  // 26 periods are two more than the 24 that may be sent, so Confirm has to stay disabled after
  // one deletion (25) and open after the second.
  givePlan(simulator, 26, 30);
  simulator.faults.push({ match: 'GET /tou/cmd/*', kind: 'refuse', times: 1 });
  await app.open();
  await open(page, 'toUManager');
  await expect(button(page, 'Try again')).toBeVisible();
  // Without the plan having been read, Add or Confirm could replace periods that the user has not
  // seen.
  await expect(page.getByRole('button', { name: /^(Add|Confirm)$/ })).toHaveCount(0);
  await tap(page, 'Try again');
  await tap(page, '00:00-00:30');
  await tap(page, 'Delete');
  await expect(text(page, 'Added 25 / 24')).toBeVisible();
  await expect(confirm(page)).toBeDisabled();
  await tap(page, 'Manage');
  await tick(page, '01:00-01:30');
  await tapAgain(page, 'Delete');

  // Another inverter in between changes neither the draft nor where it goes.
  await expect(text(page, 'Added 24 / 24')).toBeVisible();
  await open(page, 'chargeManager/list', { sn: simulator.sites[1].devices[0].sn });
  await expect(text(page, '02:00 - 05:00')).toBeVisible();
  await tap(page, 'Back');
  await tapAgain(page, 'Confirm');
  await closeSheet(page);
  const [push] = pushes(simulator);
  // With 00:00-00:30 and 01:00-01:30 deleted, the first periods left are 00:30-01:00 and
  // 01:30-02:00. The push holds 48 groups for 24 periods, which is why timesOf looks only at those
  // switched on.
  expect([push.sn, push.params.length, ...timesOf(push).slice(0, 2)]).toEqual([sn, 48, '001E-0100', '011E-0200']);
});

clockTest('"charge now" is merged into the plan and charges the battery; a failed push leaves nothing behind', async ({ page, app }) => {
  const { simulator } = app;
  const [site] = simulator.sites;
  // 20:10 UTC is 22:10 in Berlin and 16:10 in New York, so a period starting at 22:00 proves that
  // the station's zone was used.
  const evening = '2026-06-15T20:10:00Z';
  simulator.setTime(evening);
  site.intelligentMode = true;
  // "Now" is the station's, in Berlin, wherever the phone is.
  const phone = await page.context().newCDPSession(page);
  await phone.send('Emulation.setTimezoneOverride', { timezoneId: 'America/New_York' });
  simulator.devices.get(sn)?.faults.push({ kind: 'refuseWrite', address: 53070, times: 1 });
  // Fixes the date that the page sees but lets its timers run on, so the waits in the app still
  // end. It must agree with the simulator's time.
  await page.clock.setFixedTime(evening);
  await app.open();
  await tap(page, 'Instant manual control');
  await pickMode(page, 'Battery charging');
  await fillIn(page, { 'Charging power': '3', 'Grid charging end SOC': '100', 'Feed in Grid': '5' });
  const moveEnd = async (key: string) => {
    await tap(page, 'Time range');
    await page.getByRole('slider', { name: 'End time' }).press(key);
    await tapAgain(page, 'Yes');
  };
  await moveEnd('ArrowDown');
  await expect(text(page, '22:00-24:00')).toBeVisible();
  await tapAgain(page, 'Confirm');
  await closeSheet(page);
  expect(flowAt(site, simulator.now()).batteryWatts).toBeGreaterThan(0);
  // The first push was refused by the device, so the control is still unsent and can be confirmed
  // again.
  await expect(confirm(page)).toBeEnabled();

  await moveEnd('ArrowUp');
  await tapAgain(page, 'Confirm');
  await closeSheet(page);
  await expect(confirm(page)).toBeDisabled();
  // Both pushes carry the periods already planned. The second ends at 23:00 (1700) and replaces
  // the refused one, which would otherwise remain as 22:00-24:00.
  expect(pushes(simulator, '/dynamic/manual_control/send_command').map(timesOf)).toEqual([
    ['0200-0500', '1200-1500', '1600-1800'],
    ['0200-0500', '1200-1500', '1600-1700'],
  ]);
  await tap(page, 'Back');
  await expect(page.getByTestId('energy-flow')).toContainText('Charging');
  await phone.detach();
});

clockTest('each control is merged into what the inverter holds by then, and into those that it may still take', async ({ page, app }) => {
  const { simulator } = app;
  const morning = '2026-06-15T06:10:00Z';
  simulator.setTime(morning);
  simulator.sites[0].intelligentMode = true;
  // Installed rather than fixed, because the test later moves the page's timers forward by hand.
  await page.clock.install({ time: morning });
  await app.open();
  await tap(page, 'Instant manual control');
  await fillIn(page, { 'Feed in Grid': '5' });
  await expect(text(page, '08:00-09:00')).toBeVisible();
  const controls = () => pushes(simulator, '/dynamic/manual_control/send_command').map(timesOf);
  // One key press moves a slider by one hour.
  const move = async (side: string, hours: number) => {
    await tap(page, 'Time range');
    for (let hour = 0; hour < hours; hour++) await page.getByRole('slider', { name: side }).press('ArrowDown');
    await tapAgain(page, 'Yes');
  };

  // The current plan is read before the control is merged into it. If that reading fails, nothing
  // may be pushed, since the periods in force would be unknown.
  simulator.faults = [{ match: `GET /tou/cmd/${sn}`, kind: 'refuse', times: 1 }];
  await tapAgain(page, 'Confirm');
  await expect(text(page, 'Sending failed')).toBeVisible();
  expect(controls()).toEqual([]);

  // The cloud has planned anew since the page was opened. Its record tells of a control only once the inverter has taken it.
  let status = 'PENDING';
  const reply = (body: unknown) => ({ json: { successful: true, body } });
  // These routes answer in place of the simulator: the plan now holds only 00:00-01:00, and the
  // status can be changed by the test between pushes.
  const params = planGroups([{ mode: MODE.feedIn, start: 0, end: 60, watts: 0, endSoc: 0 }]);
  await page.route(`**/tou/cmd/${sn}`, (route) => route.fulfill(reply({ params, interval: 60 })));
  await page.route(`**/tou/cmd/status/${sn}`, (route) => route.fulfill(reply(status)));
  await tapAgain(page, 'Confirm');
  // Waits until the push has gone out before the clock is moved. The new plan is merged, not the
  // one read when the page was opened.
  await expect.poll(controls).toEqual([['0000-0100', '0800-0900']]);
  // Takes the page past a minute of waiting while the status is still PENDING, after which the
  // sheet can be closed with the outcome open.
  await page.clock.fastForward(61_000);
  await closeSheet(page);

  // The end is moved first, from 09:00 to 11:00, so that the start never passes it on the way from
  // 08:00 to 10:00.
  await move('End time', 2);
  await move('Start time', 2);
  await tapAgain(page, 'Confirm');
  // The cloud's plan does not mention 08:00-09:00, but that control is pending and the inverter
  // may still take it, so it is sent along.
  await expect.poll(() => controls()[1]).toEqual(['0000-0100', '0800-0900', '0A00-0B00']);
  status = 'FAILED';
  await page.clock.fastForward(61_000);
  await closeSheet(page);
  await tapAgain(page, 'Confirm');
  // Once the status is FAILED, 08:00-09:00 can no longer take effect and is left out of the merge.
  await expect.poll(() => controls()[2]).toEqual(['0000-0100', '0A00-0B00']);
});

test('a power is limited by what the cloud says of the inverter, not by its serial number', async ({ page, app }) => {
  const [site] = app.simulator.sites;
  site.intelligentMode = true;
  // The inverter is given 4000 W before the app loads. The range then ends at 4.4, a tenth above
  // its 4.0 kW, so 4.5 is just too much.
  for (const device of site.devices) if (device.sn === sn) device.watts = 4000;
  await app.open();
  await tap(page, 'Instant manual control');
  await pickMode(page, 'Battery charging');
  await fillIn(page, { 'Charging power': '4.5', 'Grid charging end SOC': '100', 'Feed in Grid': '4' });
  await expect(page.getByText('[0.0, 4.4]')).toBeVisible();
  await expect(confirm(page)).toBeDisabled();
});

test('the groups of a device that was never set can be switched off and filled in', async ({ page, app }) => {
  const { simulator } = app;
  const device = simulator.devices.get(sn);
  // Fills the switch register and the 42 registers after it, six groups of seven. 003F switches on
  // all six, while FFFF marks every field as not set.
  device?.write({ 53006: `003F${'FFFF'.repeat(42)}` });
  device?.faults.push({ kind: 'refuseWrite', address: 53006, times: 1 });
  await app.open();
  await open(page, 'chargeManager/list');
  await press(toggle(page, 'Period 2'));
  await tap(page, 'Confirm');
  await expect(text(page, 'Total 1, Succeed 0, Fail 1')).toBeVisible();
  await closeSheet(page);
  await expect(toggle(page, 'Period 2')).toBeChecked();
  // Switching off Period 2 clears the second bit, 3F to 3D. The device refuses that, so the switch
  // must return to on.
  expect(writes(simulator)).toEqual([{ 53006: '003D' }]);

  await press(page.getByText('--:-- - --:--').first());
  await tap(page, 'Charge and discharge selection');
  await tapText(page, 'Discharging');
  await fillIn(page, { 'Power limit': '37.5' });
  await tap(page, 'Start time');
  await tap(page, 'Yes');
  // A start without an end is not a complete period, so Confirm stays closed. The missing slider
  // shows that the first picker has gone before the next one opens.
  await expect(confirm(page)).toBeDisabled();
  await expect(page.getByRole('slider')).toHaveCount(0);
  await tap(page, 'End time');
  await page.getByRole('slider').first().press('ArrowDown');
  await tapAgain(page, 'Yes');
  await tapAgain(page, 'Confirm');
  await closeSheet(page);
  // Leaves out the refused switch write. The seven registers from 53007 carry the power 37.5 as
  // 375 (0177) and the times 0000 and 0100, while fields that the user did not fill in stay FFFF.
  // The switches go out as 003F, without the refused change.
  await expect
    .poll(() => writes(simulator).slice(1))
    .toEqual([{ 53006: '003F', 53007: '0002FFFFFFFF0177FFFF00000100' }, { 53000: '0001' }]);
  await expect(field(page, 'Power limit')).toHaveValue('37.5');
});

test('load groups: an overlap is refused, and new times take the unsent switches along', async ({ page, app }) => {
  const { simulator } = app;
  // Each group takes four registers. The first runs from 22:00 (1600) to 06:00 and is on; the
  // second, 01:00 to 03:00, is off. The first passes midnight and so covers the second.
  simulator.devices.get(sn)?.write({ 21071: '0001', 21072: '160006000003007F010003000003007F' });
  await app.open({ look: 'new' });
  await open(page, 'loadManageTimeControll');
  await press(toggle(page, 'Period 2'));
  await expect(page.getByText('There is a time period overlap.')).toBeVisible();
  await expect(toggle(page, 'Period 2')).not.toBeChecked();
  // Switching off Period 1 removes the overlap but is not sent yet. It has to go along with the
  // new times of Period 2.
  await press(toggle(page, 'Period 1'));
  await tapText(page, '01:00 - 03:00');
  await page.getByRole('slider').nth(2).press('ArrowDown');
  await tap(page, 'Yes');
  await closeSheet(page);
  await expect(text(page, '01:00 - 04:00')).toBeVisible();
  // Only the second group is written, at 21076, with its end moved from 03:00 to 04:00. The
  // switches go from 0001 to 0002: Period 1 off, Period 2 on.
  expect(writes(simulator)).toEqual([{ 21076: '010004000003007F' }, { 21071: '0002' }]);
});

test('a work mode is written and handed back to its row', async ({ page, app }) => {
  await app.open();
  await open(page, 'paramsCategories', { categoryKey: 'toUWorkModeControll' });
  await tap(page, 'Work Mode');
  await expect(page.getByRole('radio', { name: 'General Mode' })).toBeChecked();
  await expect(confirm(page)).toBeDisabled();
  await choose(page, 'Economic Mode');
  await tap(page, 'Confirm');
  await expect(text(page, sn)).toBeVisible();

  // The sheet waits on its page while the user looks at something else.
  await tapNotice(page, raiseAlarm(app.simulator, farm.devices[0].sn, 'W021'));
  await expect(text(page, 'Farm')).toBeVisible();
  await expect(page.getByText('Progress')).toHaveCount(0);
  await pressBack(page);
  await closeSheet(page);
  await tap(page, 'Period Settings');
  await expect(text(page, '02:00 - 05:00')).toBeVisible();
  expect(writes(app.simulator)).toEqual([{ 50000: '0102' }]);
});

test('after a write of which nobody heard, the mode in force is marked, and the old one can be set again', async ({ page, app }) => {
  const { simulator } = app;
  await app.open();
  await open(page, 'paramsCategories', { categoryKey: 'toUWorkModeControll' });
  await tap(page, 'Work Mode');
  await choose(page, 'Economic Mode');
  // The write itself gets through, but both its result and the reading back are refused, so the
  // page has to report a failure. The faults have no count and last until the list is emptied.
  simulator.faults = ['GET /iot/direct/recvCmdResult*', 'POST /pc/remote/query/params*'].map((match) => ({ match, kind: 'refuse' }));
  await tap(page, 'Confirm');
  await expect(text(page, 'Total 1, Succeed 0, Fail 1')).toBeVisible();
  simulator.faults = [];
  await closeSheet(page);
  await expect(page.getByRole('radio', { name: 'Economic Mode' })).toBeChecked();
  // General Mode was in force at the start. It can only be confirmed now if the page has learnt
  // that Economic Mode took its place.
  await choose(page, 'General Mode');
  await tapAgain(page, 'Confirm');
  await closeSheet(page);
  expect(writes(simulator)).toEqual([{ 50000: '0102' }, { 50000: '0101' }]);
});

// Two separate reasons for read-only access: the account itself, or a station shared with an
// ordinary account. Controls may still be moved on the screens, but Confirm must stay disabled.
for (const [account, isShare] of [
  ['demo', false],
  ['owner', true],
] as const) {
  test(`${isShare ? 'a shared station' : 'the demo account'} only looks`, async ({ page, app }) => {
    givePlan(app.simulator, 1, 60);
    await app.open({ account });
    await open(page, 'workModel', { isShare });
    await choose(page, 'Economic Mode');
    await expect(confirm(page)).toBeDisabled();
    await open(page, 'chargeManager/list', { isShare });
    await press(toggle(page, 'Period 1'));
    await expect(confirm(page)).toBeDisabled();
    await tapText(page, '02:00 - 05:00');
    await expect(field(page, 'Power limit')).toHaveValue('50');
    await expect(confirm(page)).toBeDisabled();
    await openRoute(page, '/station/overview/InstantManualControl', { sn, isShare });
    await fillIn(page, { 'Feed in Grid': '5' });
    await expect(confirm(page)).toBeDisabled();
    await open(page, 'toUManager', { isShare });
    await tap(page, 'Add');
    // Adding a period is turned down at once with a message, whereas an existing one can be opened
    // to look at its values.
    await expect(page.getByText('You do not have the right to do this')).toBeVisible();
    await tap(page, '00:00-01:00');
    await expect(field(page, 'Feed in Grid')).toHaveValue('5.000');
    await expect(confirm(page)).toBeDisabled();
  });
}
