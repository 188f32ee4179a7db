/*
 * Runs the same cases against `Form` in both looks, so that the two kits have to behave alike.
 * `show` renders the form in a page that keeps its values, and returns the submit mock. A case
 * then types by label, presses the button through `save`, and compares the texts on screen and the
 * mock's last call.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentProps, useState } from 'react';
import { Provider } from 'react-redux';
import { store } from '../../core/store';
import { i18n } from '../../i18n';
import { newPasswordField, repeatedPasswordField } from './accountFields';
import { Form } from './Form';
import type { Field } from './field';
import { type Look, LookProvider } from './look';

/**
 * The prefix `mock` is needed: Jest lifts `jest.mock` above the imports and lets its factory use
 * outer variables only under such names. A render stores its newest callback here, so what a test
 * hands back is merged into current values.
 */
let mockHandBack: (answer: object) => void;
jest.mock('../../core/hooks/returnValue', () => ({
  useReturnedValue(take: typeof mockHandBack) {
    mockHandBack = take;
  },
}));

type Values = Record<string, unknown>;

/**
 * Feeds each change back as `values`, without which typed text would not return to the form. It
 * starts with no keys at all, not with empty texts.
 */
function Page(props: Omit<ComponentProps<typeof Form<Values>>, 'values' | 'onChange'>) {
  const [values, setValues] = useState<Values>({});
  return <Form {...props} values={values} onChange={setValues} />;
}

function show(look: Look, fields: Field[], kind?: 'account' | 'long') {
  const onSubmit = jest.fn();
  render(
    <Provider store={store}>
      <LookProvider look={look}>
        <Page fields={fields} kind={kind} onSubmit={onSubmit} />
      </LookProvider>
    </Provider>,
  );
  return onSubmit;
}

jest.useFakeTimers();

/** The button takes no second press for a second. */
const save = async () => {
  fireEvent.press(screen.getByRole('button', { name: 'base.finish' }));
  await act(() => jest.advanceTimersByTimeAsync(1100));
};
const type = (label: string, text: string) => act(async () => void fireEvent.changeText(screen.getByLabelText(label), text));

describe.each(['classic', 'new'] as const)('a form in the %s look', (look) => {
  // A mistake is a text key and false means right: 10 is above 9 and gives the key, 0.3 gives
  // false.
  const price = { type: 'number', check: (text: string) => Number(text) > 9 && 'base.wrongFormat' } as const;
  // `name` is hidden and stays unfilled, yet must not hold up the submission.
  const fields: Field[] = [
    { ...price, key: 'buy', title: 'overView.kWhPrice', section: 'overView.otherSetting' },
    { ...price, key: 'sell', title: 'overView.unitProfit', isOptional: true },
    { key: 'name', title: 'tag', type: 'text', isShown: false },
  ];

  test.each([undefined, 'long'] as const)('sends what was just typed in two sections, once it is right (%s)', async (kind) => {
    const onSubmit = show(look, fields, kind);
    await save();
    expect(screen.getByText('overView.kWhPrice base.cannotEmpty')).toBeTruthy();
    await type('overView.kWhPrice', '5');
    await type('overView.kWhPrice', '');
    expect(screen.getByText('overView.kWhPrice base.cannotEmpty')).toBeTruthy();
    // The comma is typed as a decimal sign and submitted as a dot. At this point the first field
    // is right, and the 10 in the second alone stops the submission.
    await type('overView.kWhPrice', '0,3');
    await type('overView.unitProfit', '10');
    await save();
    expect(screen.getByText('base.wrongFormat')).toBeTruthy();
    expect(onSubmit).not.toHaveBeenCalled();
    await type('overView.kWhPrice', '0,4');
    await type('overView.unitProfit', '0,1');
    await save();
    expect(onSubmit.mock.lastCall).toEqual([{ buy: '0.4', sell: '0.1' }]);
  });

  test('what is wrong is told in the language that is chosen by now', async () => {
    show(look, fields);
    await save();
    // The mistake is on screen before the language changes, so a form that kept the finished
    // sentence would fail here.
    await act(() => i18n.changeLanguage('zh'));
    // Chinese has no blank there.
    expect(screen.getByText('overView.kWhPricebase.cannotEmpty')).toBeTruthy();
    // The tests share one `i18n`, and others expect the blank of the English text.
    await act(() => i18n.changeLanguage('en'));
  });

  test('of what a page hands back it takes the choice alone', async () => {
    const onSubmit = show(look, [
      { key: 'name', title: 'tag', type: 'text' },
      { key: 'region', title: 'overView.country', type: 'page', route: '/common/region' },
    ]);
    await type('tag', 'Home');
    const region = { text: 'Germany', value: '49' };
    // Only `region` is a field of type page: `name` must not overwrite the typed "Home", and
    // `ticket` belongs to no field.
    await act(async () => mockHandBack({ region, name: 'old', ticket: 1 }));
    expect(screen.getByText('Germany')).toBeTruthy();
    await save();
    expect(onSubmit.mock.lastCall).toEqual([{ name: 'Home', region }]);
  });

  test('a password that is repeated must be the one above', async () => {
    const onSubmit = show(
      look,
      [newPasswordField('new', 'login.newPassword'), repeatedPasswordField('again', 'login.confirmPassword', 'new')],
      'account',
    );
    await type('login.newPassword', 'Sunny123');
    await type('login.confirmPassword', 'Sunny124');
    await save();
    expect(screen.getByText('login.pwdDiff')).toBeTruthy();
    expect(onSubmit).not.toHaveBeenCalled();
    // Correcting the upper field must be enough, so the comparison has to follow the current
    // values of both.
    await type('login.newPassword', 'Sunny124');
    await save();
    expect(onSubmit.mock.lastCall).toEqual([{ new: 'Sunny124', again: 'Sunny124' }]);
  });
});
