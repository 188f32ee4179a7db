import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { Pressable, StyleSheet, TouchableOpacity, View } from 'react-native';
import { cloudTime } from '../../../base/cloudTime';
import { navigate } from '../../../base/navigationRef';
import { numberFormatter } from '../../../base/numbers';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { paramsApi } from '../../../core/cloud/paramsApi';
import { type Answer, useAnswer } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { FailedLine } from '../../../ui/look/Empty';
import { Text } from '../../../ui/look/Text';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { RowsCard } from '../RowsCard';
import { type Channel, capacityOf, socTypeList } from './rules';

export type ChannelProps = { sn: string; isShare: boolean; hasDoubleBattery: boolean; channel: Channel };

type SocReset = NonNullable<Awaited<ReturnType<typeof paramsApi.getSocInformation>>>;

export function SocResetCard({ sn, isShare }: { sn: string; isShare: boolean }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  const [isTold, setTold] = useState(false);
  const reset: Answer<SocReset> = useAnswer(sn, {
    onFocus: true,
    load: async () => (await paramsApi.getSocInformation({ deviceSN: sn })) || reset.value || {},
  });
  const { option, recentRunTime, initTime, stationUTC } = reset.value ?? {};
  const period = socTypeList.find(({ value }) => value === option);
  const open = () => navigate('/screens/paramsController/socAdjustment', { sn, option: period?.value, isShare });
  return (
    <RowsCard>
      <View style={styles.entry}>
        {/* Below the texts, so that the help is no button inside of another. */}
        <Pressable accessibilityRole="button" accessibilityLabel={t('device.socReset')} onPress={open} style={StyleSheet.absoluteFill} />
        <View style={styles.texts}>
          <CustomIcon name="icon_app_soc-calibration_24" size={24} color={colors.accent} />
          <Text numberOfLines={1} style={styles.shrinking}>
            {t('device.socReset')}
          </Text>
        </View>
        <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.help')} hitSlop={12} onPress={() => setTold(true)}>
          <CustomIcon name="icon_app_info_18" size={16} color={colors.hint} />
        </TouchableOpacity>
        <View style={[styles.texts, styles.end]}>
          {period && <Text kind="label">{t(period.label)}</Text>}
          <ChevronRightGlyph size={16} color={colors.hint} />
        </View>
      </View>
      <View style={styles.note}>
        <Text kind="hint" style={styles.name}>
          {t('soc.lastCalibrationTime')}
        </Text>
        <Text kind="hint" style={styles.time}>
          {cloudTime(recentRunTime || initTime, stationUTC) || '--'}
        </Text>
      </View>
      {reset.hasFailed && !reset.isRefreshing && <FailedLine onRetry={reset.refresh} />}
      <Confirm kind="notice" closesOutside visible={isTold} title={t('base.tip')} onCancel={() => setTold(false)}>
        {t('devie.socResetTip')}
      </Confirm>
    </RowsCard>
  );
}

export function CapacityCard({ sn, isShare, hasDoubleBattery, channel: { batNum, batSn } }: ChannelProps) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  const battery = { inverterSn: sn, batNum, batSn };
  const capacity = useAnswer(battery, { isPaused: true, load: async () => (await DeviceApi.fetchBatteyCapacity(battery)) ?? {} });
  const { value: record, hasFailed, isRefreshing, refresh } = capacity;
  useFocusEffect(useCallback(() => void refresh(), [refresh]));
  const inUse = record?.usingCorrectedValue ? 'correctedValue' : 'rawValue';
  const open = () => navigate('/screens/paramsController/batteryCapcity', { ...battery, hasDoubleBattery, isShare });
  const title = t('battery.batteryCapacityMaintenance');
  return (
    <RowsCard>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={title}
        disabled={!record || hasFailed || isRefreshing}
        onPress={open}
        style={styles.entry}
      >
        <Text style={styles.title}>{title}</Text>
        <ChevronRightGlyph size={16} color={colors.hint} />
      </TouchableOpacity>
      <View style={styles.note}>
        <Text kind="hint" style={styles.title}>
          {`${t(`battery.capacity.${inUse}`)}\u00A0\u00A0\u00A0${numberFormatter({ value: capacityOf(record?.[inUse])?.toFixed(3) })} kWh`}
        </Text>
      </View>
      {hasFailed && !isRefreshing && <FailedLine onRetry={refresh} />}
    </RowsCard>
  );
}

const useStyles = lookStyles((colors) => ({
  entry: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 52, borderBottomWidth: 1, borderColor: colors.line },
  texts: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 8, pointerEvents: 'none' },
  end: { flexShrink: 0, marginLeft: 'auto' },
  shrinking: { flexShrink: 1 },
  title: { flex: 1 },
  note: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 12 },
  name: { maxWidth: 120 },
  time: { flex: 1, textAlign: 'right' },
}));
