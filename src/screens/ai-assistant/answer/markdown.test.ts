/*
 * Tests the way of an answer from raw Markdown to chunks, blocks, spans and copied text, and on
 * the side the reading of links and the choice of a settings page. The parser is the real one, and
 * one instance serves all cases, so a setting that one parse leaves behind would show in a later
 * one. Several cases use huge inputs to prove that the limits hold.
 */
import { parseAnswerLink } from './answerLink';
import { autoLinkText } from './autoLink';
import { splitContentIntoChunks } from './chunks';
import { getCopyableText } from './copyableText';
import { parseChunk, type Span } from './markdown';
import { settingsPageFor } from './settingsPage';

const blocksOf = (answer: string) => splitContentIntoChunks(answer).flatMap(parseChunk);
/**
 * Only paragraphs and headings have spans of their own; what stands in lists, quotes or tables is
 * left out here.
 */
const spansOf = (answer: string): Span[] => blocksOf(answer).flatMap((block) => ('spans' in block ? block.spans : []));
const sn = 'A112407001230037';

describe('chunks', () => {
  // The blank lines inside the list and inside the fence must not cut, while those around the bold
  // paragraph and the table must.
  const answer = 'Intro\n\n1. one\n\n1. two\n\n   more\n\n**End** of it\n```json\n{"datasets":\n\n[]}\n```\n\n| a |\n| - |\n| 1 |\n\nBye';

  test('are cut at fences and paragraphs, never inside a list', () => {
    // A chunk that follows a cut begins with the blank lines of that cut, hence the trimming.
    expect(splitContentIntoChunks(answer).map(({ content }) => content.trim())).toEqual([
      'Intro\n\n1. one\n\n1. two\n\n   more',
      '**End** of it',
      '```json\n{"datasets":\n\n[]}\n```',
      '| a |\n| - |\n| 1 |',
      'Bye',
    ]);
  });

  // The offset identifies a chunk. A cut that is made early and taken back when more text arrives
  // would change the chunks behind it, so every prefix of the answer must give the first offsets
  // of the whole.
  test('keep their place, however much of the answer has arrived', () => {
    const whole = splitContentIntoChunks(answer).map(({ offset }) => offset);
    for (let length = 0; length <= answer.length; length++) {
      const offsets = splitContentIntoChunks(answer.slice(0, length)).map(({ offset }) => offset);
      expect(offsets).toEqual(whole.slice(0, offsets.length));
    }
  });
});

// A phone number must follow a blank or the start of the text, so the digits after the letter of
// the serial number are none. A full stop may belong to a web address, so one that ends in it gets
// no link at all, whereas a comma simply ends the address.
test.each([
  ['Call +8613812345678', 'tel:+8613812345678'],
  ['Call 13812345678.', 'tel:13812345678'],
  ['Call +86 138 1234 5678', undefined],
  ['+49 30 1234567', 'tel:+49301234567'],
  ['021-12345678', 'tel:02112345678'],
  [sn, undefined],
  ['www.example.com/help, or', 'https://www.example.com/help'],
  ['See https://a.example.com.', undefined],
  ['Write to first.last@www.example.com.', 'mailto:first.last@www.example.com'],
])('the address in "%s" is %s', (text, target) => {
  const pieces = autoLinkText(text);
  expect(pieces.find((piece) => piece.target)?.target).toBe(target);
  // Joined again, the pieces must give the text unchanged: only the target is rewritten, never
  // what is shown.
  expect(pieces.map((piece) => piece.text).join('')).toBe(text);
});

