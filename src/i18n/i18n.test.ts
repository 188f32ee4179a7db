import { StorageUtils } from '../base/storage';
import { applyLanguage, i18n, i18nFormat, setLocalLanguage } from '.';
import { legacyI18n } from './legacy';
import { getAllLanguageList, handLanguage, lookupIn } from './rows';

const add = (language: string, texts: Record<string, string | null>) => i18n.addResourceBundle(language, 'transition', texts, true, true);

beforeEach(async () => {
  await applyLanguage('de');
  await applyLanguage('en');
  add('en', {
    tag: 'Tag',
    'tag.unknown': 'Edit tag',
    meter: 'Voltage {{index}}',
    selected: '<b>{{count}}</b> chosen',
    'a.note': 'See {{a.b}}',
  });
  add('de', { tag: 'Etikett', 'tag.unknown': '', meter: 'Spannung {{index}}', selected: null });
});

test('a text comes from the current language, else from English, else it is the key', async () => {
  await applyLanguage('de');
  const cases: [string, Record<string, unknown> | string | undefined, string][] = [
    ['tag', undefined, 'Etikett'],
    ['tag', '标签', 'Etikett'],
    ['tag.unknown', undefined, 'tag.unknown'],
    ['selected', undefined, '<b>{{count}}</b> chosen'],
    ['selected', { count: 1 }, '<b>1</b> chosen'],
    ['meter', { index: 'L1' }, 'Spannung L1'],
    ['meter', { index: '{{tag}}<' }, 'Spannung {{tag}}<'],
    ['a.note', { 'a.b': 'here' }, 'See here'],
    ['no.such.key', undefined, 'no.such.key'],
  ];
  expect(cases.map(([key, options]) => i18nFormat(key, options))).toEqual(cases.map(([, , text]) => text));
  expect(i18nFormat(undefined as unknown as string)).toBeUndefined();
  expect(lookupIn()('__proto__')).toBe('__proto__');
});

test('the stored language wins over the one asked for, and the older translator follows', async () => {
  await StorageUtils.add('language', { name: 'Français', value: 'fr' });
  await setLocalLanguage('de');
  expect([i18n.language, legacyI18n.locale]).toEqual(['fr', 'fr']);
});

test('the table holds the languages that are loaded, and gives one bundle for each', async () => {
  const { content } = await getAllLanguageList();
  expect(content.find(({ code }) => code === 'base.affirm')?.en).toBeTruthy();
  expect(
    handLanguage([
      { code: 'a', en: 'A', vi: null },
      { code: 'a', en: 'B' },
    ]),
  ).toMatchObject({ en: { a: 'B' }, vi: { a: null }, hu: {} });
});
