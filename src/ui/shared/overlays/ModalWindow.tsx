import { type ModalProps, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Modal } from './Modal';
import { ToastHost } from './ToastHost';

type Props = ModalProps & {
  /** For a window that animates its own exit. One that the system animates closes when `visible` turns false. */
  isClosing?: boolean;
  /** For a window whose content is turned. */
  toastStyle?: StyleProp<ViewStyle>;
};

/** In a browser a click bubbles along the React tree, out of the window and into the touchable that renders it. */
const keepClicks = { onClick: (event: { stopPropagation(): void }) => event.stopPropagation() };

/** The transparent window of dialogs and sheets. It keeps its presses to itself, takes none while it closes, and shows the toasts that it covers. */
export function ModalWindow({ visible = true, isClosing = !visible, toastStyle, children, ...modal }: Props) {
  return (
    <Modal transparent statusBarTranslucent animationType="none" visible={visible} {...modal}>
      <View style={styles.fill} {...keepClicks}>
        {/* Before the content: the host of a window in it is then the newer one. */}
        {!isClosing && <ToastHost style={toastStyle} />}
        <View style={[styles.fill, isClosing && styles.closing]}>{children}</View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, closing: { pointerEvents: 'none' } });
