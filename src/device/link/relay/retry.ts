import { watchSession } from '../../../base/perUser';
import { sleep } from '../../../base/sleep';
import { sessionOver } from '../../../core/cloud/http';

type Mode =
  /** Ends at the first reply. */
  | 'SEND'
  /** Ends at a reply of the accepted list; without a list, at the first that is no text. */
  | 'RECV'
  /** Ends when the check holds. */
  | 'CUSTOM';

/**
 * Asks until the reply is the one that ends the wait; after the last try it gives whatever came. A failed request ends it at once, and so does
 * the end of the session.
 */
export async function retryRequest<Body>(
  request: () => Promise<Body>,
  count = 3,
  interval = 3000,
  mode: Mode = 'SEND',
  accepted?: readonly Body[],
  check: (reply: Body) => boolean = () => true,
): Promise<Body | undefined> {
  const lasts = watchSession();
  let reply: Body | undefined;
  for (let tried = 0; tried < count; tried++) {
    reply = await request();
    if (mode === 'SEND') return reply;
    if (mode === 'RECV' && (accepted ? accepted.includes(reply) : typeof reply !== 'string')) return reply;
    if (mode === 'CUSTOM' && check(reply)) return reply;
    await sleep(interval);
    // The next question would go out in the next user's name.
    if (!lasts()) throw sessionOver;
  }
  return reply;
}
