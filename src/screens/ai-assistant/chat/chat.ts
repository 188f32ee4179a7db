// All that changes the chat. A sign-out needs no call: it empties the slice, the stored copy and `shown`, and aborts running answers.
import { asList } from '../../../base/lists';
import { userRecord, watchSession } from '../../../base/perUser';
import { reportError } from '../../../base/reportError';
import { aichatAPI, type DislikeReason, type Rating, type ServiceSession } from '../../../core/cloud/assistant/aichatAPI';
import { AiCallError, LIMIT_REACHED, NO_CODE, TOKEN_EXPIRED } from '../../../core/cloud/assistant/client';
import { readAnswer } from '../../../core/cloud/assistant/readAnswer';
import { store } from '../../../core/store';
import {
  type AiChatMessage,
  type AiStationChoice,
  checkedChoice,
  choiceOf,
  loadedMessages,
  newExchange,
  refreshed,
  stationsOf,
  textOf,
  timeText,
} from './records';
import { type ChatState, chatState, NO_CHAT, restoreChat, updateChat } from './state';
import { typeOut } from './typing';

/** Stands for one chat while it is on screen. Work that began for another one changes nothing. */
type Conversation = { creating?: Promise<string> };
const shown = userRecord(() => ({ conversation: {} as Conversation }));

/** The client has told the user of a failed call; anything else is a bug. */
function dropFailure(error: unknown): undefined {
  if (!(error instanceof AiCallError)) reportError(error);
}

/** The service has answered, and not that the user must sign in again or has asked enough. */
const isRefused = (error: unknown) =>
  error instanceof AiCallError && !error.code && ![TOKEN_EXPIRED, LIMIT_REACHED].includes(error.errorCode);

const messageOf = (id: string) => chatState().currentMessages.find(({ _id }) => _id === id);
const withChanged = (id: string, change: Partial<AiChatMessage>) =>
  chatState().currentMessages.map((message) => (message._id === id ? { ...message, ...change } : message));

function switchTo(chat: Partial<ChatState>) {
  shown.conversation = {};
  updateChat({ ...NO_CHAT, ...chat });
}

/** The service hears of it with the first question. */
export const newChat = () => switchTo({});

async function fetchSession(id: string) {
  const session = (await aichatAPI.getSessionMessages(id)).body?.session;
  if (!Array.isArray(session?.messages)) throw new AiCallError('Failed to fetch messages');
  return { currentSessionId: id, currentSessionInfo: { title: textOf(session.title) }, currentMessages: loadedMessages(session.messages) };
}

/** Id and messages change together, and only when they have arrived: after a failure the former chat goes on. */
export async function openSession(id: string) {
  const { conversation } = shown;
  const session = await fetchSession(id);
  if (shown.conversation === conversation) switchTo(session);
}

export async function deleteSession(id: string) {
  await aichatAPI.deleteSession(id);
  if (chatState().currentSessionId === id) newChat();
}

export async function renameSession(id: string, title: string) {
  await aichatAPI.renameSession(id, title);
  if (chatState().currentSessionId === id) updateChat({ currentSessionInfo: { title } });
}

const LIST_PAGE = 50;

async function isListed(id: string, page = 1): Promise<boolean> {
  const { body } = await aichatAPI.getChatHistory(page, LIST_PAGE, undefined, false);
  const sessions = asList<ServiceSession | null>(body?.session_list);
  if (sessions.some((session) => textOf(session?.session_id) === id)) return true;
  return sessions.length >= LIST_PAGE && isListed(id, page + 1);
}

async function refreshMessages() {
  const { currentSessionId, currentMessages } = chatState();
  // The service's copy may still lack a running answer.
  if (!currentSessionId || currentMessages.some(({ isStreaming }) => isStreaming)) return;
  try {
    const session = await fetchSession(currentSessionId);
    if (chatState().currentMessages !== currentMessages) return;
    updateChat({ ...session, currentMessages: refreshed(currentMessages, session.currentMessages) });
  } catch (error) {
    dropFailure(error);
    const isCurrent = () => chatState().currentSessionId === currentSessionId;
    // A refusal alone may be a passing one.
    const isGone = isRefused(error) && isCurrent() && (await isListed(currentSessionId).catch(dropFailure)) === false;
    // The chat was deleted elsewhere: the next question begins another one, below the messages that are still here.
    if (isGone && isCurrent())
      updateChat({
        currentSessionId: null,
        currentSessionInfo: {},
        currentMessages: chatState().currentMessages.map((message) => ({ ...message, isLeft: true })),
      });
  }
}

async function refreshStations() {
  const lasts = watchSession();
  const reply = await aichatAPI.getUserStations().catch(dropFailure);
  if (!lasts()) return;
  const userStations = reply ? stationsOf(reply.body) : chatState().userStations;
  // Each question about a station that the user no longer has would fail.
  const ifListed = (choice: AiStationChoice | null) =>
    !reply || userStations.some(({ station_id }) => station_id === choice?.value) ? choice : null;
  const { id, name } = store.getState().user.ownerSelectStation;
  const first = userStations.length ? choiceOf(userStations[0]) : null;
  updateChat({ userStations, selectedStation: ifListed(chatState().selectedStation) ?? ifListed(checkedChoice(name, id)) ?? first });
}

