import { StackActions } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { Text, TouchableOpacity, View } from 'react-native';
import { emitEvent, onEvent } from '../../base/events';
import { navigationRef } from '../../base/navigationRef';
import { bleLink, connectAndBound, isLinkLost, type ScannedDevice, showBleToast, startBleTimer, stopConnect } from '../../device/link/ble';
import { directConnect } from '../../device/link/connection';
import { useI18nFormat } from '../../i18n';
import { ConfirmDialogStyles as styles } from '../classic/ConfirmDialogStyles';
import { LoadingIndicator } from '../classic/LoadingIndicator';
import { ModalWindow } from '../shared/overlays/ModalWindow';

const GIVE_UP = 50_000;

/** A device is named by its serial number, in some editions by their own, and a module by that of the module. Undefined: no answer. */
async function isSameDevice({ name }: ScannedDevice): Promise<boolean | undefined> {
  for (const field of ['SN', 'ODM_SN', 'DeviceSN']) {
    const { values, failure } = await bleLink.read([field]);
    if (failure && failure !== 'refused') return undefined;
    if (String(values[field] ?? '').replace(/\0/g, '') === name) return true;
  }
  return false;
}

/** Tells that the Bluetooth link is lost, and leads back to the device or to the entry of the direct connection. */
export function BleLinkLostDialog() {
  const { t } = useI18nFormat();
  const [visible, setVisible] = useState(isLinkLost);
  const [isReconnecting, setReconnecting] = useState(false);
  const [isOtherDevice, setOtherDevice] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  useEffect(() => onEvent('linkLost', () => setVisible(true)), []);
  useEffect(() => () => clearTimeout(timer.current), []);

  const endAttempt = useCallback(() => {
    clearTimeout(timer.current);
    setReconnecting(false);
  }, []);

  const reconnect = () => {
    const { device } = directConnect;
    if (!device) return setOtherDevice(true);
    clearTimeout(timer.current);
    setReconnecting(true);
    timer.current = setTimeout(() => {
      setReconnecting(false);
      setOtherDevice(true);
    }, GIVE_UP);
    const check = async () => {
      const isSame = await isSameDevice(device);
      endAttempt();
      // The link has dropped again, or the device is silent: the user may try once more.
      if (isSame === undefined) return;
      if (!isSame) {
        // No page may write to it, not even one that the user comes to past this dialog.
        stopConnect(device.id);
        showBleToast();
        return setOtherDevice(true);
      }
      emitEvent('reconnect', true);
      startBleTimer();
      setOtherDevice(false);
      setVisible(false);
    };
    connectAndBound(device, check, () => setReconnecting(false), true);
  };

  const goHome = () => {
    endAttempt();
    setOtherDevice(false);
    setVisible(false);
    if (navigationRef.isReady()) navigationRef.dispatch(StackActions.popTo('directConnection/login'));
  };

  // Opened anew each time, it lies above a sheet that is open already.
  if (!visible) return null;
  return (
    <ModalWindow animationType="fade">
      <View style={[styles.mask, { opacity: 0.3 }]} />
      <View style={styles.wrapper}>
        {isOtherDevice ? (
          <View style={styles.box}>
            <View style={styles.body}>
              <Text style={[styles.message, styles['message--center']]}>{t('login.again')}</Text>
            </View>
            <View style={styles.footerBle}>
              <TouchableOpacity accessibilityRole="button" style={styles.btn} onPress={goHome}>
                <Text style={styles.confirmBle}>{t('base.affirm')}</Text>
              </TouchableOpacity>
            </View>
          </View>
        ) : (
          <View style={styles.box}>
            <View style={styles.body}>
              <Text accessibilityRole="header" style={styles.title}>
                {t('login.connectFail')}
              </Text>
            </View>
            <View style={styles.footerBle}>
              <TouchableOpacity accessibilityRole="button" style={[styles.btn, styles['btn--divice']]} onPress={goHome}>
                <Text style={styles.confirmCancelBle}>{t('login.backHome')}</Text>
              </TouchableOpacity>
              <TouchableOpacity accessibilityRole="button" style={styles.btn} disabled={isReconnecting} onPress={reconnect}>
                {isReconnecting ? (
                  <LoadingIndicator loadStyle={{ width: 20, height: 20 }} />
                ) : (
                  <Text style={styles.confirmBle}>{t('login.reconnect')}</Text>
                )}
              </TouchableOpacity>
            </View>
          </View>
        )}
      </View>
    </ModalWindow>
  );
}
export default BleLinkLostDialog;
