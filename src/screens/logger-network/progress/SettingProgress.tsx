import { StackActions, useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { onBack } from '../../../platform/back';
import { Link } from '../parts';
import { ProgressPage } from './ProgressPage';
import { useProgress } from './useProgress';

/** Waits for the logger of a direct connection to get online, then returns to the settings. */
export default function SettingProgress({ navigation, route }: ScreenProps<'directConnection/netSetting/progress'>) {
  const params = { ...route.params, isFromDirect: true };
  const { t } = useI18nFormat();
  const toSettings = () => navigation.dispatch(StackActions.popTo('directConnection', { screen: 'directConnection/setting' }));
  const run = useProgress(params, toSettings);
  const canGoBack = !!run.progress.failure;
  useFocusEffect(useCallback(() => (canGoBack ? undefined : onBack(() => true)), [canGoBack]));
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
