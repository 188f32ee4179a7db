/*
 * Draws a button with the kit of the current look, so a page names only a `kind`. The rights
 * wrapper adds `readOnly`, which disables the button just as `disabled` does, and the remaining
 * props reach either kit under the same names.
 */
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { AppTheme } from '../../theme';
import { TButton as ClassicButton } from '../classic/TButton';
import { DefaultButton } from '../newui/DefaultButton';
import { DeleteButton } from '../newui/DeleteButton';
import { TButton as NewButton } from '../newui/TButton';
import { withRoleControl } from '../shared/rights/roleControls';
import { useLook } from './look';

type Props = {
  title: string;
  onPress?: () => void;
  kind?: 'primary' | 'secondary' | 'danger';
  disabled?: boolean;
  /** Shows a spinner and takes no presses. */
  loading?: boolean;
  icon?: ReactNode;
  style?: StyleProp<ViewStyle>;
};

/**
 * The classic look uses one component for these kinds and tells them apart by props; the new look
 * picks a different component instead.
 */
const classicKinds = {
  primary: {},
  secondary: { isBorder: true },
  danger: { buttonStyle: { backgroundColor: AppTheme.errorTextColor } },
};

/** A double tap counts once. With a permission `action` it is hidden or disabled as the user's rights say. */
export const Button = withRoleControl<Props>(function Button({ kind = 'primary', readOnly, disabled, onPress, style, ...props }) {
  const look = useLook();
  // The arrow keeps the press event from the caller's handler and makes a missing handler
  // harmless.
  const common = { ...props, disabled: disabled || readOnly, containerStyle: style, onPress: () => onPress?.() };
  if (look === 'classic') return <ClassicButton {...common} {...classicKinds[kind]} />;
  const Kind = { primary: NewButton, secondary: DefaultButton, danger: DeleteButton }[kind];
  return <Kind {...common} />;
});
