import { useEffect, useRef, useState } from 'react';
import { navigate } from '../../../base/navigationRef';
import { MessageApi, type MessageRecord } from '../../../core/cloud/messageApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { usePagedList } from '../../../core/hooks/usePagedList';
import { i18nFormat } from '../../../i18n';
import { toggle } from '../../../ui/forms/rules/filterValues';
import { useToast } from '../../../ui/look/useToast';
import { SERVICE, SYSTEM } from './messageKinds';

const PAGE_SIZE = 20;
const toasted = () => {};

export function useMessageList(messageType: number, announcementId: string | undefined) {
  const toast = useToast();
  const [search, setSearch] = useState('');
  const [submitted, setSubmitted] = useState('');
  /** The ticked ids while the list is being edited. */
  const [selection, setSelection] = useState<string[]>();
  const [opened, setOpened] = useState<MessageRecord>();
  const [isManaging, setManaging] = useState(false);

  // A notice tapped while the list is open names an announcement that is newer than the loaded messages.
  const subject = { messageType, announcementId, nameSearch: submitted };
  const found = usePagedList(subject, {
    size: PAGE_SIZE,
    keyOf: ({ _id }: MessageRecord) => _id,
    async load(_, pageNo, pageSize) {
      if (pageNo === 1) setSelection((now) => now && []);
      const reply = await MessageApi.queryMessagelist({ messageType, pageNo, pageSize, nameSearch: submitted });
      return reply && { items: reply.content, pageCount: reply.totalPageCount };
    },
  });

  // The search key and a pull both take over what has been typed.
  const refresh = async () => (search === submitted ? found.refresh() : setSubmitted(search));
  const list = { ...found, refresh, listProps: { ...found.listProps, onRefresh: refresh } };

  const { open, press } = useHandlers({
    open(message: MessageRecord) {
      setManaging(false);
      if (messageType === SYSTEM || messageType === SERVICE) setOpened(message);
      else navigate('distributor/warn/detail', { id: message.singleContent?.extraInfo?.warnId });
      if (!message.isRead && message._id) MessageApi.read([message._id]).then(list.ask, toasted);
    },
    press(message: MessageRecord) {
      if (!selection) open(message);
      else if (message._id) setSelection(toggle(selection, message._id));
    },
  });

  const shownAnnouncement = useRef<string>(undefined);
  useEffect(() => {
    const wanted = announcementId !== shownAnnouncement.current && list.items.find((one) => one.announcementId === announcementId);
    if (!announcementId || !wanted) return;
    shownAnnouncement.current = announcementId;
    open(wanted);
  }, [announcementId, list.items, open]);

  const [isBusy, run] = useBusy();
  const ids = list.items.flatMap(({ _id }) => _id ?? []);
  const hasAll = !!selection?.length && selection.length === ids.length;
  return {
    list,
    search,
    setSearch,
    endSearch: () => setSubmitted(''),
    press,
    opened,
    close: () => setOpened(undefined),
    isManaging,
    setManaging,
    selection,
    hasAll,
    isBusy,
    setEditing: (isOn: boolean) => setSelection(isOn ? [] : undefined),
    checkAll: () => setSelection(hasAll ? [] : ids),
    readAll: () => MessageApi.readAll({ messageType }).then(list.refresh, toasted),
    readSelected: () => run(() => MessageApi.read(selection ?? []).then(list.ask)),
    deleteSelected: () =>
      run(async () => {
        await MessageApi.doDelete(selection ?? []);
        toast(i18nFormat('base.deleteSuccess'));
        await list.ask();
      }),
  };
}

export type MessageListState = ReturnType<typeof useMessageList>;
