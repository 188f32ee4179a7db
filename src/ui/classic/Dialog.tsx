import type { ReactNode } from 'react';
import { Modal, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';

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
  const { t } = useI18nFormat();
  return (
    <Modal
      transparent
      statusBarTranslucent
      animationType={animationType}
      visible={visible}
      onRequestClose={onBack ?? (() => onBackdropPress?.())}
    >
      <View style={styles.window}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={t('message.close')}
          tabIndex={-1}
          disabled={!onBackdropPress}
          onPress={() => onBackdropPress?.()}
          style={styles.backdrop}
        />
        <View style={[styles.box, overlayStyle]}>{children}</View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  backdrop: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0, backgroundColor: 'rgba(0, 0, 0, 0.4)' },
  box: { width: '75%', maxWidth: 420, maxHeight: '85%', borderRadius: 8, backgroundColor: '#ffffff', overflow: 'hidden' },
});
