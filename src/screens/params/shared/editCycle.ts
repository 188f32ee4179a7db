import { isGiven } from '../../../base/values';
import { shownChanges, withChange } from '../../../device/settings/edits';
import { asNumber } from '../../../device/settings/rules/judge';
import { type Card, cardsOf, faultOf, isSwitchedOn, messageOf, typedNumber, validate } from '../../../device/settings/setting';
import { lacksRead } from '../../../device/settings/sharedRegisters';
import type {
  Change,
  Changes,
  DeviceValues,
  SettingContext,
  SettingDefinition,
  SettingGroup,
  SettingListItem,
} from '../../../device/settings/types';

/** Changes whose companions were not confirmed: the device may hold their values, but they do not count. */
export interface Unconfirmed {
  changes: Changes;
  /** What the device held when they were sent. */
  before: DeviceValues;
  /** What was to be switched off with them, and may still be on. */
  left: readonly SettingListItem[];
}

/** A page of settings for one device that has been read, through the cloud or on site. */
export interface SettingPage {
  groups: readonly SettingGroup[];
  /** The device with these unsent changes. */
  contextOf(changes: Changes): SettingContext;
  settingOf(code: string, context: SettingContext): SettingDefinition | undefined;
  /** The message about a typed text, where the page words it in its own way. */
  check?: (setting: SettingDefinition, text: string, context: SettingContext) => string;
  /** Changes that count even while their row is hidden, because another control makes them. */
  keeps?: readonly string[];
  /** Left to confirm from an earlier send. */
  unconfirmed?: Unconfirmed;
  /** The changes after one more, where more follows one than elsewhere. */
  withChange?: typeof withChange;
}

const isNumber = ({ type }: SettingDefinition) => type === 'float' || type === '';
export const isTyped = (setting: SettingDefinition) => isNumber(setting) || setting.type === 'string';

/** Whether a change says what the device holds already. "5.0" and 5 are the same. */
export function isNoChange(setting: SettingDefinition | undefined, code: string, change: Change, context: SettingContext): boolean {
  const held = context.values[code];
  if (setting?.type === 'switch') {
    const asRead = { ...context, changes: undefined };
    return isSwitchedOn(setting, asRead) === isSwitchedOn(setting, { ...asRead, changes: { [code]: change } });
  }
  if (!setting || !isNumber(setting)) return String(change.value ?? '') === String(held ?? '');
  return change.valueName === '' ? !isGiven(held) : typedNumber(change.valueName) === asNumber(held);
}

/** Keeps the real changes of settings that the page still shows, and can write. */
export function tidy(page: SettingPage, changes: Changes): Changes {
  const before = page.contextOf(changes);
  const real = Object.entries(changes).filter(([code, change]) => {
    const setting = page.settingOf(code, before);
    return change && !isNoChange(setting, code, change, before) && !(setting && lacksRead(setting, before));
  });
  const context = page.contextOf(Object.fromEntries(real));
  const groups = page.groups.map((group) => ({ ...group, options: group.options.flat().filter((code) => !page.keeps?.includes(code)) }));
  return shownChanges(groups, context, (code) => page.settingOf(code, context));
}

const after = (page: SettingPage, changes: Changes, code: string, change: Change): Changes =>
  (page.withChange ?? withChange)(page.contextOf(changes), code, change);

/** The changes after one more. */
export const edited = (page: SettingPage, changes: Changes, code: string, change: Change): Changes =>
  tidy(page, after(page, changes, code, change));

const replayed = (page: SettingPage, changes: Changes) =>
  Object.entries(changes).reduce<Changes>((made, [code, change]) => (change ? after(page, made, code, change) : made), {});

/**
 * The changes on a page that has been read again. What they bring along may be more than before; what the user has left on the page
 * `before` is what counts for the rest.
 */
export function remade(page: SettingPage, before: SettingPage, changes: Changes): Changes {
  const [then, now] = [tidy(before, replayed(before, changes)), tidy(page, replayed(page, changes))];
  const isNew = (code: string) => !changes[code] && then[code]?.value !== now[code]?.value;
  return tidy(page, { ...Object.fromEntries(Object.entries(now).filter(([code]) => isNew(code))), ...changes });
}

/** The message under a row. What the device itself reports is judged by the rules, not by how it is written. */
export function messageAt(setting: SettingDefinition, context: SettingContext, check: SettingPage['check'] = validate): string {
  const change = context.changes?.[setting.key];
  if (change) return check(setting, change.valueName ?? '', context);
  const held = context.values[setting.key];
  const fault = setting.showOnly || !isGiven(held) ? null : faultOf(setting, String(held), context);
  return fault && 'msg' in fault ? messageOf(fault) : '';
}

export interface PageView {
  context: SettingContext;
  cards: Card[];
  /** By setting code. */
  messages: Record<string, string>;
  canSend: boolean;
}

/** Whether a row that the user had changed is gone since `before`: the change must not go unnoticed. */
export function lacksRow({ cards }: PageView, before: PageView): boolean {
  const shown = (all: Card[]) => all.flatMap(({ settings }) => settings.map(({ key }) => key));
  const now = shown(cards);
  return shown(before.cards).some((key) => !!before.context.changes?.[key] && !now.includes(key));
}

export function pageView(page: SettingPage, changes: Changes): PageView {
  const context = page.contextOf(changes);
  const cards = cardsOf(page.groups, (code) => page.settingOf(code, context), context);
  const typed = cards.flatMap(({ settings }) => settings).filter(isTyped);
  const messages = Object.fromEntries(typed.map((setting) => [setting.key, messageAt(setting, context, page.check)]));
  // A row that was wrong before is not in the way of the others.
  const asRead = { ...context, changes: {} };
  const isInTheWay = (setting: SettingDefinition) => !!messages[setting.key] && (!!changes[setting.key] || !messageAt(setting, asRead));
  const list = Object.values({ ...page.unconfirmed?.changes, ...changes });
  const canBeWritten = list.length > 0 && list.every((change) => change?.value !== null);
  return { context, cards, messages, canSend: canBeWritten && !typed.some(isInTheWay) };
}
