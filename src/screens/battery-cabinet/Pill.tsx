/*
 * Draws one rounded button that acts as a tab or as a checkbox. It keeps no state of its own: the
 * parent passes `isOn`, which sets the border, the text colour and the accessibility state, and
 * hears of a tap through `onPress`.
 */
import type { ReactNode } from 'react';
import { TouchableOpacity } from 'react-native';
import { lookStyles } from '../../ui/look/colors';
import { Text } from '../../ui/look/Text';

type Props = { kind: 'tab' | 'checkbox'; title: string; isOn: boolean; onPress: () => void; children?: ReactNode };

/** Shares its row equally with the others. */
export function Pill({ kind, title, isOn, onPress, children }: Props) {
  const styles = useStyles();
  // A tab is selected while a checkbox is checked, so only the attribute that belongs to the role
  // is set.
  const state = kind === 'tab' ? { 'aria-selected': isOn } : { 'aria-checked': isOn };
  return (
    <TouchableOpacity {...state} accessibilityRole={kind} hitSlop={4} onPress={onPress} style={[styles.pill, isOn && styles.on]}>
      {children}
      <Text kind="hint" color={isOn ? 'accent' : 'label'} numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </TouchableOpacity>
  );
}

/**
 * In the classic look the radius of 18 is half the height of 36, which makes the ends fully round.
 */
const useStyles = lookStyles((colors, look) => ({
  pill: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    height: 36,
    paddingHorizontal: 4,
    borderRadius: look === 'new' ? 12 : 18,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.card,
  },
  on: { borderColor: colors.accent },
  title: { flexShrink: 1 },
}));
