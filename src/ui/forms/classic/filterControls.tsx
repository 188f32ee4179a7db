/*
 * Draws the classic look of filter controls: choice tiles, options in groups, a text field and
 * date inputs. Choices and texts come in through props and changes go out through callbacks; the
 * one piece of state held here is which group of `MultiCheckPanel` is open. The rules are
 * imported: `checkPanelTiles` turns props into tiles ready to draw, while `toggleGroup` and
 * `toggleInGroup` work out the next choices. The date inputs are shared components that receive
 * their picker and styles through `dateLook`.
 */
import { useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextInputProps,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { DatePicker } from '../../classic/DatePicker';
import { OdmIcon } from '../../classic/OdmIcon';
import { ClearGlyph } from '../../shared/icons/glyphs';
import { CustomIcon } from '../../shared/icons/icons';
import { type CheckPanelProps, checkPanelTiles } from '../checkPanel';
import { type DateInputLook, RangeDateInput, type RangeDateInputProps, SingleDateInput, type SingleDateInputProps } from '../dateInputs';
import { type FilterGroup, type GroupChoices, toggleGroup, toggleInGroup } from '../rules/filterValues';

type TileProps = CheckPanelProps & {
  /** Tiles in two or four columns, or chips that wrap. */
  type?: '2-col' | '4-col' | 'n-col';
};

/** Tiles to choose one or several of. */
export function CheckPanelLegacy({ type = '2-col', ...props }: TileProps) {
  // Chips are as wide as their text, tiles have a fixed width; '4-col' is the tile look with a
  // narrower width laid over it.
  const isChip = type === 'n-col';
  // The caller's `content` and `item` styles come last in their arrays and so override the
  // built-in look, the chosen state included. `control` is spread before `style`, so it can't
  // replace the styles set here.
  return (
    <View style={[styles.grid, isChip && styles.chips, props.style?.content]}>
      {checkPanelTiles(props).map(({ key, icon, iconColor, text, isChosen, control }) => (
        <TouchableOpacity
          key={key}
          {...control}
          style={[
            isChip ? styles.chip : styles.tile,
            type === '4-col' && styles.quarter,
            isChosen && (isChip ? styles.chosenChip : styles.chosenTile),
            props.style?.item,
          ]}
        >
          {!!icon && <CustomIcon name={icon} size={16} color={iconColor} style={styles.icon} />}
          <Text numberOfLines={3} style={[styles.tileText, isChosen && styles.chosenText]}>
            {text}
          </Text>
        </TouchableOpacity>
      ))}
    </View>
  );
}

/**
 * Both shapes fill the same 10 by 6 box, so the tab doesn't move when the arrow flips. Up runs
 * from the tip at (5, 0) to the base at y = 6; down has its base at y = 0 and its tip at (5, 6).
 */
const Triangle = ({ isUp, color }: { isUp: boolean; color: string }) => (
  <Svg width={10} height={6} viewBox="0 0 10 6">
    <Path d={isUp ? 'M5 0 L10 6 H0 Z' : 'M0 0 H10 L5 6 Z'} fill={color} />
  </Svg>
);

/**
 * `value` holds the chosen options under each group's `value`. A group without choices may be
 * missing or have an empty list; both count as 0.
 */
type MultiCheckProps = { value?: GroupChoices; options?: FilterGroup[]; onChange?: (value: GroupChoices) => void };

/** Options in groups, one of which is open at a time. */
export function MultiCheckPanel({ value = {}, options = [], onChange }: MultiCheckProps) {
  // Read on the first render alone: the first group starts open, and options that arrive later
  // open nothing until a tab is pressed.
  const [openGroup, setOpenGroup] = useState<string | null>(options[0]?.value ?? null);
  // Looked up anew on each render, so if the open group disappears from `options`, its tags go too
  // instead of showing stale entries.
  const open = options.find((group) => group.value === openGroup);
  return (
    <View>
      <View style={styles.tabs}>
        {options.map((group) => {
          // The count drives the three states of the box. With three options, 0 is unchecked, 1 or
          // 2 is mixed and 3 is checked. Only lengths are compared, so the list must hold options
          // of this group and no duplicates. The test for 0 comes first in `aria-checked`, which
          // keeps a group without options unchecked.
          const count = value[group.value]?.length ?? 0;
          // Comparing by reference works because `open` was found in this same array.
          const isOpen = group === open;
          // A closed group with choices is coloured to show that it filters something. The open
          // one stays grey, as its tags already show what is chosen.
          const color = count && !isOpen ? AppTheme.buttonColor : '#646464';
          // Each tab has two separate targets: the box toggles the whole group without opening it,
          // and the button opens the group or, if it is open already, closes it and leaves none
          // open.
          return (
            <View key={group.value} style={styles.tab}>
              <TouchableOpacity
                accessibilityRole="checkbox"
                accessibilityLabel={group.text}
                aria-checked={count === 0 ? false : count === group.options.length ? true : 'mixed'}
                hitSlop={10}
                onPress={() => onChange?.(toggleGroup(value, group))}
              >
                {count ? (
                  <OdmIcon
                    name={count === group.options.length ? 'icon_app_rect-checked_18' : 'icon_app_rect-indeterminate_18'}
                    size={16}
                  />
                ) : (
                  <View style={styles.emptyBox} />
                )}
              </TouchableOpacity>
              <TouchableOpacity
                accessibilityRole="button"
                aria-expanded={isOpen}
                onPress={() => setOpenGroup(isOpen ? null : group.value)}
                style={[styles.tabButton, { borderColor: isOpen ? '#f6f6f6' : color }, isOpen && styles.openTab]}
              >
                <Text numberOfLines={1} style={[styles.tabText, { color }]}>
                  {group.text}
                </Text>
                <Triangle isUp={isOpen} color={color} />
              </TouchableOpacity>
            </View>
          );
        })}
      </View>
      {open && (
        <View style={styles.tags}>
          {open.options.map((option) => {
            // Compared by `value`, since the held choices may be other objects than the options.
            // The comparison is strict, so 1 and "1" are different choices; as React keys,
            // however, they would be the same text, so a group shouldn't contain both.
            const isChosen = !!value[open.value]?.some((held) => held.value === option.value);
            return (
              <TouchableOpacity
                key={String(option.value)}
                accessibilityRole="checkbox"
                aria-checked={isChosen}
                onPress={() => onChange?.(toggleInGroup(value, open.value, option))}
                style={[styles.tag, isChosen && styles.chosenTile]}
              >
                <Text numberOfLines={2} style={[styles.tileText, isChosen && styles.chosenText]}>
                  {option.text}
                </Text>
              </TouchableOpacity>
            );
          })}
        </View>
      )}
    </View>
  );
}

/**
 * `style` is redefined because it goes to the surrounding box, which is a view; the text itself is
 * styled through `inputStyle`.
 */
type TextProps = Omit<TextInputProps, 'style'> & { showClear?: boolean; style?: StyleProp<ViewStyle>; inputStyle?: StyleProp<TextStyle> };

/** The plain text field of a filter panel. */
export function FilterTextInput({ value = '', placeholder, showClear = false, style, inputStyle, ...input }: TextProps) {
  const { t } = useI18nFormat();
  // Only a missing placeholder gets the search text; an empty string is kept. The hint is also the
  // accessibility label, unless the caller passes another.
  const hint = placeholder ?? t('base.search');
  // `value` and `style` follow the spread, so the rest of the props can't displace them. The clear
  // button sends an empty text through `onChangeText`, just as typing would, so the field empties
  // once the parent passes the new value back.
  return (
    <View style={[styles.textField, style]}>
      <TextInput
        accessibilityLabel={hint}
        placeholder={hint}
        placeholderTextColor="#C4C4C6"
        {...input}
        value={value}
        style={[styles.textInput, inputStyle]}
      />
      {showClear && !!value && (
        <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.clear')} onPress={() => input.onChangeText?.('')}>
          <ClearGlyph />
        </TouchableOpacity>
      )}
    </View>
  );
}

/**
 * The tile widths are matched to the column gap of 11: two tiles take 150 + 11 + 150 = 311 and
 * four take 4 × 69 + 3 × 11 = 309, so changing a width or the gap can break the columns. Tags take
 * 48.5% each, which leaves 3% between two. An open tab is 40 high against 32 and shares the grey
 * of the tag area, with square lower corners, so the two read as one surface.
 */
const styles = {
  ...StyleSheet.create({
    chosenTile: { borderColor: AppTheme.buttonColor, backgroundColor: '#fff' },
    chosenChip: { backgroundColor: '#E1E2F3' },
    chosenText: { color: AppTheme.buttonColor },
  }),
  ...myStyleSheet.create({
    grid: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 11, rowGap: 12 },
    chips: { columnGap: 8, rowGap: 8 },
    tile: {
      width: 150,
      minHeight: 40,
      borderRadius: 3,
      borderWidth: 1,
      borderColor: '#f6f6f6',
      backgroundColor: '#f6f6f6',
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 6,
    },
    quarter: { width: 69 },
    chip: {
      minHeight: 30,
      borderRadius: 20,
      backgroundColor: '#f6f6f6',
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: 12,
    },
    icon: { marginRight: 6 },
    tileText: { fontSize: 12, color: '#646464', textAlign: 'center', flexShrink: 1 },
    tabs: { flexDirection: 'row', height: 40, alignItems: 'flex-end', gap: 12 },
    tab: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 6, minWidth: 0 },
    emptyBox: { width: 16, height: 16, borderRadius: 2, borderWidth: 1, borderColor: '#C4C4C6' },
    tabButton: {
      flex: 1,
      height: 32,
      borderWidth: 1,
      borderRadius: 4,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 6,
      paddingHorizontal: 6,
    },
    openTab: { height: 40, borderBottomLeftRadius: 0, borderBottomRightRadius: 0, backgroundColor: '#f6f6f6' },
    tabText: { fontSize: 12, flexShrink: 1 },
    tags: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'space-between',
      rowGap: 8,
      padding: 8,
      borderRadius: 4,
      backgroundColor: '#f6f6f6',
    },
    tag: {
      width: '48.5%',
      height: 40,
      borderRadius: 3,
      borderWidth: 1,
      borderColor: '#fff',
      backgroundColor: '#fff',
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 6,
    },
    textField: {
      height: 40,
      borderRadius: 8,
      backgroundColor: '#f6f6f6',
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: 12,
    },
    textInput: { flex: 1, minWidth: 0, height: '100%', padding: 0, fontSize: 12, color: '#111111' },
  }),
};

/**
 * Built once when the module loads and shared by both date inputs below, so a change here alters
 * the range and the single input alike.
 */
const dateLook: DateInputLook = {
  Picker: DatePicker,
  styles: myStyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    field: { flex: 1, height: 36, borderRadius: 8, backgroundColor: '#f6f6f6', justifyContent: 'center', paddingHorizontal: 12 },
    text: { fontSize: 12, color: '#111111' },
    placeholder: { fontSize: 12, color: '#969696' },
    separator: { fontSize: 12, color: '#646464' },
  }),
};

export const RangeDateInputLegacy = (props: RangeDateInputProps) => <RangeDateInput look={dateLook} {...props} />;
export const SingleDateInputLegacy = (props: SingleDateInputProps) => <SingleDateInput look={dateLook} {...props} />;
