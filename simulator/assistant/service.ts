/*
 * Serves the assistant's HTTP endpoints for chats, feedback and streamed answers. Each request is
 * recorded, may pick up a planned fault, has its token checked and then reaches a handler from one
 * table. Handlers return plain data, which is wrapped in the envelope here, or a finished
 * response, which passes through unchanged. They turn a request down by throwing a refusal, which
 * becomes an envelope with an error code.
 */
import type { HttpBindings } from '@hono/node-server';
import { Hono } from 'hono';
import { sleep } from '../../src/base/sleep';
import { nulled, readBody, takeFault } from '../cloud';
import type { Account } from '../seeds/seeds';
import type { CloudFault, Simulator } from '../simulator';
import { answerTo } from './answers';
import { addExchange, createSession, deleteSession, type Message, sessionsOf, stagedAnswers } from './sessions';
import { eventStream } from './stream';

/**
 * `fields` joins query and body, so handlers need not know where a value came from. The fault is
 * passed along because the streamed answer has to act it out itself.
 */
type Call = { fields: Record<string, string>; user: Account; simulator: Simulator; fault?: CloudFault };

const TITLE_LENGTH = 40;

class Refusal extends Error {}
/**
 * Returning `never` lets this stand after `??` or `||` as the other branch of an expression,
 * without widening its type.
 */
function refuse(info: string): never {
  throw new Refusal(info);
}
const failure = (errorCode: number, info: string) => ({ errorCode, successful: false, info, body: null });

/**
 * Searches the user's own chats, so the id of another account's chat gets the same refusal as an
 * unknown one.
 */
const sessionOf = ({ simulator, user, fields }: Call) =>
  sessionsOf(simulator, user).find(({ session_id }) => session_id === fields.session_id) ?? refuse('There is no such chat.');

/**
 * The role has to be checked too, because a question and its answer carry the same id.
 */
const ratedAnswer = (call: Call) =>
  sessionOf(call).messages.find(({ msg_id, role }) => role === 'agent' && msg_id === call.fields.message_id) ??
  refuse('There is no such answer.');

/**
 * A key is the method and the path with one space between them; the registration below splits it
 * there.
 */
const handlers: Record<string, (call: Call) => unknown> = {
  'POST /create_session': ({ simulator, user }) => ({ session_id: createSession(simulator, user).session_id }),
  'GET /get_session': (call) => {
    const { title, messages } = sessionOf(call);
    return { session: { title, messages } };
  },
  'GET /list_sessions': ({ simulator, user, fields: { page_no = 1, page_size = 50, keyword = '' } }) => {
    // A blank keyword is trimmed to nothing, which every title contains, so it filters nothing
    // out.
    const has = (text: string) => text.toLowerCase().includes(keyword.trim().toLowerCase());
    const found = sessionsOf(simulator, user).filter(({ title }) => has(title));
    // Pages count from 1: page 2 of size 50 is the slice from 50 up to 100. A page past the end is
    // an empty list, not an error.
    const page = found.slice((Number(page_no) - 1) * Number(page_size), Number(page_no) * Number(page_size));
    return { session_list: page.map(({ session_id, title, updated_at }) => ({ session_id, title, updated_at })) };
  },
  'DELETE /delete_session': (call) => deleteSession(call.simulator, sessionOf(call)),
  'POST /rename_session': (call) => {
    // An empty title throws before the assignment, so the old one stays. The time of change is
    // left alone, so renaming does not move the chat in the list.
    sessionOf(call).title = call.fields.title || refuse('The title is empty.');
  },
  'POST /get_session_title': (call) => {
    const session = sessionOf(call);
    // A title that exists is kept. Spreading the text into code points before cutting keeps an
    // emoji at the limit from being split in half.
    session.title ||= [...String(call.fields.user_message).replace(/\s+/g, ' ')].slice(0, TITLE_LENGTH).join('');
    return { title: session.title };
  },
  'GET /get_stations': ({ simulator, user }) => simulator.sitesOf(user).map(({ id, name }) => ({ station_id: id, station_name: name })),
  'PUT /feedback': (call) => {
    ratedAnswer(call).feedback = call.fields.feedback_type;
  },
  'DELETE /feedback': (call) => {
    const answer = ratedAnswer(call);
    // Withdrawing one rating leaves a different one in place, for example when the user has
    // changed their mind in between.
    if (answer.feedback === call.fields.feedback_type) answer.feedback = undefined;
  },
  'POST /stream_query': (call) => {
    const { simulator, user, fields, fault } = call;
    // Chat and station are checked before a staged answer is taken from the queue, so a refused
    // question does not use one up.
    const session = sessionOf(call);
    if (fields.station_id && !user.siteIds.includes(fields.station_id)) refuse('There is no such station.');
    const content = stagedAnswers(simulator).shift() ?? answerTo(simulator, fields.user_message, fields.station_id);
    // An exchange that fails is not kept.
    const fails = fault?.kind === 'abort' || (fault?.kind === 'stall' && !fault.ms);
    // This message has the shape of a stored one but belongs to no chat. Other faults, such as
    // `half` or a stall with a time, do keep the exchange, and it is stored in full before the
    // first block is sent.
    const unkept: Message = { msg_id: 'unkept', role: 'agent', content, timestamp: Math.floor(simulator.now() / 1000) };
    return eventStream(fails ? unkept : addExchange(simulator, session, fields.user_message, content), fault);
  },
};

