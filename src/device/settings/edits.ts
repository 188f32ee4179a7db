import { isGiven } from '../../base/values';
import { settingMap } from './catalogue';
import { currentValue } from './rules/evaluate';
import { asNumber } from './rules/judge';
import { cardsOf } from './setting';
import { isMpptRoute } from './sharedRegisters';
import type { Change, Changes, SettingContext, SettingDefinition, SettingGroup } from './types';

const switched = (value: unknown): Change => {
  const isOn = asNumber(value) === 1;
  return { value: isOn ? 1 : 0, valueName: isOn ? 'paramsSetting.switchOn' : 'paramsSetting.switchOff' };
};

/** The other MPPT route of a pair: 1 and 2, 3 and 4, 5 and 6. */
const pairOf = (code: string) => code.replace(/\d$/, (route) => String(Number(route) % 2 ? Number(route) + 1 : Number(route) - 1));

/** The changes of a page after one more, with the settings that follow it. */
export function withChange(context: SettingContext, code: string, change: Change): Changes {
  const changes: Record<string, Change | undefined> = { ...context.changes, [code]: change };
  // An independent device has no energy management system to watch.
  if (code === 'deviceRole' && asNumber(change.value) === 0) changes.commsWatchDog = switched(0);
  // MPPT routes that are connected in parallel are scanned together.
  if (isMpptRoute(code) && asNumber(currentValue(context, 'MPPTConnection')) === 1) changes[pairOf(code)] = change;
  if (code === 'MPPTConnection' && asNumber(change.value) === 1) {
    for (const first of ['MPPTScanning1', 'MPPTScanning3', 'MPPTScanning5']) {
      const value = currentValue(context, first);
      const second = pairOf(first);
      if (!isGiven(value) || !isGiven(context.values[second])) continue;
      changes[second] = asNumber(value) === asNumber(context.values[second]) ? undefined : switched(value);
    }
  }
  return changes;
}

/** The changes without those of settings that the page no longer shows. */
export function shownChanges(
  groups: readonly SettingGroup[],
  context: SettingContext,
  settingOf: (code: string) => SettingDefinition | undefined = (code) => settingMap[code],
): Changes {
  const { changes = {} } = context;
  const onPage = new Set(groups.flatMap(({ options }) => options.flat()));
  const shown = new Set(cardsOf(groups, settingOf, context).flatMap(({ settings }) => settings.map(({ key }) => key)));
  const left = Object.entries(changes).filter(([code, change]) => change && (!onPage.has(code) || shown.has(code)));
  // A setting that is gone may have been what kept another one on the page.
  return left.length === Object.keys(changes).length
    ? changes
    : shownChanges(groups, { ...context, changes: Object.fromEntries(left) }, settingOf);
}
