/*
 * Shows the chosen option in a row and opens a bottom sheet of radio buttons to change it. The
 * value belongs to the caller; inside there is just a pending choice, which the radio group
 * displays. `showPickFooter` decides how a choice gets out: with a footer it waits in `held` until
 * confirm hands it to `onConfirm`, and without one `choose` passes it to `onValueChange` and
 * closes the sheet at once.
 */
import { type ReactNode, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  TouchableOpacity,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { useI18nFormat } from '../../i18n';
import { AppTheme } from '../../theme';
import { CustomRadioGroup, type RadioOption } from '../forms/newui/CustomRadioGroup';
import { CustomIcon } from '../shared/icons/icons';
import { ConfirmModalBottom, type ConfirmModalBottomProps } from './ConfirmModalBottom';

type Option<Value> = RadioOption & { value: Value };

type Props<Value> = Omit<ConfirmModalBottomProps, 'visible' | 'header' | 'onConfirm' | 'children' | 'footerComponent'> & {
  /** A translation key. */
  title?: string;
  value?: Value;
  options?: Option<Value>[];
  /** Without a footer: a choice closes the panel. */
  onValueChange?: (value: Value, option: Option<Value>) => void;
  /** With a footer. */
  onConfirm?: (value: Value | undefined) => void;
  showPickFooter?: boolean;
  showPickTitle?: boolean;
  /** Asked before the panel opens; false keeps it shut. */
  pressBefore?: () => unknown;
  disabled?: boolean;
  layout?: 'right' | (string & {});
  labelStyle?: StyleProp<TextStyle>;
  valueStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
  /** Stand in place of the row's own content. */
  children?: ReactNode;
};

/** A title and a value; a press opens a sheet with the options to choose one from. */
export function PickItem<Value>({
  title = '',
  value,
  options = [],
  onValueChange,
  onConfirm,
  showPickFooter = false,
  showPickTitle = true,
  pressBefore,
  disabled = false,
  layout = 'right',
  labelStyle,
  valueStyle,
  style,
  children,
  ...sheet
}: Props<Value>) {
  const { t } = useI18nFormat();
  // Limits the list to 90% of the window less 100, and less 72 more with a footer: 620 or 548 at a
  // height of 800.
  const { height } = useWindowDimensions();
  const [isOpen, setOpen] = useState(false);
  // `value` is kept beside the pending choice to notice when the caller changes it. With 'a' held
  // and 'b' pending, a new value 'c' replaces both before the sheet is drawn. Objects are compared
  // by identity, so one built anew by each render of the caller would discard the pending choice.
  const [held, setHeld] = useState({ value, pending: value });
  if (held.value !== value) setHeld({ value, pending: value });

  // A value without a match shows an empty text; an option with an empty label shows its value.
  const option = options.find((one) => one.value === value);
  const isRight = layout === 'right';
  const press = async () => {
    // Just `false` stops the opening, returned directly or through a promise; undefined or 0 lets
    // it go on.
    if (!pressBefore || (await pressBefore()) !== false) setOpen(true);
  };
  const choose = (next: Value, chosen: Option<Value>) => {
    // Without `onValueChange` there is nobody to tell, so the choice stays pending and the sheet
    // open, even with no footer.
    if (showPickFooter || !onValueChange) {
      setHeld({ value, pending: next });
      return;
    }
    onValueChange(next, chosen);
    setOpen(false);
  };
  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        activeOpacity={0.85}
        disabled={disabled}
        hitSlop={13}
        onPress={press}
        style={[styles.row, isRight ? styles.right : styles.apart, style]}
      >
        {children ?? (
          <>
            <Text style={[styles.label, labelStyle]}>{t(title) + (isRight ? ' ' : '')}</Text>
            <View style={[styles.value, valueStyle]}>
              <Text style={styles.text}>{option?.label || (option ? String(option.value) : '')}</Text>
              <CustomIcon name="app-arrow-next" size={14} color="#969696" />
            </View>
          </>
        )}
      </TouchableOpacity>
      <ConfirmModalBottom
        {...sheet}
        visible={isOpen}
        header={showPickTitle ? title : undefined}
        footerComponent={showPickFooter ? undefined : null}
        onCancel={() => {
          // Forgets a choice that was not confirmed, so the next opening starts from `value`.
          setHeld({ value, pending: value });
          setOpen(false);
        }}
        onConfirm={() => {
          setOpen(false);
          onConfirm?.(held.pending);
        }}
      >
        <View style={[styles.options, { maxHeight: height * 0.9 - 100 - (showPickFooter ? 72 : 0) }]}>
          <CustomRadioGroup options={options} value={held.pending} onValueChange={choose} />
        </View>
      </ConfirmModalBottom>
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  right: { justifyContent: 'flex-end' },
  apart: { justifyContent: 'space-between' },
  label: { color: AppTheme.newLabelColor, fontSize: 14 },
  value: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  text: { flexShrink: 1, color: '#fff', fontSize: 14 },
  options: { marginHorizontal: -20 },
});
