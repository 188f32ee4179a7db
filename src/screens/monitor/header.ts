import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';
import { useHeaderButton } from '../../navigation/useHeaderButton';
import { AppTheme } from '../../theme';
import type { ControlRight } from '../../ui/shared/rights/permissions';

export type HeaderAction = {
  icon: string;
  label: string;
  /** The permission whose denial hides the button. */
  action?: ControlRight;
  onPress: () => void;
};

/** Names the page, and gives it the button at the right of its header. Without a title the route's own stays. */
export function useHeader(title: string | null | undefined, button?: HeaderAction | false) {
  const navigation = useNavigation();
  useLayoutEffect(() => navigation.setOptions({ headerTitle: title ?? undefined }), [navigation, title]);
  useHeaderButton(button && { ...button, newIcon: button.icon, color: AppTheme.whiteColor, noDisable: true });
}
