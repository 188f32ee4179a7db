import { type ComponentType, memo, type ReactNode } from 'react';
import { type StyleProp, TouchableOpacity, type TouchableOpacityProps, View, type ViewStyle } from 'react-native';
import { isGrave, rightTo, whenAllowed } from '../../../core/session/rights';
import { useAppSelector } from '../../../core/store';
import { i18nFormat } from '../../../i18n';
import { showToast } from '../../classic/Toast';
import type { ControlRight } from './permissions';

export type RoleProps = {
  /** The permission key that governs the control, or "control" for those who do more than look. Without one it always shows and works. */
  action?: ControlRight | null;
  /** Only a denial counts: a read-only key changes nothing. */
  noDisable?: boolean;
};

/** Gives a control a permission key: it is not drawn when the key is denied, and learns whether it is read-only. */
export function withRoleControl<Props extends object>(Control: ComponentType<Props & { readOnly: boolean }>) {
  return memo(function RoleControlled({ action, noDisable, ...props }: Props & RoleProps) {
    const right = useAppSelector((state) => rightTo(state, action));
    const { onPress } = props as { onPress?: () => void };
    const guarded = onPress && isGrave(action) && { onPress: () => whenAllowed(action, onPress, noDisable) };
    return right === 'deny' ? null : (
      <Control {...(props as unknown as Props)} {...guarded} readOnly={right === 'readOnly' && !noDisable} />
    );
  });
}

type ViewProps = { style?: StyleProp<ViewStyle>; children?: ReactNode };

export const ViewWithRoleControl = withRoleControl<ViewProps>(({ style, children }) => <View style={style}>{children}</View>);

type TouchProps = ViewProps &
  Pick<TouchableOpacityProps, 'activeOpacity' | 'accessibilityLabel' | 'aria-disabled' | 'hitSlop' | 'testID'> & {
    onPress?: () => void;
  };

/** A read-only touchable looks as usual; a press explains why nothing happens. */
export const TouchWithRoleControl = withRoleControl<TouchProps>(({ readOnly, onPress, activeOpacity = 0.85, ...props }) => (
  <TouchableOpacity
    accessibilityRole="button"
    activeOpacity={activeOpacity}
    onPress={() => (readOnly ? showToast(i18nFormat('permission.disable')) : onPress?.())}
    {...props}
  />
));
