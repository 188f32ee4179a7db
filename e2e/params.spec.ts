/*
 * Works the parameter, maintenance and log screens as a user would, in a browser whose cloud and
 * devices are simulated. A test first puts register values or faults into the simulator, then
 * opens a screen by its route, taps and types. The verdict rests on the texts shown and, for
 * writes, on the commands that reached the simulator, compared register by register. Where timing
 * matters, a request is held back, so that the screen can be looked at before the answer arrives.
 */
import type { Page, Route } from '@playwright/test';
import type { Simulator } from '../simulator/simulator';
import { button, choose, field, fillIn, press, reachRoute, tap, tapAgain, tapText, text } from './actions';
import { expect, test } from './app';
import { hold, lockPhone, openRoute, pause, unlockPhone } from './session';
import { agreeToDisclaimer } from './steps';

const sn = 'A112407001230037';
const [series41, series43] = ['A112407030341017', 'A112407030143077'];

const open = (page: Page, name: string, params: object) => openRoute(page, `/screens/paramsController/${name}`, params);
const openBasics = (page: Page, sn: string, more = {}) => open(page, 'paramsCategories', { sn, categoryKey: 'basicControll', ...more });

/**
 * A value is the register's content as four hex digits, so 0032 stands for 50.
 */
type Command = { sn: string; paramList: { registerStart: number; value: string }[] };
/**
 * Flattens each command that was sent into one object of its serial number and its registers, in
 * the order of sending. A command with 50012 = 0001 and 52505 = 0032 becomes { sn, 50012: '0001',
 * 52505: '0032' }. Were a register listed twice in one command, only its later value would show.
 */
const commands = ({ requests }: Simulator) =>
  requests
    .filter(({ path }) => path === '/iot/direct/sendCmd')
    .map(({ body }) => body as Command)
    .map(({ sn, paramList }) => ({ sn, ...Object.fromEntries(paramList.map((item) => [item.registerStart, item.value])) }));

test('an installer agrees, changes settings without leaving the field, and finds them in the log', async ({ page, app }) => {
  await app.open({ account: 'installer' });
  await open(page, 'index', { sn });
  await agreeToDisclaimer(page);
  await tap(page, 'Basic parameters');
  await tap(page, 'Safety code settings');
  await fillIn(page, { Search: 'ital' });
  await choose(page, 'Italy');
  await fillIn(page, { 'Off-Grid End SOC': '5' });
  await tapAgain(page, 'Confirm');
  await tap(page, 'Yes');
  await expect(page.getByText('Total 2, Succeed 2')).toBeVisible();
  // 5% travels in tenths: 50 is hex 0032. The result above counts two settings although three
  // registers go out, so 50012 travels along uncounted.
  expect(commands(app.simulator)).toEqual([{ sn, 25000: '0018', 50012: '0001', 52505: '0032' }]);
  await tap(page, 'Confirm');
  // The field shows the value with one decimal, so 5.0 rather than the 5 that was typed.
  await expect(field(page, 'Off-Grid End SOC')).toHaveValue('5.0');
  // The button belongs to the safety code just set: the last test gets it by writing the same 0018
  // to register 25000.
  await expect(button(page, 'Auto test')).toBeVisible();
  await tap(page, 'Back');
  await tap(page, 'Operation log');
  await tapText(page, 'Italy');
  await expect(text(page, '5%')).toBeVisible();
});

test('a page shows and writes its own device only, and a refused value goes back', async ({ page, app }) => {
  app.simulator.reset({ seed: 'workshop' });
  const device = app.simulator.devices.get(series41);
  // Hex 015E is 350, shown as 35.0. It differs from the 20.0 of the other device, so the field
  // tells whose value it holds.
  device?.write({ 52503: '015E' });
  // Only writes to this register are refused. The command itself still reaches the device, and the
  // failure shows up in its result.
  device?.faults.push({ kind: 'refuseWrite', address: 52503 });
  await app.open({ account: 'installer' });
  await openBasics(page, series43);
  await expect(field(page, 'On-grid End SOC')).toHaveValue('20.0');
  // The second device's read is held from here, which leaves time to see what its page shows
  // before any answer.
  const read = await hold(page, '**/pc/remote/query/params*');
  await openBasics(page, series41);
  await read.asked;
  // With no answer yet, the field must be missing altogether: a 20.0 here would be the first
  // device's value under the second one's name.
  await expect(page.getByLabel('On-grid End SOC')).toHaveCount(0);
  await read.answer();
  await fillIn(page, { 'On-grid End SOC': '40' });
  // The plan, by which the floor is judged, is not waited for after the device.
  const readAgain = await hold(page, '**/pc/remote/query/params*');
  await tap(page, 'Confirm');
  await readAgain.asked;
  // The device's answer is still held, so this request can only turn up if the plan is asked for
  // alongside it. If the one waited for the other, the poll would run out of time.
  await expect.poll(() => app.simulator.requests.map(({ path }) => path)).toContain(`/tou/cmd/${series41}`);
  await readAgain.answer();
  await expect(page.getByText('Total 1, Succeed 0, Fail 1')).toBeVisible();
  // 40% went out as 400 tenths, hex 0190, so the command was sent and it was the device that
  // refused.
  expect(commands(app.simulator)).toEqual([{ sn: series41, 50012: '0000', 52503: '0190' }]);
  await tap(page, 'Confirm');
  // The 40 that was typed gives way to the 35.0 that the device still has.
  await expect(field(page, 'On-grid End SOC')).toHaveValue('35.0');
});

