import { memo, type ReactNode, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { numberFormatter } from '../../../core/base/numbers';
import { useI18nFormat } from '../../../i18n';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { GradientText } from '../../../ui/newui/GradientText';
import { MessagePressable } from '../../../ui/newui/MessagePressable';
import { InfoGlyph } from '../../../ui/shared/glyphs';
import { EnergyRingChart } from './EnergyRingChart';
import { buildPercentageData, type EnergyRing } from './energyRings';
import { type StatisticsProps, useEnergyStatistics } from './useEnergyStatistics';

/** Income, savings and the ways of the energy in the period of the date bar. */
export const StationEnergyStatistics = memo(function StationEnergyStatistics(props: StatisticsProps) {
  const reply = useEnergyStatistics(props);
  return (
    <View style={styles.block}>
      <View style={styles.pair}>
        <Figure
          value={reply?.income}
          unit={reply?.incomeUnit}
          title="overView.RevenueFromElectricitySales"
          help="overView.RevenueFromElectricitySalesDesc"
        />
        <Figure value={reply?.eleSave} unit={reply?.eleSaveUnit} title="overView.saveElectricity" help="overView.saveElectricityDesc" />
      </View>
      {!!props.showPercent && (
        <View style={styles.pair}>
          {buildPercentageData(reply, 'classic').map((ring) => (
            <EnergyRingPanel key={ring.title} {...ring} />
          ))}
        </View>
      )}
    </View>
  );
});

type FigureProps = { value?: string | number | null; unit?: string | number | null; title: string; help: string };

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

/** Follows the last word of a text. */
const Info = (): ReactNode => (
  <View style={styles.info}>
    <InfoGlyph size={12} color="#B2B2B2" />
  </View>
);

function EnergyRingPanel({ title, consumption, consumptionUnit, options }: EnergyRing) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.panel}>
      <View style={styles.ring}>
        <EnergyRingChart options={options} size={120} thickness={9.6} trackColor="rgba(103, 108, 196, 0.10)" />
        <View style={styles.disc}>
          <Text style={styles.total}>
            <NumberFormatter value={consumption} />
          </Text>
          <Text numberOfLines={1} style={styles.small}>
            {t(title)}
          </Text>
          <Text style={styles.small}>({consumptionUnit})</Text>
        </View>
      </View>
      {options.map(({ name, desc, color, percent, value }) => (
        <View key={name} style={styles.item}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <View style={styles.itemTexts}>
            <Text style={styles.value}>
              <NumberFormatter value={value} />
              <Text style={styles.percent}>
                {' ('}
                <NumberFormatter value={percent} />
                %)
              </Text>
            </Text>
            {desc ? (
              <MessagePressable title={t(name)} message={t(desc)} textAlign="center" hideConfirm cancelText={t('message.close')}>
                <Text style={styles.small}>
                  {t(name)} <Info />
                </Text>
              </MessagePressable>
            ) : (
              <Text style={styles.small}>{t(name)}</Text>
            )}
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 16 },
  pair: { flexDirection: 'row', gap: 15 },
  figure: { flex: 1, gap: 4, padding: 12, borderRadius: 8, backgroundColor: '#F6F6FB' },
  amount: { fontSize: 18, fontWeight: 'bold' },
  title: { fontSize: 12, lineHeight: 16, color: '#646464' },
  info: { width: 14, height: 12, paddingLeft: 2 },
  panel: { flex: 1, gap: 10 },
  ring: { width: 120, height: 120, alignSelf: 'center', alignItems: 'center', justifyContent: 'center', marginBottom: 4 },
  disc: {
    position: 'absolute',
    width: 94,
    height: 94,
    borderRadius: 47,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 6,
    backgroundColor: '#F6F6FB',
  },
  total: { fontSize: 16, fontWeight: '600', color: '#111111' },
  item: { flexDirection: 'row', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4, marginTop: 5 },
  itemTexts: { flex: 1, gap: 2 },
  value: { fontSize: 14, lineHeight: 18, color: '#111111' },
  percent: { fontSize: 12, color: '#646464' },
  small: { fontSize: 11, lineHeight: 15, color: '#969696' },
});
