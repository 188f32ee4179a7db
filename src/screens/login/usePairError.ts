import { useMemo } from 'react';
import { useI18nFormat } from '../../i18n';
import { repeatedError } from '../../ui/forms/rules/accountRules';

/** The message under a repeated password, which also depends on what is typed in the field above it. */
export function usePairError(field: string, password: string | undefined, repeated: string | undefined) {
  const { t } = useI18nFormat();
  const key = repeated ? repeatedError(repeated, password) : '';
  return useMemo(() => ({ [field]: key && t(key) }), [field, key, t]);
}
