/*
 * Checks the classic and the dark forms mostly through the rendered screen: fields are found by
 * label, buttons by role, and the callbacks are mocks whose calls are compared. Rendering goes
 * through a provider with the app's store, and pressing a button also waits for a timer, because
 * submitting goes on after the press itself. A few tests call helpers for picked texts, wheel
 * dates and value pages directly.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { Provider } from 'react-redux';
import { openRoute } from '../../base/navigationRef';
import { createOneIntlNumber } from '../../base/numbers';
import { store } from '../../core/store';
import { FormModal } from '../classic/FormModal';
import { ConfirmModalBottom } from '../newui/ConfirmModalBottom';
import { TButton } from '../newui/TButton';
import { existingDay } from './classic/DateTimePicker';
import { FormLegacy } from './classic/FormLegacy';
import { pickedText } from './classic/PagePickItem';
import { CustomInput } from './newui/CustomInput';
import { FilterPanelNew } from './newui/FilterPanelNew';
import { Form } from './newui/Form';
import { NumberInput } from './newui/NumberInput';
import type { FormFieldOption, FormItemOption, FormValues } from './rules/types';
import { useFilterPanel } from './useFilterPanel';
import { type ValuePageRow, valuePageOf } from './valuePage';

// Jest lifts this call above the imports, so the forms load the mock too. Opening a page is then
// just recorded, and the arguments can be read back.
jest.mock('../../base/navigationRef', () => ({ openRoute: jest.fn(), currentRouteName: () => 'form' }));

const show = (element: React.ReactElement) => render(<Provider store={store}>{element}</Provider>);
/**
 * A string name has to match the whole label. The zero timer runs after promise callbacks that are
 * already due, so checks that settle at once are finished when this returns.
 */
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  // The form lowers its blur flag on a timer.
  await act(() => new Promise<void>((done) => setTimeout(done)));
};

/**
 * Plays the screen that owns the values: each change is stored and handed back as value. The props
 * come last, so a test can replace the button text or the handlers.
 */
function ClassicForm({ start = {}, ...props }: ComponentProps<typeof FormLegacy> & { start?: FormValues }) {
  const [values, setValues] = useState(start);
  return <FormLegacy value={values} onChange={setValues} btnText="Save" {...props} />;
}

type Frame = (save: () => void, field: React.ReactNode, isValid: boolean) => React.ReactElement;

/**
 * The save handler closes over the price of its render. If the typed number had not reached the
 * state before save runs, save would be told the starting '1'.
 */
function PriceOwner({ frame, save }: { frame: Frame; save: (price: string) => void }) {
  const [price, setPrice] = useState('1');
  return frame(() => save(price), <NumberInput title="Price" value={price} onChange={setPrice} />, Number(price) < 10);
}

/**
 * The row is required, so a typed number that the form has not taken in yet would count as empty
 * and stop the confirm.
 */
const number = (key: string): FormItemOption => ({ key, type: 'inputNumber', title: 'Price', isShown: true, isRequired: true });

describe('a number that was just typed counts, although its field keeps the focus', () => {
  // Columns are key, starting value, typed text and confirmed value. The first row starts empty
  // and turns a comma into a point; the key of the second is listed in KEEPS_FOCUS.
  test.each([
    ['p', undefined, '0,25', '0.25'],
    ['ctRate', '100', '200', '200'],
  ])('classic form, row %s', async (key, value, typed, told) => {
    const onConfirm = jest.fn();
    show(<ClassicForm start={value ? { [key]: value } : {}} options={[number(key)]} onConfirm={onConfirm} />);
    fireEvent(screen.getByLabelText('Price'), 'focus');
    fireEvent.changeText(screen.getByLabelText('Price'), typed);
    await press('Save');
    // Comparing the whole list of calls proves two things at once: one confirm, and the right
    // values in it.
    expect(onConfirm.mock.calls).toEqual([[{ [key]: told }]]);
    expect(screen.queryByText(/must not be empty/)).toBeNull();
  });

  test('dark form', async () => {
    const onSubmit = jest.fn();
    const options: FormFieldOption[] = [{ key: 'p', type: 'inputNumber', title: 'Price', rules: [{ required: true }] }];
    show(<Form options={options} onSubmit={onSubmit} submitText="Save" />);
    fireEvent.changeText(screen.getByLabelText('Price'), '0,25');
    await press('Save');
    expect(onSubmit.mock.calls).toEqual([[{ p: '0.25' }]]);
  });

  // A bare page has neither form nor dialog around the field, so the button and the number field
  // have to work together on their own.
  const onPage: Frame = (save, field, isValid) => (
    <>
      {field}
      <TButton title="Save" disabled={!isValid} onPress={save} />
    </>
  );
  // The last column lists the expected calls of save. For '99' the check Number(price) < 10 fails,
  // the button is disabled, and the list stays empty.
  test.each<[string, Frame, string, string[][]]>([
    [
      'a dark sheet',
      (save, field) => (
        <ConfirmModalBottom visible confirmText="Save" onConfirm={save}>
          {field}
        </ConfirmModalBottom>
      ),
      '7,5',
      [['7.5']],
    ],
    [
      'a classic dialog',
      (save, field) => (
        <FormModal onOKText="Save" onOK={save}>
          {field}
        </FormModal>
      ),
      '7,5',
      [['7.5']],
    ],
    ['a page', onPage, '7,5', [['7.5']]],
    ['a page whose button the number disables', onPage, '99', []],
  ])('outside a form, in %s', async (_place, frame, typed, saved) => {
    const save = jest.fn();
    show(<PriceOwner frame={frame} save={save} />);
    fireEvent.changeText(screen.getByLabelText('Price'), typed);
    await press('Save');
    expect(save.mock.calls).toEqual(saved);
  });
});

