import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useHandlers } from '../core/hooks/useHandlers';
import { CustomIcon } from '../ui/shared/icons/icons';
import type { PermissionAction } from '../ui/shared/rights/permissions';
import { TouchWithRoleControl } from '../ui/shared/rights/roleControls';

type HeaderButton = {
  icon: string;
  /** What a screen reader says. */
  label: string;
  action?: PermissionAction;
  /** Only a denial of the action counts. */
  noDisable?: boolean;
  onPress: () => void;
};

/** Puts a white icon at the right of the page's header, or takes it away. */
export function useHeaderButton(button: HeaderButton | false | null | undefined) {
  const navigation = useNavigation();
  const { icon, label, action, noDisable, onPress }: Partial<HeaderButton> = button || {};
  const { press } = useHandlers({ press: () => onPress?.() });
  useLayoutEffect(() => {
    const headerRight = () =>
      !!icon && (
        <TouchWithRoleControl accessibilityLabel={label} action={action} noDisable={noDisable} onPress={press} style={styles.button}>
          <CustomIcon name={icon} size={24} color="#fff" />
        </TouchWithRoleControl>
      );
    navigation.setOptions({ headerRight });
  }, [navigation, icon, label, action, noDisable, press]);
}

const styles = StyleSheet.create({ button: { paddingHorizontal: 16, paddingVertical: 10 } });
