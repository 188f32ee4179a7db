/*
 * Renders whole answers with the real store and parser and checks what is parsed again, what a
 * chart remembers and how a streamed sample looks on its way. The store is shared by the tests in
 * this file, so chart choices made under one messageId remain for later ones.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { store } from '../../../core/store';
import { i18nFormat } from '../../../i18n';
import { createMockStreamAIResponse } from '../chat/mockStream';
import { MarkDownRoot } from './MarkDownRoot';
import { parseChunk } from './markdown';

jest.mock('./markdown', () => ({ parseChunk: jest.fn(jest.requireActual('./markdown').parseChunk) }));
// Tabs and legend are looked for outside the chart's drawing, which is left empty.
jest.mock('../../../ui/charts/ChartBody', () => ({ ChartBodyNew: () => null }));

const answer = (content: string, messageId = 'm1', isStreaming = false) => (
  <Provider store={store}>
    <MarkDownRoot content={content} messageId={messageId} isStreaming={isStreaming} />
  </Provider>
);

test('while an answer streams, only its last chunk is parsed again', () => {
  // The blank line at the end closes the finished blocks, so the growing word stands in a chunk of
  // its own.
  const finished = '## Title\n\n- <font color="red">a</font>\n\n| a |\n| - |\n| 1 |\n\n```sh\nls\n```\n\n> Quote\n\n---\n\n';
  render(answer(`${finished}La`, 'm1', true));
  jest.mocked(parseChunk).mockClear();
  screen.rerender(answer(`${finished}Last`, 'm1', true));
  screen.rerender(answer(`${finished}Last`));
  // The first rerender changes the last chunk's content and parses it. The second only ends the
  // stream, and the memoized blocks are used again.
  expect(jest.mocked(parseChunk).mock.calls.map(([{ content }]) => content.trim())).toEqual(['Last']);
  for (const shown of ['Title', 'ls', 'Quote', 'Last']) expect(screen.getByText(shown)).toBeTruthy();
});

test('a chart keeps its tab and legend when its row is mounted anew, and only that chart does', () => {
  const tabs = ['House', 'Grid'].map((name) => ({ name, datasets: [{ name: `${name} power`, values: [1] }] }));
  const chart = `\`\`\`json\n${JSON.stringify({ tabs })}\n\`\`\``;
  render(answer(chart));
  fireEvent.press(screen.getByText('Grid'));
  fireEvent.press(screen.getByText('Grid power'));
  screen.unmount();

  render(answer(chart));
  expect(screen.getByRole('checkbox', { name: 'Grid power', checked: false })).toBeTruthy();
  // The chart's id starts with the messageId, so under m2 nothing is remembered and the first tab
  // shows.
  screen.rerender(answer(chart, 'm2'));
  expect(screen.getByRole('checkbox', { name: 'House power', checked: true })).toBeTruthy();
});

// Each step holds all the text so far, as an answer does while it streams.
test('the sample answer can be shown at each of its steps, and its chart takes the place of the placeholder', async () => {
  const steps: string[] = [];
  const { responseText } = await createMockStreamAIResponse({ mockDelay: 0, onChunk: (chunk) => steps.push(chunk.accumulatedContent) });
  expect(steps.at(-1)).toBe(responseText);

  render(answer(''));
  const looks = steps.map((step) => {
    screen.rerender(answer(step, 'sample', true));
    if (screen.queryByText(i18nFormat('base.loading'))) return 'loading';
    return screen.queryByRole('checkbox') ? 'chart' : 'text';
  });
  // Keeps a look only where it differs from the one before, so a chart that fell back to the
  // placeholder would lengthen the list and fail.
  expect(looks.filter((look, place) => look !== looks[place - 1])).toEqual(['text', 'loading', 'chart']);
});