test('a page that a form opens is not told the passwords in it', () => {
  const options: FormItemOption[] = [
    { key: 'pwd', type: 'password', title: 'Password', isShown: true },
    { key: 'region', type: 'region', title: 'Country', isShown: true },
  ];
  show(<FormLegacy options={options} value={{ pwd: 'Sunny123', region: { text: 'Germany' } }} />);
  fireEvent.press(screen.getByRole('button', { name: /Country/ }));
  // Serialising searches the params at any depth. Finding Germany first matters: without an opened
  // page there would be no string to match, and the missing password would prove nothing.
  const told = JSON.stringify(jest.mocked(openRoute).mock.lastCall);
  expect(told).toMatch(/Germany/);
  expect(told).not.toMatch(/Sunny123/);
});

test('a dark form with an empty required field is not submitted', async () => {
  const onSubmit = jest.fn();
  show(<Form options={[{ key: 'name', title: 'Name', rules: [{ required: true }] }]} onSubmit={onSubmit} submitText="Save" />);
  await press('Save');
  // The space after the name tells the message from the field's title, which is just "Name".
  expect(screen.getByText(/^Name /)).toBeTruthy();
  expect(onSubmit).not.toHaveBeenCalled();
});

test('a folded section opens when one of its fields stops the form', async () => {
  const options: FormFieldOption[] = [
    { key: 's', title: 'More', collapsible: true, fields: [{ key: 'a', title: 'Name', rules: [{ required: true }] }] },
  ];
  show(<Form options={options} submitText="Save" />);
  // Without this check a message that stood there from the start would let the test pass.
  expect(screen.queryByText('Name base.cannotEmpty')).toBeNull();
  await press('Save');
  expect(screen.getByText('Name base.cannotEmpty')).toBeTruthy();
});

test('a filter search that is cleared applies at once, but for one that is being typed', () => {
  const onChange = jest.fn();
  show(<FilterPanelNew options={[]} value={{ search: 'fan' }} onChange={onChange} showClear />);
  const field = screen.getByRole('searchbox');
  fireEvent(field, 'focus');
  fireEvent.press(screen.getByRole('button', { name: /clear/i }));
  // The field has the focus, so clearing it counts as typing and waits. The later clear comes
  // after a blur and applies at once.
  expect(onChange).not.toHaveBeenCalled();
  fireEvent.changeText(field, 'f');
  fireEvent(field, 'blur');
  fireEvent.press(screen.getByRole('button', { name: /clear/i }));
  // The blur tells the typed 'f', then the clear tells a filter without search. The comparison
  // treats a key set to undefined like a missing one.
  expect(onChange.mock.calls).toEqual([[{ search: 'f' }], [{}]]);
});

test('a scanned code is applied without the filters that were dropped before', () => {
  const onChange = jest.fn();
  const panel = renderHook(() => useFilterPanel({ options: [], onChange })).result;
  act(() => panel.current.change('alarmType', ['ERROR']));
  // Both functions come from the render in which the alarm filter was still chosen. After the
  // close, this older commitSearch must not bring that filter back.
  const { close, commitSearch } = panel.current;
  act(close);
  act(() => commitSearch('A112407001230037'));
  expect(onChange.mock.calls).toEqual([[{ search: 'A112407001230037' }]]);
});

