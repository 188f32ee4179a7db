/*
 * Wraps SelectPanel around a row that shows the number of chosen series. The chosen keys stay with
 * the caller; the list's options and handlers pass straight through, while limits, title and tip
 * are added here. In the list, OptionLabel replaces the name of an SOC series by its device, using
 * legendProps.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { i18nFormat, useI18nFormat } from '../../i18n';
import { SelectPanel, type SelectPanelProps } from '../forms/classic/SelectPanel';
import type { PanelOption } from '../forms/rules/optionPanel';
import { CustomIcon } from '../shared/icons/icons';
import { isSocName, type SocLegendProps, socLegendRich } from './socNames';

type Props = Pick<SelectPanelProps, 'options' | 'value' | 'onChange' | 'onClick' | 'title' | 'isReset' | 'orderByGroup' | 'maxUnit'> & {
  placeholder?: string;
  /** A note above the list. */
  tip?: string;
  /** The devices behind SOC series. */
  legendProps?: SocLegendProps | null;
  style?: StyleProp<ViewStyle>;
};

/** The line above a light chart that tells how many series are chosen, and opens the list to choose them from. */
export function ParamSelectLegacy({ value, title, placeholder, tip, maxUnit = 1, legendProps, style, ...panel }: Props) {
  const { t } = useI18nFormat();
  // The limits of one and two choices stand after the spread, so nothing in panel can override
  // them. An undefined or empty value shows the placeholder instead of a count of zero.
  return (
    <SelectPanel
      {...panel}
      value={value}
      maxUnit={maxUnit}
      maxCount={2}
      minCount={1}
      title={title ?? t('paramsSelect.title')}
      before={!!tip && <Text style={[styles.tip, maxUnit === 2 && styles.farTip]}>{tip}</Text>}
      optionLabelRender={(option, isChosen) => <OptionLabel option={option} isChosen={isChosen} legendProps={legendProps} />}
      style={[styles.field, style]}
    >
      <Text style={styles.name}>{t('base.params')}</Text>
      <View style={styles.choice}>
        <Text numberOfLines={1} style={value?.length ? styles.count : styles.placeholder}>
          {value?.length ? i18nFormat('paramsSelect.selected', { count: value.length }) : (placeholder ?? t('base.pleaseSelect'))}
        </Text>
        <CustomIcon name="icon_app_arrow-right_16" size={16} color="#969696" />
      </View>
    </SelectPanel>
  );
}

/**
 * A role outside these two has no letter, and its device is then written as plain text.
 */
const LETTERS: Record<string, 'M' | 'S' | undefined> = { DEVICE_ROLE_P_MASTER: 'M', DEVICE_ROLE_P_FOLLOWER: 'S' };

/**
 * An SOC key whose entry has the role DEVICE_ROLE_P_FOLLOWER and the name B2 reads SOC_, a badge
 * S, then B2. Without an entry the header stands; without a name the badge ends the line.
 */
function OptionLabel({ option, isChosen, legendProps }: { option: PanelOption; isChosen: boolean; legendProps?: SocLegendProps | null }) {
  const { key, header = '' } = option;
  const text = [styles.label, isChosen && styles.chosen];
  // Object.hasOwn keeps inherited names such as toString from passing as a device.
  const device = isSocName(key) && legendProps && Object.hasOwn(legendProps, key) ? legendProps[key] : undefined;
  if (!device) return <Text style={text}>{header}</Text>;
  const deviceName = device.deviceName ?? '';
  const letter = LETTERS[device.deviceRole ?? ''];
  if (!letter) return <Text style={text}>{`SOC_${deviceName}`}</Text>;
  // The rich style is shared with the text of the charts. Here its text properties go to the Text
  // and the rest to the box; verticalAlign is left out, since the box centres the letter through
  // justifyContent.
  const { color, fontSize, lineHeight, align, verticalAlign, ...box } = socLegendRich[`socBadge${letter}`];
  return (
    <View style={styles.line}>
      <Text style={text}>SOC_</Text>
      <View style={[box, styles.badge]}>
        <Text style={{ color, fontSize, lineHeight, textAlign: align }}>{letter}</Text>
      </View>
      {!!deviceName && (
        <Text numberOfLines={1} style={[text, styles.shrinking]}>
          {deviceName}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { height: 50, width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { fontSize: 14, color: '#111' },
  choice: { flexDirection: 'row', alignItems: 'center', gap: 4, flexShrink: 1 },
  count: { fontSize: 14, color: '#646464', flexShrink: 1 },
  placeholder: { fontSize: 14, color: '#969696', flexShrink: 1 },
  tip: { marginTop: 16, marginLeft: 16, fontSize: 16, fontWeight: 'bold', color: '#111' },
  farTip: { marginBottom: 16 },
  line: { flexDirection: 'row', alignItems: 'center' },
  badge: { marginLeft: 2, marginRight: 4, justifyContent: 'center' },
  label: { fontSize: 14, color: '#646464' },
  chosen: { color: '#191919' },
  shrinking: { flexShrink: 1 },
});
