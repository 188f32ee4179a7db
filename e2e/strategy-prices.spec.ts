/*
 * Drives the pages that run a device by electricity prices, in a browser against the simulated
 * cloud. Each test begins with `start`, which brings the simulator, the device's state and the
 * page's clock to one known moment and only then opens the app. The tests then change settings as
 * a user does and compare the page with the records that `posted` reads from the request log.
 * Faults in the simulator, and replies that are held or made up on the way, stage refusals and
 * delays. The tests within the loop run once for each look.
 */
import type { Page } from '@playwright/test';
import type { Simulator } from '../simulator/simulator';
import { followsPrices } from '../simulator/strategy';
import { button, choose, field, fillIn, reachRoute, tap, tapAgain, tapTab, tapText, text } from './actions';
import { expect, clockTest as test } from './app';
import { hold, openRoute, type SignIn } from './session';
import { translationsOf } from './tour/texts';

const sn = 'A112407001230037';
/**
 * At this hour there are no prices for the next day yet, on which the tests that open Tomorrow
 * rely.
 */
const MORNING = '2026-06-15T08:00:00Z';
const SETTINGS = `/dynamic_elec_price/user_settings/${sn}`;

/**
 * Gives the bodies of the saves in the order in which they were sent. The method is compared as
 * well, because the settings are also read from the same path.
 */
const posted = ({ requests }: Simulator, name: string) =>
  requests.filter(({ path, method }) => method === 'POST' && path === `/dynamic_elec_price/${name}/${sn}`).map(({ body }) => body);

type App = { simulator: Simulator; open(person: SignIn, query?: string): Promise<void> };
type Scene = SignIn & { isRunning?: boolean; time?: string; edition?: string };

/** "Today" is the phone's, so both clocks are set. */
async function start(page: Page, { simulator, open }: App, { isRunning = false, time = MORNING, edition = 'CRV', ...person }: Scene) {
  simulator.reset({ time });
  simulator.sites[0].intelligentMode = isRunning;
  // The clock has to be in place before the app opens, so that the app's first dates and timers
  // already run on it and fastForward can move them later.
  await page.clock.install({ time });
  await open(person, `edition=${edition}`);
}

const openDay = (page: Page, params = {}) => openRoute(page, '/screens/paramsController/dynamicTime', { sn, ...params });
const openPage = (page: Page, name: string, params = {}) =>
  openRoute(page, `/screens/paramsController/IntelligentMode/${name}`, { sn, ...params });

/** Closes the progress sheet once the push has ended. A dialog before it may have had a button of the same name. */
async function closeProgress(page: Page, name: string | RegExp, title: string | RegExp = 'Progress') {
  // Without this wait the last check could pass before the sheet has even opened.
  await expect(text(page, title)).toBeVisible();
  await tapAgain(page, name);
  await expect(text(page, title)).toBeHidden();
}

/** A toast may be gone before anybody looks, so the page notes it. Gives the question whether it has been there. */
async function watchFor(page: Page, words: string) {
  // The note lives in the page and the handle points at it, so words that come and go between two
  // polls still count. Call this before the step that brings the words: what stood there earlier
  // is noticed only at the next change of the page.
  const seen = await page.evaluateHandle((words) => {
    const note = { isSeen: false };
    const check = () => {
      note.isSeen ||= !!document.body.textContent?.includes(words);
    };
    // Reacts when nodes are added or removed anywhere below the body. A change of the text inside
    // an existing text node does not start a check.
    new MutationObserver(check).observe(document.body, { childList: true, subtree: true });
    return note;
  }, words);
  return () => seen.evaluate(({ isSeen }) => isSeen);
}

