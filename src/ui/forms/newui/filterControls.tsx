import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { myStyleSheet } from '../../../theme/style';
import { Card } from '../../newui/Card';
import { DatePicker } from '../../newui/DatePicker';
import { CustomIcon } from '../../shared/icons';
import { type DateInputLook, RangeDateInput, type RangeDateInputProps, SingleDateInput, type SingleDateInputProps } from '../dateInputs';
import { type FilterChoice, toggle } from '../rules/filterValues';

type ChoiceValue = FilterChoice['value'];

type Props = {
  options?: FilterChoice[];
  value?: ChoiceValue | ChoiceValue[];
  isMulti?: boolean;
  onChange?: (value: ChoiceValue | ChoiceValue[]) => void;
  style?: { content?: StyleProp<ViewStyle>; item?: StyleProp<ViewStyle> };
};

/** Cards to choose one or several of. */
export function CheckPanelNew({ options = [], value, isMulti = false, onChange, style }: Props) {
  const chosen = isMulti ? ((value as ChoiceValue[] | undefined) ?? []) : [value as ChoiceValue];
  return (
    <View style={[styles.grid, style?.content]}>
      {options.map((option) => {
        const isChosen = chosen.includes(option.value);
        return (
          <TouchableOpacity
            key={String(option.value)}
            accessibilityRole={isMulti ? 'checkbox' : 'radio'}
            aria-checked={isChosen}
            onPress={() => onChange?.(isMulti ? toggle(chosen, option.value) : option.value)}
          >
            <Card
              radius={12}
              noGradientBorder={isChosen}
              borderColor="#BB80FF"
              style={styles.card}
              contentStyle={[styles.item, style?.item]}
            >
              {!!option.icon && <CustomIcon name={option.icon} size={16} color={option.iconColor} style={styles.icon} />}
              <Text style={[styles.text, isChosen && styles.chosen]}>{option.text}</Text>
            </Card>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

const styles = {
  ...StyleSheet.create({
    grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
    card: { margin: 0 },
    item: { flexDirection: 'row', alignItems: 'center', paddingVertical: 8, paddingHorizontal: 16 },
    icon: { marginRight: 6 },
    chosen: { color: '#fff' },
  }),
  ...myStyleSheet.create({ text: { fontSize: 14, color: '#7F8489' } }),
};

const dateLook: DateInputLook = {
  Picker: DatePicker,
  styles: myStyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    field: { flex: 1, height: 56, borderRadius: 12, backgroundColor: '#18191B', justifyContent: 'center', paddingHorizontal: 16 },
    text: { fontSize: 14, color: '#fff' },
    placeholder: { fontSize: 14, color: '#3F4144' },
    separator: { fontSize: 14, color: '#7F8489' },
  }),
};

export const RangeDateInputNew = (props: RangeDateInputProps) => <RangeDateInput look={dateLook} {...props} />;
export const SingleDateInputNew = (props: SingleDateInputProps) => <SingleDateInput look={dateLook} {...props} />;
