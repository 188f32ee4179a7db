/*
 * Draws one row: icon, star and title at the left; value, count, dot, switch and arrow at the
 * right. The content is built once and then put either into a plain view or into a touchable,
 * depending on `noTouch`. The row holds no state, so the switch shows what the caller passes in
 * `switchTrigger`. A second style sheet is exported for the screens that place such rows.
 */
import { memo, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { CommonStyles } from '../../theme/style';
import { Switch } from '../classic/Switch';
import { ChevronRightGlyph } from '../shared/icons/glyphs';
import { SwitchButton } from './SwitchButton';

export type TouchRowProps = {
  /**
   * Its presence also lowers the vertical padding from 17 to 13, leaving room for the icon's
   * height.
   */
  Icon?: ReactNode;
  /**
   * A string is cut to one line and also names the switch for screen readers. Anything else is
   * drawn as it is, so it must bring its own text element, and `textStyle` does not reach it.
   */
  title?: ReactNode;
  textStyle?: StyleProp<TextStyle>;
  showRequire?: boolean;
  /**
   * An empty string and the number 0 are not shown; pass '0' to show a zero.
   */
  value?: string | number;
  valueStyle?: StyleProp<TextStyle>;
  /** A red count, shown when greater than 0. */
  number?: number;
  /** A red dot: there is something new. */
  update?: boolean;
  showSwitch?: boolean;
  /**
   * Chooses which of the two switches is drawn; without `showSwitch` it has no effect.
   */
  showNewUISwitch?: boolean;
  switchTrigger?: boolean;
  onSwitchChange?: (on?: boolean) => void;
  /**
   * On by default, so a row that leads nowhere has to pass false to lose its arrow.
   */
  showNext?: boolean;
  onPress?: () => void;
  activeOpacity?: number;
  /** The row takes no presses. */
  noTouch?: boolean;
  borderTop?: boolean;
  borderBottom?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The row of the dark menus and setting lists. */
export const TouchRow = memo(function TouchRow(props: TouchRowProps) {
  // `memo` compares the props shallowly, so an icon or a callback created anew by the parent still
  // redraws the row.
  const { Icon, title, textStyle, value, valueStyle, number = 0, switchTrigger = false, onSwitchChange } = props;
  const { showNext = true, activeOpacity = 0.85, noTouch = false, onPress, containerStyle } = props;
  const name = typeof title === 'string' ? title : undefined;
  // Later entries win: `containerStyle` can replace the padding, but the top and bottom border
  // widths come last and follow `borderTop` and `borderBottom` alone.
  const style = [
    styles.row,
    { paddingVertical: Icon ? 13 : 17 },
    containerStyle,
    { borderTopWidth: props.borderTop ? 1 : 0, borderBottomWidth: props.borderBottom ? 1 : 0 },
  ];
  const content = (
    <>
      <View style={styles.left}>
        {Icon}
        {props.showRequire && <Text style={styles.star}>*</Text>}
        {name === undefined ? (
          title
        ) : (
          <Text numberOfLines={1} style={[styles.title, textStyle]}>
            {name}
          </Text>
        )}
      </View>
      <View style={styles.right}>
        {!!value && (
          <Text numberOfLines={1} style={[styles.value, valueStyle]}>
            {value}
          </Text>
        )}
        {number > 0 && (
          <View style={styles.badge}>
            <Text numberOfLines={1} style={styles.count}>
              {number}
            </Text>
          </View>
        )}
        {props.update && <View style={styles.dot} />}
        {props.showSwitch &&
          (props.showNewUISwitch ? (
            <SwitchButton toggled={switchTrigger} onToggle={onSwitchChange} accessibilityLabel={name} />
          ) : (
            <Switch value={switchTrigger} onSwitchChange={onSwitchChange} accessibilityLabel={name} />
          ))}
        {showNext && <ChevronRightGlyph size={16} color="#7F8489" />}
      </View>
    </>
  );
  // A row with a switch is not one accessible element, since that would swallow the switch inside
  // it for screen readers. The row still passes `onPress` on to the touchable.
  const isButton = !!onPress && !props.showSwitch;
  // `onPress` is dropped here, yet a switch in the content keeps working, because a plain view
  // does not hold touches back from its children.
  if (noTouch) return <View style={style}>{content}</View>;
  return (
    <TouchableOpacity
      accessibilityRole={isButton ? 'button' : undefined}
      accessible={isButton}
      focusable={isButton}
      activeOpacity={activeOpacity}
      onPress={onPress}
      style={style}
    >
      {content}
    </TouchableOpacity>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 16,
    borderColor: 'rgba(255, 255, 255, 0.08)',
  },
  left: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 10 },
  right: { flexShrink: 0, flexDirection: 'row', alignItems: 'center', gap: 8 },
  star: { color: '#DA4E51', fontSize: 16 },
  title: { flex: 1, color: '#fff', fontSize: 14, fontWeight: 'normal' },
  value: { maxWidth: 250, color: '#7F8489', fontSize: 14 },
  badge: { minWidth: 20, height: 20, paddingHorizontal: 5, borderRadius: 20, justifyContent: 'center', backgroundColor: '#DA4E51' },
  count: { color: '#fff', fontSize: 12, textAlign: 'center' },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: '#E42E31' },
});

const { flexCenter, justifyCenter, flexRowCenter, flexRowCenterSpaceBetween, flexVerCenter, flexStart, flexRowEnd, flexHorCenter } =
  CommonStyles;

/** Lays out the cards that hold rows. */
export const TouchRowStyles = StyleSheet.create({
  container: { marginHorizontal: 20, marginTop: 16, marginBottom: 0, marginVertical: 0 },
  content: { paddingHorizontal: 0, paddingVertical: 8 },
  pagePadding: { paddingHorizontal: 20, paddingTop: 28 },
  root: { margin: 16 },
  textStyle: { fontSize: 14, color: '#ffffff' },
  flexCenter,
  justifyCenter,
  flexRowCenter,
  flexRowCenterSpaceBetween,
  flexVerCenter,
  flexStart,
  flexRowEnd,
  flexHorCenter,
  mt4: CommonStyles.mt4,
  ml16: CommonStyles.ml16,
  mr4: CommonStyles.mr4,
});
