import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Backdrop } from '../shared/overlays/Backdrop';
import { ModalWindow } from '../shared/overlays/ModalWindow';

export type DialogProps = {
  visible?: boolean;
  /** A press beside the box. */
  onBackdropPress?: () => void;
  /** The back key; without it the key acts as a press beside the box. */
  onBack?: () => void;
  overlayStyle?: StyleProp<ViewStyle>;
  animationType?: 'none' | 'fade' | 'slide';
  children?: ReactNode;
};

/** A box in the middle of the window over a dimmed backdrop. It never hides itself. */
export function Dialog({ visible = false, onBackdropPress, onBack, overlayStyle, animationType = 'fade', children }: DialogProps) {
  return (
    <ModalWindow animationType={animationType} visible={visible} onRequestClose={onBack ?? (() => onBackdropPress?.())}>
      <View style={styles.window}>
        <Backdrop color="rgba(0, 0, 0, 0.4)" onPress={onBackdropPress} />
        <View style={[styles.box, overlayStyle]}>{children}</View>
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  box: { width: '75%', maxWidth: 420, maxHeight: '85%', borderRadius: 8, backgroundColor: '#ffffff', overflow: 'hidden' },
});
