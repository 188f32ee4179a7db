import { useIsDemo, useMayControl } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';

/** Runs a write, or tells a visitor, the demo account and the guest of a shared station why not. */
export function useWriteGuard(isShare = false) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const mayWrite = useMayControl() && !isShare;
  const isDemo = useIsDemo();
  return (write: () => void) => (mayWrite ? write() : toast(t(isDemo ? 'ctCheck.noAuthor' : 'permission.disable')));
}
