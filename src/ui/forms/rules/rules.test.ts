/*
 * Pins the rules of forms, filters and option panels by calling them as plain functions, without
 * rendering anything. Tables feed one assertion per row where the inputs vary; elsewhere the
 * result of one call goes into the next, as repeated taps or edits would.
 */
import { cutDecimals } from './decimals';
import { fieldError, isFieldShown } from './fieldRules';
import { changeFilter, type GroupChoices, lacksEndDate, serialNumberOf, toggleGroup, toggleInGroup } from './filterValues';
import { type PanelOption, panelRows, tapOption } from './optionPanel';
import { checkClassicForm } from './rowRules';
import type { FormFieldOption, FormItemOption } from './types';

/**
 * Serves both kits: `fieldError` gets it as a finished text, while `checkClassicForm` must build
 * the same sentence from the title "Name" and its `emptyText`.
 */
const REQUIRED = 'Name must not be empty';

// An expected '' means no error. The two ways to require a value differ: `isRequired` accepts the
// record `{ value: '' }`, a `required` rule refuses one.
test.each<[string, Partial<FormFieldOption>, unknown, string]>([
  ['required by itself: 0 counts as empty', { isRequired: true }, 0, REQUIRED],
  ['required by itself: a picked record counts as given', { isRequired: true }, { value: '' }, ''],
  [
    'required by a rule: a picked record without a value does not',
    { rules: [{ required: true }] },
    { text: 'Berlin', value: '' },
    REQUIRED,
  ],
  ['required by a rule: blanks do not', { rules: [{ required: true, message: '' }] }, '  ', REQUIRED],
  ['a pattern lets an empty text through', { rules: [{ pattern: /^\d+$/ }] }, '', ''],
  ['a pattern refuses', { rules: [{ pattern: /^\d+$/ }] }, 'a', 'base.wrongFormat'],
  ['too short', { rules: [{ minLength: 3 }] }, 'ab', 'base.tooShort'],
  ['too long, own message', { rules: [{ maxLength: 1, message: 'short!' }] }, 'ab', 'short!'],
  ['the first failing rule speaks', { rules: [{ custom: () => 'first' }, { custom: () => 'second' }] }, 'a', 'first'],
  ['a check that takes time', { rules: [{ validator: async () => 'taken' }] }, 'a', 'taken'],
  ['a check that fails', { rules: [{ validator: () => Promise.reject(new Error('no network')) }] }, 'a', 'no network'],
  ['a check that fails without a reason', { rules: [{ validator: () => Promise.reject(), message: 'try again' }] }, 'a', 'try again'],
])('%s', async (_name, field, value, error) => {
  const waiting: boolean[] = [];
  expect(await fieldError({ key: 'name', ...field }, value, {}, REQUIRED, (on) => waiting.push(on))).toBe(error);
  // Half of the reports must be true, so every switch to waiting is matched by one back, also when
  // the validator rejects. No reports at all pass too, as 0 equals 0 / 2.
  expect(waiting.filter((on) => on)).toHaveLength(waiting.length / 2);
});

test('a pattern with the flag "g" gives the same answer every time', async () => {
  // Both calls must share this one RegExp: with "g", a successful `test` moves `lastIndex` to 1,
  // and a second one starting there would miss the "a".
  const field = { key: 'name', rules: [{ pattern: /a/g }] };
  expect([await fieldError(field, 'a', {}, ''), await fieldError(field, 'a', {}, '')]).toEqual(['', '']);
});

test('conditions get the own value, all values and the field', () => {
  const condition = jest.fn(() => true);
  const field = { key: 'a', condition };
  expect(isFieldShown(field, { a: 1, b: 2 })).toBe(true);
  expect(condition).toHaveBeenCalledWith(1, { a: 1, b: 2 }, field);
  expect(isFieldShown({ key: 'a', isShown: false, condition: true }, {})).toBe(false);
});

/**
 * `more` is spread last, so even an explicit `isShown: undefined` replaces the true and hides the
 * row.
 */
const row = (more: Partial<FormItemOption>): FormItemOption => ({ key: 'k', title: 'Name', isShown: true, isRequired: true, ...more });

// Unlike `isRequired` in `fieldError`, a classic row takes 0 as a value. A "region" row is judged
// by the `value` of its record, a "wifiList" row by the plain name itself.
test.each<[string, FormItemOption, unknown, string | undefined]>([
  ['0 is a value', row({}), 0, undefined],
  ['a text without a type can pass', row({}), 'Home', undefined],
  ['an account can pass', row({ type: 'account' }), 'a@b.c', undefined],
  ['an empty text', row({ type: 'text' }), '', REQUIRED],
  ['a picked record without a value', row({ type: 'region' }), { text: 'x', value: '' }, REQUIRED],
  ['the name of a network', row({ type: 'wifiList' }), 'House', undefined],
  ['its own message wins', row({ verify: () => 'wrong' }), '', 'wrong'],
  ['an optional row is left alone', row({ isRequired: false, verify: () => 'wrong' }), 'a', undefined],
  ['a hidden row is left alone', row({ isShown: undefined }), '', undefined],
])('classic row: %s', (_name, option, value, message) => {
  expect(checkClassicForm([option], { k: value }, { language: 'en', emptyText: 'must not be empty' })).toEqual(
    message ? { k: message } : {},
  );
});

