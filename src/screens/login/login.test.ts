/*
 * Covers three pure helpers of the login pages: cutting a sentence at document names, building a
 * document's address and checking a company's name. No component is rendered.
 */
import { cutAtPhrases } from '../../base/phrases';
import { documentAddress } from './documentAddress';
import { nameCheck } from './useRegistration';

test('the sentence of agreement is cut at the names of the documents, whatever signs they hold', () => {
  // Brackets and dots in a name must be matched literally, not as a pattern.
  expect(cutAtPhrases('I accept terms (v2.0) and privacy.', { terms: 'terms (v2.0)', privacy: 'privacy' })).toEqual([
    { text: 'I accept ' },
    { text: 'terms (v2.0)', page: 'terms' },
    { text: ' and ' },
    { text: 'privacy', page: 'privacy' },
    { text: '.' },
  ]);
  // Each occurrence of a name becomes a piece of its own.
  expect(cutAtPhrases('use, use', { terms: 'use', privacy: 'privacy' }).filter(({ page }) => page === 'terms')).toHaveLength(2);
  // Where one name begins another, the longer one wins and isn't split.
  expect(cutAtPhrases('a b', { terms: 'a b', privacy: 'a' })).toEqual([{ text: 'a b', page: 'terms' }]);
  expect(cutAtPhrases('nothing here', { terms: 'terms', privacy: '' })).toEqual([{ text: 'nothing here' }]);
});

test('a document is told the language and when its reader agreed', () => {
  const reader = { locale: 'en', dateType: 'DD.MM.YYYY', offset: 'UTC+08:00' };
  // Months count from 0, so 2 is March. Date and dayjs both use local time, so the clock reads
  // 08:09:10 in whatever zone the test runs; the offset is merely appended as text.
  const agreedAt = new Date(2024, 2, 5, 8, 9, 10).getTime();
  expect(documentAddress('/terms?', { ...reader, agreedAt })).toBe(
    '/terms?locale=en&showTitle=aGlkZQ==&showTime=c2hvdw==&time=MDg6MDk6MTAgMDUuMDMuMjAyNCBVVEMrMDg6MDA=&formartStr=REQuTU0uWVlZWQ==',
  );
  expect(documentAddress('/terms?', { ...reader, locale: '', dateType: '' })).toBe(
    '/terms?locale=en&showTitle=aGlkZQ==&showTime=aGlkZQ==&time=&formartStr=',
  );
});

test('a company has a name of 2 to 200 characters', () => {
  // Lengths 0, 1, 2, 200 and 201 test both sides of each limit; false means no error.
  const errors = ['', 'a', 'ab', 'a'.repeat(200), 'a'.repeat(201)].map(
    nameCheck('orgDetail.componyNameEmpty', 'orgDetail.componyNameRule'),
  );
  expect(errors).toEqual(['orgDetail.componyNameEmpty', 'orgDetail.componyNameRule', false, false, 'orgDetail.componyNameRule']);
});
