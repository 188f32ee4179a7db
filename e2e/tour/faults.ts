// What the tour asks of a page whose calls fail.
import type { Fault, Report } from './guide';
import type { Sight } from './probe';
import type { Stop } from './types';

export const FAULT_KINDS = ['refuse', 'drop', 'empty', 'nulls', 'hollow'] as const;

const TELLS_FAILURE = /fail|could not|couldn't|try again|refuses/i;

const missing = (from: Sight, to: Sight) => from.content.filter((text) => !to.content.includes(text));
const some = (texts: string[]) => JSON.stringify(texts.slice(0, 5));

/** What a page lacks under a fault, beside the same page when all went well. */
export function lacksUnder({ kind }: Pick<Fault, 'kind'>, stop: Pick<Stop, 'failsQuietly' | 'noRetry'>, sound: Sight, broken: Sight) {
  const lost = missing(sound, broken);
  const added = missing(broken, sound);
  // An empty reply, or one of nulls, may mean that there is nothing: "no data" is then all that a page can say.
  const hasFailed = kind === 'refuse' || kind === 'drop';
  const isTold = broken.alerts.length > 0 || added.some((text) => TELLS_FAILURE.test(text));
  return [
    broken.content.length < sound.content.length / 2 && !broken.hasWayOn && !stop.noRetry && 'the content is gone, and there is no way on',
    hasFailed && lost.length > 0 && !isTold && !stop.failsQuietly && `fails without a word: ${some(lost)} is missing`,
  ].filter((lack) => typeof lack === 'string');
}

/** What a page lacks once the cloud answers again and every way to load it has been tried. */
export function lacksAfter(stop: Pick<Stop, 'noRetry'>, sound: Pick<Report, 'sight' | 'calls'>, sight: Sight, calls: string[]) {
  const lost = missing(sound.sight, sight);
  const unasked = sound.calls.filter((call) => !calls.includes(call));
  return lost.length && unasked.length && !stop.noRetry
    ? [`no way to load ${some(lost)} again: nothing repeats ${unasked.join(', ')}`]
    : [];
}

const SCENE = ['route', 'look', 'account', 'seed', 'edition', 'device', 'role', 'prepare', 'target', 'before'] as const;

/** Whether two stops differ only in what is done once the page is open. */
export const openAlike = (one: Stop, other: Stop) =>
  SCENE.every((name) => (name === 'prepare' ? one[name] === other[name] : JSON.stringify(one[name]) === JSON.stringify(other[name])));
