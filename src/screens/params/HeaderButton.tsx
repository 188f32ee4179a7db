/*
 * Renders one header button in either look, with the same action, press handler and accessibility
 * label for both.
 */
import { StyleSheet } from 'react-native';
import { AppTheme } from '../../theme';
import type { Look } from '../../ui/look/look';
import { CircleButton } from '../../ui/newui/CircleButton';
import { CustomIcon } from '../../ui/shared/icons/icons';
import type { PermissionAction } from '../../ui/shared/rights/permissions';
import { TouchWithRoleControl } from '../../ui/shared/rights/roleControls';

type Props = {
  /** The header stands outside the page, and does not know its look. */
  look: Look;
  /**
   * Both names are required, since the look is only known when the button is rendered.
   */
  icons: Record<Look, string>;
  label: string;
  action?: PermissionAction;
  onPress: () => void;
};

/**
 * Every look but "new" gets the classic button. Its hitSlop of 12 on each side lets a 24-point
 * icon answer touches across 48 points.
 */
export function HeaderButton({ look, icons, label, action, onPress }: Props) {
  const common = { action, onPress, accessibilityLabel: label };
  return look === 'new' ? (
    <CircleButton {...common}>
      <CustomIcon name={icons.new} size={22} color={AppTheme.newLabelColor} />
    </CircleButton>
  ) : (
    <TouchWithRoleControl {...common} hitSlop={12} style={styles.button}>
      <CustomIcon name={icons.classic} size={24} color="#fff" />
    </TouchWithRoleControl>
  );
}

const styles = StyleSheet.create({ button: { marginRight: 16 } });
