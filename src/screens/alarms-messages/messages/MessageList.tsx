/*
 * Shows the messages of one kind with search, editing and the windows that a message can open.
 * useMessageList holds the state, and this page spreads it over the list, the bar below, the
 * sheets and the navigation header. `selection` is the switch for editing: while it is defined,
 * the search field gives way to the edit bar, and the rows turn into tick boxes. The header is set
 * from an effect, since the navigator draws it and not this page.
 */
import { useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import { EmptyBox } from '../../../assets/images/EmptyPictures';
import type { ScreenProps } from '../../../base/routes';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useI18nFormat } from '../../../i18n';
import { BackButton } from '../../../navigation/BackButton';
import { AppTheme } from '../../../theme';
import { ScanSearchInput } from '../../../ui/forms/classic/ScanSearchInput';
import { Search } from '../../../ui/forms/newui/Search';
import { SvgNoticeNoMessage } from '../../../ui/forms/newui/SvgNoticeNoMessage';
import { Confirm } from '../../../ui/look/Confirm';
import { Empty } from '../../../ui/look/Empty';
import { LookProvider, useLook } from '../../../ui/look/look';
import { PagedList } from '../../../ui/look/PagedList';
import { Text } from '../../../ui/look/Text';
import { CircleButton } from '../../../ui/newui/CircleButton';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { TouchWithRoleControl } from '../../../ui/shared/rights/roleControls';
import { NoticeSheet } from '../shared/NoticeSheet';
import { CheckAll, ListEdit, ManageModal } from './ListEdit';
import { MessageItem } from './MessageItem';
import { ALARM, MessageValue, SERVICE, SYSTEM } from './messageKinds';
import { type MessageListState, useMessageList } from './useMessageList';

/**
 * Merges this page's parameters into the shared RouteParams, from which ScreenProps takes its
 * types.
 */
declare module '../../../base/routes' {
  interface RouteParams {
    /** The announcement opens as soon as its message is among the loaded ones. */
    'message/list': { messageType?: number; announcementId?: string } | undefined;
  }
}

type Props = ScreenProps<'message/list'>;
/**
 * The right for managing messages, used by all the header's controls.
 */
const MANAGE = 'notice_settingbar';

export default function MessageList({ navigation, route }: Props) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  // Number() also accepts a kind that arrives as text, such as "2". Without parameters the page
  // lists alarms.
  const messageType = Number(route.params?.messageType ?? ALARM);
  const page = useMessageList(messageType, route.params?.announcementId);
  const { list, selection, opened } = page;
  useHeader(navigation, page, t(MessageValue[messageType]?.title ?? ''));

  // Shared by both search fields. Submitting from the keyboard refreshes the list; the handler for
  // typing is passed apart because its prop has another name in each field.
  const field = { value: page.search, onSubmitEditing: list.refresh, returnKeyType: 'search' as const };
  const search = isNew ? (
    <Search {...field} onChange={page.setSearch} onCleared={page.endSearch} clearable style={styles.darkSearch} />
  ) : (
    <ScanSearchInput {...field} onChangeText={page.setSearch} keyboardType="default" style={styles.search} />
  );
  const openExports = () => {
    // Closed first, so the question is not still open when the user comes back from the exports.
    page.close();
    navigation.navigate('/setting/export-record');
  };
  // An empty selection is still an array and so counts as editing, with the bar shown.
  // `selection?.includes` gives undefined outside editing, which is how MessageItem tells the two
  // states apart. `opened` goes to the sheet for a system message and to the question for a
  // service message; for an alarm neither appears.
  return (
    <>
      <PagedList
        list={list}
        header={!selection && search}
        footer={selection && <ListEdit page={page} />}
        empty={<Empty>{isNew ? <SvgNoticeNoMessage /> : <EmptyBox size={110} />}</Empty>}
        renderItem={(item) => (
          <MessageItem item={item} messageType={messageType} isSelected={selection?.includes(item._id ?? '')} onPress={page.press} />
        )}
      />
      <NoticeSheet message={messageType === SYSTEM ? opened : undefined} onClose={page.close} />
      <Confirm
        visible={messageType === SERVICE && !!opened}
        title={opened?.singleContent?.title ?? ''}
        confirmText="View Now"
        onConfirm={openExports}
        onCancel={page.close}
      >
        <Text kind="label">
          Report export has been completed. You can go to <Text style={styles.bold}>Reports - Exported Records to </Text>download.
        </Text>
      </Confirm>
      <ManageModal
        visible={page.isManaging}
        onClose={() => page.setManaging(false)}
        onRead={page.readAll}
        onManage={() => page.setEditing(true)}
      />
    </>
  );
}

