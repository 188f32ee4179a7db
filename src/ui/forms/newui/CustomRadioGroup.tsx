/*
 * Draws a list of options of which the one equal to `value` is marked, either as a refreshable
 * list or as a plain column. The choice belongs to the owner: a press reports the value together
 * with its option, and the mark moves once the new `value` comes in. Both forms draw their rows
 * through the same function, so locks, marks and lines behave alike.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppTheme } from '../../../theme';
import { SingleCheckedImage, SingleUncheckedImage } from '../../newui/selectionMarks';
import { ChoiceRow } from './ChoiceRow';
import type { ChoiceGroupProps, ChoiceOption } from './CustomCheckboxGroup';
import { RefreshableList, type RefreshableListProps } from './RefreshableList';

export type RadioOption = ChoiceOption & { name?: string; text?: string; style?: StyleProp<ViewStyle> };

/**
 * `data` and `renderItem` are taken out of the list's props because the group fills both itself;
 * the `renderItem` offered here is the one for choices, with `checked` and `onPress`.
 */
export type CustomRadioGroupProps<Option extends RadioOption = RadioOption> = Omit<RefreshableListProps<Option>, 'data' | 'renderItem'> &
  ChoiceGroupProps<Option> & {
    value?: unknown;
    onValueChange?: (value: Option['value'], option: Option) => void;
    borderBottom?: boolean;
    /**
     * Counts only together with `borderBottom`. With three options and false, rows 0 and 1 get a
     * line, and row 2 gets none because 2 < 2 fails.
     */
    showLastBorder?: boolean;
    /** false draws a plain column, for use inside a scrolling page. */
    refreshable?: boolean;
  };

/** A list in which one option is chosen. */
export function CustomRadioGroup<Option extends RadioOption = RadioOption>({
  options: givenOptions,
  value,
  onValueChange,
  renderItem,
  disabled = false,
  itemStyle,
  labelStyle,
  labelLeftAlign = true,
  activeColor,
  checkedComponent,
  unCheckedComponent,
  checkedIcon,
  uncheckedIcon,
  borderBottom = false,
  showLastBorder = true,
  refreshable = true,
  testID,
  contentContainerStyle,
  ...list
}: CustomRadioGroupProps<Option>) {
  const options = givenOptions ?? [];
  const drawRow = (item: Option, index: number) => {
    // Strict equality: a `value` of '1' does not mark an option whose value is 1.
    const checked = item.value === value;
    const isLocked = disabled || !!item.disabled;
    // Pressing the chosen option reports it again; nothing here takes a choice back.
    const onPress = () => !isLocked && onValueChange?.(item.value, item);
    const mark = checked
      ? (checkedComponent ?? <SingleCheckedImage source={checkedIcon} />)
      : (unCheckedComponent ?? <SingleUncheckedImage source={uncheckedIcon} />);
    return (
      <>
        {renderItem ? (
          renderItem({ item, checked, onPress })
        ) : (
          <ChoiceRow
            label={item.label || item.name || item.text}
            isChosen={checked}
            disabled={isLocked}
            onPress={onPress}
            mark={mark}
            markFirst={!labelLeftAlign}
            activeColor={activeColor}
            style={[itemStyle, item.style]}
            labelStyle={labelStyle}
            testID={testID && `${testID}-item-${item.value}`}
          />
        )}
        {borderBottom && (showLastBorder || index < options.length - 1) && <View style={styles.line} />}
      </>
    );
  };

  // The remaining list props, such as those for refreshing, have no effect in this branch.
  if (!refreshable) {
    return (
      <View accessibilityRole="radiogroup" style={contentContainerStyle}>
        {options.map((item, index) => (
          <View key={String(item.value)}>{drawRow(item, index)}</View>
        ))}
      </View>
    );
  }
  // `extraData` names what can change while `options` stays the same array; without the chosen
  // value in it, rows could keep an old mark.
  return (
    <RefreshableList
      {...list}
      data={options}
      extraData={[value, list.refreshing, list.status]}
      keyExtractor={(item) => String(item.value)}
      renderItem={({ item, index }) => drawRow(item, index)}
      contentContainerStyle={[styles.filling, contentContainerStyle]}
    />
  );
}

export const CustomRadioGroupCircle = CustomRadioGroup;

const styles = StyleSheet.create({
  filling: { flexGrow: 1 },
  line: { height: 1, marginHorizontal: 16, backgroundColor: AppTheme.newLineColor },
});
