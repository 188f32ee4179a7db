/*
 * Gives the shared statistics block its light look: colours, text styles and two components of its
 * own. The block decides what is shown and calls Figure for amounts and ItemName for the entries
 * beside the rings. Both explain themselves on a tap, Figure through a modal whose state it holds,
 * ItemName through a pressable message.
 */
import { memo, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import { useI18nFormat } from '../../../i18n';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { GradientText } from '../../../ui/newui/GradientText';
import { MessagePressable } from '../../../ui/newui/MessagePressable';
import { InfoGlyph } from '../../../ui/shared/icons/glyphs';
import { type FigureProps, StatisticsBlock, type StatisticsLook, type StatisticsProps } from './StatisticsBlock';

/** Income, savings and the ways of the energy in the period of the date bar. */
export const StationEnergyStatistics = memo((props: StatisticsProps) => <StatisticsBlock {...props} look={look} />);

/**
 * Title and help arrive as keys and are translated here. Each figure has its own open state, so
 * one explanation does not affect the other.
 */
function Figure({ value, unit, title, help }: FigureProps) {
  const { t } = useI18nFormat();
  const [isOpen, setOpen] = useState(false);
  return (
    <View style={styles.figure}>
      <GradientText style={styles.amount}>
        {numberFormatter({ value })} {unit}
      </GradientText>
      <TouchableOpacity accessibilityRole="button" hitSlop={10} onPress={() => setOpen(true)}>
        <Text style={styles.title}>
          {t(title)} <Info />
        </Text>
      </TouchableOpacity>
      <RemindModal visible={isOpen} title={t(title)} content={t(help)} onBackdropPress={() => setOpen(false)} />
    </View>
  );
}

/**
 * Name and help are already translated, unlike those of Figure. Without help there is nothing to
 * press and no icon.
 */
function ItemName({ name, help }: { name: string; help?: string }) {
  const { t } = useI18nFormat();
  if (!help) return <Text style={styles.label}>{name}</Text>;
  return (
    <MessagePressable title={name} message={help} textAlign="center" hideConfirm cancelText={t('message.close')}>
      <Text style={styles.label}>
        {name} <Info />
      </Text>
    </MessagePressable>
  );
}

/** Follows the last word of a text. */
const Info = () => (
  <View style={styles.info}>
    <InfoGlyph size={12} color="#B2B2B2" />
  </View>
);

const styles = StyleSheet.create({
  figure: { flex: 1, gap: 4, padding: 12, borderRadius: 8, backgroundColor: '#F6F6FB' },
  amount: { fontSize: 18, fontWeight: 'bold' },
  title: { fontSize: 12, lineHeight: 16, color: '#646464' },
  info: { width: 14, height: 12, paddingLeft: 2 },
  label: { fontSize: 11, lineHeight: 15, color: '#969696' },
});

/**
 * Stays one object for all renders. It stands below the component that uses it, which works
 * because it is read only on rendering. The disc fits inside the ring: 120 less twice 9.6 leaves
 * 100.8, so 94 keeps 3.4 free on each side.
 */
const look: StatisticsLook = {
  colors: 'classic',
  Figure,
  ItemName,
  ring: { thickness: 9.6, trackColor: 'rgba(103, 108, 196, 0.10)', disc: { width: 94, height: 94, backgroundColor: '#F6F6FB' } },
  texts: {
    total: { fontSize: 16, fontWeight: '600', color: '#111111' },
    value: { fontSize: 14, lineHeight: 18, color: '#111111' },
    percent: { fontSize: 12, color: '#646464' },
    label: { fontSize: 11, lineHeight: 15, color: '#969696' },
  },
};
