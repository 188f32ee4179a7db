import { StyleSheet } from 'react-native';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { MultipleCheckedImage, MultipleUncheckedImage } from '../../../ui/newui/selectionMarks';
import { CheckedGlyph, UncheckedGlyph } from '../../../ui/shared/icons/glyphs';

/** The mark of a list in which several rows can be chosen. The row takes the press. */
export function TickBox({ isTicked }: { isTicked: boolean }) {
  const { accent } = useColors();
  if (useLook() === 'classic') return isTicked ? <CheckedGlyph size={22} color={accent} /> : <UncheckedGlyph size={22} />;
  return isTicked ? <MultipleCheckedImage style={styles.mark} /> : <MultipleUncheckedImage style={styles.mark} />;
}

const styles = StyleSheet.create({ mark: { margin: -18 } });
