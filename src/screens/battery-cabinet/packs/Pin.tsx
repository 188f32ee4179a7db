/*
 * Places a label with name, number and charge beside a module of the stack, joined to it by a dot
 * and a short line. The chip gives the height and the side; the parent gives the selection and
 * takes the press. The parts keep one order in the code, and the reversed row direction mirrors
 * them on the left, so the dot is nearest the middle on both sides.
 */
import { TouchableOpacity, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import { useI18nFormat } from '../../../i18n';
import { lookStyles } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import { numbered } from '../sections';
import { LIT } from './Housing';
import { CHIP_HEIGHT, type Chip } from './slots';

type Props = { chip: Chip; place: number; soc: unknown; isSelected: boolean; onPress: () => void };

/** Name and SOC of a stack's module, with a pointer to it. */
export function Pin({ chip: { top, isReversed }, place, soc, isSelected, onPress }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const lit = isSelected && styles.lit;
  // Only the chip takes touches. The strip around it is 84 high while neighbours may be 58 apart,
  // so strips can overlap, and 'box-none' lets a press through to what lies beneath.
  return (
    <View style={[styles.side, isReversed ? styles.left : styles.right, { top }]}>
      <View style={[styles.dot, lit]} />
      <View style={[styles.line, lit]} />
      <TouchableOpacity
        accessibilityRole="radio"
        aria-checked={isSelected}
        activeOpacity={0.85}
        onPress={onPress}
        style={[styles.chip, isSelected && styles.chosen]}
      >
        <View style={styles.title}>
          <Text numberOfLines={1} style={[styles.name, styles.word, isSelected && styles.white]}>
            {t('directConnection.quickSetting.battery')}
          </Text>
          <Text style={[styles.name, isSelected && styles.white]}> {numbered(place + 1)}</Text>
        </View>
        <Text kind="hint" style={[styles.soc, isSelected && styles.white]}>{`SOC ${numberFormatter({ value: soc })}%`}</Text>
      </TouchableOpacity>
    </View>
  );
}

/** How far a long name may reach past the picture. */
const OVERHANG = -40;

/**
 * In the picture's width of 280, a left pin runs from -40 to 140 and a right one from 144 to 320,
 * so the dots meet near the middle. When a name is too long the chip and the word shrink, but the
 * number beside the word keeps its width.
 */
const useStyles = lookStyles((colors, look) => {
  const isNew = look === 'new';
  const pointer = isNew ? '#7F8489' : '#A5AAAF';
  return {
    side: { position: 'absolute', height: CHIP_HEIGHT, alignItems: 'center', pointerEvents: 'box-none' },
    left: { left: OVERHANG, right: 140, flexDirection: 'row-reverse' },
    right: { left: 144, right: OVERHANG, flexDirection: 'row' },
    dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: pointer },
    line: { width: 14, height: 2, backgroundColor: pointer },
    lit: { backgroundColor: LIT },
    chip: {
      flexShrink: 1,
      minWidth: 110,
      paddingHorizontal: 13,
      paddingVertical: 7,
      borderRadius: 10,
      backgroundColor: isNew ? '#25272C' : colors.card,
      boxShadow: '0 2px 8px rgba(0, 0, 0, 0.2)',
    },
    chosen: { backgroundColor: '#3D968C' },
    title: { flexDirection: 'row' },
    word: { flexShrink: 1 },
    name: { fontSize: isNew ? 14 : 13, fontWeight: '600', color: isNew ? colors.label : colors.text },
    soc: { color: isNew ? colors.text : colors.hint },
    white: { color: '#FFFFFF' },
  };
});
