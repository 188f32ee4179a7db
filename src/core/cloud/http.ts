import axios, { type AxiosError, type AxiosResponse } from 'axios';
import { watchAbsence } from '../../base/away';
import { Config, requestUrl, versionText } from '../../base/config';
import { emitEvent } from '../../base/events';
import { currentRouteKey, currentRouteName, navigate } from '../../base/navigationRef';
import { watchSession } from '../../base/perUser';
import { sleep } from '../../base/sleep';
import { asRecord, StorageUtils, TOKEN } from '../../base/storage';
import { type ToastOptions, toastHost } from '../../base/toast';
import type { ApiReply, LanguageOption, RequestError } from '../../base/types';
import { uuid } from '../../base/uuid';
import { i18nFormat } from '../../i18n';
import { state as networkState } from '../../platform/network';
import { AppTheme } from '../../theme';
import { afterTimeInFront } from '../phone/inFront';
import { endSession } from '../session/endSession';
import type { Shape } from './shape';

const TIMEOUT = 50_000;
const VERSION_CHECK = '/appVersion/getAppVersionsById';
const VERSION_CHECK_TIMEOUT = 3000;
const RETRIES = 3;
const RETRY_DELAY = 1000;
/** A command is not repeated later than this: its user has long gone on. */
const REPEAT_WITHIN = 120_000;
/** These answer with the whole envelope when they fail: the caller reads the message in it. */
const RELAY_PATHS = ['/iot/direct/recvCmdResult', '/iot/direct/sendCmd'];

export type RequestOptions = {
  /** The call changes nothing, so it may be repeated after a time-out or a lost connection. */
  reads?: boolean;
  /** Once it has arrived the change is made, with or without an answer, and a second one would do harm or mislead. */
  changes?: boolean;
  /** Nobody waits for the answer, so a failure is not told. */
  isQuiet?: boolean;
  /** A reply without a body is a failure, and is told as one. */
  needsBody?: boolean;
  /** What the reply's body is brought into; one of another kind altogether counts as none. */
  shape?: Shape;
  /** For a request in the name of a user who has left. */
  token?: string;
};

export type RequestConfig = RequestOptions & {
  /** A path below the cloud's base address, or a whole address. */
  url: string;
  method?: 'get' | 'post' | 'put' | 'delete';
  /** Query parameters. `notShowError` keeps a refusal from being toasted, `placement` says where it is. */
  params?: Record<string, unknown> & { notShowError?: boolean; placement?: ToastOptions['placement']; cmdId?: unknown };
  data?: unknown;
  headers?: Record<string, string>;
};

let baseUrl = requestUrl;

export function setBaseUrl(url: string) {
  baseUrl = url;
  console.log('setBaseUrl', url);
}

export const getToken = async (): Promise<string> => {
  const token = await StorageUtils.get(TOKEN);
  return typeof token === 'string' ? token : '';
};

export const getLang = async (): Promise<string> => asRecord<LanguageOption>(await StorageUtils.get('language'))?.value || 'en';

/** Opens at most once in ten seconds. */
function gate() {
  let closedUntil = 0;
  return {
    pass() {
      if (Date.now() < closedUntil) return false;
      closedUntil = Date.now() + 10_000;
      return true;
    },
    open() {
      closedUntil = 0;
    },
  };
}
const expiryToast = gate();
const networkToast = gate();

/** The page on which a failure was told, until something comes through: one that lasts is told once on each page. */
let cutOffToldOn: string | undefined;

/** Until then the pages look again after a change in doubt. A failed transfer adds nothing to that message; a refusal stands beside it. */
let lookingUntil = 0;
const looksAgain = ({ reads }: RequestOptions) => !!reads && Date.now() < lookingUntil;

/** The user asks by hand, as by pulling down: the next failure is told, even if the same one was told a moment ago. */
export function tellFailuresAgain() {
  networkToast.open();
  cutOffToldOn = undefined;
  lookingUntil = 0;
}

/** Says that the cloud's reply was empty or unreadable; at most once in ten seconds. */
export function tellEmptyReply() {
  if (Date.now() >= lookingUntil && networkToast.pass()) toastHost.show(i18nFormat('Error.ServerData'));
}

/** Says that nothing comes through. */
function tellCutOff() {
  if (!networkToast.pass()) return;
  cutOffToldOn = currentRouteKey();
  toastHost.show(i18nFormat('base.nework_error'));
}

/** How a request ends whose user has left meanwhile. There is nothing to tell the next one. */
export const sessionOver: RequestError = { type: 'warning', msg: '' };

function toastAlone(message: string, options?: ToastOptions) {
  toastHost.hideAll();
  return toastHost.show(message, options);
}

