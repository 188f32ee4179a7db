import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../../../i18n';
import { useHeaderButton } from '../../../../navigation/useHeaderButton';
import { lookStyles } from '../../../../ui/look/colors';
import { Text } from '../../../../ui/look/Text';
import type { PriceParams } from '../sources';

const ENTRIES = [
  ['basic.configuration', 'BasicSetting'],
  ['directConnection.params.advanced', 'AdvancedSetting'],
  ['logText', 'ErrorLog'],
] as const;

/** The header's button and what drops from it. */
export function IntelligentModeMenu({ params }: { params: PriceParams }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const navigation = useNavigation();
  const { top } = useSafeAreaInsets();
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  useHeaderButton({
    icon: 'icon_app_manage_24',
    newIcon: 'icon_app_button_setting',
    label: t('setting.more'),
    onPress: () => setOpen(true),
  });
  if (!isOpen) return null;
  return (
    <Modal transparent statusBarTranslucent onRequestClose={close}>
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={t('message.close')}
        onPress={close}
        style={[StyleSheet.absoluteFill, styles.mask]}
      />
      <View style={[styles.menu, { top: top + 52 }]}>
        {ENTRIES.map(([title, page]) => (
          <Pressable
            key={page}
            accessibilityRole="button"
            style={styles.entry}
            onPress={() => {
              close();
              navigation.navigate(`/screens/paramsController/IntelligentMode/${page}`, { ...params, showAllStep: true });
            }}
          >
            <Text>{t(title)}</Text>
          </Pressable>
        ))}
      </View>
    </Modal>
  );
}

const useStyles = lookStyles((colors, look) => ({
  mask: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
  menu: { position: 'absolute', right: 12, borderRadius: 8, backgroundColor: look === 'new' ? colors.fill : colors.card },
  entry: { paddingHorizontal: 16, paddingVertical: 13 },
}));