for (const look of ['classic', 'new'] as const) {
  const OK = look === 'new' ? 'Yes' : 'Confirm';

  for (const language of ['en', 'sv']) {
    test(`from a device that was never set up to a running strategy (${look}, ${language})`, async ({ page, app }) => {
      const { simulator } = app;
      // Accepts any of the translations that the English text has in this language. The anchors
      // demand the whole text, so that 'Run' does not also match a longer label that begins with
      // it.
      const said = (english: string) => new RegExp(`^(${translationsOf(english, language).join('|')})$`);
      await start(page, app, { look, language });
      await tapText(page, said('System strategy'));
      await page.getByRole('radio', { name: said('Intelligent mode') }).click({ position: { x: 8, y: 8 } });
      if (look === 'classic') await tap(page, said('Set'));
      await tap(page, said('Price source'));
      await tapText(page, 'NordPool');
      await tap(page, said('Country/Region'));
      await choose(page, 'Sweden');
      await tap(page, said('Bidding zone'));
      await choose(page, 'SE3');
      await tapAgain(page, said('Next'));
      // Typed with a decimal comma, but sent with a point: the record below holds '0.05'.
      await field(page, said('Handling fee')).fill('0,05');
      await tapAgain(page, said('Next'));
      await field(page, said('Feed in Grid')).fill('4');
      await tapAgain(page, said('Save'));
      await expect(text(page, said('Battery charging'))).toBeVisible();
      // toEqual allows no further fields. The test typed only the handling fee and the feed-in
      // limit; the other fees and the limit of 20.0 were filled in by the pages, and must go out
      // with the rest.
      expect(posted(simulator, 'user_settings')).toEqual([
        {
          ...{ source: 'NORDPOOL', countryId: 'config.station.country.171', biddingZone: 'SE3', timeIntervalType: 'MINUTE_60' },
          ...{ handlingFee: '0.05', distributionFee: '0.80', taxRate: '25.00' },
          ...{ exportLimit: true, powerToGrid: '4', importLimit: true, powerFromGrid: '20.0' },
        },
      ]);

      await tapAgain(page, said('Run'));
      await closeProgress(page, said(OK), said('Progress'));
      await expect(button(page, said('Run'))).toHaveCount(0);
      // The page's word is not enough here: the simulator itself has to find that the station
      // follows the prices at its present time.
      expect(followsPrices(simulator.sites[0], { sn }, simulator.now())).toBe(true);
      await tapTab(page, said('Tomorrow'));
      await expect(text(page, said('No prices for this day'))).toBeVisible();

      // The wait starts before the way back, since the overview may ask for the chart as soon as
      // it is reached. The currency in the reply shows that the choice of Sweden has arrived
      // there.
      const card = page.waitForResponse('**/soc_price_chart/**');
      for (const route of ['/screens/paramsController/systemStrategy', 'owner/overview_stack']) {
        await tapAgain(page, said('Back'));
        await reachRoute(page, route);
      }
      await expect(text(page, said('SOC and electricity price'))).toBeVisible();
      expect(await (await card).text()).toContain('Kr/kWh');
    });
  }

  test(`thresholds are saved with the levels as they were, and pushed (${look})`, async ({ page, app }) => {
    await start(page, app, { look, isRunning: true });
    await openDay(page);
    await expect(text(page, 'Battery charging')).toBeVisible();
    await tap(page, 'More');
    await tap(page, 'Advanced settings');
    // Nothing has been changed yet, so there is nothing to save.
    await expect(button(page, 'Save')).toBeDisabled();
    await tap(page, look === 'new' ? 'Duration' : 'Trigger');
    await choose(page, 'Percentage');
    await tap(page, 'Confirm');
    await fillIn(page, { Above: '15' });
    await tapAgain(page, 'Save');
    await closeProgress(page, OK);
    await expect(text(page, 'Tomorrow')).toBeVisible();
    // The test types only the 15. Below goes out as 14, one step under it, and the work model goes
    // along although nobody touched it.
    const highPriceWorkModel = { 53076: '0406', 53077: '00001388', 53079: '001E', 53080: '00C8', 53084: '0000' };
    expect(posted(app.simulator, 'user_advanced_settings')).toMatchObject([
      { ctrlType: 'PERCENTAGE', abovePercentage: 15, belowPercentage: 14, highPriceWorkModel },
    ]);
  });

  test(`fixed prices are typed with their real prices, and outlast a refused save (${look})`, async ({ page, app }) => {
    const { simulator } = app;
    await start(page, app, { look });
    await openPage(page, 'AdvancedSetting');
    await tap(page, look === 'new' ? 'Duration' : 'Trigger');
    await choose(page, 'Fixed price');
    await tap(page, 'Confirm');
    await tap(page, 'Below (€/kWh)');
    await fillIn(page, { Below: '0,3' });
    await tap(page, 'Extra charges');
    // With a tax of 25 percent the 0.3 typed before becomes 0.3 × 1.25 = 0.375, which the page
    // shows with five decimals.
    await fillIn(page, { 'Tax rate': '25' });
    await tapAgain(page, 'Yes');
    await expect(text(page, 'Import price = 0.37500 €/kWh')).toBeVisible();
    await tapAgain(page, 'Confirm');
    // Below alone is not enough: Save waits until Above has a value too.
    await expect(button(page, 'Save')).toBeDisabled();
    await tap(page, 'Above (€/kWh)');
    // Above is now 0 while Below still stands at 0.3. Below has to stay under Above, so it goes
    // out as -0.01, as the record further down shows.
    await fillIn(page, { Above: '0' });
    await tapAgain(page, 'Confirm');

    // An empty reply counts as a failed save. The page must keep what was typed, so the second
    // Save sends the very same record, and the log holds it twice.
    simulator.faults = [{ match: 'POST /dynamic_elec_price/user_advanced_settings/*', kind: 'empty', times: 1 }];
    const isTold = await watchFor(page, 'Could not save');
    await tapAgain(page, 'Save');
    await expect.poll(isTold).toBe(true);
    await tapAgain(page, 'Save');
    await expect(text(page, 'Conditions')).toBeHidden();
    const record = { ctrlType: 'FIXED', abovePrice: 0, belowPrice: -0.01 };
    expect(posted(simulator, 'user_advanced_settings')).toMatchObject([record, record]);
  });

  test(`an interval that is changed on a past day keeps the present fees (${look})`, async ({ page, app }) => {
    const { simulator } = app;
    await start(page, app, { look, isRunning: true });
    await openDay(page);
    await expect(text(page, 'Price interval')).toBeVisible();
    // Goes back from 15 June to 11 June. Each date is awaited, so that the taps do not outrun the
    // page.
    for (const day of [14, 13, 12, 11]) {
      await tap(page, 'Previous');
      await expect(text(page, `${day}.06.2026`)).toBeVisible();
    }
    await tapText(page, 'Price interval');
    await choose(page, '15 min');
    await tap(page, 'Yes');
    await expect(page.getByText('A new interval sends a new plan')).toBeVisible();
    await tapAgain(page, 'Yes');
    await closeProgress(page, OK);
    expect(posted(simulator, 'user_settings')).toMatchObject([{ handlingFee: '0.00', timeIntervalType: 'MINUTE_15' }]);
    // The past day is asked for by its date, while the date of today must not appear among the
    // queries. The saved fee has to be the present one, although the page was showing 11 June.
    const days = simulator.requests.filter(({ path }) => path === SETTINGS).map(({ query }) => query.date);
    expect(days).toEqual(expect.arrayContaining(['', '2026-06-11']));
    expect(days).not.toContain('2026-06-15');
    await tapTab(page, 'Today');
    await expect(text(page, '15 min')).toBeVisible();
  });

  test(`a refused run is told, and a slow one can be left after a minute (${look})`, async ({ page, app }) => {
    await start(page, app, { look });
    await openDay(page);
    await tap(page, 'Run');
    await expect(text(page, 'Sending failed')).toBeVisible();
    // In the classic look the failure has to be closed before the progress sheet can be.
    if (look === 'classic') await tap(page, 'Close');
    await closeProgress(page, OK);

    // The handler below reads this variable anew for each request, so changing it later turns the
    // pending push into a failed one.
    let status = 'PENDING';
    const reply = (body: unknown) => ({ json: { successful: true, body } });
    await page.route(`**/dynamic_elec_price/strategy/${sn}`, (route) => route.fulfill(reply(true)));
    await page.route(`**/tou/cmd/status/${sn}`, (route) => route.fulfill(reply(status)));
    // Listens before the tap and is awaited after it, so that the polling has surely begun before
    // the clock jumps.
    const polled = page.waitForEvent('requestfinished', (request) => request.url().includes('/tou/cmd/status/'));
    await tapAgain(page, 'Run');
    await polled;
    await expect(button(page, OK)).toBeDisabled();
    // Just past the minute during which the sheet cannot be closed; the button was still disabled
    // before.
    await page.clock.fastForward(61_000);
    await closeProgress(page, OK);
    const isTold = await watchFor(page, 'Sending failed');
    status = 'FAILED';
    // Each round moves the page's clock on by 20 seconds, so the polling that goes on behind the
    // closed sheet meets the new status without any real waiting.
    await expect.poll(() => page.clock.fastForward(20_000).then(isTold)).toBe(true);
    await expect(button(page, 'Run')).toBeEnabled();
  });

  test(`another market is pointed out, and is not saved while the inverter refuses its limits (${look})`, async ({ page, app }) => {
    const { simulator } = app;
    await start(page, app, { look, isRunning: true });
    await openPage(page, 'BasicSetting');
    await tap(page, 'Country/Region');
    await choose(page, 'Poland');
    await tapText(page, 'The prices have changed. Please check the extra charges.');
    await fillIn(page, { 'Feed in Grid': '0' });
    // The inverter refuses one write, so the limit of 0 does not take hold. The field must go back
    // to 5.0 and nothing may be posted, or the record would name a limit that the inverter does
    // not keep.
    simulator.devices.get(sn)?.faults.push({ kind: 'refuseWrite', address: 25103, times: 1 });
    await tap(page, 'Save');
    await expect(page.getByText('With a limit of 0 kW')).toBeVisible();
    await tapAgain(page, 'Confirm');
    await expect(field(page, 'Feed in Grid')).toHaveValue('5.0');
    expect(posted(simulator, 'user_settings')).toEqual([]);

    // The fault is used up, so this save goes through, with the limit that the field went back to.
    await tapAgain(page, 'Save');
    await closeProgress(page, OK);
    await expect(text(page, 'Tomorrow')).toBeVisible();
    expect(posted(simulator, 'user_settings')).toMatchObject([{ biddingZone: 'PL', powerToGrid: '5.0' }]);
  });

  test(`a record that the cloud has taken leads back, also when the inverter refuses its plan (${look})`, async ({ page, app }) => {
    await start(page, app, { look, isRunning: true });
    await openPage(page, 'BasicSetting');
    await tap(page, 'Country/Region');
    await choose(page, 'Poland');
    await tapText(page, 'The prices have changed. Please check the extra charges.');
    // Here the refusal strikes the plan, after the cloud has taken the record. The failure is
    // told, but the page still leads back; in the test before, the refusal came first and kept the
    // record from being saved.
    app.simulator.devices.get(sn)?.faults.push({ kind: 'refuseWrite', address: 53070, times: 1 });
    await tapAgain(page, 'Save');
    await expect(text(page, 'Sending failed')).toBeVisible();
    if (look === 'classic') await tap(page, 'Close');
    await closeProgress(page, OK);
    await expect(text(page, 'Tomorrow')).toBeVisible();
  });

  test(`the full-screen chart tells the slot of this moment, then the one under the finger (${look})`, async ({ page, app }) => {
    await start(page, app, { look, isRunning: true });
    await openDay(page);
    await expect(text(page, 'Battery charging')).toBeVisible();
    await tap(page, 'Full screen');
    const chart = page.getByRole('dialog').frameLocator('iframe');
    // Read inside the page, because its clock and its time zone decide which slot is the present
    // one.
    const hour = await page.evaluate(() => String(new Date().getHours()).padStart(2, '0'));
    await expect(chart.getByText(`${hour}:00-`)).toBeVisible();
    // The view is turned: the evening lies at the bottom.
    await page.mouse.move(120, 620);
    // A second move of 3 pixels, so that the chart gets a move while the mouse is already over it.
    await page.mouse.move(120, 623);
    await expect(chart.getByText('19:00-20:00')).toBeVisible();
    await expect(chart.getByText('Battery discharging')).toBeVisible();
    await expect(text(page, '0.51400 €/kWh')).toBeVisible();
  });
}

