import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useFieldChain } from '../../../ui/forms/fieldChain';
import { Form, type FormHandle, type FormProps } from '../../../ui/forms/newui/Form';
import type { FormFieldOption } from '../../../ui/forms/rules/types';

/** The dark page of an account's form. The keyboard's key leads from field to field, and submits at the last. */
export function NewAccountForm({ fields, ...rest }: FormProps & { fields: FormFieldOption[] }) {
  const form = useRef<FormHandle>(null);
  const inChain = useFieldChain(() => form.current?.submit());
  return (
    <View style={styles.page}>
      <Form {...rest} ref={form} options={inChain(fields)} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, paddingHorizontal: 20, paddingTop: 16 } });
