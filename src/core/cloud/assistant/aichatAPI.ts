/*
 * Names the calls to the AI service that are answered in one piece. Each entry only describes its
 * request; `fetchAIResponse` adds token, language and version, sends it, and fails unless the
 * reply's `errorCode` is 0. Callers get the whole envelope and find the data in `body`. Without a
 * `method` a call goes out as POST.
 */
import type { FromCloud } from '../../../base/fromCloud';
import { fetchAIResponse } from './client';

export type Rating = 'LIKE' | 'DISLIKE';
export type DislikeReason = 'ANSWER_IRRELEVANT' | 'SOLUTION_NOT_FEASIBLE' | 'ANSWER_INACCURATE' | 'OTHER';

export type ServiceMessage = FromCloud<{ msg_id: string; role: string; content: string; timestamp: number; feedback: string }>;
export type ServiceSession = FromCloud<{ session_id: string; title: string; updated_at: string | number }>;
export type ServiceStation = FromCloud<{ station_id: string; station_name: string }>;

type Feedback = { message_id: string; session_id: string; feedback_type: Rating };

/**
 * Silences the toast only: the call still rejects, and the caller has to handle that.
 */
const quiet = { showErrorToast: false };

export const aichatAPI = {
  createSession: () => fetchAIResponse<FromCloud<{ session_id: string }>>({ endpoint: '/create_session' }),
  getSessionMessages: (session_id: string) =>
    fetchAIResponse<FromCloud<{ session: { title: string; messages: ServiceMessage[] } }>>({
      endpoint: '/get_session',
      method: 'GET',
      params: { session_id },
      ...quiet,
    }),
  // An undefined `keyword` is left out of the query, not sent as the text "undefined".
  getChatHistory: (page_no: number, page_size: number, keyword?: string, showErrorToast = true) =>
    fetchAIResponse<FromCloud<{ session_list: ServiceSession[] }>>({
      endpoint: '/list_sessions',
      method: 'GET',
      params: { page_no, page_size, keyword },
      showErrorToast,
    }),
  // DELETE puts its parameters into the query, as GET does; POST and PUT send them as JSON.
  deleteSession: (session_id: string) =>
    fetchAIResponse({ endpoint: '/delete_session', method: 'DELETE', params: { session_id }, ...quiet }),
  renameSession: (session_id: string, title: string) =>
    fetchAIResponse({ endpoint: '/rename_session', params: { session_id, title }, ...quiet }),
  getSessionTitle: (params: { session_id: string; user_message: string }) =>
    fetchAIResponse<FromCloud<{ title: string }>>({ endpoint: '/get_session_title', params }),
  // The body may be the list itself or an object around it, whose `stations` can be null. Callers
  // must take both.
  getUserStations: () =>
    fetchAIResponse<ServiceStation[] | { stations?: ServiceStation[] | null }>({ endpoint: '/get_stations', method: 'GET' }),
  submitFeedback: (params: Feedback & { content: string; reasons?: DislikeReason[] }) =>
    fetchAIResponse({ endpoint: '/feedback', method: 'PUT', params }),
  deleteFeedback: (params: Feedback) => fetchAIResponse({ endpoint: '/feedback', method: 'DELETE', params }),
  /** For a reply in one piece. The chat takes its answers as a stream, through `readAnswer`. */
  sendStreamMessage: (session_id: string, user_message: string, station_id: string) =>
    fetchAIResponse({ endpoint: '/stream_query', params: { session_id, user_message, station_id } }),
};
