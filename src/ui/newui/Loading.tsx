import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AppTheme } from '../../theme';
import { Spinner } from '../shared/progress/Spinner';

/** The spinner that stands in a card while its data loads. */
export const Loading = ({ style, loadStyle }: { style?: StyleProp<ViewStyle>; loadStyle?: StyleProp<ViewStyle> }) => (
  <View style={[styles.row, style]}>
    <Spinner color={AppTheme.newDescColor} style={loadStyle} />
  </View>
);

const styles = StyleSheet.create({
  row: { height: 40, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
