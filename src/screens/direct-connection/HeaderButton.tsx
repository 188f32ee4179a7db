import type { ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { SvgQuestion } from '../../ui/newui/SvgQuestion';
import { BackGlyph } from '../../ui/shared/icons/BackGlyph';

/** Over a picture that fills the page. */
export const transparentHeader = { headerTransparent: true, headerStyle: { backgroundColor: 'transparent' } };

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
      <BackGlyph />
    </HeaderButton>
  );
}

export function HelpButton({ onPress }: { onPress: () => void }) {
  const { t } = useI18nFormat();
  return (
    <HeaderButton label={t('base.help')} onPress={onPress}>
      <SvgQuestion />
    </HeaderButton>
  );
}

/** A title with the sign of the link that the page is about. */
export const HeaderTitle = ({ icon, title }: { icon: ReactNode; title: string }) => (
  <View accessibilityRole="header" style={styles.title}>
    {icon}
    <Text numberOfLines={1} style={styles.text}>
      {title}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  button: { marginHorizontal: 16 },
  title: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  text: { fontSize: 18, fontWeight: 'bold', color: '#fff' },
});
