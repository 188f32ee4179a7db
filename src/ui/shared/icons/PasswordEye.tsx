/*
 * Draws a button whose icon and spoken label both follow `isRevealed`. It keeps no state: the
 * owner must change the flag when `onPress` runs, and hide or show the text itself. Both describe
 * different things: the label names what a press will do, the icon the present state.
 */
import { TouchableOpacity, type TouchableOpacityProps } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { CustomIcon } from './icons';

type Props = Pick<TouchableOpacityProps, 'hitSlop'> & { isRevealed: boolean; onPress: () => void; size?: number; color?: string };

/** Shows or hides what a password field holds. */
export function PasswordEye({ isRevealed, onPress, size = 24, color = '#969696', hitSlop = 12 }: Props) {
  const { t } = useI18nFormat();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={t(isRevealed ? 'base.hidePassword' : 'base.showPassword')}
      hitSlop={hitSlop}
      onPress={onPress}
    >
      <CustomIcon name={isRevealed ? 'icon_app_eye_24' : 'icon_app_eye-close_24'} size={size} color={color} />
    </TouchableOpacity>
  );
}
