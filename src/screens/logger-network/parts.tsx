/*
 * Holds what the Wi-Fi and LAN forms share: the footer with its buttons and a text field that fits
 * either look. The page owns the texts and works out the messages; a TextField adds just the
 * memory of whether it was touched, which decides when a message appears. FormFooter reads from
 * the params what its button says and whether setup can be put off.
 */
import { useState } from 'react';
import { StyleSheet, type TextInputProps, TouchableOpacity } from 'react-native';
import { navigate } from '../../base/navigationRef';
import { useI18nFormat } from '../../i18n';
import type { TextKey } from '../../i18n/rows';
import { TextItem } from '../../ui/forms/classic/TextItem';
import { CustomInput } from '../../ui/forms/newui/CustomInput';
import { Button } from '../../ui/look/Button';
import { useLook } from '../../ui/look/look';
import { Text } from '../../ui/look/Text';
import { usePress } from '../../ui/shared/press/usePress';
import type { NetworkParams } from './shared/params';

export function Link({ title, onPress }: { title: string; onPress: () => void }) {
  // The handler is called without arguments below, which keeps the touch event from being passed
  // on to `onPress`.
  const press = usePress(onPress);
  return (
    <TouchableOpacity accessibilityRole="button" onPress={() => press()} style={styles.link}>
      <Text color="accent">{title}</Text>
    </TouchableOpacity>
  );
}

/** Adds the logger without changing its network. Only where there is something to add. */
export function SetupLater({ params: { device, stationId, from, isFromDirect, wifiQuickAccess } }: { params: NetworkParams }) {
  const { t } = useI18nFormat();
  // Either flag makes this render nothing, so FormFooter can include it without a condition of its
  // own.
  if (isFromDirect || wifiQuickAccess) return null;
  return (
    <Link title={t('captureRods.setupLater')} onPress={() => navigate('/station/device/addCaptureRods', { device, stationId, from })} />
  );
}

/** The buttons below the Wi-Fi and the LAN form. */
export function FormFooter({ params, isWriting, onSubmit }: { params: NetworkParams; isWriting: boolean; onSubmit: () => void }) {
  const { t } = useI18nFormat();
  return (
    <>
      <Button title={t(params.isFromDirect ? 'base.affirm' : 'base.next')} loading={isWriting} onPress={onSubmit} />
      <SetupLater params={params} />
    </>
  );
}

type FieldProps = Pick<TextInputProps, 'keyboardType'> & {
  title: TextKey;
  placeholder?: TextKey;
  type?: 'password';
  value: string;
  onChange: (text: string) => void;
  /** What is wrong with the text; told once the user has typed, left the field or, with `isSubmitted`, confirmed. */
  message?: string;
  isSubmitted?: boolean;
  disabled?: boolean;
};

/**
 * One object for all renders; written inline it would be a new prop each time.
 */
const LABEL_ABOVE = { alwaysShowText: true };

/** A text field in the page's look. */
export function TextField({ title, placeholder, message, isSubmitted, onChange, ...field }: FieldProps) {
  const { t } = useI18nFormat();
  const look = useLook();
  const [isTouched, setTouched] = useState(false);
  // A required field is empty when a form opens, so its message waits until the field was touched
  // or the form confirmed. From then on it follows the text and vanishes once `message` is
  // undefined.
  const error = isTouched || isSubmitted ? message : undefined;
  const common = {
    ...field,
    title: t(title),
    error,
    autoCapitalize: 'none' as const,
    // The `onChange` called inside is the prop from the enclosing function, not this method, so
    // there is no recursion.
    onChange(text: string) {
      setTouched(true);
      onChange(text);
    },
    onBlur: () => setTouched(true),
  };
  // CustomInput gets the placeholder as a translation key, while TextItem gets the translated
  // text.
  if (look === 'new') return <CustomInput {...common} allowClear autoCorrect={false} placeholder={placeholder} />;
  // `verify` ignores the text it is given and returns the message already worked out by the page,
  // so both looks follow the same rules.
  return <TextItem {...common} config={LABEL_ABOVE} verify={() => error} placeholder={placeholder && t(placeholder)} />;
}

const styles = StyleSheet.create({ link: { alignSelf: 'center', justifyContent: 'center', minHeight: 44, paddingHorizontal: 16 } });
