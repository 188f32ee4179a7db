import { type ModalProps, StyleSheet, View } from 'react-native';
import { Modal } from './Modal';

type Props = ModalProps & {
  /** For a window that animates its own exit. One that the system animates closes when `visible` turns false. */
  isClosing?: boolean;
};

/** In a browser a click bubbles along the React tree, out of the window and into the touchable that renders it. */
const keepClicks = { onClick: (event: { stopPropagation(): void }) => event.stopPropagation() };

/** The transparent window of dialogs and sheets. It keeps its presses to itself, and takes none while it closes. */
export function ModalWindow({ visible = true, isClosing = !visible, children, ...modal }: Props) {
  return (
    <Modal transparent statusBarTranslucent animationType="none" visible={visible} {...modal}>
      <View style={styles.fill} {...keepClicks}>
        <View style={[styles.fill, isClosing && styles.closing]}>{children}</View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, closing: { pointerEvents: 'none' } });
