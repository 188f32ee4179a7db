/*
 * Draws a small round mark that opens a popover with the off-grid text. The caller gives the
 * position; the colours follow the page.
 */
import { StyleSheet, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { Popover } from '../../../ui/newui/Popover';
import { CustomIcon } from '../../../ui/shared/icons/icons';

/**
 * Also colours the grid's remark in the picture, so the two match.
 */
export const OFF_GRID = '#FE5000';

/** Lies on the line to the grid, where `style` puts it, and tells at a tap why nothing flows there. */
export function OffGridMark({ isClassic, style }: { isClassic: boolean; style: ViewStyle }) {
  const { t } = useI18nFormat();
  const mark = (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('Plant.Status.OffGrid')} hitSlop={10} style={styles.mark}>
      <CustomIcon name="icon_app_parameter_off-grid_12" size={12} color={OFF_GRID} />
    </TouchableOpacity>
  );
  // The disc is only a fifth opaque. The page's own colour behind it hides the flow line that
  // would otherwise show through.
  return (
    <View style={[styles.place, { backgroundColor: isClassic ? '#ffffff' : '#24272C' }, style]}>
      <Popover from={mark} content={t('Plant.Status.OffGrid')} isClassic={isClassic} />
    </View>
  );
}

/**
 * Both radii are half of 26; change them together with the size.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', borderRadius: 13 },
  mark: {
    width: 26,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(254, 80, 0, 0.20)',
  },
});
