import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { navigate } from '../../../base/navigationRef';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useIsDemo } from '../../../core/session/rights';
import { store, useAppSelector } from '../../../core/store';
import { getMessageData, postNoMindMessage, updateCurrectColse } from '../../../core/store/notice';
import { isOnSite } from '../../../device/link/direct';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { CircleButton } from '../../../ui/newui/CircleButton';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { type Announcement, CloseIcon, NoticeSheet } from './NoticeSheet';
import { parseHtmlToText } from './noticeText';

const EVERY_MS = 300_000;
/** Red would be lost on the headers of these brands. */
const dotColor = ['PVX', 'VDR', 'QKS'].includes(AppTheme.headerKey) ? '#FFFFFF' : '#DA4E51';

type Props = {
  /** Leaves the page's header alone. */
  noIcon?: boolean;
  /** Of the classic bell. */
  color?: string;
  /** Given, the new look has a menu button beside the bell. */
  handleMenuPress?: () => void;
};

/** For the home pages, as their last child: the bell in the header, the newest announcement as a banner, and the unread counts kept fresh. */
export function NoticeBar({ noIcon = false, color = '#fff', handleMenuPress }: Props) {
  useEffect(() => {
    // An expired session would end the work at a device on site.
    const load = () => void (isOnSite() || store.dispatch(getMessageData()));
    load();
    const timer = setInterval(load, EVERY_MS);
    return () => clearInterval(timer);
  }, []);

  const navigation = useNavigation();
  const isNew = useLook() === 'new';
  const { openMenu } = useHandlers({ openMenu: () => handleMenuPress?.() });
  const onMenu = handleMenuPress && openMenu;
  useEffect(() => {
    if (!noIcon) navigation.setOptions({ headerRight: () => <Bell isNew={isNew} color={color} onMenu={onMenu} /> });
  }, [navigation, noIcon, isNew, color, onMenu]);

  return <Banner />;
}

function Bell({ isNew, color, onMenu }: { isNew: boolean; color: string; onMenu?: () => void }) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const isDemo = useIsDemo();
  const hasUnread = useAppSelector(({ notice }) => (notice.unReadMessage.allCount ?? 0) > 0) && !isDemo;
  const button = {
    accessibilityLabel: t('message.center'),
    onPress: () => (isDemo ? toast(t('permission.disable')) : navigate('message/center')),
  };
  const icon = (
    <View>
      {isNew ? (
        <CustomIcon name="icon_app_button_message" size={22} color={AppTheme.newLabelColor} />
      ) : (
        <CustomIcon name="icon_app_messagecenter_24" size={20} color={color} />
      )}
      {hasUnread && <View testID="unread" style={styles.dot} />}
    </View>
  );
  if (!isNew) {
    return (
      <Pressable accessibilityRole="button" {...button} style={styles.bell}>
        {icon}
      </Pressable>
    );
  }
  return (
    <View style={styles.buttons}>
      <CircleButton {...button} style={onMenu && styles.besideMenu}>
        {icon}
      </CircleButton>
      {onMenu && (
        <CircleButton accessibilityLabel={t('base.menu')} onPress={onMenu}>
          <CustomIcon name="icon_app_button_menu" size={22} color={AppTheme.newLabelColor} />
        </CircleButton>
      )}
    </View>
  );
}

function Banner() {
  const { t } = useI18nFormat();
  const isDemo = useIsDemo();
  const isNew = useLook() === 'new';
  const latest = useAppSelector(({ notice }) => notice.unReadMessage.lastUserMessage);
  const closed = useAppSelector(({ notice }) => notice.currectColse);
  // The sheet keeps its message, whatever a reload brings meanwhile.
  const [opened, setOpened] = useState<Announcement>();
  const stopReminding = (message: Announcement | undefined) => message?._id && store.dispatch(postNoMindMessage(message._id));
  const closeSheet = () => {
    stopReminding(opened);
    setOpened(undefined);
  };

  const id = latest?._id ?? '';
  return (
    <>
      {latest && !closed.includes(id) && !isDemo && (
        <Card style={[styles.banner, isNew && styles.opaque]}>
          <Pressable accessibilityRole="button" onPress={() => latest.announcementId && setOpened(latest)}>
            <Text kind="title" numberOfLines={1} style={styles.title}>
              {latest.singleContent?.title}
            </Text>
            <Text kind="label" numberOfLines={2}>
              {parseHtmlToText(latest.singleContent?.content) || '--'}
            </Text>
          </Pressable>
          <CloseIcon onPress={() => store.dispatch(updateCurrectColse([...closed, id]))} style={styles.close} />
          <Pressable accessibilityRole="button" hitSlop={10} onPress={() => stopReminding(latest)} style={styles.never}>
            <Text color="accent">{t('notice.noMind')}</Text>
          </Pressable>
        </Card>
      )}
      {opened && <NoticeSheet message={opened} onClose={closeSheet} />}
    </>
  );
}

const styles = StyleSheet.create({
  bell: { paddingHorizontal: 16, paddingVertical: 12 },
  buttons: { flexDirection: 'row' },
  besideMenu: { marginRight: -32 },
  dot: { position: 'absolute', top: -2, right: -2, width: 8, height: 8, borderRadius: 4, backgroundColor: dotColor },
  banner: { position: 'absolute', top: 0, left: 0, right: 0, zIndex: 1000, marginTop: 8, boxShadow: '0px 4px 16px rgba(0, 0, 0, 0.18)' },
  // A dark card is translucent, and the home page's values lie under this one.
  opaque: { borderRadius: 24, backgroundColor: AppTheme.newBgColor },
  title: { marginRight: 28, marginBottom: 4 },
  close: { position: 'absolute', top: 19, right: 16 },
  never: { alignSelf: 'flex-end', marginTop: 8 },
});
