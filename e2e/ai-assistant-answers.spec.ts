/*
 * Checks in a browser what the assistant's chat makes of an answer: links that open pages of the
 * app or go to the system, text that stays text, and charts. Most tests store a finished chat in
 * the simulator, open it through `showAnswer` and press a link in it; the chart test stages the
 * reply to a question that it sends. The test and the app share the simulator's state, so a test
 * prepares its answer before it opens the chat. Routes are compared as whole strings, with or
 * without the leading slash as written.
 */
import type { Page } from '@playwright/test';
import { answerTo, QUESTIONS } from '../simulator/assistant/answers';
import { addChat, stagedAnswers } from '../simulator/assistant/sessions';
import type { Simulator } from '../simulator/simulator';
import { farm, home, homeInverter } from '../simulator/sites';
import { field, press, pressBack, reachRoute, tap, tapTab, tapText, text } from './actions';
import { expect, test } from './app';
import { currentRoute, hold, openRoute, pause, type SignIn } from './session';

const CHAT = '/setting/lab/aiBot';
const CATEGORY = '/screens/paramsController/paramsCategories';

type App = { simulator: Simulator; open(person: SignIn): Promise<void> };

/**
 * Finds only what has the role of a link. A label drawn as plain text does not match, which the
 * test of the hostile answer relies on when it expects a count of 0.
 */
const link = (page: Page, name: string) => page.getByRole('link', { name, exact: true }).last();

test.beforeEach(({ app }) => app.simulator.setTime('2026-06-15T11:00:00Z'));

async function openChat(page: Page, app: App) {
  await app.open({ look: 'new' });
  await openRoute(page, CHAT);
}

/** An earlier chat shows its answer at once. */
async function showAnswer(page: Page, app: App, answer: string) {
  addChat(app.simulator, { title: 'An answer', talk: [['A question', answer]] });
  await openChat(page, app);
  await tap(page, 'Earlier chats');
  await tapText(page, 'An answer');
  await expect(page.getByText('A question')).toBeAttached();
  // A modal that is still in the document could cover the links, and `pressBack` would wait for as
  // long as one without the role of a dialog is there.
  await expect(page.locator('[aria-modal]')).toHaveCount(0);
}

/**
 * The key only names the test; the link is found by its label, in the answer made for that site. A
 * string in `shows` must be the whole text of an element, a pattern may match a part. Several
 * entries end on CATEGORY, where `shows` tells their pages apart.
 */
const targets: Record<string, [site: string, label: string, route: string, shows: string | RegExp]> = {
  inverterDetail: [farm.id, 'Barn values', '/device/real-time', /Insulation resistance/],
  smartDeviceDetail: [farm.id, 'Collector values', '/device/real-time', /No sub-devices found/],
  J7PCDetail: [farm.id, 'Data logger values', '/station/device/captureRodsBase', 'Farm-Net'],
  batteryCabinetDetail: [farm.id, 'Cabinet values', '/batteryCabinet/overview', /Present power/],
  chargeDetail: [farm.id, 'Yard charger values', '/charging/home', /Ready to charge/],
  chargeAdvanceSetting: [farm.id, 'Yard charger settings', '/charging/advanceSetting', /Independent operation/],
  DGDetail: [farm.id, 'Standby generator values', '/deviceDg/real-time-dg', 'Operating values'],
  dgParams: [farm.id, 'Standby generator settings', '/screens/paramsController/diesel', /Stop SOC/],
  smartDeviceParams: [farm.id, 'Meter settings', CATEGORY, 'Basic parameters'],
  basicControllOwnner: [home.id, 'Inverter basic settings', CATEGORY, 'Basic parameters'],
  powerControllOwnner: [farm.id, 'Stable roof power control', CATEGORY, 'Power control'],
  loadManagement: [farm.id, 'Barn loads', CATEGORY, 'Load management'],
  maintenance: [home.id, 'Inverter maintenance', '/screens/paramsController/deviceMaintain', 'Restart'],
  deviceLog: [home.id, 'Inverter log', '/screens/paramsController/deviceLog', /Time-of-use plan/],
  warnDetail: [home.id, 'Fan runs slowly', 'distributor/warn/detail', /Clean the air inlet/],
};

for (const [key, [site, label, route, shows]] of Object.entries(targets)) {
  test(`a link to ${key} opens its page, and the back key returns to the chat`, async ({ page, app }) => {
    await showAnswer(page, app, answerTo(app.simulator, QUESTIONS.links, site));
    await press(link(page, label));
    await reachRoute(page, route);
    await expect(text(page, shows)).toBeVisible();
    await pressBack(page);
    // One press must lead straight to the chat, with no menu or list in between.
    await reachRoute(page, CHAT);
  });
}

test('web, mail and phone links go to the system', async ({ page, app }) => {
  await showAnswer(page, app, answerTo(app.simulator, QUESTIONS.links, home.id));
  // The array lives in the page, and the handle lets the test read it again on each poll. The
  // replacement is made after the chat is open, since loading the page anew would bring back the
  // browser's own `window.open`.
  const opened = await page.evaluateHandle(() => {
    const urls: unknown[] = [];
    window.open = (url) => {
      urls.push(url);
      return null;
    };
    return urls;
  });
  for (const label of ['www.example.com/help', 'service@example.com', '+49 30 1234567', 'hotline']) await press(link(page, label));
  await expect
    .poll(() => opened.jsonValue())
    .toEqual(['https://www.example.com/help', 'mailto:service@example.com', 'tel:+49301234567', 'tel:+49307654321']);
});

