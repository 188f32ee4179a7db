/*
 * Registers one Jest test for each named stop: the scene is set, the app starts, and `visit` walks
 * it to the page. Faults from the console, the rendered views, the texts and the simulator all go
 * into one shared list, so the tests rely on running one after another. A failed visit does not
 * end the test at once: the app is closed first, and then one error tells all that was found.
 */
import { format } from 'node:util';
import { tourStops } from '../tour/pages';
import { toDeviceHome } from '../tour/scene';
import { faultyTexts } from '../tour/texts';
import type { Stop } from '../tour/types';
import { type PhoneApp, startApp } from './app';
import { type Outside, startOutside } from './outside';
import { phoneFaults } from './views';

async function visit(app: PhoneApp, stop: Stop) {
  const reach = async (route: string) => {
    if (!(await app.until(() => app.route() === route))) throw new Error(`the app is at "${app.route()}", not at "${route}"`);
  };
  // The result is not checked here. An app that hangs at its start is told by the next `reach`,
  // which names the route it is at.
  await app.until(() => app.route() === stop.route || !['', 'loading'].includes(app.route()));
  if (stop.device) {
    await app.walk(toDeviceHome(stop.device, stop.role));
    await reach('directConnection/home');
  }
  await app.walk(stop.before);
  // A stop with params is opened even if the route matches already, as the name of a route does
  // not tell which params it was opened with.
  if (!stop.arrives && (app.route() !== stop.route || stop.params))
    await app.walk([{ open: stop.target.name, params: stop.target.params }]);
  await reach(stop.route);
  await app.walk(stop.steps);
  const { shows = '' } = stop;
  if (!(await app.until(() => app.texts().some((text) => text.includes(shows)))))
    throw new Error(`"${shows}" is not shown, but: ${app.texts().join(' | ').slice(0, 400)}`);
}

/** Makes a test of each of these stops. */
export function walk(titles: string[]) {
  let outside: Outside;
  let problems: string[] = [];

  beforeAll(() => {
    outside = startOutside();
    Object.assign(globalThis, { outside });
    for (const way of ['log', 'warn'] as const) console[way] = () => {};
    // React logs what an error boundary has caught.
    console.error = (...given) => problems.push(`logged: ${format(...given).slice(0, 800)}`);
  });
  afterAll(() => outside.stop());

  for (const stop of tourStops().filter(({ title }) => titles.includes(title))) {
    (stop.browserOnly ? test.skip : test)(`${stop.feature}: ${stop.title}`, async () => {
      // The console handler reads the variable at each call, so it writes to the new list from
      // here on.
      problems = [];
      await outside.setScene(stop);
      const app = await startApp(outside, () => problems.length > 0);
      try {
        await visit(app, stop);
        problems.push(...phoneFaults(app.root()), ...faultyTexts(app.texts(), stop.allow).map((text) => `shows "${text}"`));
      } catch (error) {
        problems.push(`on the way: ${(error as Error).stack?.slice(0, 800)}`);
      }
      await app.close();
      problems.push(...(await outside.unknownCalls()).map((call) => `the simulator cannot answer ${call}`));
      // The set drops repeats, such as an error that was logged twice in the same words.
      if (problems.length) throw new Error([stop.screen, ...new Set(problems)].join('\n- '));
    });
  }
}
