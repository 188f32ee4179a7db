/*
 * Serves a user's messages and push settings. The message routes start from the list that
 * `messagesOf` gives for the user, and they mark its entries in place, so a message read by one
 * request is read for the next. `recordOf` turns an entry into the reply's form at the last
 * moment, after filtering and paging. Settings live in the simulator's memory under the account's
 * name, and the edit routes write into that remembered object.
 */
import type { MessageRecord } from '../../src/core/cloud/messageApi';
import { alarmCodes, deleteMessages, type Message, messagesOf, siteTime } from '../alarms';
import { type Call, type Feature, STORED } from '../cloud';

function recordOf({ id, isRead, at, alarm, announcement }: Message): MessageRecord {
  // Only an alarm has a site to take the time zone from; the other messages use Berlin time.
  const { text, utc } = siteTime(alarm?.site.timeZone ?? 'Europe/Berlin', at);
  const common = { _id: id, isRead, createDate: text, clientUTC: utc };
  if (announcement) {
    const singleContent = { title: announcement.title, content: announcement.html };
    // The same title and text go out under each of the eleven languages; nothing is translated.
    const content = 'en es pl pt zh de it cs hu sv fr'.split(' ').map((lan) => ({ lan, ...singleContent }));
    return { ...common, announcementId: announcement.id, singleContent, content };
  }
  // With announcements already answered above, a message without an alarm can only be about an
  // export.
  if (!alarm) return { ...common, singleContent: { title: 'Your export is ready', extraInfo: { stationName: 'Home' } } };
  const { kind, name } = alarmCodes[alarm.code];
  const extraInfo = { warnId: alarm.id, warnType: kind, stationName: alarm.site.name, deviceSN: alarm.device.sn };
  return { ...common, singleContent: { title: 'Alarm', content: name, extraInfo } };
}

const own = ({ simulator, user }: Call) => messagesOf(simulator, user);
/**
 * A missing type becomes NaN, which equals nothing, so the list is then empty and `readAll` marks
 * no message.
 */
const ofType = (call: Call) => own(call).filter(({ type }) => type === Number(call.query.messageType));

type PushSettings = { pushMessage?: boolean; alarms: object; notices: object };

/**
 * A function rather than a constant, because the edit routes change the object and accounts must
 * not share one.
 */
const firstSettings = (): PushSettings => ({
  pushMessage: true,
  alarms: { enableSubscribeWarn: true, pushScope: 'ALL_PLANTS', warnLevel: '1,2', pushTo: '1,3', warnLanguage: 'en', emailPushType: 0 },
  notices: { enableSystemMessage: true, pushTo: '2,3' },
});

/** Who has no stations has never set any. */
const settingsOf = ({ simulator, user }: Call) =>
  simulator.memory(
    `push settings of ${user.account}`,
    (): PushSettings => (user.siteIds.length > 0 ? firstSettings() : { alarms: {}, notices: {} }),
  );

export default {
  'GET /system/message/unread/count': (call) => {
    const unread = own(call).filter(({ isRead }) => !isRead);
    const count = (kind: number) => unread.filter(({ type }) => type === kind).length;
    // Once `remind` has marked an announcement it is no longer offered here, though it stays
    // unread and still counts.
    const latest = unread.find(({ announcement, isReminded }) => announcement && !isReminded);
    return { allCount: unread.length, alarmCount: count(1), systemCount: count(2), lastUserMessage: latest ? recordOf(latest) : null };
  },
  'GET /system/message/remind': (call) => {
    for (const message of own(call)) if (message.id === call.query.messageId) message.isReminded = true;
  },
  'GET /system/message/list': (call) => {
    const [page, size] = [Number(call.query.pageNo), Number(call.query.pageSize)];
    const words = ({ alarm, announcement }: Message) =>
      alarm ? `${alarmCodes[alarm.code].name} ${alarm.site.name}` : (announcement?.title ?? '');
    // An empty or absent search matches every message. Export messages have no words, so any other
    // search leaves them out.
    const listed = ofType(call).filter((message) =>
      words(message)
        .toLowerCase()
        .includes((call.query.nameSearch ?? '').toLowerCase()),
    );
    return {
      content: listed.slice((page - 1) * size, page * size).map(recordOf),
      totalPageCount: Math.ceil(listed.length / size),
      beginPageNum: page,
    };
  },
  'POST /system/message/reads': (call) => {
    for (const message of own(call)) if (call.body.includes(message.id)) message.isRead = true;
  },
  'GET /system/message/readAll': (call) => {
    for (const message of ofType(call)) message.isRead = true;
  },
  'POST /system/message/delete': ({ simulator, user, body }) => deleteMessages(simulator, user, body),

  'GET /warn/config/_get': (call) => settingsOf(call).alarms,
  'POST /warn/config/_edit': (call) => {
    settingsOf(call).alarms = call.body;
    return STORED;
  },
  'GET /system/message/_get': (call) => settingsOf(call).notices,
  'POST /system/message/_edit': (call) => {
    settingsOf(call).notices = call.body;
    return STORED;
  },
  'GET /system/message/switch/_get': (call) => ({ pushMessage: settingsOf(call).pushMessage }),
  'GET /system/message/switch/_edit': (call) => {
    // The query carries text, so only the exact word `true` switches pushing on.
    settingsOf(call).pushMessage = call.query.pushMessage === 'true';
    return STORED;
  },
} satisfies Feature;