let doubt = '';

/** The user tries again: what is said of the former try would stand over the outcome of this one. */
export const hideDoubt = () => toastHost.hide(doubt);

/** Told each time. */
function changeInDoubt(): RequestError {
  const msg = i18nFormat('base.changeInDoubt');
  doubt = toastAlone(msg, { duration: 5000 });
  lookingUntil = Date.now() + 10_000;
  emitEvent('changeInDoubt', undefined);
  return { type: 'warning', msg };
}

/** Sends a request to the cloud and gives the body of its reply. A reply for a user who has left never reaches the caller. */
export async function apiRequest<Body = unknown>(config: RequestConfig): Promise<Body> {
  const method = config.method ?? 'get';
  const data = config.data ?? (method === 'post' && Config.HEADER_KEY === 'WXM' ? {} : undefined);
  const request = { ...config, method, data };
  const retries = mayRepeat(request) ? RETRIES : 0;
  const startedAt = Date.now();
  // What was pressed before a long sleep ends here: most writes begin with a read. The pages ask again by themselves.
  const wasAway = watchAbsence();
  const isLast = (attempt: number) => attempt >= retries || wasAway() || (!config.reads && Date.now() - startedAt > REPEAT_WITHIN);
  // Without a network at the beginning nothing has left the phone.
  const mayArrive = leavesDoubt(request)
    ? networkState().then(
        ({ connected }) => connected,
        () => true,
      )
    : false;
  // A repeat goes where the first attempt went, whatever site is chosen meanwhile.
  const baseURL = baseUrl;
  const lasts = watchSession();
  const token = config.token ?? (await getToken());
  const isOrphaned = () => !!token && !config.token && !lasts();
  /** The pause lasts until the phone is in front: only then is it certain that there is another attempt. */
  const mayGoOn = async (attempt: number) => {
    if (isLast(attempt)) return false;
    await sleep(RETRY_DELAY);
    if (isOrphaned()) throw sessionOver;
    return !isLast(attempt);
  };
  for (let attempt = 0; ; attempt++) {
    const headers = await sessionHeaders(request.url, baseURL, token);
    let reply: AxiosResponse;
    try {
      reply = await axios.request({
        url: request.url,
        method,
        params: request.params,
        data,
        baseURL,
        timeout: request.url === VERSION_CHECK ? VERSION_CHECK_TIMEOUT : TIMEOUT,
        headers: { ...request.headers, ...headers },
      });
    } catch (error) {
      if (isOrphaned()) throw sessionOver;
      const status = (error as AxiosError).response?.status ?? 500;
      if (status >= 500 && (await mayArrive)) throw changeInDoubt();
      if (!config.isQuiet && !looksAgain(config)) await tellTransferFailed(error as AxiosError, config.reads);
      if (await mayGoOn(attempt)) continue;
      throw requestError(error as AxiosError);
    }
    cutOffToldOn = undefined;
    if (isOrphaned()) throw sessionOver;
    // Half a reply to a command is as good as none: it is carried out once, however often it arrives.
    if (!config.reads && typeof reply.data?.successful !== 'boolean' && (await mayGoOn(attempt))) continue;
    // The raw reply holds the request's headers, and with them the token: it never leaves this function.
    return unwrap<Body>(reply.status === 200 ? reply.data : undefined, request, headers.token);
  }
}

/** For what a press reads before it writes: the button waits for one request, not for its repeats. A late reply is dropped. */
export async function withinOneRequest<T>(reply: Promise<T>): Promise<T> {
  const lasts = watchSession();
  let stop = () => {};
  const late = new Promise<never>((_, reject) => {
    stop = afterTimeInFront(() => {
      if (!lasts()) return reject(sessionOver);
      tellCutOff();
      reject({ type: 'warning', msg: i18nFormat('Error.Timeout') } satisfies RequestError);
    }, TIMEOUT);
  });
  return Promise.race([reply, late]).finally(stop);
}

export const httpGet = <Body = unknown>(
  url: string,
  params?: RequestConfig['params'],
  headers?: RequestConfig['headers'],
  options?: RequestOptions,
) => apiRequest<Body>({ ...options, method: 'get', url, params, headers });

export const httpPost = <Body = unknown>(
  url: string,
  data?: unknown,
  params?: RequestConfig['params'],
  headers?: RequestConfig['headers'],
  options?: RequestOptions,
) => apiRequest<Body>({ ...options, method: 'post', url, data, params, headers });

export const httpPut = <Body = unknown>(
  url: string,
  data?: unknown,
  params?: RequestConfig['params'],
  headers?: RequestConfig['headers'],
  options?: RequestOptions,
) => apiRequest<Body>({ ...options, method: 'put', url, data, params, headers });

