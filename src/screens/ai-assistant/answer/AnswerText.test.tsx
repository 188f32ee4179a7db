/*
 * Puts two demands on an answer, rendered with the app's real store: little parsing while it
 * streams, and chart choices that outlive a mount.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { store } from '../../../core/store';
import { AnswerText } from './AnswerText';
import { parseChunk } from './markdown';

// The real parser still runs inside the mock, which only adds a record of its calls.
jest.mock('./markdown', () => ({ parseChunk: jest.fn(jest.requireActual('./markdown').parseChunk) }));
jest.mock('../../../ui/charts/ChartBody', () => ({ ChartBodyNew: () => null }));

/**
 * Later renders reuse this tree, so a test changes only the props of the answer.
 */
const answer = (content: string, messageId = 'm1', isStreaming = false) => (
  <Provider store={store}>
    <AnswerText content={content} messageId={messageId} isStreaming={isStreaming} />
  </Provider>
);

test('while an answer streams, only its last chunk is parsed again', () => {
  const finished = '## Title\n\n- <font color="red">a</font>\n\n| a |\n| - |\n| 1 |\n\n```sh\nls\n```\n\n> Quote\n\n---\n\n';
  render(answer(`${finished}La`, 'm1', true));
  // Forgets the calls of the first render, so that only the two later ones are counted.
  jest.mocked(parseChunk).mockClear();
  screen.rerender(answer(`${finished}Last`, 'm1', true));
  screen.rerender(answer(`${finished}Last`));
  expect(jest.mocked(parseChunk).mock.calls.map(([{ content }]) => content.trim())).toEqual(['Last']);
  for (const shown of ['Title', 'ls', 'Quote', 'Last']) expect(screen.getByText(shown)).toBeTruthy();
});

test('a chart keeps its tab and legend when its row is mounted anew, and only that chart does', () => {
  const tabs = ['House', 'Grid'].map((name) => ({ name, datasets: [{ name: `${name} power`, values: [1] }] }));
  const chart = `\`\`\`json\n${JSON.stringify({ tabs })}\n\`\`\``;
  render(answer(chart));
  fireEvent.press(screen.getByText('Grid'));
  fireEvent.press(screen.getByText('Grid power'));
  // Component state ends here, but the store lives on for the next render.
  screen.unmount();

  render(answer(chart));
  expect(screen.getByRole('checkbox', { name: 'Grid power', checked: false })).toBeTruthy();
  // The same chart under another messageId is expected to start at its first tab, with its legend
  // entry checked.
  screen.rerender(answer(chart, 'm2'));
  expect(screen.getByRole('checkbox', { name: 'House power', checked: true })).toBeTruthy();
});
