/*
 * Turns a list of options and a record of values into rows. The list drops the options that are
 * not to be shown, and each `Row` finds its own value with `infoValue` unless the option brings
 * its own `render`. The rows stand in a card or bare, and the props that the list doesn't use
 * itself travel to them in `look`.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { toastHost } from '../../base/toast';
import { AppTheme } from '../../theme';
import { NumberFormatter } from '../classic/NumberFormatter';
import { CopyIcon } from '../shared/icons/CopyIcon';
import { type InfoListOption, type InfoValues, infoValue } from '../shared/lists/infoRows';
import { Card } from './Card';

type Props = {
  options: InfoListOption[] | null | undefined;
  value?: InfoValues | null;
  title?: ReactNode;
  titleAlign?: 'left' | 'center' | 'right';
  titleStyle?: StyleProp<TextStyle>;
  isInCard?: boolean;
  labelStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<TextStyle>;
  noSplitLine?: boolean;
};

/** Titles and values to read, one pair a line. A value that is missing shows as "--". */
export function InfoList({ options, value, title, titleAlign = 'center', titleStyle, isInCard = true, ...look }: Props) {
  const values = value ?? {};
  // An option shows unless `hidden` is truthy or `isShown` is exactly false, so leaving `isShown`
  // out keeps it. Fallback keys count the places after filtering: when the first of three keyless
  // options is hidden, the others become row-0 and row-1.
  const rows = (options ?? [])
    .filter((option) => !option.hidden && option.isShown !== false)
    .map((option, place) => <Row key={option.key ?? `row-${place}`} option={option} values={values} {...look} />);
  const heading = !!title && (
    <Text style={[styles.heading, isInCard && styles.aboveCard, { textAlign: titleAlign }, titleStyle]}>{title}</Text>
  );
  return (
    <View>
      {heading}
      {isInCard ? (
        <Card radius={12} noGradientBorder noBorder contentStyle={styles.card}>
          {rows}
        </Card>
      ) : (
        rows
      )}
    </View>
  );
}

type RowProps = Pick<Props, 'labelStyle' | 'valueStyle' | 'noSplitLine'> & { option: InfoListOption; values: InfoValues };

function Row({ option, values, labelStyle, valueStyle, noSplitLine }: RowProps) {
  // A custom `render` replaces the entire row, including the title, dividing line and copy icon.
  // It gets the raw entry under the option's key and all the values, not the result of
  // `infoValue`.
  if (option.render) return option.render(values[option.key ?? ''], values);
  const value = infoValue(option, values);
  // Kept apart from `value`, because pressing and copying test `value`: a row that shows "--" for
  // a missing value is no link and offers no copy icon. `??` replaces just null and undefined, so
  // 0 still shows as 0.
  const shown = value ?? '--';
  return (
    <View style={[styles.row, !noSplitLine && styles.line]}>
      {!!option.title && (
        <View style={styles.label}>
          <Text style={[styles.title, labelStyle]}>{option.title}</Text>
          {option.titleSuffix}
        </View>
      )}
      <View style={styles.value}>
        <Text
          numberOfLines={3}
          ellipsizeMode="tail"
          accessibilityRole={option.onPress && value ? 'link' : undefined}
          onPress={option.onPress && value ? () => option.onPress?.(option) : undefined}
          style={[styles.text, valueStyle, option.style]}
        >
          {option.type === 'inputNumber' ? <NumberFormatter value={shown as string} /> : String(shown)}
          {option.unit ? ` ${option.unit}` : ''}
        </Text>
      </View>
      {option.suffixIcon}
      {option.canCopy && !!value && <CopyIcon value={value} color={AppTheme.newLabelColor} onCopied={toastHost.show} />}
    </View>
  );
}

const styles = StyleSheet.create({
  heading: { color: AppTheme.newLabelColor, fontSize: 14, fontWeight: 'bold' },
  // In line with the card's margin.
  aboveCard: { marginTop: 16, marginHorizontal: 16, marginBottom: -8 },
  card: { padding: 16 },
  row: { flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between', gap: 6, paddingVertical: 12 },
  line: { borderBottomWidth: 1, borderBottomColor: '#EFEFEF' },
  label: { flex: 1, minWidth: 100, flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1, color: '#646464', fontSize: 14, lineHeight: 18 },
  value: { flexShrink: 1, maxWidth: '50%', marginLeft: 'auto' },
  text: { color: '#111111', fontSize: 14, lineHeight: 18, fontWeight: 'normal', textAlign: 'right' },
});
