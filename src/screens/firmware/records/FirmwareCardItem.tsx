import type { Ref } from 'react';
import { View } from 'react-native';
import type { BurnStatus, UpgradeDeviceItem, UpgradeRecordItem, UpgradeTaskDetail } from '../../../core/cloud/firmwareApi';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { lookStyles } from '../../../ui/look/colors';
import { Fact } from '../../../ui/look/Fact';
import { Text } from '../../../ui/look/Text';
import { burnStatuses, taskTime } from './burnStatus';

export function DeviceCard({ device, onPress }: { device: UpgradeDeviceItem; onPress?: () => void }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  return (
    <Card onPress={onPress}>
      <Text kind="title" numberOfLines={1} style={styles.deviceTitle}>
        {device.sn || '--'}
      </Text>
      <DeviceFacts device={device} />
      <Fact label={t('directConnection.quickSetting.latestVersion')} value={device.lastestVersion} color="accent" />
    </Card>
  );
}

type TaskProps = { task: UpgradeTaskDetail; onPress?: () => void; showsResult?: boolean; versionsRef?: Ref<View> };

export function TaskCard({ task, onPress, showsResult = false, versionsRef }: TaskProps) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  return (
    <Card onPress={onPress}>
      <View style={styles.taskTitle}>
        <Text kind="title" numberOfLines={1} style={styles.sn}>
          {task.sn || '--'}
        </Text>
        {showsResult && <Badge status={task.result} />}
        <Badge status={task.status} />
      </View>
      <DeviceFacts device={task} />
      <Fact label={t('notice.creatTime')} value={taskTime(task.createTime)} lines={2} />
      <View ref={versionsRef} collapsable={false}>
        <VersionRows task={task} />
      </View>
    </Card>
  );
}

export function VersionRows({ task }: { task: UpgradeRecordItem }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const row = (label: string, value: string | null | undefined, color: object) => (
    <View style={styles.version}>
      <Text style={color}>{t(label)}</Text>
      <Text numberOfLines={1} style={[color, styles.versionValue]}>
        {value || '--'}
      </Text>
    </View>
  );
  return (
    <>
      {row('pre.upgrade.version', task.preVersion, styles.before)}
      {row('directConnection.quickSetting.currentVersion', task.currentVersion, styles.now)}
    </>
  );
}

function DeviceFacts({ device }: { device: UpgradeDeviceItem | UpgradeRecordItem }) {
  const { t } = useI18nFormat();
  return (
    <>
      <Fact label={t('device.baseInfo.deviceName')} value={device.deviceName} />
      <Fact label={t('device.deviceType')} value={device.deviceModel} />
      <Fact label={t('device.baseInfo.stationName')} value={device.stationName} />
    </>
  );
}

function Badge({ status }: { status: BurnStatus | null | undefined }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const known = status && burnStatuses[status];
  if (!known) return null;
  return (
    <Text kind="hint" style={[styles.badge, { color: known.color, backgroundColor: known.tint }]}>
      {t(known.label)}
    </Text>
  );
}

const useStyles = lookStyles((colors) => ({
  deviceTitle: { marginBottom: 6 },
  taskTitle: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: 6,
    marginBottom: 6,
    paddingBottom: 12,
    borderBottomWidth: 1,
    borderColor: colors.line,
  },
  sn: { marginRight: 'auto' },
  badge: { paddingHorizontal: 8, paddingVertical: 2, borderRadius: 4, overflow: 'hidden' },
  version: { flexDirection: 'row', justifyContent: 'space-between', gap: 8, paddingVertical: 6 },
  versionValue: { flexShrink: 1, fontWeight: '600' },
  before: { color: colors.accent },
  now: { color: '#2EA00E' },
}));