test('the export limit counts by the rated power that the page was given, whatever another one read before', async ({ page, app }) => {
  // Hex 01F4 is 500, or 50.0%. Of the 15 kW given to the page below, that makes the 7.5 expected
  // at the end.
  app.simulator.devices.get(sn)?.write({ 25103: '01F4' });
  await app.open({ account: 'installer' });
  await open(page, 'index', { sn, ratedPower: 15 });
  await agreeToDisclaimer(page);
  await tap(page, 'Basic parameters');
  // This page is opened without the rated power.
  await tap(page, 'Work Mode');
  await reachRoute(page, '/screens/paramsController/workModel');
  await tap(page, 'Back');
  await tapAgain(page, 'Back');
  const read = await hold(page, '**/pc/remote/query/params*');
  await tap(page, 'Power control');
  await read.asked;
  // Checked while the read is still held, so the 7.5 comes from what the app already knew. A rated
  // power other than 15 would give another number here, 5 for instance with 10.
  await expect(field(page, 'Feed in Grid')).toHaveValue('7.5');
  await read.answer();
});

test('the demo account may look and type, but sends nothing', async ({ page, app }) => {
  await app.open({ account: 'demo', look: 'new' });
  await openBasics(page, sn);
  await fillIn(page, { 'On-grid End SOC': '40' });
  await tap(page, 'Confirm');
  await expect(text(page, 'The demo account cannot do this')).toBeVisible();
  // The value was typed and confirmed, so an empty list shows that the message really stood in the
  // way of sending.
  expect(commands(app.simulator)).toEqual([]);
});

test('protected grid parameters go out after the password', async ({ page, app }) => {
  await app.open({ account: 'installer' });
  await open(page, 'paramsCategories', { sn, categoryKey: ['gridControll', 'protectionParameter'], australiaDevice: true });
  await press(page.getByRole('switch').first());
  await tap(page, 'Confirm');
  await fillIn(page, { 'Password check': 'Wrong123' });
  await tap(page, 'Yes');
  // Waits until the wrong password has been put to the server. Without this, the empty list below
  // could merely mean that the app had not got that far.
  await expect.poll(() => app.simulator.requests.at(-1)?.path).toContain('/device_param_auth/');
  expect(commands(app.simulator)).toEqual([]);
  await fillIn(page, { 'Password check': 'Solar123' });
  await tapAgain(page, 'Yes');
  await expect(page.getByText('Total 1, Succeed 1')).toBeVisible();
  // Further registers in the command would be accepted here, as only the protected one matters.
  expect(commands(app.simulator)).toMatchObject([{ sn, 28300: '0001' }]);
});

test('maintenance asks the state first, and tells of success only when the cloud took the command', async ({ page, app }) => {
  await app.open({ look: 'new' });
  await open(page, 'deviceMaintain', { sn });
  await tap(page, 'Start');
  await expect(text(page, 'The device cannot be started in its present state.')).toBeVisible();
  await tap(page, 'Close');
  // The refusal holds for one command, so the first Stop fails and the second goes through.
  app.simulator.faults = [{ match: 'POST /iot/direct/sendCmd', kind: 'refuse', times: 1 }];
  await tap(page, 'Stop');
  await tap(page, 'Yes');
  await expect(text(page, 'The server refuses this.')).toBeVisible();
  await expect(page.getByText('Command sent')).toHaveCount(0);
  await tapAgain(page, 'Stop');
  await tap(page, 'Yes');
  await expect(text(page, 'Command sent')).toBeVisible();
  // Looks at the last command alone, so that the refused attempt before it does not count.
  expect(commands(app.simulator).at(-1)).toEqual({ sn, 25008: '0100' });

  await press(page.getByRole('switch'));
  await tapAgain(page, 'Yes');
  await expect(page.getByText('Total 1, Succeed 1')).toBeVisible();
  await tap(page, 'Confirm');
  await expect(page.getByRole('switch')).not.toBeChecked();
});

