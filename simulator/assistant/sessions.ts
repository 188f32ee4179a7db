import type { Account } from '../seeds/seeds';
import type { Simulator } from '../simulator';

export type Message = { msg_id: string; role: 'user' | 'agent'; content: string; timestamp: number; feedback?: string };
export type Session = { session_id: string; account: string; title: string; updated_at: number; messages: Message[] };

/** The service's chats outlast restarts of the app and sign-outs. Only a reset of the simulator forgets them. */
const memoryOf = (simulator: Simulator) => simulator.memory('assistant', () => ({ sessions: [] as Session[], count: 0 }));

const seconds = (time: number) => Math.floor(time / 1000);

/** The last changed first. */
export const sessionsOf = (simulator: Simulator, { account }: Account) =>
  memoryOf(simulator)
    .sessions.filter((session) => session.account === account)
    .sort((one, other) => other.updated_at - one.updated_at);

export function createSession(simulator: Simulator, { account }: Account): Session {
  const memory = memoryOf(simulator);
  const session = { session_id: `chat${++memory.count}`, account, title: '', updated_at: seconds(simulator.now()), messages: [] };
  memory.sessions.unshift(session);
  return session;
}

export function deleteSession(simulator: Simulator, session: Session) {
  const memory = memoryOf(simulator);
  memory.sessions = memory.sessions.filter((one) => one !== session);
}

/** A question and its answer share one id. */
export function addExchange(simulator: Simulator, session: Session, question: string, answer: string, time = simulator.now()): Message {
  const common = { msg_id: `message${++memoryOf(simulator).count}`, timestamp: seconds(time) };
  const reply: Message = { ...common, role: 'agent', content: answer };
  session.messages.push({ ...common, role: 'user', content: question }, reply);
  session.updated_at = common.timestamp;
  return reply;
}

type Chat = { title: string; talk?: [question: string, answer: string][]; time?: string; account?: string };

function accountOf(simulator: Simulator, name: string) {
  const user = simulator.accounts.find(({ account }) => account === `${name}@example.com`);
  if (!user) throw new Error(`There is no account "${name}".`);
  return user;
}

/** For tests and pictures: an earlier chat. */
export function addChat(simulator: Simulator, { title, talk = [[title, 'An earlier answer.']], time, account = 'owner' }: Chat) {
  const session = Object.assign(createSession(simulator, accountOf(simulator, account)), { title });
  for (const [question, answer] of talk) addExchange(simulator, session, question, answer, time ? Date.parse(time) : undefined);
  return session;
}

/** For tests and pictures: the account has agreed on the lab page. */
export function enableAssistant(simulator: Simulator, account = 'owner') {
  const user = accountOf(simulator, account);
  user.detail = { ...user.detail, enableAIAgent: true };
}

/** For tests: texts that the next questions get in place of the scripted answers. */
export const stagedAnswers = (simulator: Simulator) => simulator.memory('staged answers', (): string[] => []);
