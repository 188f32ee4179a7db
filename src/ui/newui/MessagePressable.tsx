/*
 * Pairs a touchable with a `MessageDialog` and owns the `visible` state between them. A press sets
 * it to true; the dialog closes by itself and reports through `onExited`, where the state goes
 * back to false. A string `message` becomes the dialog's styled text, while another node is passed
 * as its children.
 */
import { type ReactNode, useState } from 'react';
import { type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native';
import { MessageDialog, type MessageDialogProps } from './MessageDialog';

type Props = Omit<MessageDialogProps, 'visible' | 'message' | 'children'> & {
  /** A text, or a view that is shown in its place. */
  message?: ReactNode;
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  activeOpacity?: number;
  disabled?: boolean;
  accessibilityLabel?: string;
};

/** Any content that explains itself, or asks, in a dialog when it is pressed. */
export function MessagePressable({
  children,
  style,
  activeOpacity = 0.85,
  disabled = false,
  message,
  onExited,
  accessibilityLabel,
  ...dialog
}: Props) {
  const [visible, setVisible] = useState(false);
  const isText = typeof message === 'string';
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        accessibilityLabel={accessibilityLabel}
        activeOpacity={activeOpacity}
        disabled={disabled}
        hitSlop={14}
        onPress={() => setVisible(true)}
        style={style}
      >
        {children}
      </TouchableOpacity>
      <MessageDialog
        {...dialog}
        visible={visible}
        message={isText ? message : undefined}
        onExited={() => {
          // Left at true, `visible` would not change on the next press, and `MessageDialog`, which
          // acts on changes, would stay shut.
          setVisible(false);
          onExited?.();
        }}
      >
        {isText ? null : message}
      </MessageDialog>
    </>
  );
}