test('a command that got lost is not sent when the phone is taken up hours later', async ({ page, app }) => {
  await app.open({ look: 'new' });
  await open(page, 'deviceMaintain', { sn });
  // The phone is locked before the request fails, so the app learns of the loss while it is
  // locked. The request never gets to the simulator and is missing from its list.
  const loseLocked = async (route: Route) => {
    await lockPhone(page);
    await route.abort();
  };
  // Only the first command is lost. Anything sent later, by the user or by the app itself, would
  // arrive and be counted.
  await page.route('**/iot/direct/sendCmd', loseLocked, { times: 1 });
  await tap(page, 'Stop');
  await tap(page, 'Yes');
  await expect(page.getByText('No connection to the server.')).toBeVisible();
  // Three hours, in ms.
  await unlockPhone(page, 3 * 3_600_000);
  await tapAgain(page, 'Stop');
  // Stop has been tapped but the question not answered, so a command found here would be the lost
  // one, sent again without the user.
  expect(commands(app.simulator)).toEqual([]);
  await tap(page, 'Yes');
  await expect(text(page, 'Command sent')).toBeVisible();
  // Exactly one command: the lost one did not follow after the new one either.
  expect(commands(app.simulator)).toHaveLength(1);
});

test('the settings document is shown, and its download is a PDF', async ({ page, app }) => {
  await app.open();
  await open(page, 'exportSettingDoc', { deviceSn: sn });
  await expect(page.frameLocator('iframe').last().getByText(sn)).toBeVisible();
  await page.evaluate(() => {
    // Keeps the address in the page's body instead of opening a window, where the test can wait
    // for it and read it.
    window.open = (url) => {
      document.body.dataset.opened = String(url);
      return null;
    };
  });
  await tap(page, 'Download');
  await expect(page.locator('body')).toHaveAttribute('data-opened', new RegExp(`/setting/en/SN_${sn}.pdf$`));
  const file = await fetch(String(await page.locator('body').getAttribute('data-opened')));
  // A PDF file begins with these characters, whereas an error page served at the same address
  // would not.
  expect(await file.text()).toMatch(/^%PDF/);
});

test('the log loads further pages, and is searched by operator', async ({ page, app }) => {
  await app.open({ account: 'installer' });
  await open(page, 'deviceLog', { sn });
  const queries = () => app.simulator.requests.filter(({ path }) => path.includes('/device/logs/')).map(({ body }) => body);
  // The wheel scrolls whatever lies under the mouse, so the mouse has to be over the list first.
  await text(page, 'Time-of-use plan').hover();
  await page.mouse.wheel(0, 3000);
  // Scrolling down must ask for the second ten entries, still without an operator.
  await expect.poll(queries).toContainEqual(expect.objectContaining({ pageNo: 2, pageSize: 10, operator: '' }));
  await fillIn(page, { Operator: 'owner' });
  await page.keyboard.press('Enter');
  await expect(page.getByText('installer@example.com')).toHaveCount(0);
  await expect(text(page, 'owner@example.com')).toBeVisible();
});

test('load control takes the output of the generator only after a yes', async ({ page, app }) => {
  // Register 21034 tells who has the output: 0003 is the generator, and load control puts 0002
  // there below.
  app.simulator.devices.get(sn)?.write({ 21034: '0003' });
  await app.open({ account: 'installer' });
  await open(page, 'paramsCategories', { sn, categoryKey: 'loadControll' });
  await page
    .getByRole('button', { name: /load control/i })
    .first()
    .click();
  await tapText(page, /^Manual/);
  await expect(page.getByText(/which the generator is using/)).toBeVisible();
  await tap(page, 'Yes');
  await tapAgain(page, 'Confirm');
  // A single command both takes the output and sets up load control.
  await expect.poll(() => commands(app.simulator)).toEqual([{ sn, 21034: '0002', 21037: '0001', 21203: '0000' }]);
});

