/*
 * Merges the styles of a classic form row from two tables: one with what each state changes for
 * rows in general, and one with how a kind of row differs. Both become style sheets once, when the
 * module loads. A caller names a kind and the states that hold, and gets back a function that it
 * asks for one part at a time. The order of the states decides which value wins.
 */
import { StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';

/** The rows of classic forms look alike; what each state changes, and where a kind of row differs, stands here. */
export type RowKind = 'text' | 'number' | 'date' | 'page' | 'select' | 'button' | 'switch' | 'image';
export type RowState = 'default' | 'show-text' | 'focus' | 'error' | 'compact';
export type RowPart = 'row' | 'star' | 'column' | 'titleLine' | 'title' | 'value' | 'end' | 'divider';

type Part = ViewStyle & TextStyle;
type Look = Partial<Record<RowPart, Part>>;

const RED = '#DA4E51';
const accent = { color: AppTheme.buttonColor };
const accentLine = { backgroundColor: AppTheme.buttonColor };

/** On the title's line, at its right end. */
const VALUE_BESIDE: Part = {
  fontSize: 14,
  lineHeight: 22,
  color: '#646464',
  textAlign: 'right',
  flexShrink: 1,
  marginLeft: 12,
  marginRight: 4,
};
const LINE: Part = { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' };

/**
 * The default state is the base, and the others hold just what they change. What a state leaves
 * out keeps its earlier value, so compact has to set width to 'auto' to undo the '100%' of
 * default.
 */
const PLAN: Record<RowState, Look> = {
  default: {
    row: { paddingTop: 30, paddingBottom: 15 },
    star: { color: RED, fontSize: 16, marginTop: 3 },
    title: { fontSize: 16, lineHeight: 24, color: '#646464' },
    value: { fontSize: 16, lineHeight: 24, color: '#111111', width: '100%' },
    end: { fontSize: 16, color: '#969696' },
    divider: { height: 1, backgroundColor: '#efefef' },
  },
  'show-text': {
    row: { paddingTop: 20, paddingBottom: 8 },
    star: { marginTop: 0 },
    title: { fontSize: 12, lineHeight: 18 },
  },
  focus: { value: accent, divider: accentLine },
  error: { divider: { backgroundColor: RED } },
  compact: {
    row: { paddingTop: 13, paddingBottom: 13 },
    title: { fontSize: 14, color: '#111111' },
    column: LINE,
    value: { ...VALUE_BESIDE, width: 'auto' },
  },
};

/**
 * Compact puts title and value on one line through LINE. These kinds stack them again, so
 * flexDirection and alignItems are both set back here.
 */
const textRow = (bottom: number): Partial<Record<RowState, Look>> => ({
  default: { row: { paddingTop: 29, paddingBottom: bottom } },
  'show-text': { row: { paddingTop: 19, paddingBottom: bottom } },
  focus: { title: accent, value: {} },
  compact: { row: { paddingTop: 13, paddingBottom: bottom }, column: { flexDirection: 'column', alignItems: 'stretch' } },
});

/**
 * Each entry is laid over the plan's entry for the same state, so a kind without differences stays
 * empty.
 */
const KINDS: Record<RowKind, Partial<Record<RowState, Look>>> = {
  text: textRow(8),
  number: textRow(12),
  date: { focus: { title: accent } },
  page: {
    default: { title: { marginRight: 10 } },
    compact: { row: { paddingTop: 0, paddingBottom: 0, minHeight: 50, alignItems: 'center' }, star: { marginTop: 0 } },
  },
  select: { default: { title: { lineHeight: 24 }, value: { paddingVertical: 2 } } },
  button: {},
  switch: {},
  image: {},
};

/** States that leave a kind of row as it is. */
const IGNORED: Partial<Record<RowKind, RowState[]>> = { page: ['focus'], select: ['compact'] };

const sheets = {
  plan: Object.fromEntries(Object.entries(PLAN).map(([state, look]) => [state, myStyleSheet.create(look as Record<string, Part>)])),
  kinds: Object.fromEntries(
    Object.entries(KINDS).map(([kind, states]) => [
      kind,
      Object.fromEntries(Object.entries(states).map(([state, look]) => [state, myStyleSheet.create(look as Record<string, Part>)])),
    ]),
  ),
};

/** The styles of a row's parts in the states that hold, later states over earlier ones. */
export function rowLook(kind: RowKind, states: (RowState | false | undefined | null | '')[]) {
  // Default comes first so that the others can override it. False, null and empty entries have no
  // plan and drop out: ['compact', 'error'] for a select leaves default and error.
  const held = (['default', ...states] as RowState[]).filter((state) => PLAN[state] && !IGNORED[kind]?.includes(state));
  // Within a state the kind beats the plan. A text row in show-text and compact gets its
  // paddingTop from 30, 29, 20, 19, 13, 13 and ends at 13.
  return (part: RowPart) => StyleSheet.flatten(held.map((state) => [sheets.plan[state][part], sheets.kinds[kind][state]?.[part]]));
}
