import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../../../i18n';
import { useHeaderButton } from '../../../../navigation/useHeaderButton';
import { useLook } from '../../../../ui/look/look';
import { Text } from '../../../../ui/look/Text';
import { CardFrame } from '../../../../ui/newui/CardFrame';
import { Backdrop } from '../../../../ui/shared/overlays/Backdrop';
import { ModalWindow } from '../../../../ui/shared/overlays/ModalWindow';
import { Divider } from '../rows';
import type { PriceParams } from '../sources';

const ENTRIES = [
  ['basic.configuration', 'BasicSetting'],
  ['directConnection.params.advanced', 'AdvancedSetting'],
  ['logText', 'ErrorLog'],
] as const;

const DARK_BORDER = ['rgba(255, 255, 255, 0.34)', 'rgba(255, 255, 255, 0.04)'];
const DARK_BODY = ['#30353B', '#202227'];

/** The header's button and what drops from it. */
export function IntelligentModeMenu({ params }: { params: PriceParams }) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  useHeaderButton({
    icon: 'icon_app_manage_24',
    newIcon: 'icon_app_manage_24',
    label: t('setting.more'),
    onPress: () => setOpen(true),
  });
  if (!isOpen) return null;
  const entries = ENTRIES.map(([title, page], index) => (
    <View key={page}>
      {index > 0 && <Divider />}
      <Pressable
        accessibilityRole="button"
        style={styles.entry}
        onPress={() => {
          close();
          navigation.navigate(`/screens/paramsController/IntelligentMode/${page}`, { ...params, showAllStep: true });
        }}
      >
        <Text>{t(title)}</Text>
      </Pressable>
    </View>
  ));
  return (
    <ModalWindow animationType="fade" onRequestClose={close}>
      <Backdrop color={`rgba(0, 0, 0, ${isNew ? 0.7 : 0.5})`} onPress={close} />
      <View style={[styles.menu, { top: top + 60 }, !isNew && styles.white]}>
        {isNew ? (
          <CardFrame radius={12} borderGradientColors={DARK_BORDER} backgroundGradientColors={DARK_BODY}>
            {entries}
          </CardFrame>
        ) : (
          entries
        )}
      </View>
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  menu: { position: 'absolute', right: 12, maxWidth: '92%' },
  white: { borderRadius: 8, backgroundColor: '#fff' },
  entry: { paddingHorizontal: 16, paddingVertical: 13 },
});
