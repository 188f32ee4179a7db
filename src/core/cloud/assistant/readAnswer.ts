/*
 * Puts a question to the AI service and joins the pieces of its streamed answer. `readAnswer`
 * sends the request and holds the abort controller, which the timer and the end of the session
 * share. `collect` checks the reply and adds up what `eventReader` parses. Its failures pass
 * through the catch in `readAnswer`, which decides about toast and sign-out.
 */
import { onSessionEnd } from '../../../base/perUser';
import { asRecord } from '../../../base/storage';
import { toastHost } from '../../../base/toast';
import { i18nFormat } from '../../../i18n';
import { streamingFetch } from '../../../platform/stream';
import { AI_TIMEOUT, AiCallError, type AiServiceReply, expireIfCurrent, refusalOf, requestBasics, TOKEN_EXPIRED } from './client';
import { eventReader } from './events';

export type Question = { session_id: string; user_message: string; station_id: string };
/** `created` is in seconds since 1970. */
export type WholeAnswer = { text: string; id: string; created: number };

type Reply = Awaited<ReturnType<typeof streamingFetch>>;

/**
 * A missing `successful` is no failure, since ordinary pieces may come without it.
 */
const hasFailed = ({ errorCode, successful }: AiServiceReply) => !!errorCode || successful === false;

async function collect(reply: Reply): Promise<WholeAnswer> {
  if (!reply.ok) throw new AiCallError(`HTTP ${reply.status}`, { code: 'HTTP_ERROR' });
  // A refusal can come as a plain JSON envelope instead of a stream. Even an envelope without a
  // failure is an error here, as it holds no streamed answer.
  if (!/text\/event-stream|application\/octet-stream/.test(reply.headers.get('content-type') ?? '') || !reply.body) {
    const envelope = asRecord<AiServiceReply>(await reply.json().catch(() => undefined));
    throw envelope && hasFailed(envelope) ? refusalOf(envelope) : new AiCallError('Invalid response format');
  }

  const answer = { text: '', id: `stream_${Date.now()}`, created: Math.floor(Date.now() / 1000) };
  // One reader for the whole reply, because it keeps the unfinished line between blocks.
  const [blocks, eventsIn] = [reply.body.getReader(), eventReader()];
  for (let block = await blocks.read(); !block.done; block = await blocks.read()) {
    for (const event of eventsIn(block.value)) {
      // Text collected so far is dropped.
      if (hasFailed(event)) throw refusalOf(event);
      const piece = event.choices?.[0]?.delta?.content;
      if (typeof piece === 'string') answer.text += piece;
      if (event.id) answer.id = String(event.id);
      if (typeof event.created === 'number') answer.created = event.created;
    }
  }
  if (!answer.text) throw new AiCallError('No content');
  return answer;
}

/** Sends a question and collects its streamed answer whole, or fails with an `AiCallError`. A sign-out aborts it. */
export async function readAnswer(question: Question): Promise<WholeAnswer> {
  const transfer = new AbortController();
  const abort = () => transfer.abort();
  // Covers everything up to the last block, not just the wait for the first: 60 seconds in all.
  const timer = setTimeout(abort, AI_TIMEOUT);
  const stopWatching = onSessionEnd(abort);
  let token = '';
  try {
    const basics = await requestBasics();
    token = basics.token;
    const logged = { ...question, ...basics.fields };
    console.log('AI request:', 'POST', `${basics.address}/stream_query`, logged);
    const reply = await streamingFetch(`${basics.address}/stream_query`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json', Token: token },
      body: JSON.stringify({ ...logged, user_token: token }),
      signal: transfer.signal,
    });
    // Without `await` the timer would be cleared before the stream is read, and the catch would
    // miss its failures.
    return await collect(reply);
  } catch (error) {
    // Must come before the `abort()` below, which sets the same flag. A sign-out ends here too,
    // also without a toast.
    if (transfer.signal.aborted) throw new AiCallError('Request timeout', { code: 'TIMEOUT_ERROR' });
    // Nobody reads the rest of a stream that has reported an error.
    abort();
    if (error instanceof AiCallError) {
      if (error.errorCode === TOKEN_EXPIRED) await expireIfCurrent(token);
      throw error;
    }
    toastHost.show(i18nFormat(/RequestCanceledException|timeout/.test(String(error)) ? 'request.timeout' : 'base.nework_error'));
    throw new AiCallError('Network error', { code: 'NETWORK_ERROR' });
  } finally {
    clearTimeout(timer);
    stopWatching();
  }
}
