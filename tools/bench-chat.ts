// npm run bench -- --chat: an answer of 10,000 characters is typed into a chat of 200 messages, while the user writes the next question.
import type { Browser } from '@playwright/test';
import { button, field, fillIn, tap } from '../e2e/actions';
import { browserPhone, openRoute, signIn } from '../e2e/session';
import { answerTo, QUESTIONS } from '../simulator/assistant/answers';
import { addChat } from '../simulator/assistant/sessions';
import { startSimulator } from '../simulator/server';

/** The answer takes two minutes to type, and longer on a busy machine. */
const PATIENCE = 150_000;

/**
 * Times are in milliseconds: frames from one frame to the next, keys from a key press to its
 * picture, tasks the length of each long task. The other two count observer callbacks, not single
 * changes to the document.
 */
type Measured = { frames: number[]; keys: number[]; tasks: number[]; busiestFrame: number; changedElsewhere: number };

/** Runs in the page. No function in it has a name: tsx would mark it with a helper that the page lacks. */
function watch() {
  const measured: Measured = { frames: [], keys: [], tasks: [], busiestFrame: 0, changedElsewhere: 0 };
  // The object is shared through the window: the observers keep filling it, and the benchmark
  // fetches it with a second evaluate at the end.
  Object.assign(window, { measured });
  // The browser reports only tasks of 50 ms or more here, which is why an empty list is printed as
  // "under 50 ms".
  new PerformanceObserver((list) => measured.tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
    type: 'longtask',
  });
  // The frame's picture is there when the next task runs.
  addEventListener(
    'keydown',
    ({ timeStamp }) => requestAnimationFrame(() => setTimeout(() => measured.keys.push(performance.now() - timeStamp))),
    true,
  );

  // The first answer in the document is the one being typed, so its bubble must exist before this
  // runs. The others are finished and should not change any more.
  const [newest, ...earlier] = document.querySelectorAll('[data-testid="answer"]');
  const all = { subtree: true, childList: true, characterData: true };
  // An observer is called once for all changes made in one go. Two separate updates between two
  // frames therefore count as 2, however many nodes each touches.
  let changes = 0;
  new MutationObserver(() => changes++).observe(newest, all);
  for (const bubble of earlier) new MutationObserver(() => measured.changedElsewhere++).observe(bubble, all);
  (async () => {
    // Runs for as long as the page lives. The count returns to 0 after each frame has been
    // recorded, so busiestFrame holds the highest count of a single frame and not a sum.
    for (let before = await new Promise(requestAnimationFrame); ; changes = 0) {
      const now = await new Promise(requestAnimationFrame);
      measured.frames.push(now - before);
      measured.busiestFrame = Math.max(measured.busiestFrame, changes);
      before = now;
    }
  })();
}

/**
 * Sorts a copy and takes the value at the given part of the way, rounded down: of 200 values, 0.99
 * gives index 197. An empty list would throw, so the longest task is asked for only if there is
 * one.
 */
const at = (values: number[], part: number) =>
  [...values].sort((one, other) => one - other)[Math.floor((values.length - 1) * part)].toFixed(0);
const spread = (values: number[]) => `${at(values, 0.5)} ms, slowest of a hundred ${at(values, 0.99)} ms`;

export async function benchChat(browser: Browser, app: string) {
  const { url, simulator, close } = await startSimulator({ port: 0, app });
  const context = await browser.newContext(browserPhone);
  try {
    // A hundred questions, taking the three kinds in turn, each with its answer: 200 messages.
    const questions = Array.from({ length: 100 }, (_, index) => [QUESTIONS.today, QUESTIONS.table, QUESTIONS.code][index % 3]);
    addChat(simulator, { title: 'A long chat', talk: questions.map((one) => [one, answerTo(simulator, one, simulator.sites[0].id)]) });
    const page = await context.newPage();
    await page.goto(`${url}/_simulator/mails`);
    await signIn(page, simulator, { look: 'new' });
    await page.goto(url);
    await page.getByRole('tab').first().waitFor();
    await openRoute(page, '/setting/lab/aiBot');
    await tap(page, 'Earlier chats');
    await tap(page, 'A long chat');
    await button(page, 'Helpful').waitFor({ state: 'attached' });
    // The history keeps the focus until it has slid away.
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await fillIn(page, { 'Ask a question': QUESTIONS.long });
    await tap(page, 'Send');
    const thinking = page.getByText('Thinking...');
    // The watcher looks up the newest bubble only once, so the new answer has to be under way
    // before it starts.
    await thinking.waitFor();

    await page.evaluate(watch);
    // Ends when the answer is complete or the patience is used up. The time is checked only
    // between rounds, and a round types 50 characters at 150 ms each, so it can run over by some
    // 7.5 seconds.
    for (const end = Date.now() + PATIENCE; Date.now() < end && (await thinking.count()); ) {
      // Emptying the field keeps the draft from growing with each round. It sends no keydown, so
      // it adds nothing to the key times.
      await field(page, 'Ask a question').fill('');
      await page.keyboard.type('And what about tomorrow? '.repeat(2), { delay: 150 });
    }
    const { frames, keys, tasks, busiestFrame, changedElsewhere } = await page.evaluate(
      () => (window as never as { measured: Measured }).measured,
    );
    const { length } = await page.getByTestId('answer').first().innerText();
    // If the text "Thinking..." is still there, time ran out first and the length is that of an
    // unfinished answer.
    console.log(`a long answer in a chat of 200 messages, ${length} characters shown${(await thinking.count()) ? ' so far' : ''}:`);
    console.log(`  changes of its bubble in one frame: at most ${busiestFrame} (goal 1); of other bubbles: ${changedElsewhere} (goal 0)`);
    console.log(`  from frame to frame: ${spread(frames)}`);
    console.log(`  from a key to its letter: ${spread(keys)}`);
    console.log(`  longest task: ${tasks.length ? `${at(tasks, 1)} ms` : 'under 50 ms'}`);
  } finally {
    await context.close();
    close();
  }
}
