import { getDynamicChargeCountries } from './brandFeatures';
import { base64Encoded, getH5Url, MonthType } from './config';
import { hasNoReminderFun, markNoReminder } from './reminders';
import { getScreenNodes, ScreenNodes } from './screenNodes';
import { StorageUtils } from './storage';
import { acceptTap } from './taps';

test('hasty taps are ignored wherever they come from', () => {
  jest.useFakeTimers({ now: 10_000 });
  const after = (ms: number, window?: number) => {
    jest.setSystemTime(Date.now() + ms);
    return acceptTap(window);
  };
  expect([after(0), after(999), after(2), after(300, 500), after(201, 500)]).toEqual([true, false, true, false, true]);
  jest.useRealTimers();
});

test('a later route of a name takes the place of the earlier one', () => {
  const a = { name: 'a' };
  const later = { name: 'a', title: 'new' };
  getScreenNodes([{ name: 'group', type: 'desc', children: [a, { name: 'b' }] }, later]);
  expect(ScreenNodes).toEqual([later, { name: 'b' }]);
});

test('countries with dynamic prices depend on the brand', () => {
  const numbers = (brand: string) => getDynamicChargeCountries(brand).map((key) => key.split('.')[3]);
  expect([numbers('CRV').length, numbers('YRV').length, numbers('YRV')[0], numbers('PVX').length]).toEqual([23, 19, '49', 19]);
});

test('the stations without reminders are the newest 5000, and a damaged list counts as empty', async () => {
  await StorageUtils.add('no_reminder_stations', '[1');
  expect([await hasNoReminderFun('a'), await markNoReminder('a'), await hasNoReminderFun('a')]).toEqual([false, true, true]);
  await StorageUtils.add('no_reminder_stations', JSON.stringify(Array.from({ length: 5000 }, (_, i) => i)));
  await markNoReminder('b');
  expect([await hasNoReminderFun(0), await hasNoReminderFun(1), await hasNoReminderFun('b')]).toEqual([false, true, true]);
});

test('web pages and what is handed to them', () => {
  expect([base64Encoded(true), base64Encoded({ a: 1 }), base64Encoded(5)]).toEqual(['dHJ1ZQ==', 'eyJhIjoxfQ==', undefined]);
  expect(getH5Url('/x?', undefined)).toBe(getH5Url('/x?', 'EU'));
  expect(MonthType['DD.MM.YYYY']).toBe('MM.YYYY');
});
