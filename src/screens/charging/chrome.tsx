/*
 * Holds what the charger's pages share around their content: the header title, the light page of
 * the classic look and the round button. Both the title and the light header are set through
 * navigation options, in layout effects, so they are in place before the screen is painted. The
 * title hook reads the shared charger and therefore has to run inside its provider.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useLayoutEffect } from 'react';
import { StatusBar, StyleSheet, TouchableOpacity } from 'react-native';
import { acceptTap } from '../../base/taps';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { TButton } from '../../ui/classic/TButton';
import { Button } from '../../ui/look/Button';
import { HasBackdrop, useLook } from '../../ui/look/look';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { usePageDevice } from '../monitor/shared/usePageDevice';
import { useTabsCharger } from './useCharger';

const SKY = '#DFE9FB';
export const INK = '#111';

/** Titles a tab with the charger's name. */
export function useChargerTitle() {
  const navigation = useNavigation();
  const { name } = usePageDevice();
  const record = useTabsCharger().value;
  // An empty name counts as missing here, so it falls through to the charger's own name and at
  // last to undefined.
  const headerTitle = name || record?.chargerName || undefined;
  useLayoutEffect(() => navigation.setOptions({ headerTitle }), [navigation, headerTitle]);
}

/** In the classic look: header and page on a light gradient, with dark marks. From a tab, the arrow leaves all the tabs. */
export function LightPage({ isTab = false, children }: { isTab?: boolean; children: ReactNode }) {
  const navigation = useNavigation();
  const { t } = useI18nFormat();
  const isClassic = useLook() === 'classic';
  const isFocused = useIsFocused();
  const label = t('base.back');
  useLayoutEffect(() => {
    // The new look keeps its header options untouched, and its children are returned below without
    // a wrapper.
    if (!isClassic) return;
    // acceptTap comes first, so a refused tap navigates nowhere. A tab goes back through its
    // parent navigator; going back on its own navigation could merely switch to another tab.
    // Without a parent, the page's own navigation is used.
    const goBack = () => acceptTap(500) && ((isTab && navigation.getParent()) || navigation).goBack();
    navigation.setOptions({
      headerTintColor: INK,
      headerShadowVisible: false,
      headerStyle: { backgroundColor: SKY, ...(!isTab && { height: 98 }) },
      headerLeft: () => (
        <TouchableOpacity accessibilityRole="button" accessibilityLabel={label} onPress={goBack} style={styles.back}>
          <CustomIcon name="icon_app_arrow-back_24" size={22} color={INK} />
        </TouchableOpacity>
      ),
    });
  }, [navigation, isClassic, isTab, label]);
  // The hooks above run in either look, so this return must stay below them.
  if (!isClassic) return children;
  return (
    <LinearGradient colors={[SKY, AppTheme.bgColor]} style={styles.page}>
      {isFocused && <StatusBar barStyle="dark-content" />}
      <HasBackdrop value>{children}</HasBackdrop>
    </LinearGradient>
  );
}

/** The round button of the charger's pages. */
export function ChargeButton(props: { title: string; disabled?: boolean; onPress: () => void }) {
  if (useLook() === 'new') return <Button {...props} style={styles.inset} />;
  return <TButton {...props} isGradient={!!AppTheme.chargingButtonisGradient} buttonStyle={styles.round} />;
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  back: { paddingHorizontal: 16, paddingVertical: 10 },
  inset: { marginHorizontal: 24 },
  round: { borderRadius: 20 },
});
