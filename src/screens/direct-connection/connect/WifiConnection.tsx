/*
 * Lists the communication modules found in the phone's Wi-Fi network and hands the chosen one to
 * the connection hook. The hook supplies the Wi-Fi state, the search state and the modules, and
 * this page maps them to one of four views. The button at the bottom follows the same Wi-Fi state:
 * it searches while connected and opens the system's Wi-Fi settings otherwise.
 */
import { useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { openWifiSettings } from '../../../platform/system';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/classic/Card';
import { Empty } from '../../../ui/classic/Empty';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { TButton } from '../../../ui/classic/TButton';
import { useSafeBottomHeight } from '../../../ui/newui/useSafeBottomHeight';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { HeaderTitle, HelpButton } from '../HeaderButton';
import { ModulePicture, WifiPicture } from './pictures';
import { Searching } from './Searching';
import { useWifiConnection } from './useWifiConnection';

export default function WifiConnection(props: ScreenProps) {
  const { navigation } = props;
  const { t } = useI18nFormat();
  const bottom = useSafeBottomHeight();
  // Only the help dialog is kept as state here; what concerns the network comes from
  // useWifiConnection.
  const [isHelpOpen, setHelpOpen] = useState(false);
  const { isOnWifi, isSearching, modules, search, pick } = useWifiConnection(props);

  // The title is built from the translation, so t is a dependency and a change of language renews
  // the header.
  useLayoutEffect(() => {
    const icon = <CustomIcon name="icon_app_WiFi_24" size={22} color="#fff" />;
    navigation.setOptions({
      headerTitle: () => <HeaderTitle icon={icon} title={t('direct.connect.device')} />,
      headerRight: () => <HelpButton onPress={() => setHelpOpen(true)} />,
    });
  }, [navigation, t]);

  // The order of the checks matters. Without Wi-Fi the hint wins over modules that may still be
  // listed, and a running search hides an earlier list, so a row can be pressed only when both are
  // settled.
  const content = () => {
    if (!isOnWifi) {
      return (
        <View style={styles.middle}>
          <WifiPicture />
          <Text style={styles.text}>{t('direct.wifi.tips')}</Text>
        </View>
      );
    }
    if (isSearching) return <Searching picture={<WifiPicture isOn />} />;
    // An empty list shows the same view whether a search found nothing or none has run yet.
    if (modules.length === 0) return <Empty />;
    return (
      <ScrollView style={styles.fill}>
        {modules.map((module) => (
          <TouchableOpacity
            key={module.key}
            accessibilityRole="button"
            activeOpacity={0.85}
            onPress={() => pick(module)}
            style={styles.row}
          >
            <Text style={styles.name}>{module.header}</Text>
          </TouchableOpacity>
        ))}
      </ScrollView>
    );
  };

  // The search tips are tied to Wi-Fi because they sit below the result, while the offline view
  // already has its own hint. The bottom inset is added as padding here, since it is known only at
  // run time.
  return (
    <View style={[styles.page, { paddingBottom: bottom }]}>
      <Card containerStyle={styles.card} contentStyle={styles.fill}>
        <Text accessibilityRole="header" style={styles.title}>
          {t('login.searchDevice')}
        </Text>
        {content()}
        {isOnWifi &&
          ['login.searchDeviceTip', 'login.searchDeviceTip1', 'login.searchDeviceTip2'].map((tip) => (
            <Text key={tip} style={styles.tip}>
              {t(tip)}
            </Text>
          ))}
      </Card>
      <TButton
        title={t(isOnWifi ? 'login.searchDevice' : 'direct.WLAN.connection')}
        onPress={isOnWifi ? search : openWifiSettings}
        containerStyle={styles.button}
      />
      <RemindModal
        visible={isHelpOpen}
        title={t('direct.nowifi.tips')}
        getContent={() => (
          <View style={styles.help}>
            <Text style={styles.helpText}>{t('direct.operate.rods.tips')}</Text>
            <ModulePicture />
          </View>
        )}
        onBackdropPress={() => setHelpOpen(false)}
      />
    </View>
  );
}

/**
 * The fill style is used for the card's content as well as the list. Without it the content would
 * shrink to its texts, and the centred views and the scrolling list would have no height to fill.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.bgColor },
  card: { flex: 1, margin: 16 },
  fill: { flex: 1 },
  title: { fontSize: 16, fontWeight: 'bold', color: '#111111', marginBottom: 8 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  text: { fontSize: 14, lineHeight: 20, textAlign: 'center', color: '#646464' },
  row: { minHeight: 52, justifyContent: 'center', borderBottomWidth: 1, borderBottomColor: '#EFEFEF' },
  name: { fontSize: 16, color: '#111111' },
  tip: { marginTop: 6, fontSize: 12, lineHeight: 18, color: '#969696' },
  button: { marginHorizontal: 16 },
  help: { alignItems: 'center', gap: 16 },
  helpText: { fontSize: 14, lineHeight: 22, color: '#111111' },
});
