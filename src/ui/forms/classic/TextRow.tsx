import type { ReactNode, Ref } from 'react';
import { Platform, type StyleProp, StyleSheet, Text, TextInput, type TextInputProps, type TextStyle } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { showToast } from '../../classic/Toast';
import { CopyIcon } from '../../shared/icons/CopyIcon';
import { type Suffix, suffixContent } from '../suffix';
import { type ItemProps, ItemRow } from './ItemRow';

/** What the rows that are typed into take beside the common properties. */
export type TextRowLook = ItemProps & {
  /** "view" shows the value as plain text. */
  mode?: string;
  placeholder?: string;
  suffix?: Suffix;
  suffixStyle?: StyleProp<TextStyle>;
  canCopy?: boolean;
  /** false hides the title while there is no value. */
  showTitle?: boolean;
  isLoginStyle?: boolean;
  /** Replaces the press that leads into the input. */
  handleJump?: () => void;
};

type Props = TextRowLook & {
  kind: 'text' | 'number';
  /** The value as it is stored, for the clipboard. */
  value?: string | number | null;
  /** The value as it is shown without an input. */
  plainText?: string;
  isGiven: boolean;
  isFocused: boolean;
  /** The title is small and stands above the input. */
  isFloating: boolean;
  collapses?: boolean;
  own?: string | null;
  focus: () => void;
  inputProps: TextInputProps & { ref?: Ref<TextInput> };
  /** Stands at the very end, after the suffix. */
  button?: ReactNode;
};

// These phones draw text fields taller.
const isTallPhone = /xiaomi/i.test((Platform.constants as { Manufacturer?: string } | undefined)?.Manufacturer ?? '');

/** A row of a classic form that is typed into: its title floats up when there is something to show. */
export function TextRow(props: Props) {
  const { kind, value, plainText = '', isGiven, isFocused, isFloating, collapses = true, own, focus, inputProps, button, ...row } = props;
  const {
    mode = 'add',
    placeholder,
    suffix,
    suffixStyle,
    canCopy = false,
    showTitle = true,
    isLoginStyle = false,
    handleJump,
    ...item
  } = row;
  const { t } = useI18nFormat();
  const isPlain = mode === 'view' || !!item.readOnly;
  const unit = suffixContent(suffix, isFocused);
  const hint = placeholder ? t(placeholder) : '';
  const end = !button && !isFloating && hint ? hint : unit;
  return (
    <ItemRow
      {...item}
      kind={kind}
      states={[isFloating && 'show-text', isFocused && 'focus']}
      info={{ title: item.title, closeText: t('message.close') }}
      own={own ?? null}
      showTitle={isGiven || showTitle}
      titleStyle={isLoginStyle && styles.loginTitle}
      rowStyle={[isTallPhone && styles.tall, isLoginStyle && !isFloating && styles.loginRow]}
      onPress={handleJump ?? (() => mode !== 'view' && focus())}
      isButton={!!handleJump}
      end={
        <>
          {canCopy && <CopyIcon value={value} onCopied={(text) => showToast({ title: text, type: 'success' })} />}
          {typeof end === 'string' ? <Text style={[styles.end, end === unit && suffixStyle]}>{end}</Text> : end}
          {button}
        </>
      }
    >
      {!isPlain && (
        <TextInput
          accessibilityLabel={item.title}
          selectionColor={AppTheme.buttonColor}
          cursorColor={AppTheme.buttonColor}
          placeholderTextColor="#969696"
          {...inputProps}
          placeholder={isFloating ? hint : ''}
          editable={!item.disabled}
          style={[
            styles.input,
            isTallPhone && styles.tallInput,
            item.disabled && styles.disabled,
            collapses && !isFloating && styles.collapsed,
          ]}
        />
      )}
      {isPlain && (isGiven || !collapses) && (
        <Text numberOfLines={1} style={styles.plain}>
          {plainText}
        </Text>
      )}
    </ItemRow>
  );
}

const styles = {
  ...StyleSheet.create({ disabled: { color: AppTheme['--color-sm'] }, collapsed: { height: 1, paddingVertical: 0, opacity: 0 } }),
  ...myStyleSheet.create({
    input: { fontSize: 16, paddingVertical: 4, paddingHorizontal: 0, color: AppTheme.fontColor1, width: '100%' },
    tallInput: { paddingVertical: 0 },
    plain: { fontSize: 16, lineHeight: 24, color: AppTheme.fontColor1 },
    end: { fontSize: 16, color: '#969696', marginLeft: 8 },
    tall: { paddingBottom: 4 },
    loginTitle: { fontSize: 14, color: '#969696' },
    loginRow: { paddingTop: 30 },
  }),
};
