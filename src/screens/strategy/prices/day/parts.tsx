/*
 * Draws the small pieces that describe a price day: badges for its highest and lowest price, and
 * the name of a work mode beside its colour. The badges take both prices from the cloud's record
 * of the day, not from the slots, while their colours are those of the threshold lines and arrows
 * in the chart.
 */
import { StyleSheet, View } from 'react-native';
import { decimalFormatter } from '../../../../base/numbers';
import { useI18nFormat } from '../../../../i18n';
import { useLook } from '../../../../ui/look/look';
import { Text } from '../../../../ui/look/Text';
import { CustomIcon } from '../../../../ui/shared/icons/icons';
import { HIGH_COLOR, LOW_COLOR } from './chartOption';
import { modeOf } from './modes';
import type { PriceDay } from './usePriceDay';

// What the page and its full-screen view both show.

export const priceText = (price: unknown) => decimalFormatter(price) || '--';

/**
 * One arrow icon serves both badges: it is turned by 180 degrees for the lowest price.
 * `accessible` makes the badge a single element for screen readers, which then read name, price
 * and unit together from the label.
 */
function PriceBadge({ price, unit, isLowest }: { price: unknown; unit: string; isLowest?: boolean }) {
  const { t } = useI18nFormat();
  const name = t(isLowest ? 'strategy.lowestPrice' : 'strategy.highestPrice');
  return (
    <View accessible accessibilityLabel={`${name}: ${priceText(price)} ${unit}`} style={styles.badge}>
      <View style={isLowest && styles.turned}>
        <CustomIcon name="icon_app_strategyarrow_20" size={20} color={isLowest ? LOW_COLOR : HIGH_COLOR} />
      </View>
      <Text kind="title" style={styles.price}>
        {priceText(price)}
        <Text style={styles.unit}>{` ${unit}`}</Text>
      </Text>
    </View>
  );
}

/** The highest and the lowest price of the day. */
export const PriceBadges = ({ day: { curve, unit } }: { day: PriceDay }) => (
  <View style={styles.badges}>
    <PriceBadge price={curve.maxPrice} unit={unit} />
    <PriceBadge price={curve.minPrice} unit={unit} isLowest />
  </View>
);

/**
 * A mode that is missing or unknown still gets a row, with a grey square and "--" as its name.
 */
export function ModeName({ workMode }: { workMode: string | null | undefined }) {
  const { t } = useI18nFormat();
  const { backgroundColor, text } = modeOf(workMode, useLook());
  return (
    <View style={styles.mode}>
      <View style={[styles.square, { backgroundColor }]} />
      <Text kind="label" style={styles.shrinks}>
        {t(text)}
      </Text>
    </View>
  );
}

/**
 * The shrinking styles let a long mode name wrap within its row instead of pushing past the edge.
 */
const styles = StyleSheet.create({
  badges: { flexDirection: 'row', flexWrap: 'wrap', flexShrink: 1, justifyContent: 'center', columnGap: 12 },
  badge: { flexDirection: 'row', alignItems: 'center' },
  turned: { transform: [{ rotate: '180deg' }] },
  price: { fontSize: 18 },
  unit: { fontSize: 10, fontWeight: 'normal' },
  mode: { flexDirection: 'row', alignItems: 'center', columnGap: 8, flexShrink: 1 },
  shrinks: { flexShrink: 1 },
  square: { width: 10, height: 10, borderRadius: 2 },
});
