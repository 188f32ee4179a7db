import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import type { BurnInfo } from '../../../core/cloud/firmwareApi';
import { useI18nFormat } from '../../../i18n';
import { Fact } from '../../../ui/look/Fact';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { burnStatuses, INDIGO, percentOf, taskTime } from './burnStatus';

const BAR_WIDTH = 136;

/** One firmware of a task. */
export function BurnRows({ burn, place, progressRef }: { burn: BurnInfo; place: number; progressRef?: Ref<View> }) {
  const { t } = useI18nFormat();
  return (
    <>
      <Text kind="title" style={styles.title}>{`${t('firmware')} ${place + 1}`}</Text>
      <Fact label={t('starttime')} value={taskTime(burn.startTime)} lines={2} />
      <Fact label={t('endtime')} value={taskTime(burn.endTime)} lines={2} />
      <View ref={progressRef} collapsable={false}>
        <ProgressRow burn={burn} />
      </View>
    </>
  );
}

export function ProgressRow({ burn }: { burn: BurnInfo }) {
  const { t } = useI18nFormat();
  const percent = percentOf(burn);
  const status = burn.burnStatus;
  return (
    <View style={styles.row}>
      <Text kind="label" style={styles.label}>
        {t('upgrade.download.progress')}
      </Text>
      <View accessibilityRole="progressbar" aria-valuemin={0} aria-valuemax={100} aria-valuenow={Math.floor(percent)} style={styles.track}>
        <View style={[styles.fill, { width: (percent * BAR_WIDTH) / 100 }]} />
      </View>
      <View style={styles.mark}>
        {status === 'BURN_SUCCESS' && <CustomIcon name="icon_app_success_22" size={14} color={burnStatuses[status].color} />}
        {status === 'BURN_FAILED' && <CustomIcon name="icon_app_clear" size={16} color={burnStatuses[status].color} />}
        {status === 'BURNING' && <Text>{`${percent ? Math.floor(percent) : '--'}%`}</Text>}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingVertical: 6 },
  label: { flex: 1 },
  track: { width: BAR_WIDTH, height: 6, borderRadius: 3, backgroundColor: '#EFEFEF' },
  fill: { height: 6, borderRadius: 3, backgroundColor: INDIGO },
  mark: { minWidth: 32, alignItems: 'flex-end' },
});
