import type { PageClock } from '../clock';

/** What the page in front shows. */
export type Sight = {
  route: string;
  /** All that can be read or heard: texts, values of fields, placeholders, labels. */
  texts: string[];
  /** The visible texts, without the header's title, the tab bar and the toasts. */
  content: string[];
  /** The toasts and other alerts since `startTiming`, also those that have gone. */
  alerts: string[];
  isBusy: boolean;
  /** Something besides the header and the tab bar can be pressed or pulled. */
  hasWayOn: boolean;
};

export type Probe = {
  /** Resolves when nothing has been requested or rendered for a moment. A page that never rests resolves too, after some rounds. */
  rest(): Promise<void>;
  /** Sets the page's clock forward. */
  skip(ms: number): void;
  /** Does all that could load the page again: presses "Try again", pulls it down, and gives every poll its next turn. */
  loadAgain(): Promise<void>;
  /** Resolves when the texts have stopped moving. */
  standStill(): Promise<void>;
  sight(): Sight;
  /** Notes which pages are open. `restorePages` closes all that were opened since. */
  keepPages(): void;
  /** Fills in the fields and presses whatever can be pressed, also in the dialogs that open, and returns from the pages that open. */
  pressAll(): Promise<void>;
  restorePages(): void;
  /** How many intervals are running. */
  intervals(): number;
  startTiming(): void;
  /** Since `startTiming`, in ms: from the last reply (or the opening) to the frame with the last new content, and the longest task. */
  timing(): { toContent: number; longestTask: number };
};

/**
 * Runs in the browser before the app, so it may use nothing outside itself. It waits on the page's own timers only: they keep their order
 * with the app's timers however slow the machine is.
 */
