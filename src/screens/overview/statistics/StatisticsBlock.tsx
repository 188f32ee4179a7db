/*
 * Lays out the energy statistics once for both looks. Two amounts of money come first, then, if
 * asked for, a panel for each ring that buildPercentageData() makes of the reply. Colours, text
 * styles and the components for amounts and names come in through `look`, so a change of layout
 * here reaches the light and the dark version alike.
 */
import type { ComponentType, ReactNode } from 'react';
import { StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import type { StationEnergyPercentage } from '../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../i18n';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { EnergyRingChart } from './EnergyRingChart';
import { buildPercentageData, type EnergyRing } from './energyRings';

/**
 * Without statistics the block still draws: the amounts get undefined values, and the rings are
 * built from undefined.
 */
export type StatisticsProps = {
  statistics?: StationEnergyPercentage;
  /** The rings are shown. */
  showPercent?: boolean;
};

type Figure = string | number | null;
/** An amount of money; title and help are keys. */
export type FigureProps = { value?: Figure; unit?: Figure; title: string; help: string };

/** What the light and the dark statistics draw differently. */
export type StatisticsLook = {
  /**
   * Handed to buildPercentageData(), which puts the colours into the ring's entries; the chart and
   * the dots both use them.
   */
  colors: 'classic' | 'new';
  /**
   * Gets keys and translates them itself, whereas ItemName gets finished texts.
   */
  Figure: ComponentType<FigureProps>;
  /** Stands beside a name that needs an explanation. */
  ItemName: ComponentType<{ name: string; help?: string }>;
  /**
   * The ring's outer size is fixed at 120, so the disc must be smaller than 120 less twice the
   * thickness, or it covers the arcs.
   */
  ring: { thickness: number; trackColor: string; disc: ViewStyle };
  texts: { total: TextStyle; value: TextStyle; percent: TextStyle; label: TextStyle };
};

/** Income, savings and the ways of the energy in one period. */
export function StatisticsBlock({ look, statistics: reply, showPercent }: StatisticsProps & { look: StatisticsLook }) {
  // A component must have a capital name to be used as a tag. It does not clash with the type
  // Figure, since types and values have separate names.
  const { Figure } = look;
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
      {!!showPercent && (
        <View style={styles.pair}>
          {buildPercentageData(reply, look.colors).map((ring) => (
            <EnergyRingPanel key={ring.title} {...ring} look={look} />
          ))}
        </View>
      )}
    </View>
  );
}

/**
 * Names serve as keys of the list, so they must differ within one ring.
 */
function EnergyRingPanel({ title, consumption, consumptionUnit, options, look }: EnergyRing & { look: StatisticsLook }) {
  const { t } = useI18nFormat();
  const { texts, ItemName } = look;
  // The disc styles the view in the middle; what remains, thickness and track colour, goes to the
  // chart as it is.
  const { disc, ...ring } = look.ring;
  // The texts in the disc have little room: each keeps to one line and ignores the system's font
  // size.
  const line = (style: TextStyle, children: ReactNode) => (
    <Text allowFontScaling={false} numberOfLines={1} style={style}>
      {children}
    </Text>
  );
  return (
    <View style={styles.panel}>
      <View style={styles.ring}>
        <EnergyRingChart options={options} size={120} {...ring} />
        <View style={[styles.disc, disc]}>
          {line(texts.total, <NumberFormatter value={consumption} />)}
          {line(texts.label, t(title))}
          {line(texts.label, `(${consumptionUnit})`)}
        </View>
      </View>
      {options.map(({ name, desc, color, percent, value }) => (
        <View key={name} style={styles.item}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <View style={styles.itemTexts}>
            <Text style={texts.value}>
              <NumberFormatter value={value} />
              <Text style={texts.percent}>
                {' ('}
                <NumberFormatter value={percent} />
                %)
              </Text>
            </Text>
            <ItemName name={t(name)} help={desc && t(desc)} />
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * The disc lies over the chart without taking part in the layout, centred by `ring`. Its radius of
 * 60 is more than half its width in both looks, which makes it round.
 */
const styles = StyleSheet.create({
  block: { gap: 16 },
  pair: { flexDirection: 'row', gap: 15 },
  panel: { flex: 1, gap: 10 },
  ring: { width: 120, height: 120, alignSelf: 'center', alignItems: 'center', justifyContent: 'center', marginBottom: 4 },
  disc: { position: 'absolute', borderRadius: 60, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 4 },
  item: { flexDirection: 'row', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4, marginTop: 5 },
  itemTexts: { flex: 1, gap: 2 },
});
