import { StyleSheet, TouchableOpacity, useWindowDimensions } from 'react-native';
import { acceptTap } from '../base/taps';
import { useI18nFormat } from '../i18n';
import { AppTheme } from '../theme';
import { CircleButton } from '../ui/newui/CircleButton';
import { BackGlyph } from '../ui/shared/icons/BackGlyph';
import { CustomIcon } from '../ui/shared/icons/icons';

export type WayBack = { canGoBack(): boolean; goBack(): void };

/** A long title ends before the new look's round buttons. */
export const useTitleRoom = () => ({ headerTitleContainerStyle: { maxWidth: useWindowDimensions().width - 140 } });

/** The arrow at the left of a header. A double tap goes back one page. */
export function BackButton({ navigation, isNew, color }: { navigation: WayBack; isNew: boolean; color?: string }) {
  const { t } = useI18nFormat();
  const goBack = () => {
    if (acceptTap(500) && navigation.canGoBack()) navigation.goBack();
  };
  if (isNew) {
    return (
      <CircleButton onPress={goBack} accessibilityLabel={t('base.back')}>
        <CustomIcon name="icon_app_button_back" size={22} color={AppTheme.newLabelColor} />
      </CircleButton>
    );
  }
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={t('base.back')}
      activeOpacity={0.85}
      onPress={goBack}
      style={styles.back}
    >
      <BackGlyph color={color} />
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  back: { justifyContent: 'center', paddingHorizontal: 16 },
});
