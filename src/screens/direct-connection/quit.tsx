import { StackActions, useFocusEffect } from '@react-navigation/native';
import { useCallback, useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import { navigationRef } from '../../base/navigationRef';
import { onSessionEnd } from '../../base/perUser';
import type { ScreenProps } from '../../base/routes';
import { useI18nFormat } from '../../i18n';
import { MessagePressable } from '../../ui/newui/MessagePressable';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { endConnection } from './session';
import { useBackKey } from './useBackKey';

// An expired cloud session takes the device's pages away; the link must not stay open behind the sign-in page.
onSessionEnd(endConnection);

/** Ends the session with the device and returns to the entry of the direct connection. */
export function quitDirectConnection() {
  endConnection();
  navigationRef.dispatch(StackActions.popTo('directConnection/login'));
}

export function QuitButton() {
  const { t } = useI18nFormat();
  return (
    <MessagePressable
      accessibilityLabel={t('directConnection.index.quit')}
      title={t('directConnection.index.quit')}
      message={t('directConnection.index.quitTip')}
      textAlign="center"
      confirmText={t('base.affirm')}
      cancelTextColor="#969696"
      onConfirm={quitDirectConnection}
      style={styles.button}
    >
      <CustomIcon name="icon_app_power-on_24" size={24} color="#fff" />
    </MessagePressable>
  );
}

/** The tabs of a device are left by their own button only: neither the phone's back key nor a swipe ends a session. */
export function useDeviceTab({ navigation }: Pick<ScreenProps, 'navigation'>) {
  useBackKey();
  useLayoutEffect(() => {
    navigation.setOptions({ headerRight: () => <QuitButton /> });
  }, [navigation]);
  useFocusEffect(
    useCallback(() => {
      navigation.getParent()?.setOptions({ gestureEnabled: false });
    }, [navigation]),
  );
}

const styles = StyleSheet.create({ button: { marginRight: 16 } });
