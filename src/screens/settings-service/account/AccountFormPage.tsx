/*
 * Lays out a classic account form with its own button in a footer. The caller owns the values and
 * errors and passes them through to FormLegacy, while this page keeps a ref to the form to check
 * and read it. The button and the end of the keyboard's field chain share one submit function, so
 * both go through the same check.
 */
import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FormLegacy, type FormLegacyHandle, type FormLegacyProps } from '../../../ui/forms/classic/FormLegacy';
import { KeyboardFormBody } from '../../../ui/forms/classic/KeyboardFormBody';
import { useFieldChain } from '../../../ui/forms/fieldChain';
import type { FormItemOption, FormValues } from '../../../ui/forms/rules/types';
import { Button } from '../../../ui/look/Button';

/**
 * The picked properties reach FormLegacy untouched through rest, so the caller must keep the
 * values up to date in onChange.
 */
type Props = Pick<FormLegacyProps, 'value' | 'error' | 'onChange' | 'before'> & {
  rows: FormItemOption[];
  buttonText: string;
  isBusy: boolean;
  /** Called with valid values only. */
  onSubmit: (values: FormValues) => void;
  belowForm?: ReactNode;
  aboveButton?: ReactNode;
};

/** The classic page of an account's form: titled rows without required marks, and the button at the foot. */
export function AccountFormPage({ rows, buttonText, isBusy, onSubmit, belowForm, aboveButton, ...rest }: Props) {
  const { bottom } = useSafeAreaInsets();
  const form = useRef<FormLegacyHandle>(null);
  // A truthy answer from verifyForm means an error and stops here. The values are read from the
  // form's handle at that moment, and before the form is mounted a submit does nothing.
  const submit = () => {
    if (form.current && !form.current.verifyForm()) onSubmit(form.current.values);
  };
  const inChain = useFieldChain(submit);
  const footer = (
    <View style={[styles.footer, { paddingBottom: bottom + 20 }]}>
      {aboveButton}
      <Button title={buttonText} loading={isBusy} onPress={submit} />
    </View>
  );
  return (
    <KeyboardFormBody footer={footer}>
      <FormLegacy {...rest} ref={form} pure showBtn={false} options={inChain(rows.map((row) => ({ ...row, showRequired: false })))} />
      {belowForm}
    </KeyboardFormBody>
  );
}

const styles = StyleSheet.create({ footer: { padding: 16, gap: 20 } });
