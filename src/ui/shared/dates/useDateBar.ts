/*
 * Holds the state of a date bar and hands the drawing component its text, its arrows, its tabs and
 * the props of its picker. The rules live in the pure functions of dateBar; here they are joined
 * to React. On each render the held state first follows what the screen changed in its props, and
 * everything returned is derived from the result. Tabs, arrows and the picker all go through one
 * function that stores the new state and then reports it to the callback of that action.
 */
import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { dateTextOf, dayText, formatDateString, today } from './calendar';
import {
  changeOf,
  createDateBar,
  type DateBarChange,
  type DateBarInput,
  type DateBarState,
  type DateTab,
  followInput,
  getNextDay,
  getPreviousDay,
  hasNoPicker,
  isBlocked,
  isWholeTime,
  kindInForce,
  pressTab,
} from './dateBar';

const FIRST_TAB_DELAY_MS = 1000;
const LAYOUTS: Record<string, string> = { day: 'YYYY-MM-DD', month: 'YYYY-MM', year: 'YYYY' };

export type DateBarProps = {
  tabList?: DateTab[];
  defaultDate?: string;
  defaultDateType?: string;
  /** The screen's present choice; null presses the first tab a second after the screen has gained focus. */
  params?: { date?: string; dateType?: string } | null;
  isShowTab?: boolean;
  /**
   * Counts only while the tabs are hidden; otherwise the selected tab's pickerType sets the
   * picker's format.
   */
  pickerFormat?: string;
  minDate?: string;
  maxDate?: string;
  leftDisabledDate?: string;
  rightDisabledDate?: string;
  previousDayCallback?: (change: DateBarChange) => void;
  nextDayCallback?: (change: DateBarChange) => void;
  pickerConfirmCallback?: (change: DateBarChange) => void;
  tabCallback?: (change: DateBarChange) => void;
};

/**
 * Stands in for params left out, which selects the day tab; an explicit null is kept and selects
 * none.
 */
const DEFAULT_PARAMS = { date: '', dateType: 'day' };

/** Everything that the classic and the new date bar do; they only draw it. */
export function useDateBar(props: DateBarProps) {
  const { defaultDate = '', defaultDateType = 'day', params = DEFAULT_PARAMS, isShowTab = true, pickerFormat } = props;
  const { leftDisabledDate = '2000-01-01', rightDisabledDate = dateTextOf('day', defaultDate) || dayText(today()) } = props;
  const { t } = useI18nFormat();
  const userPattern = useAppSelector((state) => state.app.dateType);
  const tabList = props.tabList ?? [
    { dateType: 'day', pickerType: 'YYYY.MM.DD', name: t('past.day') },
    { dateType: 'month', pickerType: 'YYYY.MM', name: t('past.month') },
    { dateType: 'year', pickerType: 'YYYY', name: t('past.year') },
    { dateType: 'toDate', pickerType: '', name: t('past.toNow') },
  ];
  const input: DateBarInput = { tabList, defaultDate, defaultDateType, params, isShowTab };

  const [held, setHeld] = useState(() => ({ input, state: createDateBar(input) }));
  const [isPickerOpen, setPickerOpen] = useState(false);
  const state = followInput(held.state, held.input, input);
  // Setting state while rendering makes React render again at once. The input is stored along with
  // the state, so the next pass finds no difference, gets the same state back and the loop ends.
  if (state !== held.state) setHeld({ input, state });

  const change = (next: DateBarState, report?: (change: DateBarChange) => void) => {
    setHeld({ input, state: next });
    report?.(changeOf(next));
  };
  const choose = (tabIndex: number) => change(pressTab(input, tabIndex), props.tabCallback);
  useFirstTabOnFocus(params === null, () => choose(0));

  const kind = kindInForce(input, state);
  const tab = tabList[state.tabIndex];
  const isPreviousBlocked = isBlocked('previous', kind, state.date, props.minDate ?? leftDisabledDate);
  // Both dates are cut to the kind before they are compared: in months, a bound of "2024-05-20"
  // already stops the arrow at "2024-05".
  const isNextBlocked = isBlocked('next', kind, state.date, props.maxDate ?? rightDisabledDate);
  return {
    tabList,
    tabIndex: state.tabIndex,
    isWholeTime: isWholeTime(state.type),
    text: (kind !== 'toDate' && formatDateString(state.date, kind, tab?.pickerType || userPattern)) || t('past.toNow'),
    isPreviousBlocked,
    isNextBlocked,
    chooseTab: choose,
    previous: () => !isPreviousBlocked && change({ ...state, date: getPreviousDay(kind, state.date) }, props.previousDayCallback),
    next: () => !isNextBlocked && change({ ...state, date: getNextDay(kind, state.date) }, props.nextDayCallback),
    openPicker: () => setPickerOpen(!hasNoPicker(input, state)),
    /** For the date picker of either kit. */
    picker: {
      visible: isPickerOpen,
      format: isShowTab ? tab?.pickerType.replaceAll('.', '-') || undefined : (pickerFormat ?? LAYOUTS[defaultDateType] ?? defaultDateType),
      defaultTime: state.date,
      minDate: leftDisabledDate,
      maxDate: rightDisabledDate,
      // The parts are joined into a date text, so ["2024", "05"] becomes "2024-05"; tab and type
      // stay as they are.
      confirm: ({ value }: { value: string[] }) => change({ ...state, date: value.join('-') }, props.pickerConfirmCallback),
      onBackdropPress: () => setPickerOpen(false),
    },
  };
}

function useFirstTabOnFocus(isWanted: boolean, press: () => void) {
  const navigation = useContext(NavigationContext);
  const latest = useRef(press);
  // The timer outlives the render that started it. Through the ref it calls the newest press,
  // which sees the present props, without the effect having to restart on each render.
  latest.current = press;
  useEffect(() => {
    if (!isWanted || !navigation) return;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const start = () => {
      // Gaining focus again within the delay starts the wait anew, so that one press follows and
      // not two.
      clearTimeout(timer);
      timer = setTimeout(() => latest.current(), FIRST_TAB_DELAY_MS);
    };
    // A screen that already has focus when the effect runs may send no further focus event, so the
    // wait starts here.
    if (navigation.isFocused()) start();
    const stop = navigation.addListener('focus', start);
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [isWanted, navigation]);
}
