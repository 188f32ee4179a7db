/*
 * Lays out the date bar; the state behind it lives in `useDateBar`, which gets all the props and
 * returns the tabs, the shown text, the blocked flags, the step handlers and the picker's props.
 * Normally the tabs stand above the date line; in full screen everything sits in one row with the
 * tabs last. The picker opens from a press on the date.
 */
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { type DateBarProps, useDateBar } from '../shared/dates/useDateBar';
import { CustomIcon } from '../shared/icons/icons';
import { DatePicker } from './DatePicker';
import { PressDown } from './PressDown';
import { TabPicker } from './TabPicker';

type Props = DateBarProps & {
  isFullScreen?: boolean;
  disabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  fullScreenStyle?: StyleProp<ViewStyle>;
  dateStyle?: StyleProp<ViewStyle>;
};

const COLOR = '#BB80FF';
/**
 * `COLOR` at 40% opacity: #BB80FF is 187, 128, 255. Change the two together.
 */
const PALE = 'rgba(187, 128, 255, 0.4)';

/** The date bar of the dark charts: the period's tabs over a date between two arrows. */
export function DatePickerSelect(props: Props) {
  const { isFullScreen = false, isShowTab = true, disabled = false, containerStyle, fullScreenStyle, dateStyle } = props;
  const { t } = useI18nFormat();
  const bar = useDateBar(props);
  // Built once and placed in one of two spots below. When `isShowTab` is false this is `false`,
  // which React draws as nothing.
  const tabs = isShowTab && (
    <TabPicker tabList={bar.tabList} activeKey={bar.tabIndex} disabled={disabled} onChange={bar.chooseTab} isFullScreen={isFullScreen} />
  );
  return (
    <View style={[styles.bar, isFullScreen && styles.row, fullScreenStyle, containerStyle]}>
      {!isFullScreen && tabs}
      <View style={styles.line}>
        <Arrow side="left" label={t('past.previous')} isBlocked={bar.isPreviousBlocked} disabled={disabled} onDown={bar.previous} />
        <PressDown accessibilityRole="button" onDown={bar.openPicker} style={[styles.date, bar.isWholeTime && styles.whole, dateStyle]}>
          <CustomIcon name="icon_app_calendar_20" size={16} color={COLOR} />
          <Text style={styles.text}>{bar.text}</Text>
        </PressDown>
        <Arrow side="right" label={t('past.next')} isBlocked={bar.isNextBlocked} disabled={disabled} onDown={bar.next} />
      </View>
      {isFullScreen && tabs}
      <DatePicker {...bar.picker} fullScreen={isFullScreen} />
    </View>
  );
}

type ArrowProps = { side: 'left' | 'right'; label: string; isBlocked: boolean; disabled: boolean; onDown: () => void };

/** The touch areas reach far to the outside: there is nothing else in the line. */
const REACH = { left: { top: 10, bottom: 10, left: 1000, right: 20 }, right: { top: 10, bottom: 10, left: 20, right: 50 } };

/**
 * A blocked arrow can't be pressed and turns pale; one that is merely `disabled` can't be pressed
 * either but keeps its full colour. `side` also completes the icon's name, as in
 * "icon_app_dateleft", so its values must match the icon set.
 */
const Arrow = ({ side, label, isBlocked, disabled, onDown }: ArrowProps) => (
  <PressDown
    accessibilityRole="button"
    accessibilityLabel={label}
    disabled={disabled || isBlocked}
    hitSlop={REACH[side]}
    onDown={onDown}
    style={styles.arrow}
  >
    <CustomIcon name={`icon_app_date${side}`} size={16} color={isBlocked ? PALE : COLOR} />
  </PressDown>
);

const styles = StyleSheet.create({
  bar: { marginVertical: 2 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  line: { height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-evenly' },
  arrow: { marginHorizontal: 12 },
  date: { flexDirection: 'row', alignItems: 'center', gap: 6, marginHorizontal: 20 },
  whole: { marginLeft: 0 },
  text: { color: '#fff', fontSize: 14, fontWeight: 'normal' },
});