test('what is typed while a dark form checks itself is not submitted unchecked', async () => {
  const onSubmit = jest.fn();
  // Each run of the validator puts its own resolver here, so the test decides when a check ends.
  let answer = (_error: string) => {};
  const validator = () => new Promise<string>((done) => (answer = done));
  const options: FormFieldOption[] = [{ key: 'name', title: 'Name', rules: [{ validator }] }];
  show(<Form options={options} initialValues={{ name: 'Home' }} initOnce onSubmit={onSubmit} submitText="Save" />);
  await press('Save');
  // Typing may start another check and replace the resolver, so the one that belongs to the submit
  // is kept first.
  const finish = answer;
  fireEvent.changeText(screen.getByLabelText('Name'), 'Farm');
  // An empty answer means no error. The submit then goes on with 'Home', the value that was
  // checked, although the field already holds 'Farm'.
  await act(async () => finish(''));
  expect(onSubmit.mock.calls).toEqual([[{ name: 'Home' }]]);
});

// Neither switch has a value at first. If both built their report from the same empty values, the
// second would overwrite the first and { b: false } alone would remain.
test('two switches that tell their first value at once are both kept', async () => {
  const onConfirm = jest.fn();
  const options: FormItemOption[] = ['a', 'b'].map((key) => ({ key, type: 'switch', title: key, isShown: true }));
  show(<ClassicForm options={options} onConfirm={onConfirm} />);
  await press('Save');
  expect(onConfirm).toHaveBeenCalledWith({ a: false, b: false });
});

test('what was typed outlives rebuilt options; a new initial value replaces it', async () => {
  // Every call builds a new array, and form builds new initial values as well. A form that
  // compared them by identity would throw away 'Farm' at the first rerender.
  const field = () => [{ key: 'name', title: 'Name' }];
  const form = (name: string) => (
    <Provider store={store}>
      <Form options={field()} initialValues={{ name }} />
    </Provider>
  );
  const { rerender } = render(form('Home'));
  await act(async () => fireEvent.changeText(screen.getByLabelText('Name'), 'Farm'));
  rerender(form('Home'));
  expect(screen.getByLabelText('Name').props.value).toBe('Farm');
  rerender(form('Barn'));
  expect(screen.getByLabelText('Name').props.value).toBe('Barn');
});

test('a value that the page fills in takes the message about the empty field away', async () => {
  const options: FormFieldOption[] = [{ key: 'zone', title: 'Time zone', rules: [{ required: true }] }];
  const form = (values: FormValues) => (
    <Provider store={store}>
      <Form options={options} initialValues={values} submitText="Save" />
    </Provider>
  );
  const { rerender } = render(form({}));
  await press('Save');
  // The pattern asks for a space and one more character after the title, so the title alone does
  // not match.
  expect(screen.getByText(/^Time zone ./)).toBeTruthy();
  rerender(form({ zone: 'UTC+01:00' }));
  expect(screen.queryByText(/^Time zone ./)).toBeNull();
});

test('a German number field shows commas and tells points', () => {
  createOneIntlNumber('de');
  const onChange = jest.fn();
  show(<NumberInput title="Price" maxDecimalLength={2} onChange={onChange} />);
  const input = () => screen.getByLabelText('Price');
  fireEvent(input(), 'blur');
  // Leaving a field that nobody changed tells nothing.
  expect(onChange).not.toHaveBeenCalled();
  // While typing, the comma becomes a point and the third decimal is cut, so '3,145' stands as
  // '3.14'. The blur tells that text and then shows it in German as '3,14'.
  fireEvent.changeText(input(), '3,145');
  expect(input().props.value).toBe('3.14');
  fireEvent(input(), 'blur');
  expect(onChange).toHaveBeenCalledWith('3.14', undefined);
  expect(input().props.value).toBe('3,14');
  // The number format is shared by the whole module, so English is set again for the tests below.
  createOneIntlNumber('en');
});