test('a late reply for tomorrow does not show under today', async ({ page, app }) => {
  await start(page, app, { isRunning: true });
  await openDay(page);
  await expect(text(page, 'Battery charging')).toBeVisible();
  // Only the reply for 16 June is held, so today can be shown again before it comes.
  const tomorrow = await hold(page, `**/strategy/${sn}/2026-06-16`);
  await tapTab(page, 'Tomorrow');
  await tomorrow.asked;
  await tapTab(page, 'Today');
  await expect(text(page, 'Battery charging')).toBeVisible();
  // The last call of a day without prices.
  const ended = page.waitForEvent('requestfinished', (request) => request.url().includes('/common_cmd/'));
  // Waiting for the last call that follows this reply makes sure that it has been worked through.
  // Checked earlier, today's prices would still be in place even if the reply were about to remove
  // them.
  await tomorrow.answer();
  await ended;
  await tap(page, /^00 : 00-/);
  await expect(text(page, 'Market price')).toBeVisible();
  await expect(text(page, 'No prices for this day')).toBeHidden();
});

test('without the lists of the sources a country can still be picked', async ({ page, app }) => {
  await start(page, app, {});
  // Answered in the browser, before the request gets to the simulator, and only for this one
  // query, so the other lists still load.
  await page.route('**/bzn?isAllSource=true', (route) => route.fulfill({ status: 500 }));
  await openPage(page, 'StepByStep', { showAllStep: false });
  await tap(page, 'Country/Region');
  await choose(page, 'Sweden');
  await tap(page, 'Bidding zone');
  await expect(page.getByRole('radio', { name: 'SE4' })).toBeVisible();
});

