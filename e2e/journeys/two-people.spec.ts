/*
 * Checks that nothing of one person is left for the next who signs in on the same device, after a
 * sign-out and after an expired session. `twoPeople` prepares two accounts with a station each.
 * The first person walks through the pages while `watchFor` records which of their traces appear.
 * `expectNothingLeft` then searches storage, memory, pages and requests for the same traces while
 * the second person repeats the walk. Traces are plain strings found by substring, so they must be
 * words that the app would not show by itself.
 */
import type { Page } from '@playwright/test';
import { dismissSeededAnnouncement, raiseAlarm } from '../../simulator/alarms';
import { addChat, stagedAnswers } from '../../simulator/assistant/sessions';
import { releaseFirmware } from '../../simulator/firmware';
import { defaultPassword } from '../../simulator/seeds/seeds';
import type { Simulator } from '../../simulator/simulator';
import type { Site } from '../../simulator/sites';
import { backTo, button, field, fillIn, press, reachRoute, tap, tapAgain, tapTab, tapText, text, tick } from '../actions';
import { expect, test } from '../app';
import { agreeToDisclaimer, giveWifi, signInAs } from '../steps';
import { TOUR_TIME } from '../tour/scene';

type Person = { email: string; name: string; site: Site; sn: string };

/** Two people with one station each, who have nothing in common. */
function twoPeople(simulator: Simulator, ...accounts: [string, string]): Person[] {
  simulator.reset({ time: TOUR_TIME });
  // Needs a name that does not occur in labels of the app, or the search for traces would find it
  // everywhere.
  simulator.sites[0].name = 'Villa Rosa';
  return accounts.map((id, index) => {
    // Names and sites are paired with the accounts by position: the first account gets the first
    // name and the first site. There are two names, so a third account would have none.
    const [email, name, site] = [`${id}@example.com`, ['Annika', 'Bruno'][index], simulator.sites[index]];
    const account = simulator.accounts.find((one) => one.account === email);
    if (!account) throw new Error(`There is no account ${email}.`);
    // Replaces the account's stations with a single one, so that the two people share none.
    Object.assign(account, { userName: name, siteIds: [site.id] });
    site.orgId = simulator.organisations.find(({ orgCode }) => orgCode === account.orgCode)?.id;
    dismissSeededAnnouncement(simulator, account);
    const { sn } = site.devices[0];
    // Both get the same kind of alarm, so the walks find an entry with the person's own serial
    // number in each message list.
    raiseAlarm(simulator, sn, 'W021');
    return { email, name, site, sn };
  });
}

/** The simulator's tokens hold the e-mail address, so they count too. */
const tracesOf = ({ email, name, site, sn }: Person) => [email, name, site.name, site.address, sn];
/**
 * Keeps the order of `traces`, so a complete result can be compared with `toEqual(traces)`. With
 * traces a, b, c and a text holding c and a, the result is a, c.
 */
const among = (traces: string[], all: string) => traces.filter((trace) => all.includes(trace));

/** Notes each trace that stands in the document from now on, be it for one frame or on a covered page. */
async function watchFor(page: Page, traces: string[]) {
  // The set lives in the page and is reached through a handle. A reload would destroy it and make
  // the later read fail, so a watch spans one run of the app.
  const found = await page.evaluateHandle((wanted) => {
    const seen = new Set<string>();
    const look = () => {
      // What is typed into a field is not part of `textContent`, so the values are gathered
      // separately.
      const typed = [...document.querySelectorAll<HTMLInputElement>('input, textarea')].map(({ value }) => value);
      const all = [document.body.textContent, ...typed].join();
      for (const trace of wanted) if (all.includes(trace)) seen.add(trace);
    };
    new MutationObserver(look).observe(document.body, { subtree: true, childList: true, characterData: true, attributes: true });
    // The observer reports changes from here on. This call covers what already stands on the page.
    look();
    return seen;
  }, traces);
  // Filters the wanted list rather than returning the set, so the answer comes in the order of
  // `traces`, not in that of appearance.
  return () => found.evaluate((seen, wanted) => wanted.filter((trace) => seen.has(trace)), traces);
}

/** All that is stored, but for the accounts that the sign-in page offers: it remembers them on purpose. */
const stored = (page: Page) =>
  page.evaluate(() =>
    [...Object.entries(localStorage), ...Object.entries(sessionStorage)].filter(([key]) => !/^account$|_STATION$/.test(key)).join('\n'),
  );

type Handles = { app: { state(): object; navigation: { getRootState(): object } } };

/** The whole store and the parameters of all routes: what any page could draw from, also one that no walk opens. */
const inMemory = (page: Page) =>
  page.evaluate(() => {
    const { app } = window as never as Handles;
    // Turned into one text, so that `among` finds a trace at any depth of the store or the routes.
    return JSON.stringify([app.state(), app.navigation.getRootState()]);
  });

