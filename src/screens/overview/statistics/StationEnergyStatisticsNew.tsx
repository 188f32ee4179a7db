import { memo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { Popover } from '../../../ui/newui/Popover';
import { CustomIcon } from '../../../ui/shared/icons';
import { EnergyRingChart } from './EnergyRingChart';
import { buildPercentageData, type EnergyRing } from './energyRings';
import { type StatisticsProps, useEnergyStatistics } from './useEnergyStatistics';

/** The dark twin of `StationEnergyStatistics`. */
export const StationEnergyStatisticsNew = memo(function StationEnergyStatisticsNew(props: StatisticsProps) {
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
          {buildPercentageData(reply, 'new').map((ring) => (
            <EnergyRingPanelNew key={ring.title} {...ring} />
          ))}
        </View>
      )}
    </View>
  );
});

type FigureProps = { value?: string | number | null; unit?: string | number | null; title: string; help: string };

function Figure({ value, unit, title, help }: FigureProps) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.figure}>
      <View style={styles.figureTop}>
        <Text allowFontScaling={false} numberOfLines={1} adjustsFontSizeToFit style={styles.amount}>
          <NumberFormatter value={value} /> {unit ?? '--'}
        </Text>
        <Help name={t(title)} text={t(help)} />
      </View>
      <Text style={styles.label}>{t(title)}</Text>
    </View>
  );
}

/** An information icon that explains what it stands beside. */
function Help({ name, text, size = 22 }: { name: string; text: string; size?: number }) {
  const icon = (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={name} hitSlop={10}>
      <CustomIcon name="icon_app_info_18" size={size} color="#4D5055" />
    </TouchableOpacity>
  );
  return <Popover from={icon} content={text} />;
}

function EnergyRingPanelNew({ title, consumption, consumptionUnit, options }: EnergyRing) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.panel}>
      <View style={styles.ring}>
        <EnergyRingChart options={options} size={120} thickness={14.4} trackColor="rgba(15, 15, 16, 0.4)" />
        <View style={styles.disc}>
          <Text allowFontScaling={false} style={styles.total}>
            <NumberFormatter value={consumption} />
          </Text>
          <Text allowFontScaling={false} numberOfLines={1} style={styles.label}>
            {t(title)}
          </Text>
          <Text allowFontScaling={false} style={styles.label}>
            ({consumptionUnit})
          </Text>
        </View>
      </View>
      {options.map(({ name, desc, color, percent, value }) => (
        <View key={name} style={styles.item}>
          <View style={[styles.dot, { backgroundColor: color }]} />
          <View style={styles.itemTexts}>
            <Text allowFontScaling={false} style={styles.value}>
              <NumberFormatter value={value} />
              <Text style={styles.label}>
                {' ('}
                <NumberFormatter value={percent} />
                %)
              </Text>
            </Text>
            <View style={styles.name}>
              <Text allowFontScaling={false} style={[styles.label, styles.nameText]}>
                {t(name)}
              </Text>
              {!!desc && <Help name={t(name)} text={t(desc)} size={16} />}
            </View>
          </View>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 16 },
  pair: { flexDirection: 'row', gap: 15 },
  figure: { flex: 1, gap: 6, padding: 12, borderRadius: 12, borderWidth: 1, borderColor: '#3F4144' },
  figureTop: { flexDirection: 'row', justifyContent: 'space-between', gap: 4 },
  amount: { flexShrink: 1, fontSize: 18, color: '#ffffff', fontFamily: AppTheme.fontFamilyDinBold },
  label: { fontSize: 11, lineHeight: 15, color: AppTheme.newLabelColor },
  panel: { flex: 1, gap: 10 },
  ring: { width: 120, height: 120, alignSelf: 'center', alignItems: 'center', justifyContent: 'center', marginBottom: 4 },
  disc: {
    position: 'absolute',
    width: 84,
    height: 84,
    borderRadius: 42,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 4,
    backgroundColor: '#2D2D30',
  },
  total: { fontSize: 16, color: '#ffffff', fontFamily: AppTheme.fontFamilyDinBold },
  item: { flexDirection: 'row', gap: 6 },
  dot: { width: 8, height: 8, borderRadius: 4, marginTop: 5 },
  itemTexts: { flex: 1, gap: 2 },
  value: { fontSize: 14, lineHeight: 18, color: '#ffffff', fontFamily: AppTheme.fontFamilyDinMedium },
  name: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  nameText: { flexShrink: 1 },
});
