/*
 * Answers the app's calls about accounts: signing in, mailed codes, registration, passwords,
 * personal settings and the partner's topic. Accounts, mails and sessions live in the simulator,
 * and handlers change the signed-in account object directly, so later calls see the result. Calls
 * that need a code work in two steps: the e-mail call records a mail, then the call itself
 * compares its code with that mail. Checks come before changes, because a refusal throws and
 * leaves the rest of the handler undone.
 */
import { createHash } from 'node:crypto';
import type * as Api from '../../src/core/cloud/accountApi';
import { countryDefaults, countryTable } from '../../src/core/options/countryTable';
import { timeZoneRows } from '../../src/core/options/timeZones';
import { type Feature, open, type ReplyOf, refuse } from '../cloud';
import { listsOf } from '../rights';
import type { Account } from '../seeds/seeds';
import type { Simulator } from '../simulator';

const dateFormats = ['DD.MM.YYYY', 'MM.DD.YYYY', 'YYYY.MM.DD'];
/** The pattern stands in the ten characters that end two before the key's end. */
const formatKey = (pattern: string) => `config.date.${pattern}.1`;

/**
 * The number at the end of the region key is a position in countryTable counted from 1; namesOf
 * takes the fourth part of the key and subtracts 1, so 49 reads index 48.
 */
const firstSetting = { region: 'config.station.country.49', timeZone: 'config.station.timezone.2', dateFormat: formatKey('DD.MM.YYYY') };
type Setting = typeof firstSetting;

/** What each account has set; a newcomer has set nothing. */
const settingsOf = (simulator: Simulator) => simulator.memory('account settings', () => new Map<string, Setting>());
/**
 * A stored setting wins. An account marked as set up but without a stored setting gets the first
 * one, while a newcomer gets undefined, which the settings call turns into a reply without
 * businessBodys.
 */
const settingOf = (simulator: Simulator, { account, settled }: Account): Setting | undefined =>
  settingsOf(simulator).get(account) ?? (settled.systemSettings ? firstSetting : undefined);

/**
 * A region or time zone that the tables don't hold gives an undefined name instead of an error.
 * The language comes from the request's lang header, with English when there is none.
 */
function namesOf({ region, timeZone }: Setting, language = 'en') {
  const [iso] = countryTable[Number(region.split('.')[3]) - 1] ?? [];
  return {
    regionName: iso && new Intl.DisplayNames([language], { type: 'region' }).of(iso),
    timeZoneName: timeZoneRows.find(({ k }) => k === timeZone)?.v,
  };
}

/**
 * The order of the spreads matters: settled and detail come last, so a region, image or
 * enableAIAgent that a handler has put into detail replaces the default above. The date format is
 * not kept there and is read from the stored settings.
 */
export const userDetail = ({ account, userName, userType, roleType, orgCode, settled, detail }: Account, simulator: Simulator) => ({
  userId: account,
  account,
  userName,
  userType,
  roleType,
  orgCode: orgCode ?? '',
  image: '',
  region: firstSetting.region,
  enableAIAgent: false,
  dateType: settingsOf(simulator).get(account)?.dateFormat ?? firstSetting.dateFormat,
  ...settled,
  ...detail,
});

/** Seeds hold passwords as people type them; the app sends and changes them in this form. */
const sent = (password: string) => createHash('sha256').update(password).digest('hex');
/**
 * Two comparisons are needed because the stored form varies. A seed's password is plain and must
 * be hashed to match what the app sends; one set through registration or a change is already the
 * hash and matches as it is.
 */
const isPassword = (user: Account, pwd: unknown) => pwd === sent(user.password) || pwd === user.password;

const find = (simulator: Simulator, name: unknown) => simulator.accounts.find(({ account }) => account === name);

function checkCode(simulator: Simulator, to: string, type: string, code: unknown) {
  // The newest mail of this type to this address counts, so asking for another code replaces the
  // earlier one. A code mailed for one purpose does not serve another.
  const mail = simulator.mails.findLast((one) => one.to === to && one.type === type);
  if (!mail || mail.code !== code) refuse('The code is wrong or has expired.');
}

function checkPair(pwd: unknown, repeated: unknown) {
  // 64 lowercase hex digits are the form of a SHA-256 digest in hex. A password sent as typed is
  // refused here, even if both fields agree.
  if (typeof pwd !== 'string' || !/^[\da-f]{64}$/.test(pwd)) refuse('The password has not the form that the cloud stores.');
  if (pwd !== repeated) refuse('The two passwords differ.');
}

function addAccount(simulator: Simulator, account: Account) {
  // The account name is the key for signing in and for the settings, so it must be unique. As
  // refuse throws, a duplicate never reaches the push.
  if (find(simulator, account.account)) refuse('This e-mail address is already registered.');
  simulator.accounts.push(account);
}

