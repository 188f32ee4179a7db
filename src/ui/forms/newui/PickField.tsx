/*
 * Joins a value field, which shows the chosen option, to a single-choice `ListPicker` that opens
 * from it. The owner's `value` is an option key: it is looked up to find the text, and a new
 * choice is reported as a key again.
 */
import { Keyboard, type LayoutChangeEvent } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { type FieldOption, panelOptions } from '../rules/optionPanel';
import { FieldStyles } from './fieldStyles';
import { ListPicker, type ListPickerProps } from './ListPicker';
import { ValueField, type ValueFieldProps } from './ValueField';

export type PickFieldProps = ValueFieldProps & {
  options?: FieldOption[] | null;
  value?: unknown;
  onChange?: (value: unknown) => void;
  /** What matches no option reads "please select". */
  showPleaseSelect?: boolean;
  /**
   * Spread over the defaults for the sheet, so a `title` here replaces the field's. The single
   * choice and the missing confirm button are set after it and stay.
   */
  config?: Pick<ListPickerProps, 'hideHeader' | 'layout' | 'title' | 'showHeaderBtn' | 'pressBefore'>;
  readOnly?: boolean;
  onLayout?: (event: LayoutChangeEvent) => void;
};

/** A field whose value is one option of a short list. */
export function PickField({
  options,
  value,
  onChange,
  showPleaseSelect = false,
  config,
  disabled = false,
  readOnly = false,
  ...field
}: PickFieldProps) {
  const { t } = useI18nFormat();
  const rows = panelOptions(options);
  // The comparison is strict: the value "1" does not find an option with the key 1.
  const chosen = rows.find(({ key }) => key === value);
  const text = chosen?.header ?? (showPleaseSelect ? t('base.pleaseSelect') : '');
  const isLocked = disabled || readOnly;
  // A locked field dims its text in this layout alone, whereas `disabled` fades the whole field in
  // either.
  const isHorizontal = field.layout === 'horizontal';
  return (
    <ListPicker
      hideHeader={false}
      showHeaderBtn={false}
      layout="single"
      title={field.title}
      {...config}
      hideHeaderConfirmBtn
      maxCount={1}
      options={rows}
      value={[{ header: text, key: value }]}
      disabled={isLocked}
      onClick={Keyboard.dismiss}
      onChange={([option]) => onChange?.(option?.key)}
      trigger={(open) => (
        <ValueField
          {...field}
          text={text}
          textStyle={isLocked && isHorizontal && dimmedText}
          isLocked={isLocked}
          onPress={open}
          style={disabled && dimmedField}
          boxStyle={!isHorizontal && FieldStyles.verticalFieldContentPick}
        />
      )}
    />
  );
}

const dimmedText = { color: 'rgba(127, 132, 137, 0.6)' };
const dimmedField = { opacity: 0.45 };
