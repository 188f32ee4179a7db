import type { FromCloud } from '../../base/fromCloud';
import { act, post, read } from './calls';
import { entries, pageOf, record, single, text, texts } from './shape';

/** An announcement in one language; `content` is HTML. */
export type NoticeContent = FromCloud<{ lan: string; title: string; content: string }>;

export type MessageRecord = FromCloud<{
  _id: string;
  isRead: boolean;
  createDate: string;
  clientUTC: string;
  announcementId: string;
  singleContent: { title: string; content: string; extraInfo: { warnId: string; warnType: string; stationName: string; deviceSN: string } };
  content: NoticeContent[];
}>;

const messageShape = texts({
  isRead: single,
  singleContent: texts({ extraInfo: texts() }),
  content: entries(texts()),
});
const pushShape = record({ enableSubscribeWarn: single, enableSystemMessage: single, pushScope: text, warnLevel: text, pushTo: text });

type MessageQuery = { messageType: number; pageNo: number; pageSize: number; nameSearch: string };

/** `warnLevel` and `pushTo` are codes joined by commas. Further fields go back as they came. */
export type WarnPushConfig = FromCloud<{ enableSubscribeWarn: boolean; pushScope: string; warnLevel: string; pushTo: string }> & {
  [field: string]: unknown;
};
export type NoticePushConfig = FromCloud<{ enableSystemMessage: boolean; pushTo: string }>;

/** The unread summary and the push binding belong to the start of the app, and stand in accountApi.ts. */
export const MessageApi = {
  queryMessagelist: (query: MessageQuery) =>
    read<FromCloud<{ content: MessageRecord[]; totalPageCount: number }> | null>(pageOf(messageShape), '/system/message/list', query),
  read: (ids: string[]) => post('own', '/system/message/reads', ids, { changes: false }),
  readAll: (params: { messageType: number }) => act('own', '/system/message/readAll', params, { changes: false }),
  doDelete: (ids: string[]) => post('own', '/system/message/delete', ids),

  queryMessageSetting: () => read<WarnPushConfig | null>(pushShape, '/warn/config/_get'),
  editMessageSetting: (config: WarnPushConfig) => post('own', '/warn/config/_edit', config),
  queryNoticeSetting: () => read<NoticePushConfig | null>(pushShape, '/system/message/_get'),
  editNoticeSetting: (config: NoticePushConfig) => post('own', '/system/message/_edit', config),
  queryMessageSwitch: () =>
    read<FromCloud<{ pushMessage: boolean }> | null>(
      record(() => single),
      '/system/message/switch/_get',
    ),
  editMessageSwitch: (params: { pushMessage: boolean }) => act('own', '/system/message/switch/_edit', params),
};
