/*
 * Gives the dark look to filter inputs whose behaviour lives elsewhere. The card panel draws the
 * tiles that `checkPanelTiles` works out from the props, and the two date inputs pass one shared
 * look to the common components.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { myStyleSheet } from '../../../theme/style';
import { Card } from '../../newui/Card';
import { DatePicker } from '../../newui/DatePicker';
import { CustomIcon } from '../../shared/icons/icons';
import { type CheckPanelProps, checkPanelTiles } from '../checkPanel';
import { type DateInputLook, RangeDateInput, type RangeDateInputProps, SingleDateInput, type SingleDateInputProps } from '../dateInputs';

/** Cards to choose one or several of. */
export function CheckPanelNew(props: CheckPanelProps) {
  // Each tile arrives with its state worked out. `control` is spread on the touchable, which sets
  // no press handler of its own, so a change to how tiles react belongs in `checkPanelTiles`.
  return (
    <View style={[styles.grid, props.style?.content]}>
      {checkPanelTiles(props).map(({ key, icon, iconColor, text, isChosen, control }) => (
        <TouchableOpacity key={key} {...control}>
          <Card
            radius={12}
            noGradientBorder={isChosen}
            borderColor="#BB80FF"
            style={styles.card}
            contentStyle={[styles.item, props.style?.item]}
          >
            {!!icon && <CustomIcon name={icon} size={16} color={iconColor} style={styles.icon} />}
            <Text style={[styles.text, isChosen && styles.chosen]}>{text}</Text>
          </Card>
        </TouchableOpacity>
      ))}
    </View>
  );
}

/**
 * The grid's gap alone spaces the cards, hence their margin of 0. `chosen` has to follow `text` in
 * the style list, or the grey would win over the white.
 */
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

/**
 * Built once for the module, so both inputs get the same object on every render. `flex: 1` lets
 * two fields in a row share the width equally.
 */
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

/**
 * The props come after `look`, so a `look` among them would replace the dark one.
 */
export const RangeDateInputNew = (props: RangeDateInputProps) => <RangeDateInput look={dateLook} {...props} />;
export const SingleDateInputNew = (props: SingleDateInputProps) => <SingleDateInput look={dateLook} {...props} />;
