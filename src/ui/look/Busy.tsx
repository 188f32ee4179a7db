import { StyleSheet, View } from 'react-native';
import { LoadingMaskModal } from '../classic/LoadingMaskModal';
import { MaskLoading } from '../newui/MaskLoading';
import { Spinner } from '../shared/progress/Spinner';
import { useColors } from './colors';
import { useLook } from './look';

/** A spinner in place of content that is loading. The way back stays open. */
export function Loading() {
  const colors = useColors();
  return (
    <View style={styles.room}>
      <Spinner size={36} color={colors.accent} />
    </View>
  );
}

/** Blocks the whole window, the back key included, during a write that must not be left. Where a button's `loading` will do, use that. */
export function Busy({ visible, text }: { visible: boolean; text?: string }) {
  const look = useLook();
  if (!visible) return null;
  const common = { text, showText: !!text };
  return look === 'new' ? (
    <MaskLoading {...common} size={text ? 'medium' : 'small'} />
  ) : (
    <LoadingMaskModal {...common} isMaskPop={!!text} />
  );
}

const styles = StyleSheet.create({ room: { flexGrow: 1, minHeight: 120, alignItems: 'center', justifyContent: 'center' } });
