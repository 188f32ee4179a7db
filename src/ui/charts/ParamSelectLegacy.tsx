import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { i18nFormat, useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { SelectPanel, type SelectPanelProps } from '../forms/classic/SelectPanel';
import type { PanelOption } from '../forms/rules/optionPanel';
import { ChevronRightGlyph } from '../shared/glyphs';
import { isSocName, type SocLegendProps, socLegendRich } from './socNames';

type Props = Pick<SelectPanelProps, 'options' | 'onClick' | 'title' | 'isReset' | 'orderByGroup' | 'maxUnit'> & {
  /** The series on the chart. */
  value?: PanelOption[];
  // Each page has its own kind of option, and gets back what it gave.
  // biome-ignore lint/suspicious/noExplicitAny: see above
  onChange?: (chosen: any[]) => void;
  placeholder?: string;
  /** Stands above the list. */
  tip?: string;
  /** The devices behind SOC series. */
  legendProps?: SocLegendProps;
  style?: StyleProp<ViewStyle>;
};

/** The line above a light chart from which its series are chosen. */
export function ParamSelectLegacy({ value = [], title, placeholder, tip, legendProps = {}, maxUnit = 1, style, ...panel }: Props) {
  const { t } = useI18nFormat();
  const isEmpty = value.length === 0;
  return (
    <SelectPanel
      {...panel}
      value={value}
      title={title ?? t('paramsSelect.title')}
      maxUnit={maxUnit}
      maxCount={2}
      minCount={1}
      before={!!tip && <Text style={[styles.tip, maxUnit === 2 && styles.tipAbove]}>{tip}</Text>}
      optionLabelRender={(option, isChosen) => seriesLabel(option, isChosen, legendProps)}
      style={[styles.field, style]}
    >
      <Text style={styles.name}>{t('base.params')}</Text>
      <Text numberOfLines={1} style={[styles.value, isEmpty && styles.placeholder]}>
        {isEmpty ? (placeholder ?? t('base.pleaseSelect')) : i18nFormat('paramsSelect.selected', { count: value.length })}
      </Text>
      <ChevronRightGlyph size={16} color="#b2b2b2" />
    </SelectPanel>
  );
}

const BADGES: Record<string, 'M' | 'S' | undefined> = { DEVICE_ROLE_P_MASTER: 'M', DEVICE_ROLE_P_FOLLOWER: 'S' };

function seriesLabel({ key, header }: PanelOption, isChosen: boolean, legendProps: SocLegendProps): ReactNode {
  const text = [styles.label, isChosen && styles.chosen];
  const device = isSocName(key) && Object.hasOwn(legendProps, key) ? legendProps[key] : undefined;
  if (!device) return <Text style={text}>{header ?? ''}</Text>;
  const { deviceRole = '', deviceName = '' } = device;
  const letter = BADGES[deviceRole];
  if (!letter) return <Text style={text}>{`SOC_${deviceName}`}</Text>;
  const { width, height, lineHeight, color, borderColor, backgroundColor } = socLegendRich[`socBadge${letter}`];
  return (
    <View style={styles.device}>
      <Text style={text}>SOC_</Text>
      <View style={[styles.badge, { width, height, borderColor, backgroundColor }]}>
        <Text style={{ fontSize: 12, lineHeight, color }}>{letter}</Text>
      </View>
      {!!deviceName && <Text style={text}> {deviceName}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { height: 50, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  name: { fontSize: 14, color: '#111111' },
  value: { flex: 1, fontSize: 14, color: '#646464', textAlign: 'right' },
  placeholder: { color: AppTheme.placeholderColor },
  tip: { marginTop: 16, marginLeft: 16, fontSize: 16, fontWeight: 'bold' },
  tipAbove: { marginBottom: 16 },
  label: { fontSize: 14, color: '#646464' },
  chosen: { color: '#191919' },
  device: { flexDirection: 'row', alignItems: 'center' },
  badge: { marginLeft: 2, borderWidth: 0.5, borderRadius: 2, alignItems: 'center', justifyContent: 'center' },
});
