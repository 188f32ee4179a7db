/*
 * Draws a round touch target from two nested diagonal gradients, the outer one showing as a rim
 * around the inner disc. The middle holds the given icon or a right chevron.
 */
import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, TouchableOpacity, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { ChevronRightGlyph } from '../shared/icons/glyphs';
import { direction } from './gradient';

type Props = {
  icon?: ReactNode;
  style?: StyleProp<ViewStyle>;
  disabled?: boolean;
  onPress?: () => void;
  /**
   * Without a label the translation of `base.detail` is read out, so pass one when the button does
   * something else.
   */
  accessibilityLabel?: string;
};

const DIAGONAL = direction(45);

/** A small round button, usually with the arrow that opens details. */
export function SmallCircleButton({ icon, style, disabled = false, onPress, accessibilityLabel }: Props) {
  const { t } = useI18nFormat();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel ?? t('base.detail')}
      disabled={disabled}
      hitSlop={10}
      onPress={onPress}
      style={[styles.shadow, style]}
    >
      <LinearGradient colors={['rgba(49, 49, 53, 1)', 'rgba(40, 40, 42, 1)']} {...DIAGONAL} style={styles.ring}>
        <LinearGradient colors={['rgba(35, 35, 36, 1)', 'rgba(49, 49, 53, 1)']} {...DIAGONAL} style={styles.disc}>
          {icon ?? <ChevronRightGlyph size={16} color="#7F8489" />}
        </LinearGradient>
      </LinearGradient>
    </TouchableOpacity>
  );
}

/**
 * The disc of 21 centred in the ring of 24 leaves a rim of 1.5. The touch slop of 10 on each side
 * makes the area that reacts 44 by 44.
 */
const styles = StyleSheet.create({
  shadow: { borderRadius: 12, boxShadow: '2px 4px 10px rgba(12, 15, 17, 0.6)' },
  ring: { width: 24, height: 24, borderRadius: 12, padding: 2, alignItems: 'center', justifyContent: 'center' },
  disc: { width: 21, height: 21, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
});