/** The owners who have activated the partner's energy manager. */
const topicsOf = (simulator: Simulator) => simulator.memory('partner topics', () => new Map<Account, string>());

/** The newest version of the app; a test may change it. */
export const newestApp = (simulator: Simulator) =>
  simulator.memory('newest app', () => ({
    apkVersion: '1.0.0',
    aabVersion: '1.0.0',
    isForceUpadate: false,
    androidUrl: '',
    googlePlayUrl: '',
  }));

/**
 * Each type belongs to one handler below that checks it; a new kind of code has to be added here
 * before the e-mail call will issue it.
 */
const mailTypes = ['RESET_PWD', 'REGISTER_USER', 'REGISTER_DISTRIBUTOR', 'UNREGISTER_USER', 'RESET_ACCOUNT'];

export default {
  'POST /app/user/login': open(({ body, simulator }): ReplyOf<typeof Api.AccountApi.login> => {
    // A request with an empty body arrives as undefined, hence the optional access; it finds no
    // account and gets the same refusal as a wrong password.
    const user = find(simulator, body?.account);
    if (!user || !isPassword(user, body.pwd)) return refuse('The account or the password is wrong.');
    return [simulator.signIn(user), user.userType];
  }),
  'GET /common/check_token': open(({ user }): ReplyOf<typeof Api.AccountApi.checkToken> => !!user),

  'GET /app/user/email': open(({ query, simulator }) => {
    const { account: to, codeType: type } = query;
    if (!mailTypes.includes(type)) refuse(`There is no code of the type ${type}.`);
    const isKnown = !!find(simulator, to);
    // Covers owners and distributors alike. UNREGISTER_USER does not begin with REGISTER and falls
    // under the opposite check below, while RESET_ACCOUNT passes whether or not the address is
    // known.
    if (type.startsWith('REGISTER') && isKnown) refuse('This e-mail address is already registered.');
    if ((type === 'RESET_PWD' || type === 'UNREGISTER_USER') && !isKnown) refuse('There is no such account.');
    // The code follows from the number of mails so far, which makes it predictable for tests: the
    // first is 177777, the second 255554. The remainder stays below 900,000, so there are always
    // six digits.
    const code = String(100_000 + (((simulator.mails.length + 1) * 77_777) % 900_000));
    simulator.mails.push({ to, type, code });
    console.log(`Mail to ${to}: ${code} (${type})`);
  }),
  'POST /app/user/resetpwd': open(({ body, simulator }) => {
    const user = find(simulator, body.account);
    if (!user) return refuse('There is no such account.');
    checkCode(simulator, body.account, 'RESET_PWD', body.mailCode);
    checkPair(body.password, body.repeatPassword);
    user.password = body.password;
  }),
  'POST /app/user/register/by_email': open(({ body, simulator }) => {
    checkCode(simulator, body.account, 'REGISTER_USER', body.mailCode);
    checkPair(body.pwd, body.repeatPassword);
    addAccount(simulator, {
      account: body.account,
      password: body.pwd,
      userType: 'OWNER',
      roleType: 'OWNER',
      userName: '',
      siteIds: [],
      settled: { systemSettings: false, password: true },
      detail: { policyAgreeTime: Date.parse(body.agreeTime) },
    });
  }),
  'POST /app/organization/register': open(({ body, simulator }) => {
    checkCode(simulator, body.account, 'REGISTER_DISTRIBUTOR', body.mailCode);
    checkPair(body.pwd, body.repeatPassword);
    // The test for an orgCode comes first because owners have none: without it, a request lacking
    // parentOrgCode would match them, undefined being equal to undefined.
    if (!simulator.accounts.some(({ orgCode }) => orgCode && orgCode === body.parentOrgCode))
      refuse('There is no organisation with this code.');
    if (!body.name || !body.contact || !body.address || !body.countryId) refuse('Something is missing.');
    addAccount(simulator, {
      account: body.account,
      password: body.pwd,
      userType: 'DISTRIBUTOR',
      roleType: 'SUPER_ADMIN',
      userName: body.contact,
      siteIds: [],
      orgCode: `ORG${simulator.accounts.length}`,
      settled: { systemSettings: false, password: true },
    });
  }),

  'GET /app/user/userdetail': ({ user, simulator }): ReplyOf<typeof Api.readUser> => userDetail(user, simulator),
  'GET /app/user/getPermission': ({ user }): ReplyOf<typeof Api.getPermission> => listsOf(user),
  'GET /app/user/check/steps': ({ user }): ReplyOf<typeof Api.AccountApi.checkSteps> => user.settled,

  'GET /app/user/custom/setting/v2': ({ user, simulator, headers }): ReplyOf<typeof Api.UserSettingApi.getCustomSetting> => {
    const setting = settingOf(simulator, user);
    return [{ businessId: 'user.setting', ...(setting && { businessBodys: { ...setting, ...namesOf(setting, headers.lang) } }) }];
  },
  'POST /app/user/custom/setting': ({ body, user, simulator }) => {
    const { region, dateFormat, timeZone } = body.businessBodys;
    if (!region || !dateFormat || !timeZone) refuse('Something is missing.');
    settingsOf(simulator).set(user.account, { region, dateFormat, timeZone });
    // The setting is recorded in three places that different calls read: the map serves the
    // settings call, detail overrides the region in userDetail, and the settled flag is what
    // check/steps reports.
    user.detail = { ...user.detail, region };
    user.settled.systemSettings = true;
  },
  'GET /common/dateFormat/type': (): ReplyOf<typeof Api.UserSettingApi.getDateFormat> =>
    dateFormats.map((pattern) => ({ k: formatKey(pattern), v: pattern })),
  'GET /app/user/country/default/:country': ({ params }): ReplyOf<typeof Api.UserSettingApi.defaultCountry> =>
    countryDefaults(Number(params.country)) ?? refuse('There is no such country.'),

  'POST /app/user/valid/account': ({ body, user }) => {
    if (!isPassword(user, body.pwd)) refuse('The password is wrong.');
  },
  'GET /app/user/delete': ({ query, user, simulator }) => {
    // The code must have been mailed to the account's present address, which is taken from the
    // session and not from the query.
    checkCode(simulator, user.account, 'UNREGISTER_USER', query.mailCode);
    simulator.accounts = simulator.accounts.filter((one) => one !== user);
  },
  'POST /app/user/modify/twoPwd': ({ body, user }) => {
    checkPair(body.newPassword, body.repeatPassword);
    user.password = body.newPassword;
    // Marks the password step as done for check/steps; the plain password change below leaves this
    // flag alone.
    user.settled.password = true;
  },
  'POST /app/user/modify/pwd': ({ body, user }) => {
    if (!isPassword(user, body.oldPassword)) refuse('The old password is wrong.');
    checkPair(body.newPassword, body.repeatPassword);
    user.password = body.newPassword;
  },
  'POST /app/user/valid/code': ({ body, simulator }) => checkCode(simulator, body.email, 'RESET_ACCOUNT', body.code),
  'POST /app/user/modify/account': ({ body, user, simulator }) => {
    if (find(simulator, body.account)) refuse('This e-mail address is already registered.');
    checkCode(simulator, user.account, 'RESET_ACCOUNT', body.mailCode);
    // Sessions and settings refer to an account by its name, so both must be carried over before
    // user.account changes in the last step. Partner topics are keyed by the account object and
    // need no move. Setting a key that exists adds no entry, so the loop over the sessions ends
    // normally.
    for (const [token, name] of simulator.sessions) if (name === user.account) simulator.sessions.set(token, body.account);
    const setting = settingsOf(simulator).get(user.account);
    if (setting) settingsOf(simulator).set(body.account, setting);
    user.account = body.account;
  },
  'GET /app/user/modify/accountName': ({ query, user }) => {
    user.userName = query.accountName;
  },
  'GET /app/user/modify/accountImage': ({ query, user }) => {
    user.detail = { ...user.detail, image: query.accountImage };
  },
  'POST /app/user/modify/statementDeny': ({ user }) => {
    user.detail = { ...user.detail, statementDeny: true };
  },
  'POST /ai_agent/config/edit': ({ body, user }) => {
    user.detail = { ...user.detail, enableAIAgent: body.enable };
  },

  'GET /openapi/drosk/active/check': ({ user, simulator }): ReplyOf<typeof Api.PartnerApi.droskActiveCheck> => {
    // Activation is asked for while there is no topic and at least one of the user's sites has a
    // device; an owner of empty sites is not asked.
    const topic = topicsOf(simulator).get(user) ?? '';
    return { needActive: !topic && simulator.sitesOf(user).some(({ devices }) => devices.length > 0), topic };
  },
  'GET /openapi/devices': ({ user, simulator }): ReplyOf<typeof Api.PartnerApi.getDroskOwnerDevices> =>
    simulator.sitesOf(user).flatMap(({ devices }) => devices.map(({ name, sn }) => ({ deviceName: name, deviceSN: sn }))),
  'GET /openapi/drosk/active': ({ user, simulator }): ReplyOf<typeof Api.PartnerApi.getDroskTopic> => {
    const topic = `drosk/${user.account}`;
    topicsOf(simulator).set(user, topic);
    return topic;
  },

  'GET /appVersion/getAppVersionsById': open(({ simulator }): ReplyOf<typeof Api.getAppVersionsById> => newestApp(simulator)),

  'GET /system/message/_edit/language': () => null,
  'GET /getui/bind': () => null,
  'GET /getui/unbind': () => null,
} satisfies Feature;
