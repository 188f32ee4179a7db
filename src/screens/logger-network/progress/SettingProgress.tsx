/*
 * Follows a logger on a direct connection with the same hook and page as the station set-up, but
 * leads back to the settings on success and on cancel alike.
 */
import { StackActions } from '@react-navigation/native';
import type { ScreenProps } from '../../../base/routes';
import { useBackLock } from '../../../core/hooks/useBackLock';
import { useI18nFormat } from '../../../i18n';
import { Link } from '../parts';
import { ProgressPage } from './ProgressPage';
import { useProgress } from './useProgress';

/** Waits for the logger of a direct connection to get online, then returns to the settings. */
export default function SettingProgress({ navigation, route }: ScreenProps<'directConnection/netSetting/progress'>) {
  // The flag makes `useLoggerRegisters` tell the logger's kind from the store instead of the
  // device name.
  const params = { ...route.params, isFromDirect: true };
  const { t } = useI18nFormat();
  const toSettings = () => navigation.dispatch(StackActions.popTo('directConnection', { screen: 'directConnection/setting' }));
  const run = useProgress(params, toSettings);
  const canGoBack = !!run.progress.failure;
  // Back stays locked until a failure, the one state in which the page offers a way out.
  useBackLock(!canGoBack);
  return (
    <ProgressPage
      {...run}
      sn={params.device?.name}
      rows={2}
      canGoBack={canGoBack}
      wayOut={<Link title={t('cancel')} onPress={toSettings} />}
    />
  );
}
