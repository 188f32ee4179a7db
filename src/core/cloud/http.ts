import axios, { type AxiosError, type AxiosResponse } from 'axios';
import { AppManifest, Config, requestUrl } from '../../base/config';
import { emitEvent } from '../../base/events';
import { currentRouteName, navigate } from '../../base/navigationRef';
import { asRecord, StorageUtils, TOKEN } from '../../base/storage';
import { type ToastOptions, toastAtSignIn, toastHost } from '../../base/toast';
import type { ApiReply, LanguageOption, RequestError } from '../../base/types';
import { uuid } from '../../base/uuid';
import { i18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';

const TIMEOUT = 50_000;
const VERSION_CHECK = '/appVersion/getAppVersionsById';
const VERSION_CHECK_TIMEOUT = 3000;
const RETRIES = 3;
const RETRY_DELAY = 1000;
/** These answer with the whole envelope when they fail: the caller reads the message in it. */
const RELAY_PATHS = ['/iot/direct/recvCmdResult', '/iot/direct/sendCmd'];

export type RequestOptions = {
  /** The call changes nothing, so it may be repeated after a time-out or a lost connection. */
  reads?: boolean;
  /** Nobody waits for the answer, so a failure is not told. */
  isQuiet?: boolean;
};

export type RequestConfig = RequestOptions & {
  /** A path below the cloud's base address, or a whole address. */
  url: string;
  method?: 'get' | 'post' | 'put' | 'delete';
  /** Query parameters. `notShowError` keeps a refusal from being toasted, `placement` says where it is. */
  params?: object & { notShowError?: boolean; placement?: ToastOptions['placement']; cmdId?: unknown };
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
  return () => {
    if (Date.now() < closedUntil) return false;
    closedUntil = Date.now() + 10_000;
    return true;
  };
}
const mayToastExpiry = gate();
const mayToastNetwork = gate();

function toastAlone(message: string, options?: ToastOptions) {
  toastHost.hideAll();
  toastHost.show(message, options);
}

const openLogin = () => {
  if (currentRouteName() !== 'login') navigate('login', {});
};

// An API row may say what it expects; most replies are used as they come.
// biome-ignore lint/suspicious/noExplicitAny: see above
type AnyBody = any;

/** Sends a request to the cloud and gives the body of its reply. */
export async function apiRequest<Body = AnyBody>(config: RequestConfig): Promise<Body> {
  const method = config.method ?? 'get';
  const data = config.data ?? (method === 'post' && Config.HEADER_KEY === 'WXM' ? {} : undefined);
  const request = { ...config, method, data };
  const retries = mayRepeat(request) ? RETRIES : 0;
  // A repeat goes where the first attempt went, whatever site is chosen meanwhile.
  const baseURL = baseUrl;
  for (let attempt = 0; ; attempt++) {
    const headers = await sessionHeaders(request.url, baseURL);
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
      if (!config.isQuiet) await tellTransferFailed(error as AxiosError);
      if (attempt >= retries) throw requestError(error as AxiosError);
      await new Promise((done) => setTimeout(done, RETRY_DELAY));
      continue;
    }
    if (reply.status !== 200) throw reply;
    return unwrap<Body>(reply.data, request, headers.token);
  }
}

export const httpGet = <Body = AnyBody>(
  url: string,
  params?: RequestConfig['params'],
  headers?: RequestConfig['headers'],
  options?: RequestOptions,
) => apiRequest<Body>({ ...options, method: 'get', url, params, headers });

export const httpPost = <Body = AnyBody>(
  url: string,
  data?: unknown,
  params?: RequestConfig['params'],
  headers?: RequestConfig['headers'],
  options?: RequestOptions,
) => apiRequest<Body>({ ...options, method: 'post', url, data, params, headers });

export const httpPut = <Body = AnyBody>(
  url: string,
  data?: unknown,
  params?: RequestConfig['params'],
  headers?: RequestConfig['headers'],
  options?: RequestOptions,
) => apiRequest<Body>({ ...options, method: 'put', url, data, params, headers });

export const httpDelete = <Body = AnyBody>(
  url: string,
  params?: RequestConfig['params'],
  headers?: RequestConfig['headers'],
  options?: RequestOptions,
) => apiRequest<Body>({ ...options, method: 'delete', url, params, headers });

/** A command with an id of its own is carried out once, however often it arrives. */
function mayRepeat({ reads, url, params, data }: RequestConfig) {
  return reads || Boolean(params?.cmdId) || Boolean(asRecord<{ cmdId?: unknown }>(data)?.cmdId) || /[?&]cmdId=./.test(url);
}

/** The session is told to the cloud only, never to another host. */
async function sessionHeaders(url: string, base: string): Promise<Record<string, string>> {
  const isWhole = /^([a-z][a-z\d+.-]*:)?\/\//i.test(url);
  if (isWhole && !url.startsWith(`${base.replace(/\/+$/, '')}/`)) return {};
  return {
    offset: String(new Date().getTimezoneOffset()),
    token: await getToken(),
    lang: await getLang(),
    Var: `app_${Config.BUNDLE_ID}`,
    ODM: AppTheme.headerKey,
    version: `V${Config.VERSION_NAME}-(${AppManifest.updates.version})`,
    requestId: uuid(),
  };
}

function unwrap<Body>(reply: ApiReply<Body>, request: RequestConfig, token: string): Body {
  const { url, params } = request;
  const isQuiet = request.isQuiet || params?.notShowError === true;
  if (typeof asRecord<ApiReply>(reply)?.successful !== 'boolean') {
    // Cut off, or the page of some server in between.
    const msg = i18nFormat('Error.ServerData');
    if (!isQuiet && mayToastNetwork()) toastHost.show(msg);
    throw { type: 'error', msg } satisfies RequestError;
  }
  if (reply.successful) return reply.body;

  const { code, description = '' } = reply.info ?? {};
  if (code === 'error.10004') {
    endSession(token, description);
  } else if (params?.placement) {
    toastAlone(description, { placement: params.placement, marginTop: 80 });
  } else if (!isQuiet) {
    toastAlone(description);
  }
  if (code === 'error.40011') throw reply.info;
  throw RELAY_PATHS.some((path) => url.includes(path)) ? reply : description;
}

/** The cloud no longer knows the token. A late answer to an earlier session must not end the one that has begun since. */
async function endSession(token: string, message: string) {
  if ((await getToken()) !== token) return;
  // Several requests end like this at once: the message of the first one stays.
  if (mayToastExpiry()) toastAlone(message);
  setTimeout(async () => {
    if ((await getToken()) !== token) return;
    await StorageUtils.remove(TOKEN);
    emitEvent('sessionEnded', true);
    if (currentRouteName() !== 'login') toastAtSignIn(message);
    openLogin();
  }, 1000);
}

async function tellTransferFailed(error: AxiosError) {
  const route = currentRouteName();
  console.log('response error:', route, error.message);
  if (!route || route === 'loading') {
    toastHost.show(i18nFormat('base.nework_error'));
    // With a session the app starts all the same, from what the phone remembers.
    if (!(await getToken())) openLogin();
  } else if (route !== 'login' && mayToastNetwork()) {
    toastHost.show(i18nFormat('base.nework_error'));
  }
}

const httpStatusMessages: Record<number, string> = {
  301: '资源(网页等)被永久转移到其它URL',
  400: '请求参数错误',
  401: '权限不足, 请重新登录',
  403: '服务器拒绝本次访问',
  404: '请求资源未找到',
  500: '内部服务器错误',
  501: '服务器不支持该请求中使用的方法',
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
