import { asRecord } from '../../base/storage';

export type Failure = {
  /** "refused": the cloud has answered and said no. "closed": no usable answer came, so a write may or may not have arrived. */
  failure: 'refused' | 'closed';
  /** The cloud's own words for a refusal. */
  message?: string;
  code?: string;
};

type Reason = { code?: string; description?: string; msg?: string };

/** What a rejection of the HTTP client means. It is the cloud's text, its envelope, the reason out of that, or a `RequestError`. */
export function failureOf(error: unknown): Failure {
  if (typeof error === 'string') return { failure: 'refused', message: error };
  const rejection = asRecord<Reason & { successful?: boolean; info?: Reason | null }>(error);
  const reason = rejection?.successful === undefined ? rejection?.description && rejection : (rejection.info ?? {});
  return reason ? { failure: 'refused', message: reason.description || reason.msg, code: reason.code } : { failure: 'closed' };
}

/** For `catch`, on a question that is asked again: one that got lost has no answer, while a refusal ends the asking. */
export function unheard(error: unknown): undefined {
  if (failureOf(error).failure === 'refused') throw error;
}

/** For a page that shows a failure in a place of its own. */
export const failureText = (error: unknown) => failureOf(error).message ?? asRecord<Reason>(error)?.msg ?? '';
