import { useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useI18nFormat } from '../../i18n';
import { DateWheel, type DateWheelHandle } from '../shared/dates/DateWheel';
import { BottomDrawer } from '../shared/overlays/BottomDrawer';
import { SheetHeader } from './SheetHeader';

type Props = {
  visible: boolean;
  /** The wheels and their order, such as "DD.MM.YYYY". */
  format?: string;
  defaultTime?: string;
  maxDate?: string;
  minDate?: string;
  fullScreen?: boolean;
  cancelText?: string;
  confirmText?: string;
  /** Receives the chosen date's parts, year first. */
  confirm?: (choice: { value: string[] }) => void;
  cancel?: () => void;
  /** After a confirm or a cancel, and for a press beside the drawer: the owner closes it here. */
  onBackdropPress?: () => void;
  itemNumber?: number;
};

/** Chooses a date, a month or a year on the calendar wheel of the light screens. */
export function DatePicker({
  format = 'YYYY-MM-DD',
  defaultTime,
  maxDate,
  minDate,
  fullScreen = false,
  cancelText,
  confirmText,
  confirm,
  cancel,
  onBackdropPress,
  itemNumber: _unused,
  ...rest
}: Props) {
  const { t } = useI18nFormat();
  const wheel = useRef<DateWheelHandle>(null);
  const choose = () => {
    const value = wheel.current?.getDateYMD().split('-');
    if (value) confirm?.({ value });
    onBackdropPress?.();
  };
  return (
    <BottomDrawer {...rest} fullScreen={fullScreen} onBackdropPress={onBackdropPress}>
      <SheetHeader
        cancelText={cancelText || t('base.cancelTxt')}
        confirmText={confirmText || t('base.okTxt')}
        onCancel={() => {
          cancel?.();
          onBackdropPress?.();
        }}
        onConfirm={choose}
        style={styles.header}
        cancelStyle={styles.button}
        confirmStyle={styles.button}
      />
      <DateWheel
        ref={wheel}
        isClassic
        value={defaultTime || undefined}
        minDate={minDate || undefined}
        maxDate={maxDate || undefined}
        format={format.replaceAll('.', '-')}
        {...(fullScreen ? { height: 200, itemHeight: 44 } : { style: styles.wheel })}
      />
    </BottomDrawer>
  );
}

const styles = StyleSheet.create({
  header: { borderBottomColor: '#EFEFEF' },
  button: { fontSize: 16 },
  wheel: { marginBottom: 24 },
});
