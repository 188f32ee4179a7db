/*
 * Turns the options of a choice panel into tiles, each with its chosen state and the props of a
 * checkbox or radio button. The choice stays with the owner, who gets the next one through
 * `onChange`: a list with `isMulti`, else a bare value.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { type FilterChoice, toggle } from './rules/filterValues';

type ChoiceValue = FilterChoice['value'];

export type CheckPanelProps = {
  options?: FilterChoice[] | null;
  value?: ChoiceValue | ChoiceValue[] | null;
  isMulti?: boolean;
  onChange?: (value: ChoiceValue | ChoiceValue[]) => void;
  style?: { content?: StyleProp<ViewStyle>; item?: StyleProp<ViewStyle> };
};

/** The options of a panel to choose one or several of, each with what makes its tile a control. */
export function checkPanelTiles({ options, value, isMulti = false, onChange }: CheckPanelProps) {
  const chosen = isMulti ? ((value as ChoiceValue[] | undefined) ?? []) : [value as ChoiceValue];
  return (options ?? []).map((option) => {
    const isChosen = chosen.includes(option.value);
    const control = {
      accessibilityRole: isMulti ? ('checkbox' as const) : ('radio' as const),
      'aria-checked': isChosen,
      onPress: () => onChange?.(isMulti ? toggle(chosen, option.value) : option.value),
    };
    // Values 1 and "1" would get the same key.
    return { ...option, key: String(option.value), isChosen, control };
  });
}
