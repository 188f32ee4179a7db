/*
 * Lists actions in a bottom sheet, one row per entry, with a separate cancel row below. The caller
 * owns the visibility: each way out ends in `onBackdropPress`, and the sheet stays open until the
 * caller sets `visible` to false. A chosen entry is handed back whole through `menuOnClick`.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { myStyleSheet } from '../../theme/style';
import { BottomSheet } from './BottomSheet';

/**
 * `id` serves as the React key of the row, so it must be unique within one list.
 */
type Entry = { id: string | number; name: string; color?: string };
type Props<T extends Entry> = {
  visible?: boolean;
  menuList?: T[];
  menuOnClick?: (entry: T) => void;
  /** After every action, by the cancel row and by a press beside the panel. */
  onBackdropPress?: () => void;
};

/**
 * Shown only while `menuList` is undefined; an empty list shows just the cancel row.
 */
const SAMPLE: Entry[] = [
  { id: 1, name: 'menu1', color: AppTheme.errTipsColor },
  { id: 2, name: 'menu2' },
];

/** A list of actions with a cancel row under it. */
export function BottomSheetPlus<T extends Entry>({ visible, menuList = SAMPLE as T[], menuOnClick, onBackdropPress }: Props<T>) {
  const { t } = useI18nFormat();
  return (
    <BottomSheet visible={visible} onBackdropPress={onBackdropPress} containerStyle={styles.panel}>
      {menuList.map((entry, index) => (
        <TouchableOpacity
          key={entry.id}
          accessibilityRole="menuitem"
          onPress={() => {
            // The action runs before the request to close, so a handler still finds the caller's
            // state as it was when the sheet was open. If it throws, the request to close is not
            // made.
            menuOnClick?.(entry);
            onBackdropPress?.();
          }}
          style={[styles.row, index > 0 && lines.top]}
        >
          <Text style={[styles.text, { color: entry.color ?? AppTheme.fontPrimary }]}>{entry.name}</Text>
        </TouchableOpacity>
      ))}
      <View style={styles.band} />
      <TouchableOpacity accessibilityRole="button" onPress={() => onBackdropPress?.()} style={styles.cancel}>
        <Text style={[styles.text, { color: AppTheme.fontTheme }]}>{t('base.cancelTxt')}</Text>
      </TouchableOpacity>
    </BottomSheet>
  );
}

/**
 * Drawn on top of every row but the first, so lines appear only between entries.
 */
const lines = StyleSheet.create({ top: { borderTopWidth: 1, borderTopColor: AppTheme.bgColor } });

/**
 * The rows and the cancel row paint their own white background; `overflow` on the panel keeps it
 * from covering the rounded corners.
 */
const styles = myStyleSheet.create({
  panel: { borderTopLeftRadius: 8, borderTopRightRadius: 8, overflow: 'hidden' },
  row: { alignItems: 'center', justifyContent: 'center', padding: AppTheme.contentPadding, backgroundColor: AppTheme.whiteColor },
  text: { fontSize: AppTheme.mFontSize },
  band: { height: 5, backgroundColor: AppTheme.bgColor },
  cancel: { height: 50, alignItems: 'center', justifyContent: 'center', backgroundColor: AppTheme.whiteColor },
});
