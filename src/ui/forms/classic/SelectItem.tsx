/*
 * Shows the header of the chosen option in a row and, unless the type is "customize-pick", makes
 * that row the trigger of a SelectPanel. The same draw function serves both cases; only the panel
 * hands it a function to open the list. isOpen follows the panel's callbacks to give the row its
 * focused look, and message holds the owner's error until a choice clears it.
 */
import { type ReactNode, useState } from 'react';
import { Keyboard } from 'react-native';
import { isGiven } from '../../../base/values';
import { useI18nFormat } from '../../../i18n';
import { type FieldOption, panelOptions } from '../rules/optionPanel';
import { useOnChange } from '../useOnChange';
import type { ItemProps } from './ItemRow';
import { SelectPanel, type SelectPanelProps } from './SelectPanel';
import { RowArrow, ValueRow } from './ValueRow';

export type SelectItemProps = ItemProps & {
  /** "pick" opens the list; "customize-pick" only shows its value. */
  type?: string;
  options?: FieldOption[] | null;
  value?: unknown;
  placeholder?: string;
  /** What matches no option reads "please select". */
  showPleaseSelect?: boolean;
  messageTitle?: string;
  /**
   * Can replace the header settings, layout and title, but not maxCount, options, value, disabled
   * or the handlers, which are set after it.
   */
  config?: Partial<SelectPanelProps>;
  suffix?: ReactNode;
  onChange?: (value: unknown) => void;
};

/** A row of a classic form whose value is one option of a short list. */
export function SelectItem(props: SelectItemProps) {
  const { type = 'pick', options, value, placeholder, showPleaseSelect = false, messageTitle, config, suffix, onChange, ...row } = props;
  const { t } = useI18nFormat();
  const [isOpen, setOpen] = useState(false);
  const [message, setMessage] = useState(row.error);
  useOnChange(row.error, () => setMessage(row.error));

  const isShownOnly = type === 'customize-pick';
  const rows = panelOptions(options);
  const ownHeader = isShownOnly ? (value as { header?: string } | undefined)?.header : undefined;
  // Keys are compared strictly: with a row of key 1 and header "On", the value 1 shows "On", while
  // "1" finds nothing and gives "please select" or an empty text.
  const text = ownHeader ?? rows.find(({ key }) => key === value)?.header ?? (showPleaseSelect ? t('base.pleaseSelect') : '');

  const draw = (open?: () => void) => (
    <ValueRow
      {...row}
      kind="select"
      states={[isOpen && 'focus']}
      text={text}
      isShowing={isOpen || isGiven(value)}
      isGreyed={row.readOnly || row.disabled}
      placeholder={placeholder ?? (showPleaseSelect ? t('base.pleaseSelect') : undefined)}
      suffix={suffix ?? <RowArrow layout={row.layout} />}
      infoTitle={messageTitle}
      own={message}
      onPress={open}
    />
  );
  if (isShownOnly) return draw();
  return (
    <SelectPanel
      hideHeader
      showHeaderBtn={false}
      layout="single"
      title={row.title}
      {...config}
      maxCount={1}
      options={rows}
      value={[{ header: text, key: value }]}
      disabled={row.disabled || row.readOnly}
      onClick={() => {
        // A field edited before may still have the keyboard up, which would otherwise stay while
        // the list is open.
        Keyboard.dismiss();
        setOpen(true);
      }}
      onChange={([option]) => {
        // The owner gets the key alone, or undefined when the panel reports an empty choice.
        onChange?.(option?.key);
        setOpen(false);
        setMessage(null);
      }}
      onClose={() => setOpen(false)}
      trigger={draw}
    />
  );
}
