import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { myStyleSheet } from '../../theme/style';
import { Spinner } from '../shared/progress/Spinner';

/** The animation in the middle of a page that is not ready yet. */
export const Loader = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={styles.page}>
    <Spinner color="#AB70F5" style={[scaled.picture, style]} />
  </View>
);

const scaled = myStyleSheet.create({ picture: { width: 100, height: 100, padding: 26 } });
const styles = StyleSheet.create({ page: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
