import { memo } from 'react';
import { TouchableOpacity, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import type { StationCardInfo } from '../../../core/cloud/stationRecords';
import { getStationStatusMap } from '../../../core/options/tables';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { Card } from '../../../ui/look/Card';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { DashedLine } from '../../../ui/newui/DashedLine';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { StationPicture } from '../pictures';

const FIGURES = [
  { label: 'device.currentP', field: 'currentPower' },
  { label: 'overView.assemblyTotalCapacity', field: 'capacity' },
  { label: 'device.todayGe', field: 'todayGe' },
] as const;

const SIGNS: Record<string, string | undefined> = {
  ONLINE: 'M6 10.3 L8.9 13 L14 7.4',
  FAULT: 'M10 5.6 V10.6 M10 14.2 V14.3',
  OFFLINE: 'M7 7 L13 13 M13 7 L7 13',
  PARTIALLY_OFFLINE: 'M6 10 H14',
  ALL: 'M6.5 7 H13.5 M6.5 10 H13.5 M6.5 13 H13.5',
};

type Props = {
  station: StationCardInfo;
  onOpen: (station: StationCardInfo) => void;
  /** With it the card has a star. */
  onFollow?: (station: StationCardInfo) => void;
};

/** A station of a list. The short Chinese labels stand side by side; those of other languages each get a line. */
export const StationCard = memo(function StationCard({ station, onOpen, onFollow }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  const isNew = useLook() === 'new';
  const hasColumns = useAppSelector(({ app }) => app.locale === 'zh') && !isNew;
  const figures = FIGURES.map(({ label, field }) => ({ label: `${t(label)} (${station[`${field}Unit`] ?? ''})`, value: station[field] }));
  const address = (
    <View style={styles.line}>
      <CustomIcon name="icon_app_location_16" size={16} color={colors.hint} />
      <Text kind="hint" numberOfLines={1} style={styles.fill}>
        {station.address}
      </Text>
    </View>
  );
  return (
    <View testID="station-card">
      <Card onPress={() => onOpen(station)} style={styles.card}>
        <View style={styles.top}>
          <View>
            <StationPicture uri={station.imgUrl} isDark={isNew} style={styles.picture} />
            <StatusBadge status={station.status} />
          </View>
          <View style={[styles.fill, styles.facts]}>
            <Text kind="title" numberOfLines={2} style={onFollow && styles.besideStar}>
              {station.stationName}
            </Text>
            {hasColumns
              ? address
              : figures.map(({ label, value }) => (
                  <View key={label} style={styles.line}>
                    <Text kind="hint" numberOfLines={1} style={styles.fill}>
                      {label}
                    </Text>
                    <Text style={styles.value}>
                      <NumberFormatter value={value} />
                    </Text>
                  </View>
                ))}
          </View>
        </View>
        {hasColumns ? (
          <View style={styles.columns}>
            {figures.map(({ label, value }) => (
              <View key={label} style={styles.column}>
                <Text kind="title">{value || '--'}</Text>
                <Text kind="hint">{label}</Text>
              </View>
            ))}
          </View>
        ) : (
          <>
            {isNew ? <DashedLine color={colors.hint} style={styles.dashes} /> : <View style={styles.divider} />}
            {address}
          </>
        )}
      </Card>
      {/* Above the card, not in it: a button must not hold another one. */}
      {onFollow && (
        <TouchableOpacity
          accessibilityRole="checkbox"
          accessibilityLabel={t('plant.follow')}
          aria-checked={!!station.isFollowed}
          onPress={() => onFollow(station)}
          style={styles.star}
        >
          <CustomIcon name={station.isFollowed ? 'followed_18' : 'follow_18'} size={18} color="#F4A000" />
        </TouchableOpacity>
      )}
    </View>
  );
});

function StatusBadge({ status }: Pick<StationCardInfo, 'status'>) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const known = Object.values(getStationStatusMap()).find((row) => row.status === status);
  if (!known) return null;
  return (
    <View accessibilityRole="image" accessibilityLabel={t(known.translateKey)} style={styles.badge}>
      <Svg width={18} height={18} viewBox="0 0 20 20" fill="none">
        <Circle cx={10} cy={10} r={10} fill={known.color} />
        <Path d={SIGNS[known.status]} stroke="#fff" strokeWidth={2} strokeLinecap="round" strokeLinejoin="round" />
      </Svg>
    </View>
  );
}

const useStyles = lookStyles((colors, look) => ({
  // The swipe list keeps its cards apart by itself.
  card: { marginTop: look === 'new' ? 0 : 12 },
  fill: { flex: 1 },
  top: { flexDirection: 'row', gap: 12 },
  picture: { width: 60, height: 60, borderRadius: 8 },
  badge: {
    position: 'absolute',
    top: -7,
    left: -7,
    padding: 2,
    borderRadius: 11,
    backgroundColor: look === 'new' ? colors.page : colors.card,
  },
  facts: { gap: 4 },
  besideStar: { marginRight: 28 },
  star: { position: 'absolute', top: 16, right: 18, width: 46, height: 46, alignItems: 'center', justifyContent: 'center' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  value: look === 'new' ? { fontFamily: AppTheme.fontFamilyDinBold, fontSize: 16 } : { fontWeight: 'bold' },
  divider: { height: 1, marginVertical: 10, backgroundColor: colors.line },
  dashes: { marginVertical: 10 },
  columns: { flexDirection: 'row', marginTop: 12 },
  column: { flex: 1, alignItems: 'center' },
}));
