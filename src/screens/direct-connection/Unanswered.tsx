import { useEffect } from 'react';
import { onEvent } from '../../base/events';
import { useI18nFormat } from '../../i18n';
import { Empty } from '../../ui/classic/Empty';
import { LoadingIndicator } from '../../ui/classic/LoadingIndicator';
import type { Silence } from './useDeviceRead';

/** Stands for what the device has not told. */
export function Unanswered({ silence, onRetry }: { silence: Silence; onRetry: () => void }) {
  const { t } = useI18nFormat();
  // The lost-link dialog may bring the device back.
  useEffect(() => onEvent('reconnect', () => onRetry()), [onRetry]);
  if (silence === 'late') return <LoadingIndicator />;
  return <Empty text={t('login.connectFail')} buttonText={t('base.retry')} onPress={onRetry} />;
}
