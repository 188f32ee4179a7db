/*
 * Guards the split between messages and typed text in the chat store: typing must not render the
 * list again. Mocked components log each render, so the log shows exactly what a store change
 * reached.
 */
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { store } from '../../../core/store';
import { loadedMessages, newExchange } from '../chat/records';
import { updateChat } from '../chat/state';
import { CustomMessageList } from './CustomMessageList';

/**
 * Jest lifts the mock factories above this line and lets them use outer variables only if their
 * names start with mock.
 */
const mockRenders: string[] = [];
jest.mock('../answer/MarkDownRoot', () => ({ MarkDownRoot: ({ content }: { content: string }) => void mockRenders.push(content) }));
jest.mock('../../../ui/shared/icons/icons', () => ({ CustomIcon: () => null }));
jest.mock('./AnswerStatus', () => ({ AnswerStatus: () => void mockRenders.push('status') }));

test('a piece of an answer renders its text and nothing else of a chat of 200 messages', () => {
  jest.useFakeTimers();
  const earlier = loadedMessages(Array.from({ length: 200 }, (_, index) => ({ msg_id: index, role: 'agent', content: 'earlier' })));
  const [question, answer] = newExchange('And now?', 1);
  updateChat({ currentMessages: [...earlier, question, answer], streamingMessageId: answer._id });
  render(
    <Provider store={store}>
      <CustomMessageList />
    </Provider>,
  );
  // Also empties the log, so the last check sees only renders caused by typing.
  expect(mockRenders.splice(0)).toContain('earlier');

  for (const text of ['No', 'Now.']) act(() => updateChat({ typed: { [answer._id]: text } }));
  expect(mockRenders).toEqual(['No', 'Now.']);
});
