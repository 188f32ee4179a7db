import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Backdrop } from '../shared/overlays/Backdrop';
import { ModalWindow } from '../shared/overlays/ModalWindow';

export type BottomSheetProps = {
  visible?: boolean;
  /** A press beside the panel, or the back key. The caller hides the sheet. */
  onBackdropPress?: () => void;
  children?: ReactNode;
  containerStyle?: StyleProp<ViewStyle>;
  animationType?: 'slide' | 'fade';
};

/** A panel at the bottom edge over a dimmed window; as high as its content, up to four fifths of the window. */
export function BottomSheet({ visible = false, onBackdropPress, children, containerStyle, animationType = 'slide' }: BottomSheetProps) {
  const { bottom } = useSafeAreaInsets();
  return (
    <ModalWindow visible={visible} animationType={animationType} onRequestClose={() => onBackdropPress?.()}>
      <View style={styles.window}>
        <Backdrop color="rgba(0, 0, 0, 0.5)" onPress={() => onBackdropPress?.()} />
        <View style={[styles.panel, { paddingBottom: bottom }, containerStyle]}>{children}</View>
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, justifyContent: 'flex-end' },
  panel: { width: '100%', maxHeight: '80%', backgroundColor: '#ffffff' },
});
