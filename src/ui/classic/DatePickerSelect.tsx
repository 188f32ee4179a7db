/*
 * Draws a date bar whose whole state comes from one useDateBar call. The hook's result is handed
 * down as bar to the date line and the tabs, and its picker part goes to the date drawer, so they
 * all show the same period. Presses on arrows, date and tabs only call functions of bar; nothing
 * here computes a date. The same two pieces are arranged in a single row for full screen and
 * stacked otherwise.
 */
import { type StyleProp, StyleSheet, Text, TouchableOpacity, useWindowDimensions, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { pxToDp } from '../../theme/style';
import { type DateBarProps, useDateBar } from '../shared/dates/useDateBar';
import { CustomIcon } from '../shared/icons/icons';
import { DatePicker } from './DatePicker';

type Props = DateBarProps & {
  /** One row, for the landscape charts. */
  isFullScreen?: boolean;
  /** Replaces the style of that row. */
  fullScreenStyle?: StyleProp<ViewStyle>;
  /**
   * Blocks the arrows, the date and the tabs together, without changing their colours.
   */
  disabled?: boolean;
};
/**
 * Taken from the hook itself, so the pieces below follow whatever it returns.
 */
type Bar = ReturnType<typeof useDateBar>;

/** The date bar above the light charts: the period's tabs over a date between two arrows. */
export function DatePickerSelect(props: Props) {
  // The hook receives the props whole; the names taken out here serve the layout alone.
  const { isFullScreen = false, fullScreenStyle, isShowTab = true, disabled = false } = props;
  const bar = useDateBar(props);
  // Date and tabs are made once and placed by the layout below: date first in the full-screen row,
  // tabs first in the stacked bar.
  const date = <DateLine bar={bar} disabled={disabled} style={isFullScreen ? styles.fullDate : styles.date} />;
  // With tabs switched off or an empty list this is false, which React draws as nothing.
  const tabs = isShowTab && bar.tabList.length > 0 && <Tabs bar={bar} disabled={disabled} isFullScreen={isFullScreen} />;
  return (
    <View style={styles.bar}>
      <DatePicker {...bar.picker} fullScreen={isFullScreen} />
      {isFullScreen ? (
        <View style={fullScreenStyle ?? [styles.fullRow, !isShowTab && styles.centred]}>
          {date}
          {tabs}
        </View>
      ) : (
        <>
          {tabs}
          {isShowTab && <View style={styles.divider} />}
          {date}
        </>
      )}
    </View>
  );
}

/**
 * The middle part opens the picker. While bar.isWholeTime is set, it gains a calendar icon and its
 * text turns to the inactive colour.
 */
function DateLine({ bar, disabled, style }: { bar: Bar; disabled: boolean; style: ViewStyle }) {
  const { t } = useI18nFormat();
  // A plain function that returns an element, not a component: a component defined in here would
  // be a new type on each render, and its button would be mounted again each time. Being blocked
  // greys the arrow and stops its presses, whereas disabled only stops them.
  const arrow = (side: 'left' | 'right', label: string, isBlocked: boolean, onPress: () => void) => (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={label}
      aria-disabled={disabled || isBlocked}
      disabled={disabled || isBlocked}
      hitSlop={{ top: 12, bottom: 12, left: 12, right: 12 }}
      onPress={onPress}
    >
      <CustomIcon name={`icon_pc_arrow-${side}_18`} size={20} color={isBlocked ? AppTheme.iconInactive : AppTheme.iconColor} />
    </TouchableOpacity>
  );
  return (
    <View style={style}>
      {arrow('left', t('past.previous'), bar.isPreviousBlocked, bar.previous)}
      <TouchableOpacity
        accessibilityRole="button"
        disabled={disabled}
        hitSlop={{ top: 12, bottom: 12 }}
        onPress={bar.openPicker}
        style={styles.open}
      >
        {bar.isWholeTime && <CustomIcon name="icon_app_calendar_20" size={16} color={AppTheme.iconInactive} />}
        <Text style={[styles.dateText, { color: bar.isWholeTime ? AppTheme.iconInactive : AppTheme.fontSecondary }]}>{bar.text}</Text>
      </TouchableOpacity>
      {arrow('right', t('past.next'), bar.isNextBlocked, bar.next)}
    </View>
  );
}

/**
 * One pill for each entry of bar.tabList. The selected one is found by its index, and a press
 * hands that index back to the bar.
 */
function Tabs({ bar, disabled, isFullScreen }: { bar: Bar; disabled: boolean; isFullScreen: boolean }) {
  const { width } = useWindowDimensions();
  const count = bar.tabList.length;
  // In full screen the tabs share the row evenly. Otherwise each is a quarter of the window less
  // 100: a window 375 wide gives (375 - 100) / 4 = 68.75. With more than three tabs, none may
  // exceed a quarter of the row, so four still fit; three stand in a narrower centred row instead.
  const size = isFullScreen ? styles.fullTab : { width: (width - 100) / 4, maxWidth: count > 3 ? ('25%' as const) : undefined };
  return (
    <View accessibilityRole="tablist" style={[styles.tabs, isFullScreen ? styles.fullTabs : count === 3 && styles.threeTabs]}>
      {bar.tabList.map((tab, index) => {
        // Selection goes by position but the React key is dateType, so a dateType may occur only
        // once in the list.
        const isSelected = index === bar.tabIndex;
        return (
          <TouchableOpacity
            key={tab.dateType}
            accessibilityRole="tab"
            aria-selected={isSelected}
            aria-disabled={disabled}
            disabled={disabled}
            hitSlop={{ top: 8, bottom: 8 }}
            onPress={() => bar.chooseTab(index)}
            style={[styles.tab, size, isSelected && styles.selectedTab]}
          >
            <Text numberOfLines={1} style={[styles.tabText, isSelected && styles.selectedText]}>
              {tab.name}
            </Text>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

/**
 * Tab styles are applied in the order tab, size, selectedTab, and later ones win: fullTab's radius
 * of 20 replaces 14, and the selected colours replace the white pill. The divider's negative
 * margins carry it 16 past the bar on both sides. A tab 28 high with a hitSlop of 8 above and
 * below takes presses over 44.
 */
const styles = StyleSheet.create({
  bar: { paddingTop: 2 },
  date: { height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  fullDate: { width: 180, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  open: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingHorizontal: 16 },
  dateText: { fontSize: AppTheme.mFontSize },
  divider: { height: 1, marginHorizontal: -16, marginTop: 12, backgroundColor: AppTheme.lineColor },
  fullRow: { flexDirection: 'row', alignItems: 'center', paddingBottom: 8, borderBottomWidth: 1, borderBottomColor: AppTheme.lineColor },
  centred: { justifyContent: 'center' },
  tabs: { flexDirection: 'row', justifyContent: 'space-between' },
  threeTabs: { width: pxToDp(232), alignSelf: 'center' },
  fullTabs: { flex: 1, gap: 22 },
  tab: {
    height: 28,
    borderRadius: 14,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: AppTheme.whiteColor,
    borderWidth: 1,
    borderColor: '#D6D6D6',
  },
  fullTab: { flex: 1, borderRadius: 20 },
  selectedTab: { backgroundColor: AppTheme.buttonColor, borderColor: AppTheme.buttonColor },
  tabText: { fontSize: AppTheme.xmFontSize, color: AppTheme.fontSecondary },
  selectedText: { color: AppTheme.whiteColor, fontWeight: 'bold' },
});
