import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { StatusIcon } from '../../../device/identity/deviceLook';
import { useI18nFormat } from '../../../i18n';
import { Text } from '../../../ui/look/Text';
import { DashedLine } from '../../../ui/newui/DashedLine';
import { ProgressBar } from '../../../ui/newui/ProgressBar';
import { SegmentedProgressBarBattery } from '../../../ui/newui/SegmentedProgressBarBattery';
import { StatusItem } from '../../../ui/newui/StatusItem';
import { type DeviceListRecord, isOnPort } from '../shared/deviceRecord';
import { Figures, Notes, RoleMark, SocBadge, SocText, WarningMark } from './cardParts';
import { socOf, statusLabel } from './cardRules';
import { DevicePicture } from './DevicePicture';

type Props = { device: DeviceListRecord; wifi: ReactNode };

const Name = ({ device }: Pick<Props, 'device'>) => (
  <Text kind="title" numberOfLines={1} style={styles.name}>
    {device.name || '--'}
  </Text>
);

const Sn = ({ device }: Pick<Props, 'device'>) => !!device.sn && !isOnPort(device) && <Text kind="hint">{device.sn}</Text>;

export function ClassicFace({ device, wifi }: Props) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.face}>
      <View style={styles.picture}>
        <DevicePicture device={device} />
        {device.deviceType !== 'SMART_LOAD' && (
          <View
            role="img"
            accessibilityLabel={t(statusLabel(device))}
            style={[styles.dot, { backgroundColor: StatusIcon[device.status ?? ''] ?? StatusIcon.OFFLINE }]}
          />
        )}
        {!!device.showSOC && <SocBadge device={device} />}
      </View>
      <View style={styles.texts}>
        <View style={styles.line}>
          <RoleMark device={device} />
          <Name device={device} />
          <WarningMark device={device} />
          {wifi}
        </View>
        <Sn device={device} />
        <Figures device={device} />
        <Notes device={device} />
      </View>
    </View>
  );
}

const GAUGE = {
  totalSegments: 3,
  dividerWidth: 1,
  totalWidth: 16,
  height: 10,
  skewDeg: 0,
  completedColorStart: '#0AB697',
  completedColorEnd: '#53F7D9',
};

export function NewFace({ device, wifi }: Props) {
  const { t } = useI18nFormat();
  const isCabinet = device.deviceType === 'BATTERY';
  const soc = socOf(device);
  return (
    <View style={styles.face}>
      <View style={styles.picture}>
        <DevicePicture device={device} />
        {isCabinet && (
          <View style={styles.gauge}>
            <View style={styles.upright}>
              <SegmentedProgressBarBattery {...GAUGE} progress={(soc ?? 0) / 100} midBorderRadius={0} />
            </View>
            <SocText device={device} />
          </View>
        )}
      </View>
      <View style={styles.texts}>
        <View style={styles.line}>
          {device.deviceType !== 'SMART_LOAD' && (
            <View role="img" accessibilityLabel={t(statusLabel(device))}>
              <StatusItem status={device.status} />
            </View>
          )}
          <Name device={device} />
          {wifi}
        </View>
        <View style={styles.line}>
          <RoleMark device={device} />
          <Sn device={device} />
          <WarningMark device={device} />
        </View>
        <DashedLine color="#5A5E66" style={styles.dashes} />
        <Figures device={device} />
        {!!device.showSOC && !isCabinet && (soc === undefined ? <SocText device={device} /> : <ProgressBar progress={soc / 100} />)}
        <Notes device={device} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  face: { flexDirection: 'row', gap: 14 },
  picture: { alignItems: 'center', gap: 6 },
  dot: { position: 'absolute', top: -1, right: -1, width: 15, height: 15, borderRadius: 8, borderWidth: 2, borderColor: '#fff' },
  texts: { flex: 1, gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1 },
  gauge: { flexDirection: 'row', alignItems: 'center' },
  upright: { transform: [{ rotate: '-90deg' }] },
  dashes: { marginVertical: 5 },
});
