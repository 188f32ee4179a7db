import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import { useHandlers } from '../core/hooks/useHandlers';
import { AppTheme } from '../theme';
import { useLook } from '../ui/look/look';
import { CircleButton } from '../ui/newui/CircleButton';
import { CustomIcon } from '../ui/shared/icons/icons';
import type { ControlRight } from '../ui/shared/rights/permissions';
import { TouchWithRoleControl } from '../ui/shared/rights/roleControls';

type HeaderButton = {
  icon: string;
  /** With it the new look has a round button. */
  newIcon?: string;
  /** Of the plain icon; white unless the header is light. */
  color?: string;
  /** What a screen reader says. */
  label: string;
  action?: ControlRight;
  /** Only a denial of the action counts. */
  noDisable?: boolean;
  onPress: () => void;
};

/** Puts an icon at the right of the page's header, or takes it away. */
export function useHeaderButton(button: HeaderButton | false | null | undefined) {
  const navigation = useNavigation();
  const { icon, newIcon, color = '#fff', label, action, noDisable, onPress }: Partial<HeaderButton> = button || {};
  const roundIcon = useLook() === 'new' && newIcon;
  const { press } = useHandlers({ press: () => onPress?.() });
  useLayoutEffect(() => {
    const common = { accessibilityLabel: label, action, noDisable, onPress: press };
    const headerRight = () => {
      if (!icon) return null;
      return roundIcon ? (
        <CircleButton {...common}>
          <CustomIcon name={roundIcon} size={22} color={AppTheme.newLabelColor} />
        </CircleButton>
      ) : (
        <TouchWithRoleControl {...common} style={styles.button}>
          <CustomIcon name={icon} size={24} color={color} />
        </TouchWithRoleControl>
      );
    };
    navigation.setOptions({ headerRight });
  }, [navigation, icon, roundIcon, color, label, action, noDisable, press]);
}

const styles = StyleSheet.create({ button: { paddingHorizontal: 16, paddingVertical: 10 } });
