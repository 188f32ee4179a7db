import { addDays, addMonths, dateTextOf, dayText, today } from './calendar';

/** Behaviour of the date bars above the charts: period tabs, a date, and arrows that keep within two bounds. */
export type DateTab = {
  dateType: string;
  /** The picker's format, written with dots; empty when the period has no picker. */
  pickerType: string;
  name: string;
  /** Takes the place of dateType for the shown text, the steps and the bounds. */
  showDateType?: string;
};
export type DateBarChange = { currentDate: string; currentTabIndex: number; currentType: string };

export type DateBarInput = {
  tabList: DateTab[];
  defaultDate: string;
  defaultDateType: string;
  /** Null selects no tab, and the first tab is pressed when the screen gains focus. */
  params: { dateType?: string } | null;
  isShowTab: boolean;
};
export type DateBarState = { tabIndex: number; date: string; type: string };

/** The screen's date, or today, as a text of a kind. */
const startDate = (defaultDate: string, kind: string) => dateTextOf(kind, defaultDate || dayText(today()));

const overrideKind = (input: DateBarInput, state: DateBarState) => input.tabList[state.tabIndex]?.showDateType;
/** The kind that steps, bounds and the shown text follow. */
export const kindInForce = (input: DateBarInput, state: DateBarState) => overrideKind(input, state) ?? state.type;

function followDate(state: DateBarState, input: DateBarInput): DateBarState {
  const date = input.defaultDate || startDate('', overrideKind(input, state) ?? input.defaultDateType);
  return { ...state, date, type: input.defaultDateType || state.type };
}

function followHiddenTabs(state: DateBarState, input: DateBarInput): DateBarState {
  if (input.isShowTab) return state;
  const date = input.defaultDate || startDate('', input.defaultDateType);
  return { tabIndex: 0, date, type: input.defaultDateType };
}

const followParams = (state: DateBarState, input: DateBarInput): DateBarState => ({
  ...state,
  tabIndex: input.tabList.findIndex((tab) => tab.dateType === input.params?.dateType),
});

export const createDateBar = (input: DateBarInput): DateBarState =>
  followParams(followHiddenTabs(followDate({ tabIndex: 0, date: '', type: input.defaultDateType }, input), input), input);

/** Takes over what the screen changed since the last drawing; returns the same state when that was nothing. */
export function followInput(state: DateBarState, before: DateBarInput, input: DateBarInput): DateBarState {
  let next = state;
  if (before.defaultDate !== input.defaultDate || before.defaultDateType !== input.defaultDateType) next = followDate(next, input);
  if (before.isShowTab !== input.isShowTab || before.tabList[0]?.pickerType !== input.tabList[0]?.pickerType) {
    next = followHiddenTabs(next, input);
  }
  if (before.params?.dateType !== input.params?.dateType) next = followParams(next, input);
  return next;
}

/** A tab goes back to the screen's date, not to the date shown before. */
export function pressTab(input: DateBarInput, tabIndex: number): DateBarState {
  const type = input.tabList[tabIndex].dateType;
  return { tabIndex, type, date: startDate(input.defaultDate, type) };
}

export const changeOf = (state: DateBarState): DateBarChange => ({
  currentDate: state.date,
  currentTabIndex: state.tabIndex,
  currentType: state.type,
});

export const hasNoPicker = (input: DateBarInput, state: DateBarState) => overrideKind(input, state) === 'toDate' || isWholeTime(state.type);

/** "ALL_YEAR" is the cloud's name for the whole time to date. */
export const isWholeTime = (type: string) => type === 'toDate' || type === 'ALL_YEAR';

export function isBlocked(direction: 'previous' | 'next', kind: string, date: string, bound: string): boolean {
  if (kind === 'toDate') return true;
  if (kind !== 'day' && kind !== 'month' && kind !== 'year') return false;
  const [shown, limit] = [dateTextOf(kind, date), dateTextOf(kind, bound)];
  return direction === 'previous' ? shown <= limit : shown >= limit;
}

const YEARS_BACK = 31;

export function getPreviousDay(kind: string, date: string): string {
  if (kind === 'day') return addDays(date, -1);
  if (kind === 'month') return addMonths(date, -1);
  if (kind !== 'year') return '';
  const year = Number(date.slice(0, 4));
  return String(year <= today().year - YEARS_BACK ? year : year - 1);
}

export function getNextDay(kind: string, date: string): string {
  if (kind === 'day') return addDays(date, 1);
  if (kind === 'month') return addMonths(date, 1);
  return kind === 'year' ? String(Number(date.slice(0, 4)) + 1) : '';
}
