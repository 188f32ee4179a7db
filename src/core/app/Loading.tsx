import { CommonActions, type ParamListBase, useIsFocused } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Backdrop } from '../../assets/images/Backdrop';
import { Logo } from '../../assets/images/Logo';
import { hide as hideSplash } from '../../platform/splash';
import { AppTheme } from '../../theme';
import { Config } from '../base/config';
import { navigate } from '../base/navigationRef';
import { showAppPush_ODM } from '../base/records';
import { asRecord, StorageUtils } from '../base/storage';
import type { UserDetail } from '../base/types';
import { getToken } from '../http';
import { store } from '../store';
import { loadCommom } from '../store/common';
import { takeStartNotice } from './notices';
import { Overlay } from './Overlay';
import { askForNotices, checkAppVersion, isOnDeviceNetwork, prepare, refreshUser } from './start';
import { decideStart } from './startRules';

/** The first page: the edition's picture, until it is clear where the app starts. */
export default function Loading({ navigation }: StackScreenProps<ParamListBase>) {
  const [step, setStep] = useState<'preparing' | 'offeringUpdate' | 'ready'>('preparing');
  const isFocused = useIsFocused();

  useEffect(() => {
    hideSplash();
    if (showAppPush_ODM) askForNotices();
    const getReady = async () => {
      await prepare();
      const hasUpdate = !(await isOnDeviceNetwork()) && (await checkAppVersion());
      setStep(hasUpdate ? 'offeringUpdate' : 'ready');
    };
    getReady().catch((error) => {
      console.log('The app starts without what it could not read:', error);
      setStep('ready');
    });
  }, []);

  useEffect(() => {
    if (step !== 'ready' || !isFocused) return;
    let isCurrent = true;
    const go = async () => {
      const [isOnDevice, token, detail] = await Promise.all([isOnDeviceNetwork(), getToken(), StorageUtils.get('userDetail')]);
      if (!isCurrent) return;
      const notice = takeStartNotice();
      const { pages, replaces } = decideStart({
        isOnDeviceNetwork: isOnDevice,
        token,
        userType: asRecord<UserDetail>(detail)?.userType ?? store.getState().app.loginUserType,
        notice,
      });
      if (replaces) navigation.dispatch(CommonActions.reset({ index: pages.length - 1, routes: pages }));
      else navigation.navigate(pages[0].name, pages[0].params);
      if (token && !isOnDevice) refreshUser((page) => notice || navigate(page.name, page.params));
      store.dispatch(loadCommom());
    };
    go();
    return () => {
      isCurrent = false;
    };
  }, [step, isFocused, navigation]);

  return (
    <View style={styles.page}>
      <Backdrop {...AppTheme.loading} />
      <Logo name={Config.APP_NAME} color={AppTheme.buttonColor} />
      {step === 'offeringUpdate' && <Overlay name="AppUpdateModal" visible onBackdropPress={() => setStep('ready')} />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', paddingTop: 220, backgroundColor: '#fff' },
});
