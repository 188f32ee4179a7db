/*
 * Folds a text that is too long for the screen's width and hands the caller the text to show and
 * the arrow separately, to be placed where it likes.
 */
import { useState } from 'react';
import { type StyleProp, TouchableOpacity, type ViewStyle } from 'react-native';
import { collapseSinogram } from '../../base/textWidth';
import { useI18nFormat } from '../../i18n';
import { screenWidth } from '../../theme/style';
import { CustomIcon } from '../shared/icons/icons';

type Arrow = { size: number; color: string; style: StyleProp<ViewStyle> };

/** The start of a long text, and the arrow that unfolds the rest. A short text has no arrow. */
export function useFoldedText(whole: string, { size, color, style }: Arrow) {
  const { t } = useI18nFormat();
  // Kept when `whole` changes: a new long text appears unfolded if the last one was.
  const [isOpen, setOpen] = useState(false);
  const { collapse: isLong, displayText } = collapseSinogram(whole, screenWidth);
  // For a short text this is `false`, which React renders as nothing.
  const arrow = isLong && (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={t('base.detail')}
      aria-expanded={isOpen}
      hitSlop={14}
      onPress={() => setOpen(!isOpen)}
      style={style}
    >
      <CustomIcon name={isOpen ? 'icon_app_arrow-up_16' : 'icon_app_arrow-down_16'} size={size} color={color} />
    </TouchableOpacity>
  );
  return { text: isOpen ? whole : displayText, arrow };
}
