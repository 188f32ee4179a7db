import { StyleSheet, View } from 'react-native';
import { Loading } from '../../../ui/look/Busy';
import { useLook } from '../../../ui/look/look';

/** Covers a page while the logger is asked. Unlike `Busy` it leaves the way back open, which cancels the wait. */
export function Waiting({ visible }: { visible: boolean }) {
  const backgroundColor = useLook() === 'new' ? 'rgba(0, 0, 0, 0.5)' : 'rgba(255, 255, 255, 0.6)';
  if (!visible) return null;
  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor }]}>
      <Loading />
    </View>
  );
}
