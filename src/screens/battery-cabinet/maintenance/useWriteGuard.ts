import { useRefusal } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';

/** Runs a write, or tells a visitor, the demo account and the guest of a shared station why not. */
export function useWriteGuard(isShare = false) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const refusal = useRefusal(isShare);
  return (write: () => void) => (refusal ? toast(t(refusal)) : write());
}
