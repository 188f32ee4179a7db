/*
 * Shows the edition's picture while the app prepares, then leads on to the first page. One effect
 * runs `prepare` once on mount and moves `step` to 'ready', directly or by way of the update
 * offer. Another waits for 'ready' and focus, gathers network, token, user type and notice, and
 * lets `decideStart` choose the pages. The ref `isOnDevice` hands the network answer from the
 * first effect to the second, for one decision only.
 */
import { CommonActions, type ParamListBase, useIsFocused } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Backdrop } from '../../assets/images/Backdrop';
import { Logo } from '../../assets/images/Logo';
import { twinsOf } from '../../navigation/screens';
import { hide as hideSplash } from '../../platform/splash';
import { AppTheme } from '../../theme';
import { Config } from '../base/config';
import { navigate } from '../base/navigationRef';
import { showAppPush_ODM } from '../base/records';
import { getToken } from '../http';
import { useUITheme } from '../pageStyle';
import { store, useAppSelector } from '../store';
import { isOwner } from '../store/app';
import { loadCommom } from '../store/common';
import { takeStartNotice } from './notices';
import { Overlay } from './Overlay';
import { isOnDeviceNetwork as askForDeviceNetwork, askForNotices, prepare, refreshUser } from './start';
import { decideStart } from './startRules';

/** The first page: the edition's picture, until it is clear where the app starts. */
export default function Loading({ navigation }: StackScreenProps<ParamListBase>) {
  // Never goes back to 'preparing', so a later return to this page skips the preparation and the
  // update offer.
  const [step, setStep] = useState<'preparing' | 'offeringUpdate' | 'ready'>('preparing');
  /** What is known of the phone's place; whoever comes back later may have moved. */
  const isOnDevice = useRef<boolean>(undefined);
  const isFocused = useIsFocused();
  const { isNewUI } = useUITheme();
  const owner = useAppSelector(({ app }) => isOwner(app));

  useEffect(() => {
    hideSplash();
    if (showAppPush_ODM) askForNotices();
    prepare().then(({ isOnDeviceNetwork, hasUpdate }) => {
      isOnDevice.current = isOnDeviceNetwork;
      setStep(hasUpdate ? 'offeringUpdate' : 'ready');
    });
  }, []);

  // The code of an owner's first page is fetched while the app still looks around.
  useEffect(() => {
    // Either look may have no loader, hence the optional call. A failed fetch is ignored, as
    // nothing here uses its result.
    const { classic, newLook } = twinsOf('StationOverview');
    if (owner) (isNewUI ? newLook : classic)?.().catch(() => {});
  }, [owner, isNewUI]);

  // Whoever comes back to this page is led on again.
  useEffect(() => {
    if (step !== 'ready' || !isFocused) return;
    // Belongs to this run of the effect: answers that arrive after the page has lost focus must
    // not navigate.
    let isCurrent = true;
    const go = async () => {
      // A known `false` counts as an answer; only `undefined` asks the phone again.
      const [isOnDeviceNetwork, token] = await Promise.all([isOnDevice.current ?? askForDeviceNetwork(), getToken()]);
      if (!isCurrent) return;
      // Cleared after the check above, so that a cancelled run leaves the answer for the next one.
      isOnDevice.current = undefined;
      const { appUserInfo, loginUserType } = store.getState().app;
      const notice = takeStartNotice();
      const userType = appUserInfo.userType ?? loginUserType;
      const { pages, replaces } = decideStart({ isOnDeviceNetwork, token, userType, notice });
      // The last page is the one shown and the others lie beneath it: two pages give index 1.
      if (replaces) navigation.dispatch(CommonActions.reset({ index: pages.length - 1, routes: pages }));
      else navigation.navigate(pages[0].name, pages[0].params);
      // After a start from a notice, the page that `refreshUser` proposes is not followed.
      if (token && !isOnDeviceNetwork) refreshUser((page) => notice || navigate(page.name, page.params));
      // The lists of the forms are not needed for the first page.
      setTimeout(() => store.dispatch(loadCommom()), 1000);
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
