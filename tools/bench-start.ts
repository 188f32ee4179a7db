// Part of npm run bench: how long a signed-in owner waits for the overview.
import type { Browser, CDPSession, Page } from '@playwright/test';
import { signIn } from '../e2e/session';
import { startSimulator } from '../simulator/server';
import { median } from './median';

const slower = 4;

/** Settles once the tab bar and the page above it have been drawn. It looks only when the page changes. */
const watch = `shown = new Promise((done) => new MutationObserver((_, observer) => {
  const text = document.body?.textContent ?? '';
  if (!['Home', 'Settings'].every((tab) => text.includes(tab)) || !/E-today|Hello/.test(text)) return;
  observer.disconnect();
  // The frame's picture is there when the next task runs. A timer would let others go first.
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => done(performance.now());
  requestAnimationFrame(() => port2.postMessage(0));
}).observe(document, { childList: true, subtree: true }))`;

/**
 * A page outside the test library. Under its eyes every error that code makes and catches costs a reading of the whole file; the empty app
 * makes as many as the real one, so the two would look more alike than they are.
 */
async function openPage(session: CDPSession, url: string) {
  const { browserContextId } = await session.send('Target.createBrowserContext');
  const { targetId } = await session.send('Target.createTarget', { url, browserContextId, width: 375, height: 812 });
  const { sessionId } = await session.send('Target.attachToTarget', { targetId, flatten: false });

  const waiting = new Map<number, (value: unknown) => void>();
  const listen = (event: { sessionId: string; message: string }) => {
    if (event.sessionId !== sessionId) return;
    const { id, result } = JSON.parse(event.message);
    waiting.get(id)?.(result?.result?.value);
  };
  session.on('Target.receivedMessageFromTarget', listen);
  const send = async (method: string, params: object = {}) => {
    const id = waiting.size + 1;
    const value = new Promise((done) => waiting.set(id, done));
    await session.send('Target.sendMessageToTarget', { sessionId, message: JSON.stringify({ id, method, params }) });
    return value;
  };
  return {
    send,
    evaluate: (work: unknown, given?: unknown) =>
      send('Runtime.evaluate', { expression: `(${work})(${JSON.stringify(given)})`, awaitPromise: true, returnByValue: true }),
    async close() {
      session.off('Target.receivedMessageFromTarget', listen);
      await session.send('Target.disposeBrowserContext', { browserContextId });
    },
  };
}

/** Milliseconds from the request for the app until its first page has been drawn: at the first visit, and when it was open before. */
async function start(session: CDPSession, app: string, isSignedIn: boolean): Promise<number[]> {
  const { url, simulator, close } = await startSimulator({ port: 0, app });
  const elsewhere = `${url}/_simulator/mails`;
  const page = await openPage(session, elsewhere);
  const open = async (address: string) => {
    await page.send('Page.navigate', { url: address });
    return (await page.evaluate('() => shown')) as number;
  };
  const rest = () => new Promise((done) => setTimeout(done, 500));
  try {
    await page.send('Page.enable');
    await rest();
    if (isSignedIn) await signIn(page as unknown as Page, simulator);
    await page.send('Page.addScriptToEvaluateOnNewDocument', { source: watch });
    const times: number[] = [];
    // From the second visit on the browser keeps the compiled code.
    for (const rate of [slower, 1, 1, slower]) {
      await page.send('Emulation.setCPUThrottlingRate', { rate });
      times.push(await open(url));
      await rest();
      await page.send('Page.navigate', { url: elsewhere });
    }
    return [times[0], times[3]];
  } finally {
    await page.close();
    close();
  }
}

/** Prints how long a signed-in owner waits for the overview, against an empty app with the same libraries. */
export async function benchStart(browser: Browser, app: string, empty: string, runs: number) {
  const session = await browser.newBrowserCDPSession();
  const times = { app: [] as number[][], empty: [] as number[][] };
  // In turn, so that whatever else the machine does meets both.
  for (let run = 0; run <= runs; run++) {
    const one = { empty: await start(session, empty, false), app: await start(session, app, true) };
    if (run === 0) continue; // the first one warms up
    times.empty.push(one.empty);
    times.app.push(one.app);
  }
  console.log(`start, CPU ${slower} times slower, median of ${runs} (goal 1.3 x):`);
  for (const [visit, name] of ['first visit', 'open before, its code compiled as on a phone'].entries()) {
    const [ours, theirs] = [times.app, times.empty].map((rows) => median(rows.map((row) => row[visit])));
    console.log(`  ${name}: ${ours.toFixed(0)} ms, empty app ${theirs.toFixed(0)} ms: ${(ours / theirs).toFixed(2)} x`);
  }
}
