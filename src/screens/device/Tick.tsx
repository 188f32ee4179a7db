import { useColors } from '../../ui/look/colors';
import { useLook } from '../../ui/look/look';
import { MultipleCheckedImage, MultipleUncheckedImage } from '../../ui/newui/selectionMarks';
import { CheckedGlyph, UncheckedGlyph } from '../../ui/shared/icons/glyphs';

/** The dark marks stand in a finger's room, which the row around them gives already. */
const flush = { margin: -17 };

/** The picture of a check box; the row around it takes the taps. */
export function Tick({ isOn }: { isOn: boolean }) {
  const colors = useColors();
  if (useLook() === 'new') return isOn ? <MultipleCheckedImage style={flush} /> : <MultipleUncheckedImage style={flush} />;
  return isOn ? <CheckedGlyph color={colors.accent} /> : <UncheckedGlyph />;
}
