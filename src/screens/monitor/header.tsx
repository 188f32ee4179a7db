/*
 * Sets a screen's title and its optional right-hand button through navigation.setOptions, again
 * whenever one of their values or the look changes.
 */
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useHandlers } from '../../core/hooks/useHandlers';
import { AppTheme } from '../../theme';
import { useLook } from '../../ui/look/look';
import { CircleButton } from '../../ui/newui/CircleButton';
import { CustomIcon } from '../../ui/shared/icons/icons';
import type { PermissionAction } from '../../ui/shared/rights/permissions';
import { TouchWithRoleControl } from '../../ui/shared/rights/roleControls';

export type HeaderAction = {
  icon: string;
  label: string;
  /** The permission whose denial hides the button. */
  action?: PermissionAction;
  onPress: () => void;
};

/** Names the page, and gives it the button at the right of its header. Without a title the route's own stays. */
export function useHeader(title: string | null | undefined, button?: HeaderAction | false) {
  const navigation = useNavigation();
  const isNew = useLook() === 'new';
  // Accepts false and undefined as "no button". The object is taken apart because callers may
  // build a new one at each render; as a dependency it would rerun the effect each time.
  const { icon, label, action, onPress } = button || {};
  const { press } = useHandlers({ press: () => onPress?.() });
  // A layout effect runs before the frame is painted, so the header does not first appear with old
  // options.
  useLayoutEffect(() => {
    const Button = isNew ? CircleButton : TouchWithRoleControl;
    // Set even without an icon: it then renders nothing, which also removes a button set earlier.
    const headerRight = () =>
      !!icon && (
        <Button
          noDisable
          action={action}
          accessibilityLabel={label}
          hitSlop={isNew ? 0 : 10}
          onPress={press}
          style={!isNew && styles.button}
        >
          <CustomIcon name={icon} size={isNew ? 22 : 24} color={isNew ? AppTheme.newLabelColor : AppTheme.whiteColor} />
        </Button>
      );
    navigation.setOptions({ headerTitle: title ?? undefined, headerRight });
  }, [navigation, title, icon, label, action, press, isNew]);
}

const styles = StyleSheet.create({ button: { marginHorizontal: 16 } });
