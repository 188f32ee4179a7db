/*
 * Renders a list of options as rows with a title on the left and a value on the right.
 * classicInfoRows settles which rows appear, infoValue finds the value for each, and Value draws
 * it with its unit, icon and copy button. The rows stand in a card or, on request, in a plain
 * view.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { CopyIcon } from '../shared/icons/CopyIcon';
import { classicInfoRows, type InfoListOption, type InfoValues, infoValue } from '../shared/lists/infoRows';
import { Card } from './Card';
import { NumberFormatter } from './NumberFormatter';
import { showToast } from './Toast';

type Props = {
  /** Only rows whose `isShown` is set are drawn. */
  options: InfoListOption[] | null | undefined;
  /**
   * Null is accepted as well as undefined; both count as an empty set of values.
   */
  value?: InfoValues | null;
  title?: ReactNode;
  titleAlign?: 'left' | 'center' | 'right';
  titleStyle?: StyleProp<TextStyle>;
  isInCard?: boolean;
  /** How many batteries the device has. */
  batteryNum?: number;
  labelStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<TextStyle>;
  noSplitLine?: boolean;
};

/** Titles with their values, to read and to copy. */
export function InfoList({
  options,
  value,
  title,
  titleAlign = 'center',
  titleStyle,
  isInCard = true,
  batteryNum = 1,
  labelStyle,
  valueStyle,
  noSplitLine = false,
}: Props) {
  const values = value ?? {};
  // Alignment and title style reach a string title only; a node is drawn just as it was given.
  const heading = typeof title === 'string' ? <Text style={[styles.title, { textAlign: titleAlign }, titleStyle]}>{title}</Text> : title;
  // The rows are keyed by option.key, so keys must be unique within the list. The value is looked
  // up once per row and passed down, so the text, the press handler and the copy button agree.
  const content = (
    <>
      {!!title && heading}
      {classicInfoRows(options ?? [], values, batteryNum).map((option) => (
        <View key={option.key} style={[styles.row, !noSplitLine && styles.line]}>
          {!!option.title && (
            <View style={styles.label}>
              <Text style={[styles.labelText, labelStyle]}>{option.title}</Text>
              {option.titleSuffix}
            </View>
          )}
          <Value option={option} found={infoValue(option, values)} style={valueStyle} />
        </View>
      ))}
    </>
  );
  return isInCard ? <Card contentStyle={styles.card}>{content}</Card> : <View>{content}</View>;
}

/**
 * Null and undefined show as '--', while 0 shows as 0 because only a missing value is replaced.
 * The copy button needs a truthy value, so a row showing '--' for a missing one has none. A press
 * receives a copy of the option with the found value in it, and the option itself stays unchanged.
 */
function Value({ option, found, style }: { option: InfoListOption; found: InfoListOption['value']; style?: StyleProp<TextStyle> }) {
  const { onPress } = option;
  return (
    <View style={[styles.value, !option.title && styles.wide]}>
      <Text
        accessibilityRole={onPress ? 'button' : undefined}
        numberOfLines={3}
        ellipsizeMode="tail"
        onPress={onPress && (() => onPress({ ...option, value: found }))}
        style={[styles.valueText, style, option.style]}
      >
        {option.type === 'inputNumber' ? <NumberFormatter value={found} /> : String(found ?? '--')}
        {!!option.unit && ` ${option.unit}`}
      </Text>
      {option.suffixIcon}
      {!!option.canCopy && !!found && <CopyIcon value={found} size={16} onCopied={(title) => showToast({ title, type: 'success' })} />}
    </View>
  );
}

/**
 * Label and value may each take up to half of the row, so long texts wrap instead of pushing the
 * other out. A value without a title would sit at the left under space-between; the automatic
 * margin moves it to the right edge.
 */
const styles = StyleSheet.create({
  card: { padding: 16 },
  title: { fontSize: 16, fontWeight: 'bold', color: '#111111' },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44, paddingVertical: 12 },
  line: { borderBottomWidth: 1, borderBottomColor: '#EFEFEF' },
  label: { maxWidth: '50%', flexDirection: 'row', alignItems: 'center' },
  labelText: { flexShrink: 1, fontSize: 14, lineHeight: 18, color: '#646464' },
  value: { maxWidth: '50%', flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 6 },
  wide: { marginLeft: 'auto' },
  valueText: { flexShrink: 1, textAlign: 'right', color: '#111111' },
});
