import { StyleSheet } from 'react-native';

/** What the pressable rows of the light screens share. */
export const rowStyles = StyleSheet.create({
  star: { fontSize: 16, color: '#DA4E51' },
  label: { fontSize: 12, lineHeight: 18, color: '#646464' },
  line: { borderColor: '#EFEFEF' },
});

export const rowLines = (top: boolean, bottom: boolean) => ({ borderTopWidth: top ? 1 : 0, borderBottomWidth: bottom ? 1 : 0 });
