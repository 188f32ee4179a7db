import { useI18nFormat } from '../../i18n';
import { Empty } from '../../ui/classic/Empty';

/** Stands for what the device has not told. */
export function Unanswered({ onRetry }: { onRetry: () => void }) {
  const { t } = useI18nFormat();
  return <Empty text={t('login.connectFail')} buttonText={t('base.retry')} onPress={onRetry} />;
}
