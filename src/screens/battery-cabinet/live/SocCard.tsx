/*
 * Shows the cabinet's connection state, its charge as a ring with a percentage, and the time that
 * remains. Two different states meet here: `state` is the raw text from the overview and drives
 * the badge, while `status` is the charge status and drives the text under the percentage. Ring
 * and Signal are plain drawings that receive what they show, though Ring reads the look itself. A
 * press on the link calls `onPacks`, which leaves the navigation to the page.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { TouchableOpacity, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { numberFormatter, toRgba } from '../../../base/numbers';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { clampFraction } from '../../../ui/shared/progress/segments';
import { fieldOf } from '../sections';
import { durationText } from './liveLine';
import type { Cabinet } from './useCabinet';

/**
 * The keys are the values of ChargeStatus. A status added there needs a text here too, because the
 * card looks it up without a fallback.
 */
const STATUS_TEXTS = {
  open: 'BatteryCabinet.OpenCircuit',
  idle: 'bms.status.Idle',
  charging: 'charging.status.charging',
  discharging: 'discharging.state',
};
const RINGS = {
  classic: { size: 150, width: 8, track: '#EFEFEF', fill: '#71C1B9' },
  new: { size: 169, width: 14, track: '#141415', fill: '#32E0CC' },
};

/** Whether the cabinet is online, how full it is and how long that lasts, and the way to its packs. */
export function SocCard({ cabinet: { overview, status, live, power }, onPacks }: { cabinet: Cabinet; onPacks: () => void }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  const state = fieldOf(overview.value?.device_statusInfo, 'status');
  const isNew = useLook() === 'new';
  // Anything but 'NORMAL' counts as not online, but the badge appears just for 'NORMAL' and
  // 'OFFLINE', so another state is not shown as offline.
  const isOnline = state === 'NORMAL';
  const grey = isNew ? colors.hint : colors.label;
  const tint = isOnline ? colors.success : grey;
  // Without a live charge the division gives NaN. The time is tested with `!!power` because a bare
  // 0 would itself be rendered, and React Native rejects a number outside a Text. With power
  // flowing, 2.05 hours reads '2 h 3 min'.
  return (
    <Card>
      <View style={styles.row}>
        {(state === 'NORMAL' || state === 'OFFLINE') && (
          <View style={[styles.badge, { backgroundColor: toRgba(tint, isNew && isOnline ? 0.12 : 0.15) }]}>
            {!isNew && <Signal color={tint} isOnline={isOnline} />}
            <Text kind="hint" style={{ color: tint }}>
              {t(isOnline ? 'device.normal' : 'state.allOffline')}
            </Text>
          </View>
        )}
        <TouchableOpacity accessibilityRole="link" hitSlop={12} onPress={onPacks} style={styles.link}>
          <Text kind="label">{t('BatteryCabinet.BatteryPack')}</Text>
          <CustomIcon name="icon_app_goto_16" size={16} color={colors.hint} />
        </TouchableOpacity>
      </View>
      <View style={styles.middle}>
        <Ring fraction={clampFraction(Number(live?.soc) / 100)} />
        <View style={styles.centre}>
          {isNew && <LinearGradient colors={['#242426', '#313134']} style={styles.disc} />}
          <CustomIcon name="icon_app_charging_14" size={14} color={colors.success} />
          <Text style={styles.soc}>{`${numberFormatter({ value: live?.soc })}%`}</Text>
          {status && (
            <Text kind="hint" color="success" style={!isNew && styles.pill}>
              {t(STATUS_TEXTS[status])}
            </Text>
          )}
        </View>
      </View>
      {!!power && (
        <Text kind="label" style={styles.remaining}>
          {`${t(status === 'charging' ? 'BatteryCabinet.RemainChargingTime' : 'BatteryCabinet.RemainDischargingTime')}  `}
          <Text style={styles.bold}>{durationText(live?.remainingTime)}</Text>
        </Text>
      )}
    </Card>
  );
}

/** Waves from a dot, struck through while the cabinet is offline. */
const Signal = ({ color, isOnline }: { color: string; isOnline: boolean }) => (
  <Svg width={14} height={14}>
    <Path
      d={`M1.5 5.5a8 8 0 0 1 11 0M4 8.2a4.4 4.4 0 0 1 6 0${isOnline ? '' : 'M2.5 1.5l9 11'}`}
      stroke={color}
      strokeWidth={1.4}
      strokeLinecap="round"
      fill="none"
    />
    <Circle cx={7} cy={11} r={1.2} fill={color} />
  </Svg>
);

/** Fills counter-clockwise from the top. */
function Ring({ fraction }: { fraction: number }) {
  const { size, width, track, fill } = RINGS[useLook()];
  // A stroke lies half on each side of its circle, so the radius gives up half the width to stay
  // inside the drawing. In the new look that is (169 - 14) / 2 = 77.5, and 7 more reaches the edge
  // at 84.5.
  const circle = { cx: size / 2, cy: size / 2, r: (size - width) / 2, strokeWidth: width, fill: 'none' };
  const length = 2 * Math.PI * circle.r;
  // The dash is the filled part, and a gap of a full circumference keeps a second dash from
  // starting. A circle starts at the right and runs clockwise; the matrix swaps and mirrors the
  // axes, so at size 150 the start (146, 75) lands at the top (75, 4) and the lowest point at the
  // left. At zero the arc is left out, as its round caps could still paint a dot.
  return (
    <Svg width={size} height={size}>
      <Circle {...circle} stroke={track} />
      {fraction > 0 && (
        <Circle
          {...circle}
          stroke={fill}
          strokeLinecap="round"
          strokeDasharray={[length * fraction, length]}
          transform={`matrix(0 -1 -1 0 ${size} ${size})`}
        />
      )}
    </Svg>
  );
}

/**
 * The absolute 120 box is centred by `middle` and fits inside both rings, whose openings are 134
 * and 141 wide. The automatic left margin keeps the link at the right even when there is no badge.
 */
const useStyles = lookStyles((colors) => ({
  row: { flexDirection: 'row', alignItems: 'center' },
  badge: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 10, paddingVertical: 2, borderRadius: 11 },
  pill: { paddingHorizontal: 8, borderRadius: 9, overflow: 'hidden', backgroundColor: toRgba(colors.success, 0.15) },
  disc: { position: 'absolute', width: 120, height: 120, borderRadius: 60 },
  link: { marginLeft: 'auto', flexDirection: 'row', alignItems: 'center', gap: 2 },
  middle: { marginTop: 12, alignItems: 'center', justifyContent: 'center' },
  centre: {
    position: 'absolute',
    width: 120,
    height: 120,
    alignItems: 'center',
    justifyContent: 'center',
  },
  soc: { fontSize: 28, lineHeight: 36, fontWeight: 'bold' },
  remaining: { marginTop: 16, textAlign: 'center' },
  bold: { fontWeight: 'bold' },
}));
