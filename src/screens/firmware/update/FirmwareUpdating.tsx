import { CommonActions, StackActions, useIsFocused } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { BackButton } from '../../../navigation/BackButton';
import { roleHome } from '../../../navigation/roleHome';
import { Button } from '../../../ui/look/Button';
import { useLook } from '../../../ui/look/look';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { UpgradePicture } from '../UpgradePicture';
import type { TaskId } from './rules';

/** Where an upgrade was begun: a page's name, or a route with its parameters. Without one, the maintenance page. */
export type Origin = string | { name: string; params?: object } | null;

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/firmwareUpdating': { taskId?: TaskId; routeName?: Origin; sn?: string };
  }
}

const HISTORY = { name: 'firmware', params: { screen: '/firmware/history' } };
/** As a state, so that the way back from the history leads over the list. */
const BOTH_TABS = { name: 'firmware', state: { index: 1, routes: [{ name: '/firmware/firmwareList' }, { name: '/firmware/history' }] } };
const UPGRADE_PAGES = /^\/screens\/paramsController\/firmwareUpdat/;

/** Says that the cloud has taken over. After three seconds the classic look opens the task's record, the new one goes back. */
export default function FirmwareUpdating({ navigation, route }: ScreenProps<'/screens/paramsController/firmwareUpdating'>) {
  const { taskId, routeName, sn } = route.params ?? {};
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const isFocused = useIsFocused();
  const userType = useAppSelector(({ app }) => app.appUserInfo?.userType);
  const [seconds, setSeconds] = useState(3);

  const { toOrigin, toRecords } = useHandlers({
    toOrigin() {
      const origin = routeName || { name: '/screens/paramsController/deviceMaintain', params: { sn } };
      if (typeof origin === 'object') return navigation.dispatch(StackActions.popTo(origin.name, origin.params, { merge: true }));
      // A name can be that of a tab, which the stack does not know: its container lies right under the upgrade's pages.
      const { routes } = navigation.getState();
      const named = routes.findLastIndex(({ name }) => name === origin);
      const below = named >= 0 ? named : routes.findLastIndex(({ name }) => !UPGRADE_PAGES.test(name));
      navigation.pop(routes.length - 1 - below);
    },
    toRecords() {
      const home = roleHome(userType, roleHome(userType).name === 'owner' ? 'owner/settings' : 'distributor/settings');
      const routes = [home, BOTH_TABS, { name: '/screens/common/settings/upgrade/FirmwareRecord', params: { taskId } }];
      navigation.dispatch(taskId ? CommonActions.reset({ index: 2, routes }) : StackActions.popTo(HISTORY.name, HISTORY.params));
    },
  });

  useLayoutEffect(() => {
    const wayBack = { canGoBack: () => true, goBack: toOrigin };
    navigation.setOptions({ headerLeft: () => (isNew ? null : <BackButton navigation={wayBack} isNew={false} />) });
  }, [navigation, isNew, toOrigin]);

  useEffect(() => {
    if (!isFocused) return;
    const leave = isNew ? toOrigin : toRecords;
    const timer = setTimeout(() => (seconds > 1 ? setSeconds(seconds - 1) : leave()), 1000);
    return () => clearTimeout(timer);
  }, [seconds, isFocused, isNew, toOrigin, toRecords]);

  const footer = !isNew && (
    <>
      <Text kind="hint" style={styles.centred}>
        {t('upgradeDetail.check')}
      </Text>
      <Button title={`${t('base.goNow')} (${seconds}s)`} onPress={toRecords} />
    </>
  );
  return (
    <PageFrame footer={footer}>
      <View style={styles.middle}>
        <UpgradePicture size={160} mark="upgrade" />
        <Text style={styles.centred}>{t('backgroundUpdating')}</Text>
        {isNew && <Text kind="title" color="accent">{`${seconds}s`}</Text>}
      </View>
    </PageFrame>
  );
}

const styles = StyleSheet.create({
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, padding: 32 },
  centred: { textAlign: 'center' },
});
