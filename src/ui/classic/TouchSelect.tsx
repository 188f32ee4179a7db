/*
 * Shows a label with the chosen value under it and an arrow at the far end. The row does not know
 * the choices: a press calls `onPress`, and the caller opens the choice and passes the result back
 * as `value`.
 */
import { type StyleProp, StyleSheet, Text, type TextStyle, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { ChevronRightGlyph } from '../shared/icons/glyphs';
import { rowLines, rowStyles } from './rows';

type Props = {
  title?: string;
  textStyle?: StyleProp<TextStyle>;
  value?: string;
  valueStyle?: StyleProp<TextStyle>;
  showRequire?: boolean;
  showNext?: boolean;
  borderTop?: boolean;
  borderBottom?: boolean;
  activeOpacity?: number;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A row of a label over its value that opens a choice. */
export function TouchSelect({
  title,
  textStyle,
  value,
  valueStyle,
  showRequire = false,
  showNext = true,
  borderTop = false,
  borderBottom = false,
  activeOpacity = 0.85,
  onPress,
  containerStyle,
}: Props) {
  // The shared line style comes before `containerStyle` and the borders after it, so a caller can
  // change the former but not the border settings made through `borderTop` and `borderBottom`.
  return (
    <TouchableOpacity
      accessibilityRole="button"
      activeOpacity={activeOpacity}
      onPress={onPress}
      style={[styles.row, rowStyles.line, containerStyle, rowLines(borderTop, borderBottom)]}
    >
      <View>
        <View style={styles.title}>
          {showRequire && <Text style={rowStyles.star}>*</Text>}
          <Text style={[rowStyles.label, textStyle]}>{title}</Text>
        </View>
        <Text numberOfLines={1} style={[styles.value, valueStyle]}>
          {value}
        </Text>
      </View>
      <View style={styles.spacer} />
      {showNext && <ChevronRightGlyph size={16} color="#323232" />}
    </TouchableOpacity>
  );
}

/**
 * `spacer` takes the free width and so pushes the arrow to the right edge; the value is cut to one
 * line within 250.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 70 },
  title: { flexDirection: 'row', alignItems: 'center' },
  value: { fontSize: 16, lineHeight: 24, color: '#111111', maxWidth: 250 },
  spacer: { flex: 1 },
});