async function expectForgotten(page: Page, traces: string[]) {
  // Polled, since the app may still be clearing up when the sign-in page appears. The label tells
  // which place still held something.
  await expect.poll(async () => among(traces, await stored(page)), 'in storage').toEqual([]);
  await expect.poll(async () => among(traces, await inMemory(page)), 'in memory').toEqual([]);
}

/** The second person signs in without a restart of the app, and walks the same pages. */
async function expectNothingLeft(page: Page, simulator: Simulator, second: Person, traces: string[], walk: () => Promise<void>) {
  await reachRoute(page, 'login');
  // Before the second person's data can cover what was left.
  await expectForgotten(page, traces);
  await fillIn(page, { 'E-mail address': second.email });
  // Starts before the sign-in, so that the first frames after it are covered as well.
  const seen = await watchFor(page, traces);
  await signInAs(page, second.email, defaultPassword);
  await walk();

  expect(await seen(), 'on a page').toEqual([]);
  await expectForgotten(page, traces);
  // The last sign-in is the second person's. Earlier requests rightly hold the first person's data
  // and are cut off; from here on none may.
  const signIn = simulator.requests.findLastIndex(({ path }) => path === '/app/user/login');
  expect(among(traces, JSON.stringify(simulator.requests.slice(signIn))), 'in a request').toEqual([]);
}

/** Opens the search field, with the earlier searches below it, and searches. */
async function search(page: Page, words: string) {
  // Covered pages can still be in the document, so the last field is the one on top. The words go
  // to whatever has the focus, which is why the field is pressed first.
  await press(page.getByRole('searchbox').last());
  await page.keyboard.type(words);
  await page.keyboard.press('Enter');
}

/**
 * Starts on the overview and ends on the assistant's page, where both callers carry on. The checks
 * do double duty: they show that the person's own data is there, and they hold each page until its
 * traces could be noted.
 */
async function ownerWalk(page: Page, { email, site, sn }: Person) {
  await expect(button(page, site.name)).toBeVisible();
  await expect(page.getByTestId('node-PV')).toBeVisible();
  await tapAgain(page, 'Menu');
  await tapText(page, 'Basic Info');
  await expect(text(page, site.address)).toBeVisible();
  await backTo(page, 'owner/overview_stack');
  await tapAgain(page, 'Messages');
  await tapText(page, 'Alarm messages');
  await expect(button(page, new RegExp(sn))).toBeVisible();
  await backTo(page, 'message/center', 'owner/overview_stack');

  await tapTab(page, 'Devices');
  await press(page.getByRole('link', { name: new RegExp(`${sn}.*Current power`) }));
  await expect(text(page, 'On the grid')).toBeVisible();
  await tapTab(page, 'Historical info');
  await expect(text(page, 'Export >')).toBeVisible();
  await tapTab(page, 'Alarms');
  await expect(text(page, 'Fan runs slowly')).toBeVisible();
  await tapTab(page, 'Real-time Info');
  await backTo(page, 'owner/device_stack');

  await tapTab(page, 'Me');
  await expect(text(page, email)).toBeVisible();
  await tap(page, 'My stations');
  await expect(text(page, site.address)).toBeVisible();
  // The search leaves the station's name in storage, which the test later counts on finding there.
  await search(page, site.name);
  await backTo(page, 'owner/settings');

  await tapTab(page, 'Service');
  await tapText(page, 'Lab');
  // The first owner's agreement does not count for the second.
  await press(page.getByRole('switch', { name: 'AI assistant', checked: false }));
  await tick(page, 'I have read and agree');
  await tap(page, 'Agree and continue');
  await expect(button(page, 'Earlier chats')).toBeVisible();
}

test('after a sign-out the next owner finds nothing of the first', async ({ app, page }) => {
  test.slow();
  const { simulator } = app;
  const [first, second] = twoPeople(simulator, 'owner', 'neighbour');
  // The second owner gets a chat of their own, so that their list can be told from an empty one
  // and from the first owner's.
  addChat(simulator, { account: 'neighbour', title: 'Yield in May' });
  const [question, answer, unsent] = ['Are we away in August?', 'The house is empty then.', 'The key is under the mat'];
  // The answer is fixed in advance, so its exact text can serve as a trace.
  stagedAnswers(simulator).push(answer);
  const traces = [...tracesOf(first), question, answer, unsent];
  await app.open({ account: 'owner', look: 'new' });
  const seen = await watchFor(page, traces);

  // The second station has several inverters, and so no such entry.
  await tapText(page, 'System strategy');
  await expect(page.getByRole('radio', { name: 'Self-consumption' })).toBeVisible();
  await backTo(page, 'owner/overview_stack');
  await ownerWalk(page, first);
  await fillIn(page, { 'Ask a question': question });
  await tap(page, 'Send');
  await expect(button(page, 'Not helpful')).toBeVisible();
  // Typed but not sent: a draft must be forgotten just like a sent question.
  await fillIn(page, { 'Ask a question': unsent });
  await backTo(page, '/setting/lab', 'owner/service');
  await tapTab(page, 'Me');
  await tapText(page, first.email);
  // The counter-check for all that follows. A trace that was not seen now would prove nothing by
  // being absent later.
  expect(await seen()).toEqual(traces);
  // Shows that `stored` can find traces at all, and `inMemory` below likewise, so that their empty
  // results after the sign-out mean something.
  expect(among(traces, await stored(page))).toEqual(expect.arrayContaining([first.site.name, question]));
  expect(among(traces, await inMemory(page))).toContain(first.email);
  await tap(page, 'Sign out');

  await expectNothingLeft(page, simulator, second, traces, async () => {
    await ownerWalk(page, second);
    await tap(page, 'Earlier chats');
    await expect(text(page, 'Yield in May')).toBeVisible();
  });
});

