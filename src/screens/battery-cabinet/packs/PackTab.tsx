/*
 * Draws one tab whose frame depends on the look: the classic look styles the touchable itself as a
 * pill, while the new one leaves it bare and wraps the label in a `CardFrame`. The parent holds
 * the selection and passes it in.
 */
import { TouchableOpacity } from 'react-native';
import { lookStyles } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CardFrame } from '../../../ui/newui/CardFrame';

/**
 * Spread over the card only while the tab is selected; otherwise the card keeps its own defaults.
 */
const VIOLET = { borderGradientColors: ['#CCA1FF', 'rgba(103, 77, 161, 0.25)'], backgroundColor: '#BB80FF' };

/** Shares its row equally with the other tabs. */
export function PackTab({ title, isSelected, onPress }: { title: string; isSelected: boolean; onPress: () => void }) {
  const styles = useStyles();
  const isNew = useLook() === 'new';
  const lit = isNew ? 'text' : 'accent';
  // Built once for both looks, so that text and padding can't drift apart.
  const label = (
    <Text kind="hint" color={isSelected ? lit : 'label'} numberOfLines={1} style={styles.title}>
      {title}
    </Text>
  );
  return (
    <TouchableOpacity
      accessibilityRole="tab"
      aria-selected={isSelected}
      hitSlop={4}
      onPress={onPress}
      style={[styles.tab, !isNew && [styles.pill, isSelected && styles.selected]]}
    >
      {isNew ? (
        <CardFrame radius={12} {...(isSelected && VIOLET)}>
          {label}
        </CardFrame>
      ) : (
        label
      )}
    </TouchableOpacity>
  );
}

const useStyles = lookStyles((colors) => ({
  tab: { flex: 1 },
  pill: { borderRadius: 18, borderWidth: 1, borderColor: '#DDDDDD', backgroundColor: '#F5F5F5' },
  selected: { borderColor: colors.accent },
  title: { paddingHorizontal: 4, paddingVertical: 8, textAlign: 'center' },
}));
