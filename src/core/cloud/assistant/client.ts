// The AI service is not the cloud: it has its own address, request fields and envelope.
import { buildSettings, Config, versionText } from '../../../base/config';
import { watchSession } from '../../../base/perUser';
import { asRecord, StorageUtils } from '../../../base/storage';
import { toastHost } from '../../../base/toast';
import type { SiteEntry } from '../../../base/types';
import { i18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { handleTokenExpired } from '../../session/tokenExpiry';
import { getLang, getToken } from '../http';

export const AI_TIMEOUT = 60_000;
export const TOKEN_EXPIRED = 1;
export const LIMIT_REACHED = 4;
/** Of every failure that the service gave no number. */
export const NO_CODE = -1;

export type AiServiceReply<Body = unknown> = { errorCode?: unknown; successful?: unknown; info?: unknown; body?: Body | null };

export class AiCallError extends Error {
  readonly errorCode: number;
  /** The service's own words for the user. */
  readonly info?: string;
  readonly code?: 'NETWORK_ERROR' | 'HTTP_ERROR' | 'TIMEOUT_ERROR';

  constructor(message: string, { errorCode = NO_CODE, info, code }: Partial<Pick<AiCallError, 'errorCode' | 'info' | 'code'>> = {}) {
    super(message);
    this.errorCode = errorCode;
    this.info = info;
    this.code = code;
  }
}

/** What the service says in an envelope or an event that is no success. */
export function refusalOf({ errorCode, info }: AiServiceReply): AiCallError {
  const said = typeof info === 'string' && info.trim() ? info : undefined;
  const number = typeof errorCode === 'number' && errorCode !== 0 ? errorCode : NO_CODE;
  return new AiCallError(said ?? `Error code: ${number}`, { errorCode: number, info: said });
}

/** Read anew for each request, so that a change of site or language applies at once. */
export async function requestBasics() {
  const [token, lang, site] = await Promise.all([getToken(), getLang(), StorageUtils.get('defaultSite')]);
  const isTestSite = ['TEST_STATION', 'DEV_STATION'].includes(asRecord<SiteEntry>(site)?.code ?? '');
  return {
    address: buildSettings.assistant[isTestSite ? 'test' : 'production'].replace(/\/+$/, ''),
    token,
    fields: { lang, offset: new Date().getTimezoneOffset(), Var: Config.APP_NAME, version: versionText },
  };
}

/** A late reply to an earlier session must not end the one that has begun since. */
export async function expireIfCurrent(token: string) {
  if (token && (await getToken()) === token) handleTokenExpired();
}

type Options = {
  endpoint: string;
  method?: 'GET' | 'POST' | 'PUT' | 'DELETE';
  params?: Record<string, unknown>;
  showErrorToast?: boolean;
};

const queryOf = (fields: Record<string, unknown>) =>
  new URLSearchParams(Object.entries(fields).flatMap(([name, value]) => (value === undefined ? [] : [[name, String(value)]]))).toString();

async function transfer(url: string, method: string, fields: Record<string, unknown>): Promise<AiServiceReply> {
  const inQuery = method === 'GET' || method === 'DELETE';
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), AI_TIMEOUT);
  try {
    const response = await fetch(inQuery ? `${url}?${queryOf(fields)}` : url, {
      method,
      headers: { 'Content-Type': 'application/json' },
      body: inQuery ? undefined : JSON.stringify(fields),
      signal: abort.signal,
    });
    if (!response.ok) throw new AiCallError(`HTTP ${response.status}`, { code: 'HTTP_ERROR' });
    return asRecord(await response.json()) ?? {};
  } catch (error) {
    if (error instanceof AiCallError) throw error;
    // Not the failure's own text: it may quote the address, and with it the token.
    throw new AiCallError(abort.signal.aborted ? 'Request timeout' : 'Network error', { code: 'NETWORK_ERROR' });
  } finally {
    clearTimeout(timer);
  }
}

/** Gives the reply's envelope, or fails with an `AiCallError`. A reply for a user who has left fails without a toast. */
export async function fetchAIResponse<Body = unknown>(options: Options): Promise<AiServiceReply<Body>> {
  const { endpoint, method = 'POST', params, showErrorToast = true } = options;
  const lasts = watchSession();
  const tell = (text?: string) => text && showErrorToast && lasts() && toastHost.show(text);
  const { address, token, fields } = await requestBasics();
  const logged = { ...params, ...fields, ODM: AppTheme.headerKey, platform: 'android' };
  console.log('AI request:', method, address + endpoint, logged);

  const reply = await transfer(address + endpoint, method, { ...logged, user_token: token || null }).catch((error) => {
    tell(i18nFormat('base.nework_error'));
    throw error;
  });
  if (!lasts()) throw new AiCallError('The user has left');
  if (reply.errorCode === 0) return reply as AiServiceReply<Body>;

  const refusal = refusalOf(reply);
  if (refusal.errorCode === TOKEN_EXPIRED) await expireIfCurrent(token);
  else if (refusal.errorCode !== LIMIT_REACHED) tell(refusal.info);
  throw refusal;
}
