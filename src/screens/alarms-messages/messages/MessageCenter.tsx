/*
 * Shows one row for alarm messages and one for system messages, each with its number of unread
 * ones, and opens the list of the pressed kind. The numbers live in the store: every focus and
 * every pull to refresh dispatches getMessageData, and the selector draws the page again when they
 * change. Both looks use the same `rows` table and differ only in icons and layout.
 */
import { useFocusEffect } from '@react-navigation/native';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { store, useAppSelector } from '../../../core/store';
import { getMessageData } from '../../../core/store/notice';
import { useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { TouchRow } from '../../../ui/classic/TouchRow';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ALARM, badgeText, MessageValue, SYSTEM } from './messageKinds';

/**
 * `count` is the key of the number in the store's unReadMessage and also the React key of the row.
 * `as const` keeps it a literal type, so that summary[count] can be checked. `icon` and `color`
 * belong to the classic look, `newIcon` and `disc` to the new one.
 */
const rows = [
  {
    messageType: ALARM,
    count: 'alarmCount',
    icon: 'icon_pc_MessageCenter-fault_40',
    color: '#F88486',
    newIcon: 'icon_app_alarmnote',
    disc: '#FFAD61',
  },
  {
    messageType: SYSTEM,
    count: 'systemCount',
    icon: 'icon_app_MessageCenter-system_44',
    color: '#979DFF',
    newIcon: 'icon_app_announcement',
    disc: '#848AF1',
  },
] as const;

/**
 * `void` drops the promise, because useFocusEffect takes a returned value for a clean-up function.
 * Standing outside the component, the function stays the same between renders; a new one each time
 * would run the effect again after every render.
 */
const reload = () => void store.dispatch(getMessageData());

export default function MessageCenter({ navigation }: ScreenProps<'message/center'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const summary = useAppSelector(({ notice }) => notice.unReadMessage);
  // Coming back from a list asks again, so messages read there no longer count.
  useFocusEffect(reload);
  useHeaderButton({
    icon: 'icon_app_messagecenter-setting_24',
    newIcon: 'icon_app_button_setting',
    label: t('message.setting'),
    action: 'notice_setting',
    onPress: () => navigation.navigate('message/setting'),
  });

  const footnote = (
    <Text kind="hint" style={styles.centred}>
      {t('notice.onlysix')}
    </Text>
  );
  return (
    <PageFrame footer={footnote}>
      <RefreshView onRefresh={reload}>
        {rows.map(({ messageType, count, icon, color, newIcon, disc }) => {
          // The table may lack a kind as far as its type tells, hence the empty fallback.
          const title = t(MessageValue[messageType]?.title ?? '');
          const open = () => navigation.navigate('message/list', { messageType });
          // The new look makes the whole card pressable; in the classic one TouchRow inside the
          // card takes the press and shows the number.
          return isNew ? (
            <Card key={count} onPress={open} contentStyle={styles.row}>
              <IconWithBadge count={summary[count] ?? 0} icon={newIcon} backgroundColor={disc} />
              <Text style={styles.fill}>{title}</Text>
              <ChevronRightGlyph size={16} color="#7F8489" />
            </Card>
          ) : (
            <Card key={count}>
              <TouchRow
                title={title}
                number={badgeText(summary[count])}
                Icon={<CustomIcon name={icon} size={40} color={color} style={styles.icon} />}
                onPress={open}
              />
            </Card>
          );
        })}
      </RefreshView>
    </PageFrame>
  );
}

/**
 * The badge hangs on badgeText and not on the count itself: 0 gives an empty text and no badge,
 * 120 gives "99+".
 */
const IconWithBadge = ({ count, icon, backgroundColor }: { count?: number; icon: string; backgroundColor: string }) => (
  <View style={[styles.disc, { backgroundColor }]}>
    <CustomIcon name={icon} size={26} color="#fff" />
    {!!badgeText(count) && (
      <View style={styles.badge}>
        <Text kind="hint" color="text" numberOfLines={1}>
          {badgeText(count)}
        </Text>
      </View>
    )}
  </View>
);

/**
 * The badge starts at 32 and is 30 wide, so it reaches 14 beyond the disc of 48. Its fixed width
 * has room for "99+".
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  centred: { textAlign: 'center' },
  icon: { marginRight: 12 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 20 },
  disc: { width: 48, height: 48, borderRadius: 24, alignItems: 'center', justifyContent: 'center' },
  badge: { position: 'absolute', top: -4, left: 32, width: 30, alignItems: 'center', borderRadius: 9, backgroundColor: '#FF3B30' },
});