// Both looks have to pass the same tests. The look is part of each title, as Playwright does not
// take the same title twice in a file.
for (const look of ['classic', 'new'] as const) {
  test(`${look}: on old hardware the N-PE check and load control take the output from each other after a yes`, async ({ page, app }) => {
    // Load control has the output at first (21034 and 21037) and the N-PE check is off (50011).
    app.simulator.devices.get(sn)?.write({ 10057: '0000', 21034: '0002', 21037: '0001', 50011: '0000' });
    await app.open({ look });
    await open(page, 'paramsCategories', { sn, categoryKey: 'featureControll' });
    const check = page.getByRole('switch', { name: 'N-PE check' });
    await press(check);
    await expect(page.getByText(/which load control is using/)).toBeVisible();
    await tap(page, 'Cancel');
    // Declining leaves the switch as it was, and the command list further down shows that nothing
    // was sent for it.
    await expect(check).not.toBeChecked();
    await pause(page);
    await press(check);
    await tap(page, 'Yes');
    await tapAgain(page, 'Confirm');
    await expect(page.getByText('Total 2, Succeed 2')).toBeVisible();
    // The output is taken from load control in the same command that turns the check on.
    expect(commands(app.simulator)).toEqual([{ sn, 21034: '0001', 21037: '0000', 50011: '0001' }]);
    await tap(page, 'Confirm');
    await expect(check).toBeChecked();

    // The other direction starts from what the first half left on the device: the check is on and
    // has the output.
    await open(page, 'paramsCategories', { sn, categoryKey: 'loadControll' });
    await page
      .getByRole('button', { name: /^load control/i })
      .first()
      .click();
    await tapText(page, /^Manual/);
    await expect(page.getByText(/which the N-PE check is using/)).toBeVisible();
    await tap(page, 'Yes');
    await tapAgain(page, 'Confirm');
    // The first command belongs to the first half. Until the second arrives the list is empty, and
    // the poll goes on.
    await expect.poll(() => commands(app.simulator).slice(1)).toEqual([{ sn, 21034: '0002', 21037: '0001', 50011: '0000' }]);
  });

  test(`${look}: a new output limit goes out only with a yes to the restart that follows it`, async ({ page, app }) => {
    app.simulator.devices.get(sn)?.write({ 25015: '0003' });
    await app.open({ look });
    await open(page, 'paramsCategories', { sn, categoryKey: 'powerControll' });
    await field(page, /AC power/i).fill('4.5');
    await tap(page, 'Confirm');
    await expect(button(page, 'Restart now')).toBeVisible();
    await pause(page);
    await tap(page, 'Cancel');
    await tapAgain(page, 'Confirm');
    // Confirm has only brought the question back. The limit must not go out ahead of the answer,
    // since it needs the restart.
    expect(commands(app.simulator)).toEqual([]);
    // Nobody hears what became of the limit: the inverter tells it.
    app.simulator.faults = [{ match: '* /iot/direct/recvCmdResult*', kind: 'drop' }];
    await tap(page, 'Restart now');
    // The order counts: first the limit, 4.5 in hundredths as 450 or hex 01C2, then the restart in
    // a command of its own.
    await expect
      .poll(() => commands(app.simulator))
      .toEqual([
        { sn, 25011: '01C2' },
        { sn, 25009: '0001' },
      ]);
  });

  test(`${look}: the log is narrowed to a period`, async ({ page, app }) => {
    await app.open({ look });
    await open(page, 'deviceLog', { sn });
    await expect(text(page, 'Time-of-use plan')).toBeVisible();
    await tap(page, 'Filter');
    // Each end is opened and confirmed with the date it proposes.
    for (const end of ['Start time', 'End time']) {
      await tapText(page, end);
      await pause(page);
      await tapText(page, 'Yes');
    }
    await tapAgain(page, look === 'new' ? 'Yes' : 'Confirm');
    // Checks the form of the date only, so the test does not depend on the day it runs.
    const day = expect.stringMatching(/^\d{4}-\d\d-\d\d$/);
    // The page has already loaded the log without a period, hence the last request and not the
    // first.
    await expect
      .poll(() => app.simulator.requests.findLast(({ path }) => path.includes('/device/logs/'))?.body)
      .toMatchObject({ startTime: day, endTime: day, pageNo: 1 });
    await expect(page.getByText('Time-of-use plan')).toHaveCount(0);
  });
}

test('the auto test opens only for an inverter that is on the grid', async ({ page, app }) => {
  const device = app.simulator.devices.get(sn);
  device?.write({ 25000: '0018', 25008: '0100' });
  await app.open({ account: 'installer' });
  await openBasics(page, sn);
  await tap(page, 'Auto test');
  await expect(page.getByText(/has not connected to the grid/)).toBeVisible();
  // The page stays open while the state changes, so the second tap succeeds only if the state is
  // read anew.
  device?.write({ 25008: '0101' });
  await tapAgain(page, 'Auto test');
  await reachRoute(page, '/screens/paramsController/autoTest');
  // The test page is a web page that is told by its address which device it serves and in which
  // language.
  await expect
    .poll(() => app.simulator.requests.find(({ path }) => path === '/app.html')?.query)
    .toMatchObject({ type: 'autotest', sn, locale: 'en' });
});
