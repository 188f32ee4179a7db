import { useRefusal } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';

/** Gives whether a test may start on this device, and says why not. */
export function useMayTest(sn: string, isShare?: unknown) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const refusal = useRefusal(isShare);
  return () => {
    if (refusal) toast(t(refusal));
    return !refusal && !!sn;
  };
}