/**
 * Keeps the title and buttons of the navigation header in step with the list and with editing.
 */
function useHeader(navigation: Props['navigation'], page: MessageListState, title: string) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  // The effect below depends on these three. Handlers that changed with every render would set the
  // header's options every time.
  const { checkAll, setEditing, setManaging } = useHandlers({
    checkAll: page.checkAll,
    setEditing: page.setEditing,
    setManaging: page.setManaging,
  });
  const { hasAll } = page;
  const isEditing = !!page.selection;
  // Counts what is loaded, so a search without a hit hides the manage button too.
  const hasMessages = page.list.items.length > 0;

  // Runs before the screen is painted, so the header does not show the former title or button for
  // a moment. Everything that the header displays has to be among the dependencies, or it would go
  // stale: without `hasAll` the tick for all would not follow the rows.
  useLayoutEffect(() => {
    // One button for both directions: it starts editing with a pencil and ends it with the word
    // for cancel.
    const classicControl = (
      <TouchWithRoleControl
        action={MANAGE}
        accessibilityLabel={t(isEditing ? 'cancel' : 'manage.title')}
        onPress={() => setEditing(!isEditing)}
        style={styles.control}
      >
        {isEditing ? <Text style={styles.white}>{t('cancel')}</Text> : <CustomIcon name="icon_app_edit" size={22} color="#fff" />}
      </TouchWithRoleControl>
    );
    // While editing, the header holds the tick for all; cancelling is left to the bar below the
    // list. The header is drawn outside this page's tree, so the look is provided again for
    // CheckAll. Outside editing the button opens ManageModal, which then starts the editing.
    const newControl = isEditing ? (
      <LookProvider look="new">
        <CheckAll isOn={hasAll} action={MANAGE} onPress={checkAll} />
      </LookProvider>
    ) : (
      <CircleButton permission={MANAGE} accessibilityLabel={t('base.menu')} onPress={() => setManaging(true)}>
        <CustomIcon name="icon_app_button_menu" size={22} color={AppTheme.newLabelColor} />
      </CircleButton>
    );
    // The classic control is also the only way out of editing, so it stays when the last message has been deleted.
    const headerRight = () => (isNew ? hasMessages && newControl : (hasMessages || isEditing) && classicControl);
    // Stands in for the navigation object in BackButton. Going back leads to the message centre
    // even if the list was opened from elsewhere, and canGoBack is true so that this also works
    // with nothing beneath the page.
    const toCentre = { canGoBack: () => true, goBack: () => navigation.popTo('message/center') };
    const headerLeft = () => <BackButton navigation={toCentre} isNew={false} />;
    // The title is emptied during editing. In the new look `headerLeft` is left out altogether,
    // not set to undefined, so the navigator's own setting stays.
    navigation.setOptions({ title: isEditing ? '' : title, headerRight, ...(!isNew && { headerLeft }) });
  }, [navigation, t, title, isNew, isEditing, hasMessages, hasAll, checkAll, setEditing, setManaging]);
}

const styles = StyleSheet.create({
  bold: { fontWeight: 'bold' },
  white: { color: '#fff' },
  control: { paddingHorizontal: 16, paddingVertical: 10 },
  search: { margin: 16, marginBottom: 0, backgroundColor: AppTheme.whiteColor },
  darkSearch: { marginHorizontal: 16 },
});
