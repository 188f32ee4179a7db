/*
 * Shows options as chips and keeps the selection in its own state. Options may be bare keys or
 * objects, and are first brought into one form with text and value. A tap works out the next
 * selection, stores it and reports it through onChange together with the matching options: as
 * lists with isMulti, otherwise as one key and one option, or undefined for both when nothing is
 * left.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { AppTheme } from '../../../theme';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';

/**
 * Values must be unique within the options, as they are also the React keys. The selection treats
 * 1 and '1' as different choices, but as React keys they would collide.
 */
type Key = string | number;
type Described<K> = { text?: string; label?: string; icon?: { name: string } } & ({ value: K } | { id: K });
type Option<K> = Described<K> & { text: string; value: K };

/** `value` and `defaultValue` only give the first selection. */
type Props<K> = { options?: (K | Described<K>)[] } & (
  | { isMulti: true; value?: K[]; defaultValue?: K | K[]; onChange?: (selection: K[], options: Option<K>[]) => void }
  | { isMulti?: false; value?: K; defaultValue?: K; onChange?: (selection?: K, option?: Option<K>) => void }
);

const normalizeOptions = <K extends Key>(options: (K | Described<K>)[]) =>
  options.map((option): Option<K> => {
    // The bare key 1 becomes { text: '1', value: 1 }.
    if (typeof option !== 'object') return { text: String(option), value: option };
    const value = 'value' in option ? option.value : option.id;
    // The spread comes first so that the worked-out value and text win: { id: 2, label: 'Two' }
    // gains value 2 and text 'Two'. An empty text is kept, as ?? passes over null and undefined
    // only.
    return { ...option, value, text: option.text ?? option.label ?? String(value) };
  });

/** Chips to choose one or several from. A second tap takes a choice back. */
export function TabSelectList<K extends Key>(props: Props<K>) {
  const options = normalizeOptions(props.options ?? []);
  // concat takes a single key as well as an array, so one line serves both modes.
  const [selection, setSelection] = useState(() => ([] as K[]).concat(props.value ?? props.defaultValue ?? []));

  const toggle = (value: K) => {
    // With isMulti and [2] chosen, a tap on 1 gives [2, 1] and a second tap [2] again. Otherwise
    // kept is empty, so a tap replaces the choice or, on the chosen chip, clears it.
    const kept = props.isMulti ? selection.filter((one) => one !== value) : [];
    const next = selection.includes(value) ? kept : [...kept, value];
    // This follows the order of the options while next follows the taps, so the two lists must not
    // be matched by index. A chosen key without an option stays in next but is absent here.
    const chosen = options.filter((option) => next.includes(option.value));
    setSelection(next);
    if (props.isMulti) props.onChange?.(next, chosen);
    else props.onChange?.(next[0], chosen[0]);
  };

  return (
    <View style={styles.chips}>
      {options.map(({ value, text, icon }) => {
        const isChosen = selection.includes(value);
        return (
          <Pressable
            key={value}
            role={props.isMulti ? 'checkbox' : 'radio'}
            aria-checked={isChosen}
            onPress={() => toggle(value)}
            style={[styles.chip, isChosen && styles.chosen]}
          >
            {icon && <CustomIcon name={icon.name} size={16} color={isChosen ? '#fff' : AppTheme.newLabelColor} />}
            <Text color={isChosen ? 'text' : 'hint'}>{text}</Text>
          </Pressable>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 12, marginTop: 4, marginBottom: 12 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: AppTheme.newBorderColor,
    backgroundColor: AppTheme.newFillColor,
  },
  chosen: { borderColor: AppTheme.newButtonColor },
});
