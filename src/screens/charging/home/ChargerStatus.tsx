/*
 * Turns a charger's reply into the upper part of the home: title, description, picture, session
 * figures and alarm. The display state selects a row of ChargeStatus, and that row decides
 * colours, texts and whether the charging figures appear. Both looks build the same pieces and
 * differ in their order and styling. The alarm goes by the reply's warnType alone, so it can
 * accompany any state.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import type { ChargerState } from '../../../core/cloud/deviceRecords';
import { i18nFormat, useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { lookStyles } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ChargeStatus, descriptionOf, displayState, isStandAlone } from '../model';
import { ChargerPicture } from './ChargerPicture';

/** State, picture, figures and alarm: all that the home shows above its controls. */
export function ChargerStatus({ reply }: { reply: ChargerState }) {
  const { t } = useI18nFormat();
  const look = useLook();
  const styles = useStyles();
  const isNew = look === 'new';
  // A state without a row is allowed for: there is then no title and no figures, and the picture
  // is drawn opaque with a grey light.
  const row = ChargeStatus[displayState(reply)];
  // An empty key still renders an empty text. Its minimum height holds the line free, so the
  // content below doesn't jump when a description comes or goes.
  const note = (key: string) => (
    <Text kind="hint" style={[styles.note, isNew && !!row?.descColor && { color: row.descColor }]}>
      {key && t(key)}
    </Text>
  );
  // Serves both as the element to show and, being false for a charger with its inverter, as the
  // condition for the extra tip in the new look.
  const alone = isStandAlone(reply) && <Text style={styles.alone}>{t('charging.IndependentOperateMode')}</Text>;
  const title = row && (
    <Text accessibilityRole="header" style={[styles.title, !isNew && { color: row.color }]}>
      {t(row.title)}
    </Text>
  );
  const picture = (
    <View style={[styles.picture, isNew && { opacity: row?.opacity ?? 1 }]}>
      <ChargerPicture
        look={look}
        light={row?.color ?? '#969696'}
        isPulsing={isNew && row?.showCharing}
        isGlowing={isNew && reply.warnType === 'ERROR'}
      />
      {row?.showCharing && <ChargingSessionStats reply={reply} />}
    </View>
  );
  // Only the new look adds the glow for an ERROR; this badge appears in both looks.
  const alarm = <AlarmBadge warnType={reply.warnType} />;
  return isNew ? (
    <View style={styles.block}>
      {title}
      {alone}
      {note(descriptionOf(reply))}
      {alone && (row?.showNowStart || row?.showNowStop) && note('charging.IndependentOperateModeTip')}
      {picture}
      {alarm}
    </View>
  ) : (
    <View style={styles.block}>
      {alone}
      {title}
      {alarm}
      {picture}
      {note(descriptionOf(reply))}
    </View>
  );
}

/**
 * 135 minutes give 2 hours and 15 minutes, and 59.9 give 0 and 59, as parts of a minute are
 * dropped. A missing time arrives as NaN, which fails the comparison just as a negative one does,
 * and shows "--".
 */
const durationOf = (minutes: number) =>
  minutes >= 0 ? i18nFormat('charging.duration', { hours: Math.floor(minutes / 60), minutes: Math.floor(minutes % 60) }) : '--';

function ChargingSessionStats({ reply }: { reply: ChargerState }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  // A plain function rather than a component, since a component defined during render would be a
  // new type each time and would be remounted.
  const figure = (caption: string, value: string, isMinor = false) => (
    <View>
      <Text style={[styles.figure, isMinor && styles.minor]}>{value}</Text>
      <Text kind="hint" style={styles.caption}>
        {t(caption)}
      </Text>
    </View>
  );
  return (
    <View style={styles.figures}>
      {figure('device.charging.CPCurrentCharge', `${numberFormatter({ value: reply.cpCurrentCharge })} kWh`)}
      {figure('device.charging.CPCurrentChargeTime', durationOf(Number.parseFloat(String(reply.cpCurrentChargeTime))))}
      {figure('inverter.pv_kW', `${numberFormatter({ value: reply.cpChargerOutputPTotal })} kW`, true)}
    </View>
  );
}

/**
 * Keyed by warnType. A type that isn't listed, or none at all, shows no badge.
 */
const ALARMS: Record<string, { color: string; text: string } | undefined> = {
  ERROR: { color: '#DA4E51', text: 'warn.alarmTypeError' },
  WARNING: { color: '#DA914E', text: 'base.warn' },
};

function AlarmBadge({ warnType }: Pick<ChargerState, 'warnType'>) {
  const { t } = useI18nFormat();
  const navigation = useNavigation();
  const styles = useStyles();
  const alarm = ALARMS[warnType ?? ''];
  if (!alarm) return null;
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={t(alarm.text)}
      onPress={() => navigation.navigate('/charging/warning')}
      style={styles.alarm}
    >
      <CustomIcon name="icon_app_alarmtype_warning_20" size={18} color={alarm.color} />
      <Text style={{ color: alarm.color }}>{t(alarm.text)}</Text>
    </Pressable>
  );
}

const useStyles = lookStyles((colors, look) => {
  const isNew = look === 'new';
  // The new look sets the figures to the right of the picture and aligns them left; the classic
  // look aligns them to the right edge.
  const side = isNew ? 'left' : 'right';
  const chip = { paddingHorizontal: 12, borderRadius: 18, backgroundColor: `rgba(255, 255, 255, ${isNew ? 0.08 : 0.65})` };
  // In the classic look the badge precedes the picture and overlaps it: the gap of 6 and the
  // picture's margin of 4 against -14 pull the picture 4 up under the badge. The zIndex keeps the
  // badge on top and within reach of taps.
  return {
    block: { gap: 6 },
    title: { fontSize: isNew ? 24 : 20, lineHeight: 30, fontWeight: '600', textAlign: isNew ? 'left' : 'center' },
    alone: isNew ? { ...chip, alignSelf: 'flex-start', paddingVertical: 4, fontSize: 12 } : { textAlign: 'center', color: colors.label },
    note: { minHeight: 18, textAlign: isNew ? 'left' : 'center' },
    picture: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: isNew ? 32 : 0, marginVertical: isNew ? 16 : 4 },
    figures: { flex: 1, gap: 12, paddingRight: isNew ? 0 : 16 },
    figure: {
      fontSize: 22,
      lineHeight: 28,
      textAlign: side,
      ...(isNew ? { fontFamily: AppTheme.fontFamilyDinMedium } : { fontWeight: 'bold', color: colors.accent }),
    },
    minor: isNew ? {} : { fontSize: 16, color: colors.label },
    caption: { textAlign: side },
    alarm: {
      ...chip,
      flexDirection: 'row',
      alignItems: 'center',
      gap: 4,
      height: 36,
      alignSelf: isNew ? 'center' : 'flex-end',
      ...(!isNew && { marginBottom: -14, zIndex: 1 }),
    },
  };
});
