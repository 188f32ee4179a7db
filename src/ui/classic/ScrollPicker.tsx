/*
 * Shows a bottom sheet with one wheel of texts. Turning the wheel changes only the local
 * `selected`; the caller gets it through `onChange` when the confirm text is pressed. The sheet
 * never hides itself, so `visible` stays in the caller's hands.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { getColorWithOpacity } from '../../theme/style';
import { Wheel } from '../shared/dates/Wheel';
import { BottomSheet } from './BottomSheet';
import { SheetHeader } from './SheetHeader';

type Props = {
  visible?: boolean;
  options: string[];
  /** The row to preselect; -1 keeps the selection. */
  index?: number;
  /** Handed back with the choice. */
  type?: string;
  /**
   * Called on confirming, not while the wheel turns.
   */
  onChange: (index: number, type: string) => void;
  /**
   * Comes from the cancel text and from the backdrop alike.
   */
  onCancel: () => void;
  cancelText?: string;
  confirmText?: string;
};

const ROW = 44;
const SHOWN_ROWS = 5;

/** Chooses one text on a wheel. The caller hides it in its handlers. */
export function ScrollPicker({ visible, options, index = -1, type = '', onChange, onCancel, cancelText, confirmText }: Props) {
  const { t } = useI18nFormat();
  const [selected, setSelected] = useState(0);
  useEffect(() => {
    // Runs when `index` changes, not at each opening, so -1 leaves the wheel where it was.
    if (index !== -1) setSelected(index);
  }, [index]);
  return (
    <BottomSheet visible={visible} onBackdropPress={onCancel} containerStyle={styles.sheet}>
      <SheetHeader
        cancelText={cancelText || t('cancel')}
        confirmText={confirmText || t('confirm')}
        onCancel={onCancel}
        onConfirm={() => onChange(selected, type)}
      />
      <View style={styles.wheel}>
        <View style={styles.band} />
        <Wheel
          items={options}
          index={selected}
          onChange={setSelected}
          itemHeight={ROW}
          height={ROW * SHOWN_ROWS}
          itemStyle={(distance) => (distance ? styles.text : styles.selected)}
        />
      </View>
    </BottomSheet>
  );
}

/**
 * The band marks the middle row: 44 * 4 / 2 = 88 from the top, below two rows and above two more.
 * `SHOWN_ROWS` must stay odd for it to cover one whole row.
 */
const styles = StyleSheet.create({
  sheet: { borderTopLeftRadius: 8, borderTopRightRadius: 8 },
  wheel: { height: ROW * SHOWN_ROWS },
  band: {
    position: 'absolute',
    left: 0,
    right: 0,
    top: (ROW * (SHOWN_ROWS - 1)) / 2,
    height: ROW,
    backgroundColor: getColorWithOpacity(AppTheme.buttonColor, 0.08),
  },
  text: { fontSize: 14, color: '#999999' },
  selected: { fontSize: 16, color: AppTheme.buttonColor, fontWeight: 'bold' },
});
