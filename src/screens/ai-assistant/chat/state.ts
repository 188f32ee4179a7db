import type { Reducer } from '@reduxjs/toolkit';
import { userRecord, watchSession } from '../../../base/perUser';
import { asRecord, type StorageKey, StorageUtils } from '../../../base/storage';
import { addReducer, type RootState, store, useAppSelector } from '../../../core/store';
import { type AiChatMessage, type AiStation, type AiStationChoice, checkedChoice, stationsOf, storedMessages, textOf } from './records';

export type ChatState = {
  /** The stored chat has been read. */
  isRestored: boolean;
  currentSessionId: string | null;
  currentSessionInfo: { title?: string };
  /** Oldest first. */
  currentMessages: AiChatMessage[];
  userStations: AiStation[];
  selectedStation: AiStationChoice | null;
  /** The answer that the composer waits for. */
  streamingMessageId: string | null;
  /** The text shown so far of each running answer. Apart from the messages, so that a new piece renders one bubble and not the list. */
  typed: Record<string, string>;
};

export const NO_CHAT = { currentSessionId: null, currentSessionInfo: {}, currentMessages: [], streamingMessageId: null, typed: {} };
const initialState: ChatState = { ...NO_CHAT, isRestored: false, userStations: [], selectedStation: null };

const storageKeys = {
  currentSessionId: 'ai_chat_current_session_id',
  currentSessionInfo: 'ai_chat_current_session',
  currentMessages: 'ai_chat_current_messages',
  userStations: 'ai_chat_user_stations',
  selectedStation: 'ai_chat_selected_stations',
} satisfies Partial<Record<keyof ChatState, StorageKey>>;
type StoredField = keyof typeof storageKeys;

const UPDATE = 'aichat/update';
const aichatReducer: Reducer<ChatState> = (state = initialState, { type, change }) =>
  type === UPDATE ? { ...state, ...(change as Partial<ChatState>) } : state;

const chatOf = (state: RootState) => (state as { aichat?: ChatState }).aichat ?? initialState;
export const chatState = () => chatOf(store.getState());
export const useChat = <T>(select: (chat: ChatState) => T) => useAppSelector((state) => select(chatOf(state)));

function set(change: Partial<ChatState>) {
  addReducer('aichat', aichatReducer);
  store.dispatch({ type: UPDATE, change });
}

/** Changes the chat, and writes the fields that outlast a restart through to storage. */
export function updateChat(change: Partial<ChatState>) {
  set(change);
  for (const [field, key] of Object.entries(storageKeys) as [StoredField, StorageKey][]) {
    if (field in change) StorageUtils.add(key, change[field]);
  }
}

async function readStored() {
  const lasts = watchSession();
  const read = (field: StoredField) => StorageUtils.get(storageKeys[field]).catch(() => undefined);
  const [id, info, messages, stations, choice] = await Promise.all([
    read('currentSessionId'),
    read('currentSessionInfo').then(asRecord<{ title?: unknown }>),
    read('currentMessages'),
    read('userStations'),
    read('selectedStation').then(asRecord<Partial<AiStationChoice>>),
  ]);
  if (!lasts()) return false;
  set({
    isRestored: true,
    currentSessionId: textOf(id) || null,
    currentSessionInfo: { title: textOf(info?.title) },
    currentMessages: storedMessages(messages),
    userStations: stationsOf(stations),
    selectedStation: checkedChoice(choice?.label, choice?.value),
  });
  return true;
}

const once = userRecord((): { restoring?: Promise<boolean> } => ({}));

/** Brings back the stored chat, once for each user. False when that user has left meanwhile. */
export function restoreChat() {
  once.restoring ??= readStored();
  return once.restoring;
}
