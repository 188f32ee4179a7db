/*
 * Draws one message of the list as a card with a title, an unread dot, details and a time. The
 * kind of message decides which fields are shown, the look decides how, and `isSelected` decides
 * whether the card acts as a button or as a tick box. It keeps no state: a press hands the whole
 * message back to the list.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { cloudTime } from '../../../base/cloudTime';
import { getUTCOffsetFull } from '../../../base/utcOffset';
import type { MessageRecord } from '../../../core/cloud/messageApi';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/look/Card';
import { Fact } from '../../../ui/look/Fact';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { KindIcon, TickBox, TimeLine, TitleGap, UNREAD_COLOR } from '../parts';
import { parseHtmlToText } from '../shared/noticeText';
import { ALARM, SYSTEM } from './messageKinds';

type Props = {
  item: MessageRecord;
  messageType: number;
  /** Given while the list is being edited. */
  isSelected?: boolean;
  /**
   * Takes the message as its argument, so one function can serve all rows.
   */
  onPress: (item: MessageRecord) => void;
};

/**
 * `memo` skips a row whose props are unchanged. That only helps while the list passes the same
 * `onPress` and the same `item` objects.
 */
export const MessageItem = memo(function MessageItem({ item, messageType, isSelected, onPress }: Props) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  // A message without singleContent leaves all three undefined, and the details below cope with
  // that.
  const { title, content, extraInfo } = item.singleContent ?? {};
  const isAlarm = messageType === ALARM;
  // `false` also means editing: an unticked row must still show its box. Only undefined makes it a
  // plain button.
  const isEditing = isSelected !== undefined;

  // The new look has an icon in place of the label and writes "--" for a missing or empty value;
  // the classic one leaves both to Fact.
  const line = (label: string, icon: string, value: string | null | undefined) =>
    isNew ? (
      <View style={[styles.row, styles.line]}>
        <CustomIcon name={icon} size={16} color={AppTheme.newLabelColor} />
        <Text kind="label" numberOfLines={1} style={styles.shrinking}>
          {value || '--'}
        </Text>
      </View>
    ) : (
      <Fact label={label} value={value} />
    );
  // An alarm's headline is its `content`, other kinds use `title`. System messages show their text
  // with the HTML removed; all others show station and serial number. An alarm's time is given
  // with the message's own clientUTC, the rest with getUTCOffsetFull().
  return (
    <Card>
      <Pressable
        accessibilityRole={isEditing ? 'checkbox' : 'button'}
        aria-checked={isSelected}
        onPress={() => onPress(item)}
        style={[styles.row, styles.wide]}
      >
        {isEditing && <TickBox isOn={isSelected} />}
        <View style={styles.fill}>
          <View style={styles.row}>
            <KindIcon kind={extraInfo?.warnType} />
            <Text numberOfLines={1} style={[styles.shrinking, styles.bold]}>
              {isAlarm ? content : title}
            </Text>
            {!item.isRead && <View testID="unread" accessibilityRole="image" accessibilityLabel={t('message.unread')} style={styles.dot} />}
          </View>
          <TitleGap />
          {messageType === SYSTEM ? (
            <Text kind="label" numberOfLines={isNew ? 3 : 2}>
              {parseHtmlToText(content) || '--'}
            </Text>
          ) : (
            <>
              {line(t('overView.siteName'), 'icon_app_plant', extraInfo?.stationName)}
              {line('SN', 'icon_app_deviceSN', extraInfo?.deviceSN)}
            </>
          )}
          <TimeLine>{cloudTime(item.createDate, isAlarm ? item.clientUTC : getUTCOffsetFull())}</TimeLine>
        </View>
      </Pressable>
    </Card>
  );
});

/**
 * `shrinking` lets a long title give way, as React Native does not shrink items by default and the
 * unread dot would be pushed out of the row.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  shrinking: { flexShrink: 1 },
  bold: { fontWeight: 'bold' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  wide: { gap: 12 },
  line: { paddingVertical: 6 },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: UNREAD_COLOR },
});