/** The AI service: another service than the cloud, with an envelope of its own. It knows the cloud's tokens. */
export function assistantService(simulator: Simulator) {
  const app = new Hono<{ Bindings: HttpBindings }>();
  for (const [name, handler] of Object.entries(handlers)) {
    const [method, endpoint] = name.split(' ');
    app.on(method, endpoint, async (c) => {
      const [query, headers, body] = [c.req.query(), c.req.header(), await readBody(c.req.raw)];
      // Recorded before any fault or token check, so failed requests appear in the list as well.
      simulator.requests.push({ method, path: c.req.path, query, headers, body });

      const fault = takeFault(simulator.faults, `${method} ${c.req.path}`);
      // A stall uses its time in the middle of the stream, so it must not wait here too.
      if (fault?.ms && fault.kind !== 'stall') await sleep(fault.ms);
      // Where query and body share a name, the body wins.
      const fields = { ...query, ...body };
      const user = simulator.userOf(fields.user_token);
      if (!user || fault?.kind === 'expired') return c.json(failure(1, 'The token has expired.'));
      // Kinds without a case here, such as `nulls`, `half` or `cut`, go on to the handler and take
      // effect on its result.
      switch (fault?.kind) {
        case 'drop':
          c.env.incoming.socket.destroy();
          return new Response(null);
        case 'status':
          return c.html('<html><body>The server is busy.</body></html>', (fault.status ?? 503) as 503);
        case 'refuse':
          return c.json(failure(500, 'The server refuses this.'));
        case 'limit':
          return c.json(failure(4, 'You have used all of today’s questions.'));
        case 'empty':
          return c.json({ errorCode: 0, info: '', body: null });
      }

      try {
        // The result is not awaited, so a handler must return its value directly; a promise would
        // be written as an empty object.
        const given = handler({ fields, user, simulator, fault });
        if (given instanceof Response) return given;
        const isNulled = fault?.kind === 'nulls' || fault?.kind === 'hollow';
        // Handlers that return nothing get an explicit null, because JSON would otherwise drop the
        // `body` field.
        const text = JSON.stringify({ errorCode: 0, info: '', body: isNulled ? nulled(given, fault.kind === 'nulls') : (given ?? null) });
        // Half of the text goes out with status 200 and the JSON type, so the break shows only
        // when it is parsed.
        return c.body(fault?.kind === 'half' ? text.slice(0, text.length / 2) : text, 200, { 'content-type': 'application/json' });
      } catch (error) {
        if (!(error instanceof Refusal)) throw error;
        return c.json(failure(400, error.message));
      }
    });
  }
  return app;
}
