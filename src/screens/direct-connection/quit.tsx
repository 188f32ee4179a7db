import { StackActions, useFocusEffect } from '@react-navigation/native';
import { useCallback, useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import { navigationRef } from '../../base/navigationRef';
import { onSessionEnd } from '../../base/perUser';
import { directConnect } from '../../base/records';
import type { ScreenProps } from '../../base/routes';
import { getCurrentDevice } from '../../device/link/ble';
import { closeTcp } from '../../device/link/tcp';
import { useI18nFormat } from '../../i18n';
import { MessagePressable } from '../../ui/newui/MessagePressable';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { endBleLink, setHttpMode } from './session';
import { useBackKey } from './useBackKey';

function closeLink(bleId?: string) {
  if (directConnect.isTcp) {
    closeTcp();
    setHttpMode(true);
  } else endBleLink(bleId);
}

// An expired cloud session takes the device's pages away; the link must not stay open behind the sign-in page. The stored id of
// the device has gone with the session by then.
onSessionEnd(() => closeLink(getCurrentDevice()?.id));

/** Ends the session with the device and returns to the entry of the direct connection. */
export function quitDirectConnection() {
  closeLink();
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