export const httpDelete = <Body = unknown>(
  url: string,
  params?: RequestConfig['params'],
  headers?: RequestConfig['headers'],
  options?: RequestOptions,
) => apiRequest<Body>({ ...options, method: 'delete', url, params, headers });

/** A command with an id of its own is carried out once, however often it arrives. */
function mayRepeat({ reads, url, params, data }: RequestConfig) {
  return reads || Boolean(params?.cmdId) || Boolean(asRecord<{ cmdId?: unknown }>(data)?.cmdId) || /[?&]cmdId=./.test(url);
}

const leavesDoubt = (request: RequestConfig) => !!request.changes && !request.isQuiet && !mayRepeat(request);

/** The session is told to the cloud only, never to another host. */
async function sessionHeaders(url: string, base: string, token: string): Promise<Record<string, string>> {
  const isWhole = /^([a-z][a-z\d+.-]*:)?\/\//i.test(url);
  if (isWhole && !url.startsWith(`${base.replace(/\/+$/, '')}/`)) return {};
  return {
    offset: String(new Date().getTimezoneOffset()),
    token,
    lang: await getLang(),
    Var: `app_${Config.BUNDLE_ID}`,
    ODM: AppTheme.headerKey,
    version: versionText,
    requestId: uuid(),
  };
}

function unwrap<Body>(reply: ApiReply<Body> | undefined, request: RequestConfig, token: string | undefined): Body {
  const { url, params, needsBody, shape } = request;
  const isQuiet = request.isQuiet || params?.notShowError === true;
  const msg = i18nFormat('Error.ServerData');
  const body = reply?.successful && shape ? (shape(reply.body) as Body) : reply?.body;
  // Cut off, the page of some server in between, or a success with nothing in it.
  if (typeof reply?.successful !== 'boolean' || (reply.successful && needsBody && (body ?? '') === '')) {
    if (leavesDoubt(request)) throw changeInDoubt();
    if (!isQuiet) tellEmptyReply();
    throw { type: 'error', msg } satisfies RequestError;
  }
  if (reply.successful) return body as Body;

  const { code, description: given } = reply.info ?? {};
  const description = typeof given === 'string' && given.trim() ? given : msg;
  if (code === 'error.10004') {
    // Without a token there was no session that could have expired.
    if (token) expire(token, description);
  } else if (params?.placement) {
    toastAlone(description, { placement: params.placement, marginTop: 80 });
  } else if (!isQuiet) {
    if (looksAgain(request)) toastHost.show(description);
    else toastAlone(description);
  }
  const info = { ...asRecord(reply.info), code, description };
  if (code === 'error.40011') throw info;
  throw RELAY_PATHS.some((path) => url.includes(path)) ? { ...reply, info } : description;
}

/** The cloud no longer knows the token. A late answer to an earlier session must not end the one that has begun since. */
async function expire(token: string, message: string) {
  const lasts = watchSession();
  if ((await getToken()) !== token) return;
  // Several requests end like this at once: the message of the first one stays.
  if (expiryToast.pass()) toastAlone(message);
  setTimeout(() => lasts() && endSession(message), 1000);
}

/** What the user does is answered each time; of a loss that lasts the polls tell once on each page. */
async function tellTransferFailed(error: AxiosError, isPoll = false) {
  const route = currentRouteName();
  console.log('response error:', route, error.message);
  if (!route || route === 'loading') {
    toastHost.show(i18nFormat('base.nework_error'));
    // With a session the app starts all the same, from what the phone remembers.
    if (!(await getToken()) && currentRouteName() !== 'login') navigate('login', {});
  } else if (route !== 'login' && !(isPoll && cutOffToldOn === currentRouteKey())) tellCutOff();
}

const httpStatusMessages: Record<number, string> = {
  301: 'Error.ServerData',
  400: 'Error.Request',
  401: 'Error.Rights',
  403: 'Error.Refused',
  404: 'Error.NotFound',
  500: 'Error.ServerData',
  501: 'Error.ServerData',
  502: 'base.nework_error',
  504: 'base.nework_error',
};

function requestError(error: AxiosError): RequestError {
  if (error.response) {
    const known = httpStatusMessages[error.response.status];
    const msg = known ? i18nFormat(known) : asRecord<{ msg?: string }>(error.response.data)?.msg;
    return { type: 'error', msg: msg || i18nFormat('Error.ServerData') };
  }
  if (error.code === 'ECONNABORTED' || error.code === 'ETIMEDOUT') return { type: 'warning', msg: i18nFormat('Error.Timeout') };
  if (error.request) return { type: 'warning', msg: i18nFormat('Error.ServerData') };
  return { type: 'error', msg: error.message };
}