// The form holds region "own"; the screen around it was opened with the region "screen".
test.each<[ValuePageRow, string, object]>([
  [{ type: 'region' }, '/common/region', { region: 'screen', topValue: { region: 'own' }, routeKey: 'region', ticket: 7 }],
  [{ type: 'page' }, '/common/currency', { routeKey: 'page' }],
  [{ route: '/device/port/choose', withCommonPrefix: false, extraParams: { region: 'extra' } }, '/device/port/choose', { region: 'extra' }],
  [{ type: 'AIModeRegionOrTimeZone', withCommonPrefix: false }, '/common/AIModeRegionOrTimeZone', { region: 'own' }],
  [
    { route: 'directConnection/paramSetting/workModel' },
    'directConnection/paramSetting/workModel',
    { region: 'own', settingCode: 'workMode' },
  ],
])('the value page of %j is %s', (row, name, params) => {
  // The second argument stands for the params of the surrounding screen, and the 7 comes back as
  // ticket in the first row.
  const page = valuePageOf({ ...row, values: { region: 'own' } }, { region: 'screen' }, 7, () => {});
  // Further params are allowed here; each row names those it is about. In the third row the region
  // from extraParams wins over the form's own.
  expect(page).toMatchObject({ name, params });
});

// A zero is a value and must not show as empty. An empty text gives way to the value, several
// picks are joined by a slash, and line breaks and the Arabic letter are dropped while the space
// before it stays.
test.each([
  [0, '0'],
  ['A', 'A'],
  [{ text: '', value: 'X1' }, 'X1'],
  [[{ text: 'A' }, { text: 'B' }], 'A/B'],
  ['Line\r\nbreak \u0627', 'Linebreak '],
  [null, ''],
])('picked %j shows as "%s"', (value, text) => {
  expect(pickedText(value as never)).toBe(text);
});

test('a wheel never confirms the 31st of February', () => {
  // 2024 is a leap year, so day 31 falls back to 29 and the time stays. A pattern without a date
  // passes through unchanged.
  expect(existingDay('YYYY-MM-DD HH:mm', ['2024', '02', '31', '10', '05'])).toEqual(['2024', '02', '29', '10', '05']);
  expect(existingDay('HH:mm', ['08', '30'])).toEqual(['08', '30']);
});

describe('a classic form with an option list and a switch', () => {
  const options: FormItemOption[] = [
    { key: 'mode', type: 'pick', title: 'Mode', isShown: true, options: ['A', 'B', 'C'].map((value) => ({ value, text: value })) },
    { key: 'on', type: 'switch', title: 'On', isShown: true },
  ];

  test('a list that is closing takes no second tap', async () => {
    const onChange = jest.fn();
    show(<FormLegacy options={options.slice(0, 1)} value={null} onChange={onChange} />);
    fireEvent.press(screen.getByRole('button', { name: /Mode/ }));
    // Both rows are looked up before the first tap and pressed inside one act, so the second tap
    // lands before the list has rendered as closed.
    const rows = ['C', 'B'].map((text) => screen.getByText(text));
    act(() => {
      for (const row of rows) fireEvent.press(row);
    });
    expect(onChange.mock.calls.map(([values]) => values)).toEqual([{ mode: 'C' }]);
  });

  test('a change that the screen refuses is not submitted', async () => {
    const onConfirm = jest.fn();
    const value = { mode: 'A', on: false };
    // The handler ignores the change and value stays the same object, so the confirm has to tell
    // mode 'A' and not the tapped 'B'.
    show(<FormLegacy options={options} value={value} onChange={async () => {}} onConfirm={onConfirm} btnText="Save" />);
    fireEvent.press(screen.getByRole('button', { name: /Mode/ }));
    fireEvent.press(screen.getByText('B'));
    await press('Save');
    expect(onConfirm.mock.calls).toEqual([[value]]);
  });
});

/**
 * Storing the errors renders again and builds a new options array, which would make a form that
 * compares options by identity check and report without end.
 */
function SelfChecking({ onError }: { onError: jest.Mock }) {
  const [, setErrors] = useState({});
  const report = (errors: object) => {
    onError(errors);
    // The limit ends such a loop after ten reports, so the test fails on the count instead of
    // hanging.
    if (onError.mock.calls.length < 10) setErrors(errors);
  };
  return <FormLegacy autoVerify options={[number('p')]} value={{}} onError={report} />;
}

test('a form that checks itself reports the same errors once, although its options are written inline', async () => {
  const onError = jest.fn();
  show(<SelfChecking onError={onError} />);
  await act(() => new Promise<void>((done) => setTimeout(done)));
  expect(onError).toHaveBeenCalledTimes(1);
});

test('the help icon of a dark field opens, and a locked field cannot be cleared', async () => {
  show(<CustomInput value="A1" readOnly allowClear suffixType="popover" suffix="Ask your distributor" />);
  // The one button is the help icon; a clear button would make it two.
  expect(screen.getAllByRole('button')).toHaveLength(1);
  fireEvent.press(screen.getByRole('button'));
  expect(await screen.findByText('Ask your distributor')).toBeTruthy();
});
