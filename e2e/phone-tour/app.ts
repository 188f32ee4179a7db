import type { RouteName } from '../../src/base/routes';
import type { StorageKey } from '../../src/base/storage';
// The real app with the phone's components, and what a person does to it. Its clock only moves when all that it asked has been answered.
import { TOUR_TIME } from '../tour/scene';
import type { Step } from '../tour/types';
import { type Outside, real, sleep } from './outside';
import { inFront, kindOf, labelOf, nativeViews, textOf, textsOf, type View } from './views';

const TICK = 50;
/** The app rests when nothing has come or been rendered for so many ticks. */
const QUIET_TICKS = 4;
/** A page that never rests is looked at all the same. */
const MOST_TICKS = 60;
/** Only ends the wait for something that never comes, in ms. */
const PATIENCE = 15_000;
/** Buttons take one press a second. */
const PRESS_GUARD = 1000;

const touch = { persist() {}, preventDefault() {}, stopPropagation() {}, nativeEvent: { pageX: 0, pageY: 0, locationX: 0, locationY: 0 } };
const layout = { persist() {}, nativeEvent: { layout: { x: 0, y: 0, width: 343, height: 420 } } };

export type PhoneApp = Awaited<ReturnType<typeof startApp>>;

/** Loads all modules anew, so that no stop depends on another. `hasFailed` ends every wait. */
export async function startApp(outside: Outside, hasFailed: () => boolean) {
  jest.resetModules();
  jest.useFakeTimers({ now: Date.parse(TOUR_TIME), doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate', 'clearImmediate'] });

  const { Component, createElement, Profiler }: typeof import('react') = require('react');
  const { Dimensions }: typeof import('react-native') = require('react-native');
  const size = { width: 375, height: 812, scale: 2, fontScale: 1 };
  Dimensions.set({ window: size, screen: size });
  const { fireEvent, render }: typeof import('@testing-library/react-native') = require('@testing-library/react-native/pure');
  const { StorageUtils }: typeof import('../../src/base/storage') = require('../../src/base/storage');
  for (const [key, value] of Object.entries(outside.scene.stored)) await StorageUtils.add(key as StorageKey, value);
  const { currentRouteName, openRoute }: typeof import('../../src/base/navigationRef') = require('../../src/base/navigationRef');
  const { App }: typeof import('../../src/root/App') = require('../../src/root/App');

  /** React logs an error that a boundary catches. One that nothing catches would get lost here. */
  // biome-ignore lint/correctness/noComponentHookFactories: every start has a React of its own
  class Guarded extends Component {
    state = { hasCrashed: false };
    static getDerivedStateFromError = () => ({ hasCrashed: true });
    render = () => (this.state.hasCrashed ? null : createElement(App));
  }

  let renders = 0;
  // React renders by itself, as on a phone.
  Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false });
  const screen = render(createElement(Profiler, { id: 'app', onRender: () => renders++ }, createElement(Guarded)));
  const root = () => screen.UNSAFE_root;

  const laidOut = new WeakSet<View>();
  function layOut() {
    for (const view of nativeViews(root()).filter((one) => one.props.onLayout && !laidOut.has(one))) {
      laidOut.add(view);
      view.props.onLayout(layout);
      // A list renders beyond its first rows only when it knows this.
      view.props.onContentSizeChange?.(343, 4000);
    }
  }

  async function rest() {
    for (let tick = 0, quiet = 0; tick < MOST_TICKS && quiet < QUIET_TICKS; tick++) {
      const before = renders + outside.events;
      jest.advanceTimersByTime(TICK);
      if (quiet === 0) layOut();
      await outside.answered();
      quiet = renders + outside.events === before ? quiet + 1 : 0;
    }
  }

  /** Gives what `find` finds in the app at rest, or nothing when it never does. */
  async function until<T>(find: () => T): Promise<T> {
    for (const end = real.Date.now() + PATIENCE; ; await sleep(TICK * QUIET_TICKS)) {
      await rest();
      const found = find();
      if (found || hasFailed() || real.Date.now() > end) return found;
    }
  }

  /** Sheets come last in the tree: the last match is the one in front. */
  const control = (name: string) => {
    const views = inFront(root());
    const named = views.filter((view) => labelOf(view) === name || textOf(view) === name);
    const last = named.at(-1);
    // Some rows draw their text over their button.
    return last && !isPressable(last) ? (named.findLast(isPressable) ?? last) : last;
  };
  const field = (name: string) =>
    inFront(root()).findLast((view) => kindOf(view) === 'TextInput' && [labelOf(view), view.props.placeholder].includes(name));

  async function perform(step: Step) {
    if ('open' in step) {
      await rest();
      return openRoute(step.open as RouteName, step.params);
    }
    const view = await until(() => ('tap' in step ? control(step.tap) : field(step.fill)));
    if (!view) throw new Error(`${JSON.stringify(step)} is not on "${currentRouteName()}"`);
    if ('fill' in step) {
      fireEvent(view, 'focus', touch);
      fireEvent.changeText(view, step.text);
    } else if (/Switch/.test(kindOf(view))) fireEvent(view, 'valueChange', !view.props.value);
    else fireEvent.press(view, touch);
  }

  return {
    root,
    until,
    route: () => currentRouteName() ?? '',
    texts: () => textsOf(inFront(root())),
    async walk(steps: Step[] = []) {
      for (const [index, step] of steps.entries()) {
        const isRepeat = 'tap' in step && steps.slice(0, index).some((earlier) => 'tap' in earlier && earlier.tap === step.tap);
        if (isRepeat) jest.advanceTimersByTime(PRESS_GUARD);
        await perform(step);
      }
    },
    async close() {
      screen.unmount();
      await outside.answered();
      outside.hangUp();
      jest.clearAllTimers();
    },
  };
}

const isPressable = (view: View | null): boolean =>
  !!view && (!!view.props.onPress || !!view.props.onValueChange || isPressable(view.parent));
