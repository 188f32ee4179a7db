import dayjs from 'dayjs';
import { asList } from '../../../base/lists';
import { asRecord } from '../../../base/storage';
import type { Rating, ServiceMessage, ServiceStation } from '../../../core/cloud/assistant/aichatAPI';

export type AiChatMessage = {
  /** Its identity in the list. */
  _id: string;
  /** The service's id, which a rating names. */
  msg_id?: string;
  /** Shared by a question that was sent from this phone and its answer. */
  groupId?: string;
  role: 'user' | 'agent';
  content: string;
  /** Local time. */
  createdAt: string;
  /** The question that an answer of this phone answers. */
  userContent?: string;
  isStreaming?: boolean;
  /** Of a chat that the service no longer has. */
  isLeft?: boolean;
  errorCode?: number;
  info?: string;
  feedback?: Rating;
};

export type AiStation = { station_id: string; station_name: string };
export type AiStationChoice = { label: string; value: string };

export const timeText = (ms: number) => dayjs(ms).format('YYYY-MM-DD HH:mm:ss');

/** A field of the service as text; what is neither text nor number counts as absent. */
export const textOf = (value: unknown) => (typeof value === 'string' || typeof value === 'number' ? String(value) : '');

const recordsOf = <T extends object>(list: unknown) => asList(list).flatMap((entry) => asRecord<T>(entry) ?? []);

export function loadedMessages(list: unknown): AiChatMessage[] {
  const ids = new Set<string>();
  return recordsOf<ServiceMessage>(list).map(({ msg_id, role: given, content, timestamp, feedback }, index) => {
    const role = given === 'user' ? 'user' : 'agent';
    const id = textOf(msg_id) + role;
    const _id = ids.has(id) ? `${id} ${index}` : id;
    ids.add(_id);
    return {
      _id,
      msg_id: textOf(msg_id) || undefined,
      role,
      content: textOf(content),
      createdAt: timeText(Number(timestamp) * 1000 || 0),
      feedback: feedback === 'LIKE' || feedback === 'DISLIKE' ? feedback : undefined,
    };
  });
}

/** An answer that was running when the app ended has ended too. */
export const storedMessages = (list: unknown): AiChatMessage[] =>
  recordsOf<AiChatMessage>(list)
    .filter(({ _id, content }) => typeof _id === 'string' && typeof content === 'string')
    .map((message) => ({ ...message, isStreaming: false }));

/** A question and the still empty answer to it. */
export function newExchange(question: string, now: number): [AiChatMessage, AiChatMessage] {
  const common = { groupId: String(now), createdAt: timeText(now) };
  return [
    { ...common, _id: `${now}user`, msg_id: common.groupId, role: 'user', content: question },
    { ...common, _id: `${now}agent`, role: 'agent', content: '', userContent: question, isStreaming: true },
  ];
}

export const hasFailed = ({ errorCode, isStreaming, content }: AiChatMessage) => !!errorCode || (!isStreaming && !content);

/**
 * The messages after a refresh: those that only this phone still has, the service's copy, and the questions whose answers have failed, unless
 * the service has them after all.
 */
export function refreshed(messages: AiChatMessage[], copy: AiChatMessage[]): AiChatMessage[] {
  const own = messages.filter(({ isLeft }) => !isLeft);
  const failed = new Set(own.flatMap((message) => (message.role === 'agent' && hasFailed(message) ? (message.groupId ?? []) : [])));
  const isAnswered = ({ groupId }: AiChatMessage) => !groupId || !failed.has(groupId);
  const countOf = (list: AiChatMessage[], question: string) =>
    list.filter(({ role, content }) => role === 'user' && content === question).length;
  // The same words may have been asked and answered before.
  const isKnown = (question: string) => countOf(copy, question) > countOf(own.filter(isAnswered), question);
  const lost = own.filter((message) => !isAnswered(message) && !isKnown(message.userContent ?? message.content));
  return [...messages.filter(({ isLeft }) => isLeft), ...copy, ...lost];
}

/** The service sends the list bare, or in a record. */
export const stationsOf = (body: unknown): AiStation[] =>
  recordsOf<ServiceStation>(asRecord<{ stations?: unknown }>(body)?.stations ?? body)
    .map(({ station_id, station_name }) => ({ station_id: textOf(station_id), station_name: textOf(station_name) || textOf(station_id) }))
    .filter(({ station_id }) => station_id);

export const choiceOf = ({ station_id, station_name }: AiStation): AiStationChoice => ({ label: station_name, value: station_id });

/** There is no choice without an id. */
export const checkedChoice = (label: unknown, value: unknown): AiStationChoice | null =>
  textOf(value) ? { label: textOf(label) || textOf(value), value: textOf(value) } : null;