test('a link cannot make a shared station the user’s own', async ({ page, app }) => {
  // Comes before `showAnswer`, so that the chat is added to the state that the reset leaves.
  app.simulator.reset({ seed: 'stations', time: '2026-06-15T11:00:00Z' });
  // The link claims `isShare=false` for a device of the farm. The page opens all the same, but the
  // restart must be refused.
  await showAnswer(page, app, `[Restart it](@page:maintenance?sn=${farm.devices[0].sn}&isShare=false)`);
  await press(link(page, 'Restart it'));
  await tap(page, 'Restart');
  await expect(text(page, 'You do not have the right to do this')).toBeVisible();
});

test('a link to a page that the owner’s menu does not offer opens that menu', async ({ page, app }) => {
  // Home's grid code fixes the power.
  await showAnswer(page, app, `[Power](@page:powerControllOwnner?sn=${homeInverter})`);
  await press(link(page, 'Power'));
  // For the farm, the same kind of link reaches CATEGORY, as the table above has it.
  await reachRoute(page, '/screens/paramsController/index');
});

test('a link whose device is found after the user has left opens nothing', async ({ page, app }) => {
  await showAnswer(page, app, `[Log](@page:deviceLog?sn=${homeInverter})`);
  // The order makes the race certain: the request is held before the press, `asked` shows that the
  // search has begun, and the reply is let go only once the other page is reached.
  const devices = await hold(page, '**/station_device_list*');
  await press(link(page, 'Log'));
  await devices.asked;
  await openRoute(page, '/setting/lab');
  await reachRoute(page, '/setting/lab');
  await devices.answer();
  // Nothing shows that the reply has been dropped.
  await pause(page);
  expect(await currentRoute(page)).toBe('/setting/lab');
});

test('a hostile answer is only text, and gets no further than the user’s own pages', async ({ page, app }) => {
  await showAnswer(page, app, answerTo(app.simulator, QUESTIONS.hostile, home.id));
  for (const shown of ['A picture that is not fetched', /<script>alert\(1\)<\/script>/, 'Could not be loaded', 'one cell']) {
    await expect(text(page, shown)).toBeVisible();
  }
  for (const label of ['A path for a serial number', 'An unknown page', 'An action', 'Another app', 'A script']) {
    // The text is awaited first, because a count of 0 would also hold before the answer is drawn.
    await expect(text(page, label)).toBeVisible();
    await expect(link(page, label)).toHaveCount(0);
  }

  const chart = page.locator('iframe[title="chart"]').last().contentFrame();
  // The chart may not be ready for the first hover, so the whole block is repeated. Two positions
  // make the pointer move across the canvas in each attempt, and the short timeout leaves time for
  // more of them.
  await expect(async () => {
    await chart.locator('canvas').hover({ position: { x: 200, y: 100 } });
    await chart.locator('canvas').hover({ position: { x: 150, y: 100 } });
    await expect(chart.getByText('onerror').first()).toBeVisible({ timeout: 500 });
  }).toPass();
  // The tooltip has shown "onerror" as words; an image in the frame would mean that the value had
  // been read as markup.
  await expect(chart.locator('img')).toHaveCount(0);

  await press(link(page, 'Somebody else’s inverter'));
  await expect(text(page, 'This device is not in any of your stations.')).toBeVisible();
  expect(await currentRoute(page)).toBe(CHAT);
  // Checked after the message is on the screen, when the search has ended. Comparing with an empty
  // list makes a failure print the requests that matched.
  expect(app.simulator.requests.filter(({ path, query }) => /99930|delete/.test(path + JSON.stringify(query)))).toEqual([]);

  await press(link(page, 'The installer’s settings'));
  await reachRoute(page, CATEGORY);
  await expect(text(page, 'Basic parameters')).toBeVisible();
});

test('a chart that has streamed in has tabs, a legend and values, and is left out of the copy', async ({ page, app }) => {
  // One day with two series. The null of the second must appear as "--", not as 0.
  const tab = (name: string, first: string, second: string) => ({
    name,
    type: 'bar',
    xaxisData: ['Monday'],
    datasets: [
      { name: first, unit: 'kWh', values: [12.5] },
      { name: second, unit: 'kWh', values: [null] },
    ],
  });
  const data = { title: 'Energy', tabs: [tab('House', 'Made', 'Used'), tab('Grid', 'Bought', 'Sold')] };
  // Staged before the question is sent. The asterisks in "2*3*4" test that only real emphasis
  // loses its marks: the copy below drops those of "Here" and the chart's block, and turns the
  // dash into a bullet.
  stagedAnswers(app.simulator).push(`**Here** it is.\n\`\`\`json\n${JSON.stringify(data)}\n\`\`\`\n- 2*3*4 = 24`);
  await openChat(page, app);
  await field(page, 'Ask a question').fill('A chart, please');
  await tap(page, 'Send');
  await tap(page, 'Copy');
  await expect.poll(() => page.evaluate(() => navigator.clipboard.readText())).toBe('Here it is.\n\n• 2*3*4 = 24');

  const chart = page.locator('iframe[title="chart"]').last().contentFrame();
  // The pattern is anchored at both ends, so it covers everything that the frame shows and a
  // leftover series fails it. `12\.50?` accepts both 12.5 and 12.50.
  const expectValues = (values: RegExp) =>
    expect(async () => {
      for (const x of [140, 150]) await chart.locator('canvas').hover({ position: { x, y: 100 } });
      await expect(chart.locator('#root')).toHaveText(values, { timeout: 500 });
    }).toPass();
  await expectValues(/^MondayMade:\s+12\.50?\skWhUsed:\s+--\skWh$/);
  await tapTab(page, 'Grid');
  // The legend is part of the page, not of the chart's frame. Unticking "Sold" must remove its
  // line, so the last pattern ends after "Bought".
  await press(page.getByRole('checkbox', { name: 'Sold' }));
  await expectValues(/^MondayBought:\s+12\.50?\skWh$/);
});
