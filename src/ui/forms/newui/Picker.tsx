import { useEffect, useRef, useState } from 'react';
import { ScrollView, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { BottomModal, type BottomModalProps } from '../../newui/BottomModal';
import { SingleChoiceImage, SingleUncheckedImage } from '../../newui/selectionMarks';
import { ChoiceRow } from './ChoiceRow';

/** A text, or a record whose label and value stand under the names that the owner tells. */
export type PickerEntry = string | { disabled?: boolean; desc?: string; [member: string]: unknown };

export type PickerProps = Omit<BottomModalProps, 'header' | 'onCancel'> & {
  columns: PickerEntry[] | null | undefined;
  keyName?: string;
  valueName?: string;
  defaultIndex?: number;
  title?: string;
  confirm?: (choice: { value: [unknown]; label: [unknown]; index: number }) => void;
  /** Called when the user leaves the sheet, and shortly after a choice: the owner hides the sheet in it. */
  onBackdropPress?: () => void;
  viewContainer?: StyleProp<ViewStyle>;
  itemHeight?: number;
};

const CLOSE_MS = 100;

/** One choice of a list in a sheet. The owner opens and hides it. */
export function Picker({
  columns,
  keyName = 'name',
  valueName = 'id',
  visible = false,
  defaultIndex = 0,
  title,
  confirm,
  onBackdropPress,
  viewContainer,
  itemHeight: _height,
  ...modal
}: PickerProps) {
  const { t } = useI18nFormat();
  const [marked, setMarked] = useState(defaultIndex);
  const timer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  useEffect(() => {
    if (visible) setMarked(defaultIndex);
  }, [visible, defaultIndex]);
  // The sheet stays a moment to show the choice, and takes no other.
  const hasChosen = useRef(false);
  useEffect(() => {
    if (visible) hasChosen.current = false;
  }, [visible]);
  useEffect(() => () => clearTimeout(timer.current), []);

  const choose = (entry: PickerEntry, index: number) => {
    if (hasChosen.current) return;
    hasChosen.current = true;
    const isText = typeof entry === 'string';
    setMarked(index);
    confirm?.({ value: [isText ? entry : entry[valueName]], label: [isText ? entry : entry[keyName]], index });
    timer.current = setTimeout(() => onBackdropPress?.(), CLOSE_MS);
  };

  return (
    <BottomModal {...modal} visible={visible} header={title} onCancel={onBackdropPress}>
      <ScrollView style={[styles.list, viewContainer]}>
        {columns?.map((entry, index) => {
          const record = typeof entry === 'string' ? { [keyName]: entry, [valueName]: entry } : entry;
          const isMarked = index === marked;
          return (
            <ChoiceRow
              key={String(record[valueName])}
              label={t(String(record[keyName] ?? ''))}
              desc={typeof record.desc === 'string' ? t(record.desc) : undefined}
              isChosen={isMarked}
              disabled={!!record.disabled}
              onPress={() => choose(entry, index)}
              mark={isMarked ? <SingleChoiceImage /> : <SingleUncheckedImage />}
              style={styles.row}
              wraps
            />
          );
        })}
      </ScrollView>
    </BottomModal>
  );
}

const styles = StyleSheet.create({ list: { flexGrow: 0, flexShrink: 1 }, row: { paddingLeft: 0 } });
