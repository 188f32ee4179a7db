/*
 * Draws one row for each option and, when an unlocked row is pressed, hands the owner a new list
 * of ticked values. The component keeps no state: the marks are worked out from `value`, so a tick
 * shows only after the owner has passed the changed list back in. The shared props type here is
 * also what the single-choice list builds on.
 */
import type { ReactNode } from 'react';
import { type ImageSourcePropType, type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { MultipleCheckedImage, MultipleUncheckedImage } from '../../newui/selectionMarks';
import { toggle } from '../rules/filterValues';
import { ChoiceRow } from './ChoiceRow';

export type ChoiceOption = { value: unknown; label?: ReactNode; disabled?: boolean; [member: string]: unknown };

/** What lists with one and with several choices share. */
export type ChoiceGroupProps<Option> = {
  options?: Option[] | null;
  renderItem?: (row: { item: Option; checked: boolean; onPress: () => void }) => ReactNode;
  disabled?: boolean;
  itemStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  /** false puts the mark before the label. */
  labelLeftAlign?: boolean;
  activeColor?: string;
  checkedComponent?: ReactNode;
  unCheckedComponent?: ReactNode;
  checkedIcon?: ImageSourcePropType;
  uncheckedIcon?: ImageSourcePropType;
  testID?: string;
};

type Props = ChoiceGroupProps<ChoiceOption> & {
  /** In the order in which they were ticked. */
  value?: unknown[] | null;
  onValueChange?: (value: unknown[]) => void;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A list in which several options can be ticked. */
export function CustomCheckboxGroup({
  options,
  value,
  onValueChange,
  renderItem,
  disabled = false,
  itemStyle,
  labelStyle,
  containerStyle,
  labelLeftAlign = true,
  activeColor,
  checkedComponent,
  unCheckedComponent,
  checkedIcon,
  uncheckedIcon,
  testID,
}: Props) {
  const ticked = value ?? [];
  return (
    <View style={containerStyle}>
      {options?.map((item) => {
        // Values are compared by identity, so an option whose value is an object counts as ticked
        // only when `value` holds that very object, not an equal copy.
        const checked = ticked.includes(item.value);
        // One lock for the whole group and one per option; either is enough.
        const isLocked = disabled || !!item.disabled;
        // The lock is tested inside the handler as well, so a row drawn by `renderItem` cannot
        // change the choice of a locked option.
        const onPress = () => !isLocked && onValueChange?.(toggle(ticked, item.value));
        // The text of the value is React's key and the end of the testID, so values must differ as
        // text: 1 and '1' would clash.
        const key = String(item.value);
        if (renderItem) return <View key={key}>{renderItem({ item, checked, onPress })}</View>;
        return (
          <ChoiceRow
            key={key}
            label={item.label}
            isChosen={checked}
            isMultiple
            disabled={isLocked}
            onPress={onPress}
            mark={
              checked
                ? (checkedComponent ?? <MultipleCheckedImage source={checkedIcon} />)
                : (unCheckedComponent ?? <MultipleUncheckedImage source={uncheckedIcon} />)
            }
            markFirst={!labelLeftAlign}
            activeColor={activeColor}
            wraps
            style={itemStyle}
            labelStyle={labelStyle}
            testID={testID && `${testID}-item-${key}`}
          />
        );
      })}
    </View>
  );
}
