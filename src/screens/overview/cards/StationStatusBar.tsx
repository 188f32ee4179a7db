/*
 * Draws one row of fixed height with the status badge on the left, a calibration tag beside it
 * when needed, and the weather on the right. The raw status goes through statusLook, which answers
 * with a text key, colours and a sign for the light or dark page, and the badge draws just that.
 * The tag keeps its own open state, so opening its tip does not render the row again.
 */
import { memo, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { InfoModal } from '../../../ui/newui/InfoModal';
import { CustomIcon, WIcon } from '../../../ui/shared/icons/icons';
import { StatusSign } from './StatusSign';
import { statusLook } from './stationStatus';

type Props = {
  /** Empty until the station has answered: then the row is empty. */
  status?: string | null;
  /** No answer has come for a while, so the status is not known. */
  isOld?: boolean;
  /** Null: there is no weather. */
  weatherIcon?: string | null;
  /**
   * Drawn only together with the icon: without a weatherIcon this text is left out too.
   */
  weather?: string;
  weatherColor?: string;
  /** The state of charge is being calibrated. */
  socsyncing?: boolean | null;
  /**
   * Chooses the light look, which also has a sign in the badge and a pale layer behind it; the
   * dark look has neither.
   */
  isClassic?: boolean;
};

/** How the station is, and the weather above it. */
export const StationStatusBar = memo(function StationStatusBar({
  status,
  isOld = false,
  weatherIcon = '100',
  weather = '--',
  weatherColor,
  socsyncing = false,
  isClassic = false,
}: Props) {
  // Must stay above the early return, since React needs the same hooks in the same order on every
  // render.
  const { t } = useI18nFormat();
  if (!status) return <View style={styles.bar} />;
  // An old status is replaced by 'unknown', which is no key of the look table and so ends as "--"
  // without sign or background. ONLINE with isOld true therefore looks the same as a status that
  // the table does not know.
  const { text, color, background, sign } = statusLook(isOld ? 'unknown' : status, isClassic);
  // The default icon '100' stands in only for undefined; null or an empty string passes through
  // and hides the whole weather group.
  return (
    <View style={styles.bar}>
      <View style={styles.group}>
        <View style={isClassic && styles.back}>
          <View style={[styles.badge, isClassic ? styles.classicBadge : styles.newBadge, { backgroundColor: background }]}>
            {isClassic && sign && <StatusSign sign={sign} color={color ?? ''} />}
            <Text style={[styles.status, { color }]}>{t(text)}</Text>
          </View>
        </View>
        {socsyncing && <CalibrationTag isClassic={isClassic} />}
      </View>
      {!!weatherIcon && (
        <View style={[styles.group, styles.weather]}>
          <WIcon name={`qi-${weatherIcon}`} size={16} color={weatherColor ?? (isClassic ? '#646464' : '#C3C5C7')} />
          <Text style={[styles.weatherText, { color: isClassic ? '#646464' : '#ffffff' }]}>{weather}</Text>
        </View>
      )}
    </View>
  );
});

/**
 * The tag and its tip live and go together: if calibration ends while the tip is open, both are
 * unmounted and the open state is lost, so the next tag starts closed.
 */
function CalibrationTag({ isClassic }: { isClassic: boolean }) {
  const { t } = useI18nFormat();
  const [isOpen, setOpen] = useState(false);
  const color = isClassic ? '#005EE7' : '#3E8CFF';
  const close = () => setOpen(false);
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        hitSlop={10}
        onPress={() => setOpen(true)}
        style={[styles.tag, isClassic ? styles.classicTag : styles.newTag]}
      >
        <Text numberOfLines={1} style={[styles.tagText, { color }]}>
          {t('SOC.Calibrating')}
        </Text>
        <CustomIcon name="icon_app_arrow" size={16} color={color} />
      </TouchableOpacity>
      {isClassic ? (
        <RemindModal
          visible={isOpen}
          title={t('SOC.Calibrating')}
          content={t('SOC.Calibrating.Tips')}
          buttonStyle={{ color: AppTheme.buttonColor }}
          onBackdropPress={close}
        />
      ) : (
        <InfoModal visible={isOpen} content={t('SOC.Calibrating.Tips')} onCancel={close} />
      )}
    </>
  );
}

/**
 * In a style array the later entry wins: newBadge's horizontal padding of 12 replaces the badge's
 * 8, and weather's gap of 7 replaces the group's 8.
 */
const styles = StyleSheet.create({
  bar: { height: 32, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  group: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  badge: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: 8 },
  // The pale badge lies on a page that is blue at the top.
  back: { borderRadius: 4, backgroundColor: 'rgba(255, 255, 255, 0.8)' },
  classicBadge: { height: 24, borderRadius: 4 },
  newBadge: { height: 28, borderRadius: 14, paddingHorizontal: 12 },
  status: { fontSize: 12 },
  tag: { flexDirection: 'row', alignItems: 'center' },
  classicTag: { height: 24, paddingLeft: 8, borderRadius: 4, backgroundColor: 'rgba(0, 94, 231, 0.15)' },
  newTag: { paddingLeft: 8, borderLeftWidth: 1, borderLeftColor: '#4D5055' },
  tagText: { maxWidth: 100, fontSize: 12 },
  weather: { gap: 7 },
  weatherText: { fontSize: 14, fontFamily: AppTheme.fontFamilyDinRegular },
});
