import * as secure from '../platform/secure';
import * as storage from '../platform/storage';

/** Each server site's remembered accounts lie under its code. */
export type SiteCode = `${string}_STATION`;

/** Named here because a sign-out removes them also when the assistant's code was never loaded. */
const chatKeys = [
  'ai_chat_current_session_id',
  'ai_chat_current_session',
  'ai_chat_current_messages',
  'ai_chat_user_stations',
  'ai_chat_selected_stations',
] as const;

/** The phone's keys. A feature adds its own with `declare module`. A stored value may be damaged: check what is read. */
export interface StoredKeys
  extends Record<
    | 'token'
    | 'account'
    | 'pwd'
    | 'isRemember'
    | 'rememberAccount'
    | 'userDetail'
    | 'permission'
    | 'loginUserType'
    | 'defaultSite'
    | SiteCode
    | 'language'
    | 'stationType'
    | 'country'
    | 'currency'
    | 'timeZone'
    | 'downloadUrl'
    | 'lastVersion'
    | 'isNoMoreRemindUpdate'
    | 'historyStationNames'
    | 'no_reminder_stations'
    | 'AIForecastingShow'
    | (typeof chatKeys)[number]
    | 'wlanWifiRecent'
    | 'CaptureRodsWifi'
    | 'CaptureRodsWifiPassword',
    true
  > {}

export type StorageKey = keyof StoredKeys;

export const TOKEN = 'token';
export const userAccount = 'account';
export const userPwd = 'pwd';
export const userRemember = 'isRemember';

/** Values that hold a password or the session token: they live in the phone's encrypted storage. */
const secureKeys = new Set([
  TOKEN,
  userPwd,
  'CHINE_STATION',
  'INTERNATIONAL_STATION',
  'DEV_STATION',
  'TEST_STATION',
  'CaptureRodsWifiPassword',
  'wlanWifiRecent',
]);

// Operations on one secure key run one after another: moving an old value over must not undo a write that came meanwhile.
const pending = new Map<string, Promise<unknown>>();
function inTurn<T>(key: string, work: () => Promise<T>): Promise<T> {
  const turn = (pending.get(key) ?? Promise.resolve()).then(work, work);
  pending.set(key, turn);
  return turn;
}

function parse(text: string | null): unknown {
  if (text === null) return undefined;
  try {
    return JSON.parse(text) ?? undefined;
  } catch {
    return text;
  }
}

async function readSecure(key: string) {
  const text = await secure.getItem(key);
  if (text !== null) return text;
  // Earlier versions kept it in the plain store.
  const old = await storage.getItem(key);
  if (old !== null) {
    await secure.setItem(key, old);
    await storage.removeItem(key);
  }
  return old;
}

/** The app's key-value store. Everything is stored as JSON text; text that is no JSON comes back as it is. */
export const StorageUtils = {
  async add(key: StorageKey, value: unknown): Promise<void> {
    const text = JSON.stringify(value ?? null);
    if (!secureKeys.has(key)) return storage.setItem(key, text);
    return inTurn(key, async () => {
      await secure.setItem(key, text);
      await storage.removeItem(key);
    });
  },

  // The caller knows what it stored under the key; what may be damaged goes through `asRecord` or `asList`.
  async get<T = unknown>(key: StorageKey): Promise<T | undefined> {
    const text = secureKeys.has(key) ? await inTurn(key, () => readSecure(key)) : await storage.getItem(key);
    return parse(text) as T | undefined;
  },

  async remove(key: StorageKey): Promise<void> {
    if (!secureKeys.has(key)) return storage.removeItem(key);
    return inTurn(key, async () => {
      await secure.removeItem(key);
      await storage.removeItem(key);
    });
  },

  /** Every value of the plain store; the secure ones are left out. */
  async getAll(): Promise<Record<string, unknown> | undefined> {
    try {
      const keys = (await storage.getAllKeys()).filter((key) => !secureKeys.has(key));
      return Object.fromEntries(await Promise.all(keys.map(async (key) => [key, parse(await storage.getItem(key))])));
    } catch (error) {
      console.log('Error getting stored values:', error);
    }
  },

  async clearAll(): Promise<void> {
    try {
      const keys = await storage.getAllKeys();
      await Promise.all([...new Set([...keys, ...secureKeys])].map((key) => StorageUtils.remove(key as StorageKey)));
      console.log('All items have been removed.');
    } catch (error) {
      console.log('Error removing items:', error);
    }
  },
};

/** What is stored about the signed-in user, beside every key that begins with "user.". */
const userKeys: StorageKey[] = [
  TOKEN,
  'userDetail',
  'permission',
  'loginUserType',
  ...chatKeys,
  // The stations, devices and networks that the user has worked on.
  'historyStationNames',
  'no_reminder_stations',
  'wlanWifiRecent',
  'CaptureRodsWifi',
  'CaptureRodsWifiPassword',
];

export async function removeUserValues() {
  const removeOfFeatures = async () => {
    const keys = (await storage.getAllKeys()).filter((key) => key.startsWith('user.'));
    await Promise.all(keys.map((key) => storage.removeItem(key)));
  };
  await Promise.all([...userKeys.map((key) => StorageUtils.remove(key)), removeOfFeatures()]);
}

/** A stored value as a record; a damaged one counts as not stored. */
export const asRecord = <T extends object>(value: unknown): T | undefined =>
  value && typeof value === 'object' && !Array.isArray(value) ? (value as T) : undefined;
