/*
 * Gives the shared statistics block its dark look, with the same data and layout as the light one.
 * The block calls Figure for the amounts and ItemName for the entries beside the rings. Both leave
 * their explanation to Help, which hangs a popover on an icon, so neither holds any state.
 */
import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { Popover } from '../../../ui/newui/Popover';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { type FigureProps, StatisticsBlock, type StatisticsLook, type StatisticsProps } from './StatisticsBlock';

/** The dark twin of `StationEnergyStatistics`. */
export const StationEnergyStatisticsNew = memo((props: StatisticsProps) => <StatisticsBlock {...props} look={look} />);

/** An amount is never cut: one with more characters is set smaller, and wraps if it must. */
const LONG_AMOUNT = 10;

/**
 * The length is that of the raw value, a space and the unit: `123.45 EUR` has 10 characters and
 * keeps the large size, `1234.56 EUR` has 11 and gets the small one. Title and help are keys,
 * translated here.
 */
function Figure({ value, unit, title, help }: FigureProps) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.figure}>
      <View style={styles.figureTop}>
        <Text allowFontScaling={false} style={[styles.amount, `${value} ${unit}`.length > LONG_AMOUNT && styles.longAmount]}>
          <NumberFormatter value={value} /> {unit ?? '--'}
        </Text>
        <Help name={t(title)} text={t(help)} size={22} />
      </View>
      <Text style={styles.label}>{t(title)}</Text>
    </View>
  );
}

/**
 * Takes translated texts. The name may shrink and wrap, so that a long one leaves room for the
 * icon; an empty help shows none.
 */
const ItemName = ({ name, help }: { name: string; help?: string }) => (
  <View style={styles.item}>
    <Text allowFontScaling={false} style={[styles.label, styles.itemName]}>
      {name}
    </Text>
    {!!help && <Help name={name} text={help} size={16} />}
  </View>
);

/** An information icon that explains what it stands beside. */
function Help({ name, text, size }: { name: string; text: string; size: number }) {
  // The icon has no text, so the name serves as its label for screen readers. The hit area reaches
  // 10 points beyond it, as it is small for a finger.
  const icon = (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={name} hitSlop={10}>
      <CustomIcon name="icon_app_info_18" size={size} color="#4D5055" />
    </TouchableOpacity>
  );
  return <Popover from={icon} content={text} />;
}

const styles = StyleSheet.create({
  figure: { flex: 1, gap: 6, padding: 12, borderRadius: 12, borderWidth: 1, borderColor: '#3F4144' },
  figureTop: { flexDirection: 'row', justifyContent: 'space-between', gap: 4 },
  amount: { flexShrink: 1, fontSize: 18, color: '#ffffff', fontFamily: AppTheme.fontFamilyDinBold },
  longAmount: { fontSize: 14, lineHeight: 22 },
  label: { fontSize: 11, lineHeight: 15, color: AppTheme.newLabelColor },
  item: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  itemName: { flexShrink: 1 },
});

/**
 * The thicker ring needs a smaller disc than the light look: 120 less twice 14.4 leaves 91.2, so
 * 84 keeps 3.6 free on each side.
 */
const look: StatisticsLook = {
  colors: 'new',
  Figure,
  ItemName,
  ring: { thickness: 14.4, trackColor: 'rgba(15, 15, 16, 0.4)', disc: { width: 84, height: 84, backgroundColor: '#2D2D30' } },
  texts: {
    total: { fontSize: 16, color: '#ffffff', fontFamily: AppTheme.fontFamilyDinBold },
    value: { fontSize: 14, lineHeight: 18, color: '#ffffff', fontFamily: AppTheme.fontFamilyDinMedium },
    percent: { fontSize: 11, color: AppTheme.newLabelColor },
    label: { fontSize: 11, lineHeight: 15, color: AppTheme.newLabelColor },
  },
};
