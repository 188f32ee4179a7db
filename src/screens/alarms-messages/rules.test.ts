import { cloudTime } from '../../base/cloudTime';
import { alarmConditions } from './alarms/alarmQuery';
import { noticeForm, warnForm, withPushTo } from './settings/pushConfig';
import { linkOf, parseHtmlToText } from './shared/noticeText';

test.each([
  ['<p>A&nbsp;&nbsp;B</p>\n<p>C</p>', 'A B C'],
  ['<p>A</p><p>B</p>', 'A B'],
  ['<style>p{}</style>Tom &amp; J&#252;rgen<script>x()</script>', 'Tom & Jürgen'],
  ['<img src=x>', ''],
  [7, ''],
])('%s reads "%s"', (html, text) => expect(parseHtmlToText(html)).toBe(text));

test.each([
  ['https://example.com', 'secret', true],
  ['https://example.com', 'guessed', false],
  ['tel:1', 'secret', false],
  ['intent://x#https://', 'secret', false],
])('%s with "%s" opens: %s', (url, secret, opens) => expect(!!linkOf({ type: 'openLink', url, secret }, 'secret')).toBe(opens));

test.each([
  ['2026-03-29 02:30:00', 'UTC+01:00', '02:30:00 29.03.2026 UTC+01:00'],
  ['2026-03-29 02:30:00', null, '02:30:00 29.03.2026'],
  ['2026-03-28T23:30:00Z', 'UTC+05:30', '05:00:00 29.03.2026 UTC+05:30'],
  [Date.UTC(2026, 2, 29, 1), 'UTC-03:00', '22:00:00 28.03.2026 UTC-03:00'],
  [String(Date.UTC(2026, 2, 29, 1)), 'UTC-03:00', '22:00:00 28.03.2026 UTC-03:00'],
  ['12345', 'UTC+01:00', '12345'],
  ['', 'UTC+01:00', ''],
])('the time %s at %s', (time, label, shown) => expect(cloudTime(time, label, 'DD.MM.YYYY')).toBe(shown));

test('the page decides what a search means, and a device without a serial number lists nothing', () => {
  const scope = { stationId: '7', sn: 'A1' };
  const filter = { search: 'arc', dateTime: ['2026-01-01'] };
  expect(alarmConditions('hideSnInput', scope, filter)).toMatchObject({ text: 'A1', alarmName: 'arc', stationId: '7', endQueryTime: '' });
  expect(alarmConditions('placeHolder', scope, filter)).toMatchObject({ text: 'arc', alarmName: '', stationId: '7' });
  expect(alarmConditions('', scope, filter)).toMatchObject({ text: 'arc', stationId: '' });
  expect(alarmConditions('hideSnInput', { ...scope, sn: '' }, filter)).toBeUndefined();
});

test('push settings go back with hidden channels and unknown fields as each call wants them', () => {
  const stored = { pushTo: '1,2', warnLevel: '1,9', warnLanguage: 'de', emailPushType: 1 };
  const channels = { emailPush: true, AppPush: true, messageCenterPush: false };
  expect(withPushTo(warnForm(stored))).toEqual({ pushTo: '2,1', warnLevel: '1,9', warnLanguage: 'de', ...channels });
  expect(withPushTo(noticeForm(stored))).toEqual({ enableSystemMessage: false, pushTo: '2,1', ...channels });
});
