import { asRecord } from '../../../base/storage';

export type AnswerEvent = {
  id?: unknown;
  created?: unknown;
  choices?: ({ delta?: { content?: unknown } | null } | null)[] | null;
  errorCode?: unknown;
  successful?: unknown;
  info?: unknown;
};

const DATA = 'data: ';

function parsed(payload: string) {
  try {
    return asRecord<AnswerEvent>(JSON.parse(payload));
  } catch {
    return undefined;
  }
}

/** Gives a function that takes the blocks of one event stream in turn. A block may end inside a line, and inside a letter. */
export function eventReader(): (block: Uint8Array) => AnswerEvent[] {
  const decoder = new TextDecoder();
  let unfinished = '';
  return (block) => {
    const lines = (unfinished + decoder.decode(block, { stream: true })).split('\n');
    unfinished = lines.pop() ?? '';
    const payloads = lines.map((line) => line.trim()).flatMap((line) => (line.startsWith(DATA) ? line.slice(DATA.length) : []));
    const end = payloads.indexOf('[DONE]');
    return payloads.slice(0, end < 0 ? undefined : end).flatMap((payload) => parsed(payload) ?? []);
  };
}
