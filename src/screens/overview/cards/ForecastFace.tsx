/*
 * Draws the face of the forecast card, a title row over the station's totals, in the look that is
 * in use. The title row is built once for both looks, and the totals come from the same components
 * that the plain dashboards use. It handles no presses, so it can serve both in the card's button
 * and in the tip that shows the card again.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { StationGenerationTotals } from '../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../i18n';
import { useLook } from '../../../ui/look/look';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { DarkTotals } from './StationDashBoard';
import { LightTotals } from './StationDashBoardLegacy';

/**
 * Runs the light title's gradient from left to right; the dark ones keep the library's default
 * direction.
 */
const ACROSS = { start: { x: 0, y: 0 }, end: { x: 1, y: 0 } };

/** What the forecast's card shows: its title over the four totals. */
export const ForecastFace = memo(function ForecastFace({ totals }: { totals: StationGenerationTotals }) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  // darkHead comes second in the list, so it overrides head where both set a value.
  const head = (
    <View style={[styles.head, isNew && styles.darkHead]}>
      <CustomIcon name="icon_app_prediction" size={24} color={isNew ? '#B8B4BB' : '#fff'} />
      <Text style={styles.title}>{t('AIForecasting.title')}</Text>
      <CustomIcon name="icon_app_goto" size={24} color={isNew ? '#625C64' : '#fff'} />
    </View>
  );
  if (!isNew) {
    return (
      <View style={styles.light}>
        <LinearGradient colors={['#686CC6', '#A57BD6']} {...ACROSS}>
          {head}
        </LinearGradient>
        <LightTotals totals={totals} />
      </View>
    );
  }
  // The outer gradient serves as a border: its one point of padding leaves a rim around the inner
  // one. The inner colours are partly transparent, so the outer ones shine through them.
  return (
    <LinearGradient colors={['#54496A', '#302833', 'rgba(27, 28, 32, 0.5)']} locations={[0, 0.52, 1]} style={styles.border}>
      <LinearGradient
        colors={['rgba(56, 47, 73, 0.94)', 'rgba(36, 33, 39, 0.8)', 'rgba(29, 30, 35, 0.6)']}
        locations={[0, 0.48, 0.85]}
        style={styles.dark}
      >
        {head}
        <DarkTotals totals={totals} />
      </LinearGradient>
    </LinearGradient>
  );
});

/**
 * The inner radius is the outer one less the padding, 24 - 1 = 23, which keeps the rim even at the
 * corners. In the light look overflow clips the title's gradient to the rounded corners. darkHead
 * lifts the minimum height and sets the left padding to 20, while the right stays at 16. The
 * title's flex pushes the arrow to the far end.
 */
const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 52, paddingHorizontal: 16 },
  darkHead: { minHeight: 0, paddingTop: 16, paddingLeft: 20 },
  title: { flex: 1, fontSize: 16, fontWeight: 'bold', color: '#fff' },
  light: { borderRadius: 8, backgroundColor: '#fff', overflow: 'hidden' },
  border: { padding: 1, borderRadius: 24 },
  dark: { borderRadius: 23 },
});
