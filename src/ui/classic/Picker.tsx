/*
 * Shows a bottom sheet with a scrolling list in which one press is the whole choice, without a
 * confirm button. `press` marks the row, reports it through `confirm` and, after a short delay,
 * calls `onBackdropPress`, where the caller hides the sheet. The `isClosing` ref covers that
 * delay. Disabled rows take another path: they leave the sheet open and the selection as it was.
 */
import { memo, useEffect, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { getColorWithOpacity } from '../../theme/style';
import { BottomSheet, type BottomSheetProps } from './BottomSheet';
import { isLabelKey, labelOf, type PickerItem, type PickerResult, pickerResult } from './pickerItems';
import { showToast } from './Toast';

type Props = Omit<BottomSheetProps, 'children'> & {
  columns: PickerItem[];
  confirm?: (result: PickerResult) => void;
  title?: string;
  viewContainer?: StyleProp<ViewStyle>;
  itemHeight?: number;
  keyName?: string;
  valueName?: string;
  /** The highlighted row at each opening; -1 highlights none. */
  defaultIndex?: number;
  /** Makes disabled rows pressable: a press shows this text. */
  disabledItemToast?: string;
  /**
   * Called only when `disabledItemToast` is given too, because disabled rows cannot be pressed
   * without it.
   */
  onDisabledItemPress?: (item: PickerItem, index: number) => void;
};

/**
 * In this time the sheet is still open and the chosen row is drawn highlighted.
 */
const CLOSE_DELAY_MS = 100;

/** The option list of every parameter page: touching a row is the choice. */
export const Picker = memo(function Picker({
  columns,
  confirm,
  title,
  viewContainer,
  itemHeight = 48,
  keyName = 'name',
  valueName = 'id',
  defaultIndex = 0,
  disabledItemToast,
  onDisabledItemPress,
  visible = false,
  onBackdropPress,
  ...rest
}: Props) {
  const { t } = useI18nFormat();
  const [selected, setSelected] = useState(0);
  // A ref and not a state: a second press may come before the next render and must already see the
  // new value.
  const isClosing = useRef(false);
  useEffect(() => {
    // Sets the highlight back at each opening, even if another row was chosen last time and the
    // caller did not take it over.
    if (visible) setSelected(defaultIndex);
  }, [visible, defaultIndex]);

  const press = (item: PickerItem, index: number, isDisabled: boolean) => {
    // The flag comes from the entry itself, so a row that is pressable only for its toast ends
    // here and never reaches `confirm`.
    if (isDisabled) {
      showToast(disabledItemToast);
      onDisabledItemPress?.(item, index);
      return;
    }
    // Of two quick presses only the first counts, so `confirm` runs once for each closing.
    if (isClosing.current) return;
    isClosing.current = true;
    setSelected(index);
    // `pickerResult` takes a list of items, hence the list of one. `index` is the place in
    // `columns`, disabled rows included: the third row gives 2.
    confirm?.({ ...pickerResult([item], keyName, valueName), index });
    // The caller gets `onBackdropPress` after a choice as well as from the backdrop, so it should
    // only close there, not undo anything.
    setTimeout(() => {
      isClosing.current = false;
      onBackdropPress?.();
    }, CLOSE_DELAY_MS);
  };

  return (
    <BottomSheet {...rest} visible={visible} onBackdropPress={onBackdropPress}>
      {!!title && (
        <View style={styles.header}>
          <Text accessibilityRole="header" style={styles.title}>
            {title}
          </Text>
        </View>
      )}
      <ScrollView bounces={false} style={[styles.list, viewContainer]} contentContainerStyle={styles.end}>
        {columns.map((item, index) => {
          const label = labelOf(item, keyName);
          // An entry may also be a plain value; it then has no description and cannot be disabled.
          const { disabled, desc } = typeof item === 'object' ? item : ({} as { disabled?: unknown; desc?: unknown });
          const isSelected = index === selected;
          const color = isSelected && { color: AppTheme.buttonColor };
          return (
            <TouchableOpacity
              // biome-ignore lint/suspicious/noArrayIndexKey: the rows have no other identity, and never change places
              key={index}
              accessibilityRole="radio"
              aria-checked={isSelected}
              aria-disabled={!!disabled && !disabledItemToast}
              disabled={!!disabled && !disabledItemToast}
              onPress={() => press(item, index, !!disabled)}
              style={[styles.row, { minHeight: itemHeight }, !!disabled && styles.disabled]}
            >
              <Text style={[styles.label, color]}>{isLabelKey(label) ? t(label) : label}</Text>
              {!!desc && <Text style={[styles.desc, color]}>{t(String(desc))}</Text>}
              {isSelected && <View style={styles.highlight} />}
            </TouchableOpacity>
          );
        })}
      </ScrollView>
    </BottomSheet>
  );
});

const styles = StyleSheet.create({
  header: { height: 60, justifyContent: 'center', borderBottomWidth: 1, borderBottomColor: '#EFEFEF' },
  title: { fontSize: 18, color: '#111111', textAlign: 'center' },
  list: { flexGrow: 0, flexShrink: 1, backgroundColor: '#ffffff' },
  end: { paddingBottom: 21 },
  row: { justifyContent: 'center', paddingHorizontal: 16, paddingVertical: 6, borderBottomWidth: 1, borderBottomColor: '#EFEFEF' },
  disabled: { opacity: 0.5 },
  label: { fontSize: 16, color: '#111111' },
  desc: { fontSize: 14, color: '#969696', marginTop: 2 },
  highlight: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    pointerEvents: 'none',
    backgroundColor: getColorWithOpacity(AppTheme.buttonColor, 0.1),
  },
});