export function installProbe(startTime: number) {
  const { clock } = window as unknown as { clock: PageClock };
  clock.skip(startTime - Date.now());
  const REST_MS = 120;
  const PULL = '[data-testid="pull-to-refresh"]';

  const realInterval = window.setInterval.bind(window);
  const realClear = window.clearInterval.bind(window);
  const intervals = new Map<unknown, () => void>();
  Object.assign(window, {
    setInterval(callback: () => void, ms?: number) {
      const id = realInterval(callback, ms);
      intervals.set(id, callback);
      return id;
    },
    clearInterval(id?: number) {
      realClear(id);
      intervals.delete(id);
    },
  });

  const alerts = new Set<string>();
  let pending = 0;
  let events = 0;
  let repliedAt = 0;
  let toContent = 0;
  let longestTask = 0;
  const replied = () => {
    events++;
    repliedAt = performance.now();
  };
  const track = () => {
    pending++;
    return () => {
      pending--;
      replied();
    };
  };

  const { send } = XMLHttpRequest.prototype;
  XMLHttpRequest.prototype.send = function (body) {
    const done = track();
    // Not "loadend": the app's own handler of that has run by then.
    this.addEventListener('readystatechange', () => this.readyState === 4 && done());
    send.call(this, body);
  };
  const realFetch = window.fetch;
  window.fetch = (...given) => realFetch(...given).finally(track());
  window.WebSocket = class extends WebSocket {
    constructor(...given: ConstructorParameters<typeof WebSocket>) {
      super(...given);
      this.addEventListener('message', replied);
    }
  };

  new MutationObserver((changes) => {
    events++;
    for (const { textContent } of document.querySelectorAll('[role="alert"]')) if (textContent) alerts.add(textContent);
    for (const node of changes.flatMap(({ addedNodes }) => [...addedNodes])) {
      if (!(node instanceof HTMLScriptElement && node.src) || document.readyState !== 'complete') continue;
      const done = track();
      for (const end of ['load', 'error']) node.addEventListener(end, done);
    }
    // What only goes, such as a spinner, is no content.
    if (changes.every(({ type, addedNodes }) => type === 'childList' && addedNodes.length === 0)) return;
    const from = repliedAt;
    // The frame has been painted when the task after it runs.
    requestAnimationFrame(() => setTimeout(() => (toContent = performance.now() - from)));
  }).observe(document, { subtree: true, childList: true, characterData: true });
  new PerformanceObserver((list) => {
    // Not those of a frame, such as the map's.
    const own = list.getEntries().filter(({ name }) => name === 'self');
    longestTask = Math.max(longestTask, ...own.map(({ duration }) => duration));
  }).observe({ type: 'longtask' });

  /** Pages below the one in front are hidden from screen readers; so are pictures, whose texts do count. */
  function* inFront(parent: Element = document.body): Generator<Element> {
    for (const element of parent.children) {
      const isCovered = element.ariaHidden === 'true' && element.clientWidth >= innerWidth && element.clientHeight > innerHeight / 2;
      if (isCovered || element.matches('script, style, noscript') || getComputedStyle(element).display === 'none') continue;
      yield element;
      yield* inFront(element);
    }
  }
  const ownText = ({ childNodes }: Element) =>
    [...childNodes]
      .map((node) => (node instanceof Text ? node.data : ''))
      .join('')
      .trim();
  const isVisible = (element: Element) => element.checkVisibility({ opacityProperty: true, visibilityProperty: true });
  const wait = (ms: number) => new Promise((done) => setTimeout(() => requestAnimationFrame(done), ms));

  const navigation = () =>
    (window as never as { app: { navigation: { getRootState(): object; resetRoot(state?: object): void } } }).app.navigation;
  let keptPages: object | undefined;

  const probe: Probe = {
    async rest() {
      for (let round = 0, seen = -1; round < 25 && (pending > 0 || seen !== events); round += pending > 0 ? 0.1 : 1) {
        seen = events;
        await wait(REST_MS);
      }
    },
    skip: clock.skip,
    async loadAgain() {
      const all = [...inFront()].filter(isVisible);
      for (const text of all.filter((one) => /^(Try again|Refresh)$/.test(ownText(one) || (one.ariaLabel ?? ''))))
        (text as HTMLElement).click();
      for (const box of all.filter((one) => one.matches(PULL))) box.dispatchEvent(new WheelEvent('wheel', { deltaY: -1000 }));
      for (const turn of [...intervals.values()]) turn();
      // A turned wheel counts as let go after a moment.
      await wait(250);
    },
    async standStill() {
      const layout = () =>
        [...inFront()]
          .filter(ownText)
          .map((element) => element.getBoundingClientRect())
          .map(({ x, y }) => `${Math.round(x)},${Math.round(y)}`)
          .join();
      for (let round = 0, seen = ''; round < 15 && seen !== layout(); round++) {
        seen = layout();
        await wait(REST_MS);
      }
    },
    sight() {
      const all = [...inFront()];
      const title = all.find((element) => element.matches('h1'));
      const headerEnd = title && title.getBoundingClientRect().top < 60 ? title.getBoundingClientRect().bottom : 0;
      const isFrame = (element: Element) => {
        const { top, height } = element.getBoundingClientRect();
        return top + height / 2 < headerEnd || !!element.closest('[role="tablist"], [role="alert"]');
      };
      const body = all.filter((element) => isVisible(element) && !isFrame(element));
      const has = (selector: string) => body.some((element) => element.matches(selector));
      const fieldValue = (element: Element) => (element.matches('input, textarea') ? (element as HTMLInputElement).value : '');
      return {
        route: (window as { app?: { currentRoute(): string | undefined } }).app?.currentRoute() ?? '',
        texts: all
          .flatMap((one) => [ownText(one), fieldValue(one), one.ariaLabel ?? '', one.getAttribute('placeholder') ?? ''])
          .filter(Boolean),
        content: body.map((one) => (one.matches('iframe, video, input, textarea') ? `<${one.localName}>` : ownText(one))).filter(Boolean),
        alerts: [...alerts],
        // A list's footer may spin below the window's edge until somebody scrolls there.
        isBusy: body.some(
          (one) =>
            one.matches('[role="progressbar"]:not([aria-valuenow]), [aria-busy="true"]') && one.getBoundingClientRect().top < innerHeight,
        ),
        hasWayOn: has(`:is(button, a, [role="button"], [role="link"], [tabindex="0"]):not([aria-disabled="true"]), ${PULL}`),
      };
    },
    keepPages() {
      keptPages = navigation().getRootState();
    },
    restorePages: () => navigation().resetRoot(keptPages),
    async pressAll() {
      const pressed = new Set<string>();
      const here = navigation().getRootState();
      const routeNow = () => (window as { app?: { currentRoute(): string | undefined } }).app?.currentRoute();
      const route = routeNow();
      const inView = (selector: string) =>
        [...document.querySelectorAll<HTMLElement>(selector)].filter((one) => !one.closest('[aria-hidden="true"]') && isVisible(one));
      const fill = (field: HTMLElement) => {
        const kind = field.matches('input') ? HTMLInputElement : HTMLTextAreaElement;
        const isMail = /mail/i.test(field.getAttribute('placeholder') ?? '');
        Object.getOwnPropertyDescriptor(kind.prototype, 'value')?.set?.call(field, isMail ? 'somebody@example.com' : '5');
        for (const type of ['input', 'focusout']) field.dispatchEvent(new Event(type, { bubbles: true }));
      };
      /** Ends with the calls of this press, or when it has opened another page. Not `rest`: a page that polls never rests. */
      const settle = async (before: number) => {
        for (let turn = 0; routeNow() === route && (turn < 2 || (pending > before && turn < 20)); turn++) await wait(30);
      };
      for (let round = 0; round < 60; round++) {
        const dialog = inView('[aria-modal="true"]').at(-1);
        const within = (selector: string) => inView(selector).filter((one) => !dialog || dialog.contains(one));
        const nameOf = (one: HTMLElement) => `${dialog ? 'dialog: ' : ''}${one.ariaLabel || one.textContent?.trim().slice(0, 40)}`;
        for (const field of within('input, textarea')) if (!(field as HTMLInputElement).value) fill(field);
        const open = within(':is(button, a, [role], [tabindex="0"]):not([aria-disabled="true"], [role="tab"])').filter(
          (one) =>
            getComputedStyle(one).cursor === 'pointer' &&
            !pressed.has(nameOf(one)) &&
            // Whoever has signed out or given up a shared station sees less on the pages that follow.
            !/^(Back|Sign out|Unbind)$/.test(one.ariaLabel || (one.textContent ?? '')),
        );
        const before = pending;
        // What closes a dialog comes last.
        const target = open.find((one) => !/(Cancel|Close|No)$/.test(nameOf(one))) ?? open[0];
        if (!target && !dialog) break;
        if (target) {
          pressed.add(nameOf(target));
          target.click();
        } else document.dispatchEvent(new KeyboardEvent('keyup', { key: 'Escape', bubbles: true }));
        await settle(before);
        clock.skip(1000);
        if (routeNow() !== route) {
          navigation().resetRoot(here);
          await settle(before);
        }
      }
    },
    intervals: () => intervals.size,
    startTiming() {
      alerts.clear();
      repliedAt = performance.now();
      toContent = 0;
      longestTask = 0;
    },
    timing: () => ({ toContent, longestTask }),
  };
  Object.assign(window, { probe });
}