test('Chinese joins title and message; optional rows are checked on demand', () => {
  // Row "a" has no value, "b" is optional but filled, and "c" is optional and empty, so its
  // `verify` is skipped although it would answer "wrong".
  const rows = [
    row({ key: 'a' }),
    row({ key: 'b', isRequired: false, verify: () => 'wrong' }),
    row({ key: 'c', isRequired: false, verify: () => 'wrong' }),
  ];
  expect(checkClassicForm(rows, { b: 'x', c: '' }, { language: 'zh', emptyText: '不能为空', verifyed: true })).toEqual({
    a: 'Name不能为空',
    b: 'wrong',
  });
});

// A text within the limit keeps its comma, but one that is cut comes back with a point. Texts with
// two separators are left alone.
test.each([
  ['3,145', 2, '3.14'],
  ['1,23', 2, '1,23'],
  ['12.5', 0, '12.'],
  ['1.234,56', 2, '1.234,56'],
  ['1,2,3', undefined, '1,2,3'],
])('%s with %s decimals stays %s', (typed, digits, left) => {
  expect(cutDecimals(typed, digits)).toBe(left);
});

test('filters hold nothing empty, and a start alone cannot be confirmed', () => {
  const values = changeFilter({ name: 'a' }, 'dateTime', ['2024-05-01']);
  expect(lacksEndDate(values)).toBe(true);
  // Only the number of entries counts: two make a complete period even when the first is ''.
  expect(lacksEndDate(changeFilter(values, 'dateTime', ['', '2024-05-01']))).toBe(false);
  expect(lacksEndDate({ dateTime: '2024-05-01' })).toBe(false);
  expect(changeFilter(changeFilter(values, 'name', ''), 'dateTime', [])).toEqual({});
  expect(changeFilter({}, 'state', false)).toEqual({ state: false });
});

test('grouped choices: one option, the whole group, none', () => {
  const options = [1, 2].map((value) => ({ value, text: `${value}` }));
  const group = { value: 'g', text: 'G', options };
  const one: GroupChoices = toggleInGroup({}, 'g', options[0]);
  expect(one).toEqual({ g: [options[0]] });
  // The copy shows that options are matched by `value`, not by identity. Removing the last one
  // drops the key instead of leaving `{ g: [] }`.
  expect(toggleInGroup(one, 'g', { ...options[0] })).toEqual({});
  expect(toggleGroup({}, group)).toEqual({ g: options });
  // One of two options is chosen here, and a partly chosen group is emptied, not filled up.
  expect(toggleGroup(one, group)).toEqual({});
});

// Exactly 16 characters stay whole, and so does a shorter text with a separator. A longer one that
// begins with a separator yields ''.
test.each([
  ['9B0050ES24170123', '9B0050ES24170123'],
  ['9B0050ES24170123-AB12', '9B0050ES24170123'],
  ['9B0050ES_4170', '9B0050ES_4170'],
  ['-9B0050ES24170123456', ''],
])('a scan of %s searches for "%s"', (scanned, sn) => {
  expect(serialNumberOf(scanned)).toBe(sn);
});

describe('option panel', () => {
  const [a, b, c, d]: PanelOption[] = ['kW', 'kW', 'V', undefined].map((unit, key) => ({ key, unit }));
  // A refused tap gives null, and `?? chosen` then keeps the selection as it was.
  const tapAll = (taps: PanelOption[], limits: object) =>
    taps.reduce<ReturnType<typeof tapOption>>((chosen, option) => tapOption(chosen ?? [], option, limits) ?? chosen, []);

  test('limits the units, not the options', () => {
    const limits = { maxCount: 2, maxUnit: 2 };
    // "a" and "b" share kW, so three options make two units. "d" has no unit, which counts as a
    // third one, and is refused.
    expect(tapAll([a, b, c, d], limits)).toEqual([a, b, c]);
    expect(tapOption([a, b, c], d, limits)).toBeNull();
    // The second tap on "c" frees the unit V, which makes room for "d".
    expect(tapAll([a, b, c, c, d], limits)).toEqual([a, b, d]);
    // Outside unit mode `tapOption` doesn't enforce a `maxCount` of 2, so three options remain.
    expect(tapAll([a, c, d], { maxCount: 2 })).toEqual([a, c, d]);
  });

  test('one choice replaces the other; a missing entry counts for nothing', () => {
    // With a single choice, tapping the chosen option again keeps it, since the replacement comes
    // before the test for a chosen one.
    expect(tapAll([a, b, b], { maxCount: 1 })).toEqual([b]);
    expect(tapOption([undefined], a, { maxCount: 1, maxUnit: 2 })).toEqual([a]);
    // The missing entry stays in the list but adds no unit; counted as '', it would make three
    // with kW and V.
    expect(tapOption([undefined, a], c, { maxCount: 2, maxUnit: 2 })).toEqual([undefined, a, c]);
  });

  test('groups become headers with their options', () => {
    expect(panelRows([{ group: 7, name: 'Battery', options: [a] }], true)).toEqual([
      { key: 7, header: 'Battery', isGroup: true },
      { ...a, group: 7 },
    ]);
  });
});
