/*
 * Supplies the setting rows that are typed: a number with unit and range, and a plain text such as
 * a password. Keystrokes go to onChange at once, as both the value to write and the text to show.
 * The fields keep a local copy of the typed text, so that formatting or a converted value does not
 * disturb the typing. A message from the caller marks the field as wrong; no range check happens
 * here.
 */
import { useState } from 'react';
import { Text, TextInput, View } from 'react-native';
import { decimalFormatter, msgDescFormatter, numWay } from '../../../base/numbers';
import { registerText } from '../../../device/identity/communicationModule';
import { rangeOf, shownText, titleOf, toRegister, typedNumber, unitOf } from '../../../device/settings/setting';
import { useI18nFormat } from '../../../i18n';
import { useOnChange } from '../../../ui/forms/useOnChange';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { PasswordEye } from '../../../ui/shared/icons/PasswordEye';
import { type RowProps, SettingRow } from './SettingRow';

/**
 * A message that is not empty gives the field its red border and marks it invalid for screen
 * readers.
 */
type Props = RowProps & { message?: string };

/** Some keyboards write a wide minus. */
const plain = (text: string) => text.replace(/^－/, '-').replace(',', '.');

/** A number, written with the decimals of its range once it has some. */
function withAllDecimals(text: string, decimals: number | undefined): string {
  // "12" has no point and stays "12", so a whole number gets no decimals added. "12,5" goes to
  // numWay as "12.5". Text that is no number, or a range without decimals, comes back unchanged.
  const hasPoint = /[.,]/.test(text);
  const padded = hasPoint && decimals && !Number.isNaN(typedNumber(text)) && numWay(plain(text), decimals);
  return padded ? decimalFormatter(padded) : text;
}

/** "[-10.000, 50.000]" is too long for the field: its empty decimals go. */
const shortRange = (text: string) => (text.length > 14 ? text.replace(/\.0+\b/g, '') : text);

/** The field of a number with its unit. Every keystroke counts, so nothing is lost when the page is confirmed. */
export function NumberField({ setting, context, disabled = false, message, onChange, width }: Props & { width?: number | 'full' }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  // Undefined means nobody is typing and the formatted value is shown. With a draft the typed text
  // wins, or a half-written "12." would be reformatted under the cursor.
  const [draft, setDraft] = useState<string>();
  const range = rangeOf(setting, context);
  const unit = unitOf(setting, context);
  const shown = withAllDecimals(shownText(setting, context), range?.decimals);
  // Typing "－5,2" reports "-5.2" but keeps "-5,2" in the field: the minus is mended in both, the
  // comma just in what is reported. toRegister turns the number into what is written, while
  // valueName keeps it as typed.
  const type = (text: string) => {
    const typed = plain(text);
    setDraft(text.replace(/^－/, '-'));
    onChange(setting.key, { value: toRegister(setting, typed, context), valueName: typed });
  };
  return (
    <View style={[styles.field, width === 'full' && styles.below]}>
      <TextInput
        accessibilityLabel={t(titleOf(setting, context))}
        aria-invalid={!!message}
        editable={!disabled}
        // The decimal keyboard has no minus.
        keyboardType="numeric"
        placeholder={disabled ? '--' : msgDescFormatter(shortRange(range?.text ?? ''))}
        placeholderTextColor={colors.placeholder}
        cursorColor={colors.accent}
        value={draft ?? shown}
        onChangeText={type}
        onBlur={() => setDraft(undefined)}
        style={[
          styles.input,
          width === 'full' ? styles.full : !!width && { width },
          disabled && styles.disabled,
          !!message && styles.wrong,
        ]}
      />
      {!!unit && <Text style={styles.unit}>{unit}</Text>}
    </View>
  );
}

/** A number that is typed, beside its title or under it. */
export function SettingNumberItem({ isVertical, ...row }: Props & { isVertical?: boolean }) {
  // Under the title the field fills the row, and beside it the field keeps its fixed width. The
  // row's own suffix is switched off because NumberField already draws the unit.
  const place = isVertical ? { below: <NumberField {...row} width="full" /> } : { end: <NumberField {...row} /> };
  return <SettingRow {...row} suffix={undefined} {...place} />;
}

/** A text that is typed, such as a password. */
export function TextInputCommand({ setting, context, disabled = false, message, onChange }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  // A password starts hidden; other texts start readable and get no eye to change that.
  const [isHidden, setHidden] = useState(!!setting.isPassword);
  const held = registerText(context.values[setting.key]);
  const [text, setText] = useState(held);
  // Typed text lives in local state, so a new value in the context has to be copied in. Without
  // this the field would go on showing the text from its first render.
  useOnChange(held, () => setText(held));
  // Unlike a number, the text is reported without conversion, and the same string serves as value
  // and as name. For a password this means that valueName is readable too.
  const type = (typed: string) => {
    setText(typed);
    onChange(setting.key, { value: typed, valueName: typed });
  };
  return (
    <SettingRow
      setting={setting}
      context={context}
      message={message}
      end={
        <View style={styles.field}>
          <TextInput
            accessibilityLabel={t(titleOf(setting, context))}
            aria-invalid={!!message}
            editable={!disabled}
            secureTextEntry={isHidden}
            autoCapitalize="none"
            autoCorrect={false}
            value={text}
            onChangeText={type}
            style={[styles.input, styles.text, !!message && styles.wrong]}
          />
          {setting.isPassword && <PasswordEye isRevealed={!isHidden} onPress={() => setHidden(!isHidden)} size={20} />}
        </View>
      }
    />
  );
}

/**
 * The field's style list puts `input` first and the variants after it, since later styles win:
 * `full` and `text` turn the alignment to the left, and `wrong` replaces the border colour.
 */
const useStyles = lookStyles((colors, look) => ({
  field: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  below: { marginTop: 6 },
  input: {
    width: 116,
    height: 36,
    paddingHorizontal: 8,
    paddingVertical: 0,
    borderRadius: 6,
    borderWidth: 1,
    borderColor: look === 'new' ? colors.line : '#E4E6EA',
    fontSize: 14,
    textAlign: 'right',
    color: colors.text,
  },
  full: { flex: 1, minWidth: 0, textAlign: 'left' },
  text: { width: 160, textAlign: 'left' },
  disabled: { color: '#969696', backgroundColor: look === 'new' ? colors.fill : colors.page },
  wrong: { borderColor: colors.danger },
  unit: { minWidth: 22, fontSize: 14, color: colors.label },
}));
