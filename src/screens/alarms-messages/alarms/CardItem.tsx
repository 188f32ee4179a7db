import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { EmptyBox } from '../../../assets/images/EmptyPictures';
import { cloudTime } from '../../../base/cloudTime';
import { navigate } from '../../../base/navigationRef';
import type { AlarmRecord } from '../../../core/cloud/alarmApi';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { Empty } from '../../../ui/look/Empty';
import { Fact } from '../../../ui/look/Fact';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CodeBadge, KindIcon, TimeLine, TitleGap } from '../parts';
import { AfciClearButton } from '../shared/AfciClearButton';

export const CardItem = memo(function CardItem({ item, domChange }: { item: AlarmRecord; domChange?: string }) {
  const { t } = useI18nFormat();
  // The alarm tab stays mounted while the pattern is changed in the settings.
  const datePattern = useAppSelector(({ app }) => app.dateType);
  return (
    <Card>
      <Pressable accessibilityRole="button" onPress={() => navigate('distributor/warn/detail', { id: item.id, domChange })}>
        <View style={styles.head}>
          <KindIcon kind={item.status} />
          <Text numberOfLines={2} style={styles.name}>
            {item.alarmName}
          </Text>
          <CodeBadge code={item.alarmId} />
        </View>
        <TitleGap />
        <Fact label={t('overView.siteName')} value={item.stationName} />
        <Fact label="SN" value={item.deviceSN} />
        <Fact label={t('warn.alarmStatus')} value={item.alarmStatus?.split(' ')[0]} />
        <TimeLine>{cloudTime(item.beginAlarmTime, item.stationUTC, datePattern)}</TimeLine>
      </Pressable>
      <AfciClearButton item={item} />
    </Card>
  );
});

export function NoAlarms() {
  const { t } = useI18nFormat();
  if (useLook() === 'new') return <Empty />;
  return (
    <Empty text={t('base.toBottom')}>
      <EmptyBox size={110} />
    </Empty>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1, fontWeight: 'bold' },
});
