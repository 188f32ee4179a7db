import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { CustomIcon } from '../../ui/shared/icons';

interface Props {
  label: string;
  onPress: () => void;
  children: ReactNode;
}

export const HeaderButton = ({ label, onPress, children }: Props) => (
  <TouchableOpacity accessibilityRole="button" accessibilityLabel={label} hitSlop={8} onPress={onPress} style={styles.button}>
    {children}
  </TouchableOpacity>
);

export function BackArrow({ onPress }: { onPress: () => void }) {
  const { t } = useI18nFormat();
  return (
    <HeaderButton label={t('base.back')} onPress={onPress}>
      <CustomIcon name="icon_app_arrow-back_24" size={24} color="#fff" />
    </HeaderButton>
  );
}

const styles = StyleSheet.create({ button: { marginHorizontal: 16 } });