// A broken escape costs only the name, and a route name with blanks is left out while the page
// still opens. A missing or malformed serial number or id refuses the whole link, and so does a
// page called "constructor", a name that every object inherits.
test.each([
  [`@page:inverterDetail?sn=${sn}&name=Ger%C3%A4t%201`, { kind: 'device', page: 'inverterDetail', sn, name: 'Gerät 1' }],
  [`@page:maintenance?name=%E0%A4&x&sn=${sn}=7`, { kind: 'device', page: 'maintenance', sn }],
  [
    `@page:basicControllOwnner?sn=${sn}&categoryKey=gridControll&isShare=false&status=NORMAL&routeName=inverter.workMode`,
    { kind: 'device', page: 'basicControllOwnner', sn, routeName: 'inverter.workMode' },
  ],
  [`@page:loadManagement?sn=${sn}&routeName=Enter%20your%20password`, { kind: 'device', page: 'loadManagement', sn }],
  ['@page:warnDetail?id=64af07&from=getui', { kind: 'alarm', id: '64af07' }],
  ['HTTPS://example.com/A', { kind: 'outside', url: 'https://example.com/A' }],
  ['@page:inverterDetail?sn=..%2F..%2Fapp%2Fowner%2Fstation%2Fdelete%2F7', undefined],
  [`@page:inverterDetail?sn=${sn}%0A`, undefined],
  ['@page:warnDetail?id=..%2F7', undefined],
  ['@page:inverterDetail', undefined],
  [`@page:constructor?sn=${sn}`, undefined],
  ['@action:restart', undefined],
  ['intent://x', undefined],
  ['market://details?id=x', undefined],
  ['javascript:alert(1)', undefined],
])('the link %s asks for %j', (target, request) => {
  expect(parseAnswerLink(target)).toEqual(request);
});

// For an owner, only the value 1 on the first page leads to the categories; 12 or no value leads
// to the index, and so does 1 on another page.
test.each([
  ['powerControllOwnner', { safetySetting: 1 }, 'paramsCategories'],
  ['powerControllOwnner', { safetySetting: 12 }, 'index'],
  ['powerControllOwnner', {}, 'index'],
  ['smartDeviceParams', { safetySetting: 1 }, 'index'],
  ['maintenance', {}, 'deviceMaintain'],
] as const)('for an owner, %s on an inverter that holds %j opens %s', (page, values, route) => {
  expect(settingsPageFor({ kind: 'device', page, sn }, { sn, values }, true).route).toBe(`/screens/paramsController/${route}`);
});

// A colour holds from its tag to the closing one, across emphasis. A tag with an unusable colour
// still vanishes from the text. A label that is itself a phone number loses its separators like
// the target, while other labels stay, and addresses in labels or code are not linked.
test.each<[string, Span[]]>([
  [
    'a <font color="red">b **c**</font> d',
    [{ text: 'a ' }, { text: 'b ', color: 'red' }, { text: 'c', color: 'red', isBold: true }, { text: ' d' }],
  ],
  [`<font color='url(x)'>a</font><font color="transparent">b</font>`, [{ text: 'a' }, { text: 'b' }]],
  ['[Hotline](tel:+49 30-1234567)', [{ text: 'Hotline', link: { kind: 'outside', url: 'tel:+49301234567' } }]],
  ['[030 123-4567](tel:030.1234567)', [{ text: '0301234567', link: { kind: 'outside', url: 'tel:0301234567' } }]],
  ['[www.example.com](javascript:alert(1))', [{ text: 'www.example.com' }]],
  ['`www.example.com`', [{ text: 'www.example.com', isCode: true }]],
  ['![A roof](https://example.com/a.png)', [{ text: 'A roof' }]],
  ['<b onclick="x">a</b>', [{ text: '<b onclick="x">a</b>' }]],
])('%s reads as its spans', (answer, spans) => {
  // `toEqual` passes over fields that are undefined, so the spans above need not list an empty
  // colour or link.
  expect(spansOf(answer)).toEqual(spans);
});

// An end that is incomplete or stands in the last line of the body still counts, as the backticks
// are cut off before parsing. The line break written inside a name is removed, not kept.
test.each([
  ['```json\n{"datasets": []}```', true],
  ['```json\n{"tabs": []}\n``', true],
  ['``` json \n{"datasets": [{"name": "a\\nb"}]}\n```', true],
  ['```json\n{"datasets": [', false],
  ['```json\n[{"datasets": []}]\n```', false],
  ['```json\n{"title": "a"}\n```', false],
])('%j holds a chart: %s', (answer, hasChart) => {
  expect(blocksOf(answer).map((block) => block.kind === 'chart' && !!block.chart)).toEqual([hasChart]);
});