test('another brand has neither past days nor intervals, and sends none', async ({ page, app }) => {
  await start(page, app, { isRunning: true, edition: 'QKS' });
  await openPage(page, 'BasicSetting');
  // An emptied fee must go out as '0.00', not as an empty text.
  await fillIn(page, { 'Handling fee': '' });
  await tap(page, 'Save');
  await expect(text(page, '06:00')).toBeVisible();
  await expect(text(page, 'Price interval')).toBeHidden();
  await expect(button(page, 'Previous')).toBeHidden();
  const [record] = posted(app.simulator, 'user_settings');
  expect(record).toMatchObject({ handlingFee: '0.00' });
  // toMatchObject overlooks additional fields, so the missing interval needs a check of its own.
  expect(record).not.toHaveProperty('timeIntervalType');
});

test('the revenue page leads to the extra charges, which a shared station only shows', async ({ page, app }) => {
  await start(page, app, { isRunning: true });
  await openRoute(page, 'RevenueDetail', { sn });
  await tap(page, 'Extra charges');
  await fillIn(page, { 'Distribution fee': '0.12' });
  await tap(page, 'Yes');
  await expect(text(page, 'Profit of the day')).toBeVisible();
  // The zone is in the record too: the page sends the settings as a whole, not just the fee that
  // was changed.
  await expect.poll(() => posted(app.simulator, 'user_settings')).toMatchObject([{ distributionFee: '0.12', biddingZone: 'DE-LU' }]);
  await expect(text(page, 'Actual export price')).toBeHidden();
  await openRoute(page, 'RevenueDetail', { sn, isShare: true });
  await tapAgain(page, 'Extra charges');
  await expect(field(page, 'Distribution fee')).toHaveValue('0.12');
  await expect(button(page, 'Yes')).toBeDisabled();
});