/**
 * Starts on the list of stations and ends on the station's devices, where `openBasicParameters`
 * can follow. The organisation is passed in because it is not part of `Person`.
 */
async function installerWalk(page: Page, { email, site, sn }: Person, organisation: string) {
  await expect(text(page, site.address)).toBeVisible();
  await tapTab(page, 'Service');
  await tap(page, 'Alarms');
  await expect(button(page, new RegExp(sn))).toBeVisible();
  await backTo(page, 'distributor/service');

  await tapTab(page, 'Settings');
  await expect(text(page, email)).toBeVisible();
  await tap(page, 'Organisations');
  await expect(text(page, organisation)).toBeVisible();
  await backTo(page, 'distributor/settings');
  await tap(page, 'Exported files');
  await expect(page.getByRole('listitem').first()).toContainText(site.name);
  await backTo(page, 'distributor/settings');
  await tap(page, 'Firmware upgrade');
  await expect(button(page, new RegExp(`^${sn}.*Latest version`))).toBeVisible();
  await backTo(page, 'distributor/settings');

  await tapTab(page, 'Stations');
  await search(page, site.name);
  await tapAgain(page, new RegExp(site.address));
  await tapTab(page, 'Devices');
  await expect(text(page, sn)).toBeVisible();
}

async function openBasicParameters(page: Page) {
  await press(page.getByRole('button', { name: 'Parameter Settings' }).first());
  await agreeToDisclaimer(page);
  await tap(page, 'Basic parameters');
}

test('after a session has expired in the middle of a write, the next installer finds nothing of the first', async ({ app, page }) => {
  test.slow();
  const { simulator } = app;
  const [first, second] = twoPeople(simulator, 'installer', 'australia');
  // Released for both inverters before the app opens, because the walk looks for each serial
  // number on the upgrade page.
  for (const { sn } of [first, second]) releaseFirmware(simulator, sn);
  const [logger, wifiPassword, unsent] = ['A1L24071906000A7', 'Workbench7', '47.3'];
  // The unsent value is not among the traces. It is checked at the end through the field itself.
  const traces = [...tracesOf(first), 'Sunward Solar', logger, wifiPassword];
  await app.open(null);
  await signInAs(page, first.email, defaultPassword);
  const seen = await watchFor(page, traces);

  await installerWalk(page, first, 'Sunward Solar');
  await tap(page, 'Add');
  await tap(page, 'Add Devices');
  await tap(page, logger);
  await tap(page, 'WiFi');
  await expect(text(page, 'Set up later')).toBeVisible();
  await giveWifi(page, 'classic', wifiPassword);
  await reachRoute(page, '/station/device/addCaptureRods');
  await tap(page, 'Complete');
  // The new logger brings a second inverter to the first installer's station.
  await expect(page.getByRole('tab', { name: 'Inverter (2)' })).toBeVisible();
  expect(await seen()).toEqual(traces);
  expect(among(traces, await stored(page))).toEqual(expect.arrayContaining([first.site.name, logger, wifiPassword]));

  await openBasicParameters(page);
  await fillIn(page, { 'On-grid End SOC': unsent });
  expect(among(traces, await inMemory(page))).toEqual(expect.arrayContaining([first.email, first.sn]));
  // Ends all sessions at the moment the write goes out, then lets it through, so it reaches a
  // cloud that no longer knows the session.
  await page.route('**/iot/direct/sendCmd', (route) => {
    simulator.sessions.clear();
    return route.continue();
  });
  // Watched from before the tap, as the message may be gone once the sign-in page is reached.
  const told = await watchFor(page, ['Your session has expired.']);
  await tap(page, 'Confirm');
  await reachRoute(page, 'login');
  expect(await told()).toHaveLength(1);

  await expectNothingLeft(page, simulator, second, traces, async () => {
    await installerWalk(page, second, 'Polar Energy');
    await openBasicParameters(page);
    // The second installer sees the value of their own device, not the 47.3 that the first had
    // typed.
    await expect(field(page, 'On-grid End SOC')).toHaveValue('20.0');
  });
});
