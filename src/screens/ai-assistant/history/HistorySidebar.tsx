/*
 * Shows earlier chats in a side panel, grouped by day, with a search field, a button for a new
 * chat and a menu for each entry. The list and the actions on it come from useChatHistory; the
 * state here tells just which entry has its menu open and which is being renamed. A long press
 * opens the menu, whose items pass the entry's id to remove or to RenameSheet, and the sheet
 * reports the new title back through renamed. While the menu is open, the rest of the panel is
 * dimmed around the pressed row.
 */
import { useMemo, useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Search } from '../../../ui/forms/newui/Search';
import { Button } from '../../../ui/look/Button';
import { HasBackdrop } from '../../../ui/look/look';
import { PagedList } from '../../../ui/look/PagedList';
import { Text } from '../../../ui/look/Text';
import { MaskLoading } from '../../../ui/newui/MaskLoading';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ContextMenu } from '../ContextMenu';
import { RenameSheet } from './RenameSheet';
import { SidePanel } from './SidePanel';
import { byDay, menuTop, type SessionEntry } from './sessions';
import { useChatHistory } from './useChatHistory';

/** Earlier chats by day: search, reopen, and by a long press rename or delete. */
export function HistorySidebar({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { t } = useI18nFormat();
  const { height } = useWindowDimensions();
  const { list, currentId, search, setSearch, isBusy, choose, startNew, remove, renamed } = useChatHistory(visible, onClose);
  // Keeps the id with the position, because the row styles need to know which entry the open menu
  // belongs to.
  const [menu, setMenu] = useState<{ id: string; top: number }>();
  // Separate from menu, so that the sheet keeps its session when the menu closes.
  const [renaming, setRenaming] = useState<string>();
  // Grouping runs again only when the items change, not when a menu opens or closes.
  const entries = useMemo(() => byDay(list.items), [list.items]);

  // A day heading appears where the date differs from that of the entry before: dates A, A, B give
  // headings at index 0 and 2. This relies on entries of one day being adjacent and on index
  // counting within entries. The first entry has no predecessor and so gets a heading, unless its
  // date is empty. The current chat loses its accent colour while its own menu is open, as the
  // pressed style takes over the row.
  const renderEntry = ({ id, title, date }: SessionEntry, index: number) => (
    <View>
      {!!date && date !== entries[index - 1]?.date && (
        <Text kind="hint" accessibilityRole="header" style={[styles.day, menu && styles.dimmed]}>
          {date}
        </Text>
      )}
      <Pressable
        accessibilityRole="button"
        aria-selected={id === currentId}
        onPress={() => choose(id)}
        onLongPress={({ nativeEvent }) => setMenu({ id, top: menuTop(nativeEvent.pageY, height) })}
        style={[styles.row, id === currentId && styles.current, menu && (menu.id === id ? styles.pressed : styles.dimmed)]}
      >
        <Text numberOfLines={1} selectable={false} color={id === currentId && menu?.id !== id ? 'accent' : 'text'}>
          {title || t('AiBot.newChat')}
        </Text>
      </Pressable>
    </View>
  );

  // PagedList gets the hook's list with only the data replaced by the grouped entries, so that the
  // index given to renderEntry fits them. RenameSheet stands beside SidePanel, not in it, and
  // opens as soon as renaming holds an id.
  return (
    <>
      <SidePanel visible={visible} onClose={onClose}>
        <Search clearable value={search} onChange={setSearch} style={[styles.search, menu && styles.faint]} />
        <HasBackdrop value>
          <PagedList list={{ ...list, listProps: { ...list.listProps, data: entries } }} renderItem={renderEntry} />
        </HasBackdrop>
        <View style={[styles.newChat, menu && styles.dimmed]}>
          <Button
            kind="secondary"
            title={t('AiBot.newChat')}
            icon={<CustomIcon name="icon_app_lab_talk_20" size={20} color={AppTheme.newLabelColor} />}
            onPress={startNew}
          />
        </View>
        {isBusy && <MaskLoading maskStyle={{}} />}
        {menu && (
          <ContextMenu
            place={[styles.menu, { top: menu.top }]}
            onClose={() => setMenu(undefined)}
            items={[
              { icon: 'icon_app_lab_rename_20', title: 'AiChat.Rename', onPress: () => setRenaming(menu.id) },
              { icon: 'icon_app_lab_delete_20', title: 'delete', color: AppTheme.newErrorTextColor, onPress: () => remove(menu.id) },
            ]}
          />
        )}
      </SidePanel>
      <RenameSheet sessionId={renaming} onRenamed={renamed} onClose={() => setRenaming(undefined)} />
    </>
  );
}

/**
 * pressed, dimmed and faint apply only while a menu is open. pressed comes after current in the
 * row's style list, so its background wins on the current chat.
 */
const styles = StyleSheet.create({
  search: { marginTop: 52, marginHorizontal: 20 },
  day: { marginTop: 26, marginBottom: 4, marginHorizontal: 24 },
  row: { marginHorizontal: 12, padding: 12, borderRadius: 12 },
  current: { backgroundColor: 'rgba(187, 128, 255, 0.1)' },
  pressed: { backgroundColor: '#131316' },
  dimmed: { opacity: 0.3 },
  faint: { opacity: 0.1 },
  newChat: { marginTop: 12, marginBottom: 46, marginHorizontal: 20 },
  menu: { right: 8, borderRadius: 24 },
});
