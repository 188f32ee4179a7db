/*
 * Draws a lone icon as a button whose action is handed to the role control around it; label is a
 * translation key, so callers pass it untranslated.
 */
import { StyleSheet } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { CustomIcon } from '../shared/icons/icons';
import type { ControlRight } from '../shared/rights/permissions';
import { TouchWithRoleControl } from '../shared/rights/roleControls';

type Props = { icon: string /** The key of what a screen reader says. */; label: string; action?: ControlRight; onPress: () => void };

export function IconButton({ icon, label, action, onPress }: Props) {
  const { t } = useI18nFormat();
  return (
    <TouchWithRoleControl accessibilityLabel={t(label)} action={action} onPress={onPress} style={styles.button}>
      <CustomIcon name={icon} size={20} color={AppTheme.buttonColor} />
    </TouchWithRoleControl>
  );
}

/**
 * The padding turns the 20 wide icon into a press area of 40 by 40.
 */
const styles = StyleSheet.create({ button: { padding: 10 } });
