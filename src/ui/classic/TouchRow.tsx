/*
 * Lays out a row with an icon and title on the left and, on the right, an optional value, count
 * badge, switch and arrow. The row and its switch report to separate handlers, `onPress` and
 * `onSwitchChange`. Nothing is stored here; what is shown follows the props.
 */
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { ChevronRightGlyph } from '../shared/icons/glyphs';
import { rowLines, rowStyles } from './rows';
import { Switch } from './Switch';

type Props = {
  Icon?: ReactNode;
  showRequire?: boolean;
  title?: string;
  textStyle?: StyleProp<TextStyle>;
  /**
   * Left out when empty or the number 0; pass '0' as text to show a zero.
   */
  value?: string | number;
  valueStyle?: StyleProp<TextStyle>;
  /** Red count badge; the caller caps it. */
  number?: number | string;
  showSwitch?: boolean;
  /**
   * The switch position, held by the caller, who changes it in answer to `onSwitchChange`.
   */
  switchTrigger?: boolean;
  onSwitchChange?: () => void;
  showNext?: boolean;
  /** A line of text under the row. */
  content?: string;
  onPress?: () => void;
  disable?: boolean;
  activeOpacity?: number;
  borderTop?: boolean;
  borderBottom?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A menu or setting row. */
export function TouchRow({
  Icon,
  showRequire = false,
  title,
  textStyle,
  value,
  valueStyle,
  number,
  showSwitch = false,
  switchTrigger = false,
  onSwitchChange,
  showNext = true,
  content,
  onPress,
  disable = false,
  activeOpacity = 0.85,
  borderTop = false,
  borderBottom = false,
  containerStyle,
}: Props) {
  // '99+' needs its own test because `Number('99+')` is NaN, which is not above 0. '5' and 5 both
  // give a badge; 0, '' and undefined give none.
  const hasBadge = number === '99+' || Number(number) > 0;
  // An accessible parent is read as one element and would hide the switch inside it from a screen
  // reader. So the row steps back when it holds a switch, and also when it has no `onPress` and
  // thus nothing to activate.
  return (
    <TouchableOpacity
      accessibilityRole={onPress ? 'button' : undefined}
      accessible={!!onPress && !showSwitch}
      focusable={!!onPress && !showSwitch}
      aria-disabled={disable}
      activeOpacity={activeOpacity}
      disabled={disable}
      onPress={onPress}
    >
      <View style={[styles.row, rowStyles.line, containerStyle, rowLines(borderTop, borderBottom)]}>
        <View style={styles.left}>
          {Icon}
          {showRequire && <Text style={rowStyles.star}>*</Text>}
          <Text numberOfLines={1} style={[styles.title, textStyle]}>
            {title}
          </Text>
        </View>
        <View style={styles.right}>
          {!!value && (
            <Text numberOfLines={1} style={[styles.value, valueStyle]}>
              {value}
            </Text>
          )}
          {hasBadge && (
            <View style={styles.badge}>
              <Text numberOfLines={1} style={styles.count}>
                {number}
              </Text>
            </View>
          )}
          {showSwitch && <Switch value={switchTrigger} onSwitchChange={onSwitchChange} accessibilityLabel={title} />}
          {showNext && <ChevronRightGlyph size={16} color="#323232" />}
        </View>
      </View>
      {!!content && <Text>{content}</Text>}
    </TouchableOpacity>
  );
}

/**
 * The left part and the title take up the free width, so a long title is cut to one line instead
 * of pushing the right part out. The value's limit of 250 keeps room for the title.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 52, gap: 2 },
  left: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  right: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  title: { flex: 1, fontSize: 14, color: '#111111', fontWeight: 'normal' },
  value: { fontSize: 14, color: '#111111', maxWidth: 250 },
  badge: { minWidth: 20, paddingHorizontal: 5, borderRadius: 20, backgroundColor: '#DA4E51' },
  count: { color: '#ffffff', textAlign: 'center' },
});
