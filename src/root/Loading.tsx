import { CommonActions, type ParamListBase, useIsFocused } from '@react-navigation/native';
import type { StackScreenProps } from '@react-navigation/stack';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Backdrop } from '../assets/images/Backdrop';
import { Logo } from '../assets/images/Logo';
import { Config } from '../base/config';
import { AppTheme } from '../theme';
import { Overlay } from './Overlay';
import { findFirstPage, offersUpdate, readWhereabouts } from './start';

/** The edition's splash picture, until the first route is decided. */
export function Loading({ navigation }: StackScreenProps<ParamListBase>) {
  const [step, setStep] = useState<'preparing' | 'offeringUpdate' | 'ready'>('preparing');
  const isFocused = useIsFocused();

  useEffect(() => {
    offersUpdate().then((isOffered) => setStep(isOffered ? 'offeringUpdate' : 'ready'));
  }, []);

  // Coming back to this page routes the user on again.
  useEffect(() => {
    if (step !== 'ready' || !isFocused) return;
    let isCurrent = true;
    readWhereabouts().then((whereabouts) => {
      if (!isCurrent) return;
      const { pages, replaces, settle } = findFirstPage(whereabouts);
      if (replaces) navigation.dispatch(CommonActions.reset({ index: pages.length - 1, routes: pages }));
      else navigation.dispatch(CommonActions.navigate(pages[0].name, pages[0].params));
      settle();
    });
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
