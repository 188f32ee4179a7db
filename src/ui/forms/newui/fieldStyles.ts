/*
 * Holds the styles for a field in two arrangements. In the vertical one the label stands above a
 * content box that has its own background; in the horizontal one the container has the background,
 * and label and content share a row. That row wraps: the content asks for a basis of 120, so when
 * the label leaves less than this, the content moves to a second line and grows to fill it.
 */
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';

/**
 * `errorBorder` repeats the same red, green and blue at an opacity of 0.25, so a new colour has to
 * be set in both places.
 */
const ORANGE = 'rgba(254, 80, 0, 0.75)';

/** The one look of all field controls of the dark screens, in two layouts. */
export const FieldStyles = myStyleSheet.create({
  verticalFieldContainer: { flexDirection: 'column' },
  // A title that leaves its value no room, as with enlarged text, has the first line for itself.
  horizontalFieldContainer: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    borderRadius: 12,
    paddingHorizontal: 16,
    backgroundColor: 'rgba(255, 255, 255, 0.07)',
  },
  verticalLabel: { flexDirection: 'row', alignItems: 'center', marginTop: 24, marginBottom: 12 },
  horizontalLabel: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, minHeight: 56 },
  verticalLabelText: { color: AppTheme.newLabelColor, fontSize: 14, fontWeight: 'bold', flexShrink: 1 },
  label: { color: '#fff', fontSize: 14, marginRight: 9, flexShrink: 1 },
  verticalFieldContent: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: 56,
    borderRadius: 12,
    paddingHorizontal: 16,
    backgroundColor: 'rgba(15, 15, 16, 0.65)',
  },
  verticalFieldContentPick: { backgroundColor: '#2B2F34' },
  disabledFieldContent: { backgroundColor: '#2B2F34' },
  horizontalFieldContent: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 120,
    minHeight: 40,
  },
  verticalValue: { color: '#fff' },
  placeholder: { color: AppTheme.newLabelColor },
  required: { color: 'red', fontSize: 14, marginRight: 4, transform: [{ scale: 1.5 }, { translateY: 2 }] },
  errorBorder: { borderWidth: 1, borderColor: 'rgba(254, 80, 0, 0.25)' },
  errorText: { color: ORANGE, fontSize: 12, marginTop: 8 },
});