/** Shows the stored chat at once, then what the service has. */
export async function enterChat() {
  if (await restoreChat()) await Promise.all([refreshMessages(), refreshStations()]);
}

/** A running answer goes on, but no longer holds the composer. */
export function leaveChat() {
  if (chatState().streamingMessageId) updateChat({ streamingMessageId: null });
}

export const selectStation = (selectedStation: AiStationChoice) => updateChat({ selectedStation });

async function createSession(conversation: Conversation) {
  const id = textOf((await aichatAPI.createSession()).body?.session_id);
  if (!id) throw new AiCallError('Failed to create session');
  if (shown.conversation === conversation) updateChat({ currentSessionId: id });
  return id;
}

/** Questions that are sent while the session is being created share it. */
function newSessionId(conversation: Conversation) {
  conversation.creating ??= createSession(conversation).finally(() => {
    conversation.creating = undefined;
  });
  return conversation.creating;
}

async function fetchTitle(session_id: string, user_message: string) {
  const title = textOf((await aichatAPI.getSessionTitle({ session_id, user_message })).body?.title);
  if (chatState().currentSessionId === session_id) updateChat({ currentSessionInfo: { title } });
}

function endAnswer(id: string, outcome: Partial<AiChatMessage>) {
  if (!messageOf(id)) return;
  const { streamingMessageId, typed } = chatState();
  const { [id]: _ended, ...stillTyped } = typed;
  updateChat({
    currentMessages: withChanged(id, { ...outcome, isStreaming: false }),
    typed: stillTyped,
    streamingMessageId: streamingMessageId === id ? null : streamingMessageId,
  });
}

/** When the user turns to another chat, the question still goes out: its answer is then found in the history. */
async function runAnswer(id: string, question: string) {
  const lasts = watchSession();
  const { currentSessionId, currentSessionInfo, currentMessages, selectedStation } = chatState();
  try {
    const session_id = currentSessionId ?? (await newSessionId(shown.conversation));
    if (!lasts()) return;
    const firstQuestion = currentMessages.find(({ role, isLeft }) => role === 'user' && !isLeft)?.content ?? question;
    if (!currentSessionInfo.title) fetchTitle(session_id, firstQuestion).catch(dropFailure);
    const answer = await readAnswer({ session_id, user_message: question, station_id: selectedStation?.value ?? '' });
    const show = (text: string) => updateChat({ typed: { ...chatState().typed, [id]: text } });
    await typeOut(answer.text, show, () => !!messageOf(id));
    endAnswer(id, { content: answer.text, msg_id: answer.id, createdAt: timeText(answer.created * 1000) });
  } catch (error) {
    dropFailure(error);
    endAnswer(id, error instanceof AiCallError ? { errorCode: error.errorCode, info: error.info } : { errorCode: NO_CODE });
  }
}

let lastAsked = 0;

function send(question: string, before: AiChatMessage[]) {
  // Ids are made of the time, and stay unique when the clock is set back.
  lastAsked = Math.max(Date.now(), lastAsked + 1);
  const [asked, answer] = newExchange(question, lastAsked);
  updateChat({ currentMessages: [...before, asked, answer], streamingMessageId: answer._id });
  return runAnswer(answer._id, question);
}

/** Settles when the answer has been shown whole, or has failed. Never rejects. */
export async function ask(question: string) {
  if (!(await restoreChat())) return;
  const { streamingMessageId, currentMessages } = chatState();
  if (question && !streamingMessageId) await send(question, currentMessages);
}

/** Asks the question of a failed answer again, at the end of the chat. */
export async function retry({ groupId, userContent }: AiChatMessage) {
  const { streamingMessageId, currentMessages } = chatState();
  if (!groupId || !userContent || streamingMessageId) return;
  await send(
    userContent,
    currentMessages.filter((message) => message.groupId !== groupId),
  );
}

const ratingOf = (answer: AiChatMessage, feedback_type: Rating) => ({
  message_id: answer.msg_id ?? answer._id,
  session_id: chatState().currentSessionId ?? '',
  feedback_type,
});

export async function rate(answer: AiChatMessage, feedback: Rating, why?: { reasons: DislikeReason[]; content: string }) {
  await aichatAPI.submitFeedback({ ...ratingOf(answer, feedback), content: '', ...why });
  if (messageOf(answer._id)) updateChat({ currentMessages: withChanged(answer._id, { feedback }) });
}

export async function withdrawRating(answer: AiChatMessage, feedback: Rating) {
  await aichatAPI.deleteFeedback(ratingOf(answer, feedback));
  // A like that went out at the same time may have been stored first.
  if (messageOf(answer._id)?.feedback === feedback) updateChat({ currentMessages: withChanged(answer._id, { feedback: undefined }) });
}
