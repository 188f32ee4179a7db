/*
 * Looks up the label and icons of a usual action, translates the label and hands the button with
 * its rights to useHeaderButton.
 */
import { useI18nFormat } from '../i18n';
import type { RoleProps } from '../ui/shared/rights/roleControls';
import { useHeaderButton } from './useHeaderButton';

const ACTIONS = {
  add: { label: 'base.add', icon: 'icon_app_add_24', newIcon: 'icon_app_button_add' },
  edit: { label: 'base.edit', icon: 'icon_app_edit', newIcon: 'icon_app_button_edit' },
  delete: { label: 'base.del', icon: 'icon_app_delete_24', newIcon: 'icon_app_button_delete' },
};

/** One of the usual buttons at the right of the page's header, or none. */
export function useHeaderAction(kind: keyof typeof ACTIONS | false, onPress: () => void, { action, noDisable }: RoleProps = {}) {
  const { t } = useI18nFormat();
  // False passes straight through and clears the button, so a page can call this hook on each
  // render.
  useHeaderButton(kind && { ...ACTIONS[kind], label: t(ACTIONS[kind].label), action: action ?? undefined, noDisable, onPress });
}
