/*
 * Shows one announcement as a foreign web page inside a popup. The exported sheet picks the popup
 * by the current look and the content by the app's language, and both popups hand that content,
 * with colours of their own, to the same web view. Taps on links come back from the page as
 * messages, which are checked against a secret made for that view before the phone is asked to
 * open the address.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { uuid } from '../../../base/uuid';
import type { MessageRecord, NoticeContent } from '../../../core/cloud/messageApi';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { openLink } from '../../../platform/system';
import { WebFrame } from '../../../platform/webframe';
import { AppTheme } from '../../../theme';
import { Dialog } from '../../../ui/classic/Dialog';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { contentIn, linkOf, noticeDocument } from './noticeText';

export type Announcement = Pick<MessageRecord, '_id' | 'announcementId' | 'content'>;

const DARK = '#18191B';

/** Shows a message's announcement, if it has one: in a dialog, or in the new look's sheet. */
export function NoticeSheet({ message, onClose }: { message: Announcement | undefined; onClose: () => void }) {
  const locale = useAppSelector(({ app }) => app.locale);
  // Both popups take the same props, so one choice here is enough. The hook has to stay above the
  // early return, because React needs the same hooks at each render.
  const Sheet = useLook() === 'new' ? NoticeDetailModal : MessageDetailModel;
  if (!message?.announcementId) return null;
  // The key remounts the sheet for another announcement, so the web view gets a new secret with
  // the new page. When no entry has the app's language the content is an empty object, and the
  // page then shows '--' as its body.
  return <Sheet key={message.announcementId} noticeContent={contentIn(locale, message.content)} onClose={onClose} />;
}

type SheetProps = { noticeContent: NoticeContent; onClose: () => void };

function NoticeDetailModal({ noticeContent, onClose }: SheetProps) {
  const { t } = useI18nFormat();
  // Takes 78% of the window less 84 points, but at least 360: a window 800 high gives 624 - 84 =
  // 540, while one 500 high would give 306 and so gets 360.
  const height = Math.max(Math.floor(useWindowDimensions().height * 0.78) - 84, 360);
  return (
    <BottomModal visible closable header={t('detail.page')} enableScroll={false} contentBackgroundColors={[DARK]} onCancel={onClose}>
      <View style={{ height }}>
        <NoticeWebView noticeContent={noticeContent} backgroundColor={DARK} textColor={AppTheme.newDescColor} />
      </View>
    </BottomModal>
  );
}

function MessageDetailModel({ noticeContent, onClose }: SheetProps) {
  const { t } = useI18nFormat();
  return (
    <Dialog visible onBackdropPress={onClose} overlayStyle={styles.dialog}>
      <Text kind="title" accessibilityRole="header" style={styles.title}>
        {t('detail.page')}
      </Text>
      <CloseIcon onPress={onClose} style={styles.close} />
      <NoticeWebView noticeContent={noticeContent} backgroundColor="#fff" textColor="#111" />
    </Dialog>
  );
}

export function CloseIcon({ onPress, style }: { onPress: () => void; style?: object }) {
  const { t } = useI18nFormat();
  return (
    <Pressable accessibilityRole="button" accessibilityLabel={t('message.close')} hitSlop={10} onPress={onPress} style={style}>
      <CustomIcon name="icon_app_close_16" size={16} color={AppTheme.grayIconColor} />
    </Pressable>
  );
}

function NoticeWebView({
  noticeContent,
  backgroundColor,
  textColor,
}: {
  noticeContent: NoticeContent;
  backgroundColor: string;
  textColor: string;
}) {
  // React calls uuid only at mount, so the secret stays the same over later renders. A new one at
  // each render would change the document and no longer match messages from the page already
  // loaded.
  const [secret] = useState(uuid);
  const open = async (message: unknown) => {
    // A message of another type, with another secret, or with an address that is not http or https
    // gives undefined here and is dropped silently.
    const url = linkOf(message, secret);
    if (url && !(await openLink(url))) console.log('The phone cannot open', url);
  };
  return (
    <View style={styles.fill}>
      <WebFrame
        isForeign
        html={noticeDocument(noticeContent, textColor, secret)}
        onMessage={open}
        title="announcement"
        style={{ backgroundColor }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  dialog: { width: '85%', height: '65%', padding: 0, overflow: 'hidden' },
  title: { paddingVertical: 16, textAlign: 'center' },
  close: { position: 'absolute', top: 19, right: 16 },
});
