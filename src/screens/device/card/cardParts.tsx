import { useState } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';
import Svg, { Circle, Path, Rect } from 'react-native-svg';
import { openRoute } from '../../../base/navigationRef';
import { useAppSelector } from '../../../core/store';
import { getWifiQuickAccessFromRoute } from '../../../device/identity/deviceTree';
import { useI18nFormat } from '../../../i18n';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { Confirm } from '../../../ui/look/Confirm';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { Popover } from '../../../ui/newui/Popover';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import type { DeviceListRecord } from '../shared/deviceRecord';
import { cardFigures, cardNotes, socOf, warningOf } from './cardRules';

type Part = { device: DeviceListRecord };

/** "M" or "S", in a parallel system. */
export function RoleMark({ device: { mark } }: Part) {
  const colors = useColors();
  if (!mark) return null;
  const color = mark === 'M' ? colors.accent : colors.warning;
  return (
    <View style={[styles.mark, { borderColor: color }]}>
      <Text style={[styles.markText, { color }]}>{mark}</Text>
    </View>
  );
}

export function Figures({ device }: Part) {
  const { t } = useI18nFormat();
  return (
    <>
      {device.deviceType === 'SMART_LOAD' && <Text kind="hint">{device.tag || '--'}</Text>}
      {cardFigures(device).map(({ label, value }) => (
        <Text key={label} kind="hint">
          {t(label)}{' '}
          <Text kind="hint" color="text">
            <NumberFormatter value={value} />
          </Text>
        </Text>
      ))}
    </>
  );
}

export const Notes = ({ device }: Part) =>
  cardNotes(device).map((note) => (
    <Text key={note} kind="hint">
      {note}
    </Text>
  ));

export function SocText({ device }: Part) {
  return (
    <Text kind="hint">
      <NumberFormatter value={socOf(device) === undefined ? undefined : `${String(device.soc).replace('%', '')}%`} />
    </Text>
  );
}

const GAUGE = 23;

/** A lying battery. A nearly empty one still shows a sliver. */
export function SocBadge({ device, style }: Part & { style?: StyleProp<ViewStyle> }) {
  const colors = useColors();
  const soc = socOf(device) ?? 0;
  return (
    <View style={[styles.soc, style]}>
      <Svg width={30} height={17} viewBox="0 0 30 17" aria-hidden>
        <Rect x={0.5} y={0.5} width={26} height={16} rx={3} fill="none" stroke={colors.hint} />
        <Rect x={27.5} y={5.5} width={2} height={6} rx={1} fill={colors.hint} />
        {soc > 0 && <Rect x={2} y={2} width={(Math.max(5, soc) * GAUGE) / 100} height={13} rx={1.5} fill={colors.success} />}
      </Svg>
      <SocText device={device} />
    </View>
  );
}

/** The sign of a lost bus connection, which explains itself on a tap. */
export function WarningMark({ device }: Part) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const isNew = useLook() === 'new';
  const [isOpen, setOpen] = useState(false);
  const warning = warningOf(device);
  if (!warning) return null;
  const sign = <CustomIcon name="warning-filling" size={18} color={colors.warning} />;
  if (isNew) return <Popover from={sign} color={colors.warning} iconSize={18} content={<Text>{t(warning)}</Text>} />;
  return (
    <>
      <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.tip')} hitSlop={12} onPress={() => setOpen(true)}>
        {sign}
      </TouchableOpacity>
      <Confirm visible={isOpen} kind="notice" title={t('base.tip')} onCancel={() => setOpen(false)}>
        {t(warning)}
      </Confirm>
    </>
  );
}

/** Offers to set up the Wi-Fi of the logger behind an offline inverter. */
export function WifiQuickAccess({ device: { sn }, stationId }: Part & { stationId?: string }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const userType = useAppSelector(({ app }) => app.appUserInfo?.userType ?? undefined);
  const [isOpen, setOpen] = useState(false);
  const configure = () => {
    setOpen(false);
    const from = getWifiQuickAccessFromRoute(userType);
    openRoute('/station/device/scanCaptureRods', { stationId, wifiQuickAccess: true, inverterSn: sn, from });
  };
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel="Wi-Fi"
        hitSlop={12}
        onPress={() => setOpen(true)}
        style={styles.wifi}
      >
        <Svg width={20} height={20} viewBox="0 0 20 20" fill="none" strokeWidth={1.6} strokeLinecap="round">
          <Path d="M1.5 7.5a12 12 0 0 1 17 0M4.4 10.5a8 8 0 0 1 11.2 0M7.2 13.4a4 4 0 0 1 5.6 0" stroke={colors.hint} />
          <Circle cx={10} cy={16.3} r={1.2} fill={colors.hint} />
          <Path d="M3.5 2.5l13 15" stroke={colors.danger} />
        </Svg>
      </TouchableOpacity>
      <Confirm
        visible={isOpen}
        title={sn ?? ''}
        cancelText={t('base.cancelTxt')}
        confirmText={t('configure')}
        onConfirm={configure}
        onCancel={() => setOpen(false)}
      >
        {t('wifi.config.quick.access.tips')}
      </Confirm>
    </>
  );
}

const styles = StyleSheet.create({
  mark: { width: 16, height: 16, alignItems: 'center', justifyContent: 'center', borderWidth: 1, borderRadius: 4 },
  markText: { fontSize: 10, lineHeight: 14, fontWeight: 'bold' },
  soc: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  wifi: { marginLeft: 'auto' },
});
