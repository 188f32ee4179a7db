import { useEffect, useState } from 'react';
import { asList } from '../../../base/lists';
import { toastHost } from '../../../base/toast';
import { aichatAPI, type ServiceSession } from '../../../core/cloud/assistant/aichatAPI';
import { useBusy } from '../../../core/hooks/useBusy';
import { usePagedList } from '../../../core/hooks/usePagedList';
import { useI18nFormat } from '../../../i18n';
import { deleteSession, newChat, openSession } from '../chat/chat';
import { useChat } from '../chat/state';
import { entryOf, type SessionEntry } from './sessions';

const PAGE_SIZE = 50;
const SEARCHES_AFTER = 500;

/** The user's earlier chats. Nothing is fetched before the panel is first shown; list and search text then stay while it is hidden. */
export function useChatHistory(visible: boolean, onClose: () => void) {
  const { t } = useI18nFormat();
  const currentId = useChat((chat) => chat.currentSessionId);
  const [search, setSearch] = useState('');
  const [keyword, setKeyword] = useState('');
  const [wasShown, setWasShown] = useState(visible);
  const [isBusy, run] = useBusy();

  useEffect(() => {
    const timer = setTimeout(setKeyword, SEARCHES_AFTER, search.trim() ? search : '');
    return () => clearTimeout(timer);
  }, [search]);

  const list = usePagedList(wasShown && { keyword }, {
    size: PAGE_SIZE,
    keyOf: ({ id }: SessionEntry) => id,
    async load(asked, page, size) {
      const { body } = await aichatAPI.getChatHistory(page, size, asked.keyword || undefined);
      return { items: asList<ServiceSession>(body?.session_list).map(entryOf) };
    },
  });
  const { ask, edit } = list;
  useEffect(() => {
    if (!visible) return;
    // The first time there is no subject yet, and setting it fetches.
    ask();
    setWasShown(true);
  }, [visible, ask]);

  return {
    list,
    currentId,
    search,
    setSearch,
    isBusy,
    choose: (id: string) =>
      id === currentId
        ? onClose()
        : run(
            () => openSession(id).then(onClose),
            () => toastHost.show(t('operate.fail')),
          ),
    startNew() {
      newChat();
      onClose();
    },
    remove: (id: string) =>
      run(
        async () => {
          await deleteSession(id);
          edit((entries) => entries.filter((entry) => entry.id !== id));
          toastHost.show(t('base.deleteSuccess'), { duration: 1000 });
          ask();
        },
        () => toastHost.show(t('failed.delete')),
      ),
    renamed(id: string, title: string) {
      edit((entries) => entries.map((entry) => (entry.id === id ? { ...entry, title } : entry)));
      ask();
    },
  };
}
