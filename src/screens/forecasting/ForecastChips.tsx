/*
 * Draws a row of choices in one of two ways: the new look hands them to a TabPicker, the classic
 * one renders its own chips. The caller owns the selected value and gets the chosen one through
 * onChange. A classic chip reports a press even when it is already lit, so the caller can give
 * that a meaning of its own.
 */
import { Pressable, type StyleProp, View, type ViewStyle } from 'react-native';
import { lookStyles } from '../../ui/look/colors';
import { useLook } from '../../ui/look/look';
import { Text } from '../../ui/look/Text';
import { TabPicker } from '../../ui/newui/TabPicker';

type Props = {
  tabList: { name: string; value: string }[];
  curValue: string;
  onChange: (value: string) => void;
  style?: StyleProp<ViewStyle>;
};

/** Short cuts to a day or a range. None is lit while the chart shows something else. */
export function ForecastChips({ tabList, curValue, onChange, style }: Props) {
  const styles = useStyles();
  if (useLook() === 'new') {
    // With the values 7 and 14, a curValue of 14 gives 1, and one that is in neither tab gives -1.
    const active = tabList.findIndex(({ value }) => value === curValue);
    // The picker reports a place, not a value, so it is looked up in the same list.
    return <TabPicker tabList={tabList} activeKey={active} onChange={(at) => onChange(tabList[Number(at)].value)} containerStyle={style} />;
  }
  return (
    <View style={[styles.row, style]}>
      {tabList.map(({ name, value }) => (
        <Pressable
          key={value}
          role="tab"
          aria-selected={value === curValue}
          hitSlop={10}
          onPress={() => onChange(value)}
          style={[styles.chip, value === curValue && styles.lit]}
        >
          <Text kind="hint" color="label" numberOfLines={1} style={value === curValue && styles.litText}>
            {name}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

const useStyles = lookStyles((colors) => ({
  row: { flexDirection: 'row', gap: 20 },
  chip: { height: 28, justifyContent: 'center', paddingHorizontal: 12, borderRadius: 14, borderWidth: 1, borderColor: '#D6D6D6' },
  lit: { backgroundColor: colors.accent, borderColor: colors.accent },
  litText: { color: '#fff', fontWeight: 'bold' },
}));
