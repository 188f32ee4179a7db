/*
 * Lists options in a scrolling panel and marks the one whose key equals the key in `value`. The
 * selection is kept by the caller: a press hands the whole option to `handleSelect`, and the mark
 * moves when a new `value` comes back. Closing is likewise left to the caller, through `visible`
 * and `onClose`.
 */
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { getColorWithOpacity } from '../../theme/style';
import { BottomPop } from './BottomPop';

/**
 * Keys must differ even as text, since `String(option.key)` is the React key: 1 and '1' would
 * collide. `desc` is run through `t`, while `header` is shown as given.
 */
type Option = { key: unknown; header: string; desc?: string };
type Props<T extends Option> = {
  visible?: boolean;
  options: T[];
  /** The option with the same key is highlighted. */
  value?: { key: unknown } | null;
  handleSelect: (option: T) => void;
  onClose: () => void;
  title?: string;
};

/** A choice of one option in a panel at the bottom edge. */
export function SinglePick<T extends Option>({ visible, options, value, handleSelect, onClose, title }: Props<T>) {
  const { t } = useI18nFormat();
  return (
    <BottomPop visible={visible} onClose={onClose}>
      <ScrollView style={styles.list}>
        {!!title && (
          <View style={styles.title}>
            <Text accessibilityRole="header" style={styles.titleText}>
              {title}
            </Text>
          </View>
        )}
        {options.map((option) => {
          // Strict comparison: 1 does not match '1', and an object key matches by identity only.
          // Without a `value` no row is marked.
          const isSelected = !!value && value.key === option.key;
          const color = isSelected && { color: AppTheme.buttonColor };
          return (
            <TouchableOpacity
              key={String(option.key)}
              accessibilityRole="radio"
              aria-checked={isSelected}
              activeOpacity={0.85}
              onPress={() => handleSelect(option)}
              style={[styles.row, isSelected && { backgroundColor: getColorWithOpacity(AppTheme.buttonColor, 0.1) }]}
            >
              <Text style={[styles.header, color]}>{option.header}</Text>
              {!!option.desc && <Text style={[styles.desc, color]}>{t(option.desc)}</Text>}
            </TouchableOpacity>
          );
        })}
      </ScrollView>
    </BottomPop>
  );
}

/**
 * `flexGrow: 0` keeps a short list as high as its content instead of stretching it.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  title: { height: 50, width: '100%', alignItems: 'center', justifyContent: 'center', borderBottomWidth: 1, borderBottomColor: '#eee' },
  titleText: { fontSize: 18, color: '#111111' },
  row: { width: '100%', minHeight: 44, justifyContent: 'center', padding: 12, borderBottomWidth: 0.5, borderBottomColor: '#e5e5e5' },
  header: { fontSize: 16, color: '#000000' },
  desc: { fontSize: 14, color: '#969696' },
});