// Every two stars would nest one level deeper, so this asks for thousands. Marks from the eighth
// level on are dropped and the letter stays. In the second case they sit in the children of a
// picture, which are trimmed too.
test.each([
  ['stars', `${'*'.repeat(20_000)}a${'*'.repeat(20_000)}`],
  ['the text of a picture', `![${'_'.repeat(20_000)}a${'_'.repeat(20_000)}](x)`],
])('emphasis that is nested without end in %s leaves its text', (_, answer) => {
  expect(spansOf(answer)).toMatchObject([{ text: 'a', isBold: true }]);
});

// The cut falls at the thirteenth opening, and all from there on is one raw chunk. Fences of
// tildes are not cut into chunks, so there the parser itself finds the twelve.
test.each(['```', '~~~'])('of hundreds of charts in %s twelve are drawn, and the rest stays text', (fence) => {
  const blocks = blocksOf(`${fence}json\n{"tabs": []}\n${fence}\n`.repeat(400));
  expect(blocks.map(({ kind }) => kind)).toEqual([...Array(12).fill('chart'), 'paragraph']);
});

// The list has 1.2 million characters, far above the limit of 50,000 for a block. The limit counts
// for each block alone, so the paragraph behind it is still parsed.
test('an endless list stays as it is written, and what follows is parsed', () => {
  const blocks = blocksOf(`${'- one\n'.repeat(200_000)}\nThe **end**`);
  expect(blocks.map(({ kind }) => kind)).toEqual(['paragraph', 'paragraph']);
  expect(blocks[1]).toMatchObject({ spans: [{ text: 'The ' }, { text: 'end', isBold: true }] });
});

// With 30 columns, 31 bars times some 2,000 lines make about 62,000 cells for about 4,100
// characters, so tables are switched off for that chunk. They must be on again for the next, as
// the parser is shared.
test.each([1000, 30])('a table whose %i columns its rows do not fill stays text, and the next one is a table again', (columns) => {
  const wide = `${'|a'.repeat(columns)}|\n${'|-'.repeat(columns)}|\n${'x\n'.repeat(2000)}`;
  expect(blocksOf(`${wide}\nText\n\n| a | b |\n| - | -: |\n| 1`)).toMatchObject([
    { kind: 'paragraph' },
    { kind: 'paragraph' },
    {
      kind: 'table',
      rows: [
        [{}, { align: 'right' }],
        [{ spans: [{ text: '1' }] }, { spans: [] }],
      ],
    },
  ]);
});

// A star between digits is a sign of multiplication, but the stars after the 5 close the bold text
// because a letter follows. The definition of a link stands after a blank line, so that answer is
// parsed in one piece, or the link would stay unresolved.
test.each([
  ['## Title\n**bold**\n[label](https://example.com)\n- item', 'Title\nbold\nlabel\n• item'],
  ['* one\n* two\n\n3. three', '• one\n• two\n\n3. three'],
  ['2*3*4 = 24, 2**3 and 2**4, **5**kWh', '2*3*4 = 24, 2**3 and 2**4, 5kWh'],
  ['L1_V and L2_V', 'L1_V and L2_V'],
  ['Before\n```json\n{"datasets": []}\n```\nAfter', 'Before\n\nAfter'],
  ['Run\n```sh\nls *.txt # _all_\n  done\n```', 'Run\n\nls *.txt # _all_\n  done'],
  ['> ~~old~~ <font color="red">new</font>\n\n---\n\n![alt](x.png)', 'old new\n\nalt'],
  ['See [the help][1].\n\nBye\n\n[1]: https://example.com', 'See the help.\n\nBye'],
  [null, ''],
])('%j is copied as %j', (answer, copy) => {
  expect(getCopyableText(answer)).toBe(copy);
});
