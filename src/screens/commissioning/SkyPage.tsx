import { useNavigation } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useLayoutEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { useLook } from '../../ui/look/look';
import { CustomIcon } from '../../ui/shared/icons/icons';
import { TouchWithRoleControl } from '../../ui/shared/rights/roleControls';
import { Skyline } from './pictures';

const DARK = AppTheme.fontTitlePrimary;
const headerBackground = () => <LinearGradient colors={['#8095FB', '#8EABFA', '#A3C7F9']} locations={[0, 0.4, 1]} style={styles.fill} />;

/** A scrolling column under a light blue sky that runs on into the header. The new look keeps its own dark page. */
export function SkyPage({ children }: { children: ReactNode }) {
  const { t } = useI18nFormat();
  const navigation = useNavigation();
  const isClassic = useLook() === 'classic';
  const { bottom } = useSafeAreaInsets();
  useLayoutEffect(() => {
    if (!isClassic) return;
    const headerLeft = () => (
      <TouchWithRoleControl
        accessibilityLabel={t('base.back')}
        onPress={() => navigation.isFocused() && navigation.goBack()}
        style={styles.back}
      >
        <CustomIcon name="icon_app_arrow-back_24" size={24} color={DARK} />
      </TouchWithRoleControl>
    );
    // After the effect of the route's frame, which resets the header's background.
    const timer = setTimeout(() => navigation.setOptions({ headerBackground, headerLeft, headerTintColor: DARK }));
    return () => clearTimeout(timer);
  }, [navigation, isClassic, t]);
  return (
    <View style={styles.fill}>
      {isClassic && <LinearGradient colors={['#A3C7F9', '#D0EAF6', '#F2F2F2']} locations={[0, 0.3, 0.8]} style={StyleSheet.absoluteFill} />}
      {isClassic && <Skyline height={120} />}
      <ScrollView contentContainerStyle={[styles.column, { paddingBottom: bottom + 16 }]}>{children}</ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 }, column: { flexGrow: 1 }, back: { paddingHorizontal: 16, paddingVertical: 10 } });
