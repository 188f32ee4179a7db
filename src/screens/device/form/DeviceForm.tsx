import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { FormLegacy, type FormLegacyHandle } from '../../../ui/forms/classic/FormLegacy';
import { Form } from '../../../ui/forms/newui/Form';
import type { FormValues } from '../../../ui/forms/rules/types';
import { Button } from '../../../ui/look/Button';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { PageFrame } from '../../../ui/look/PageFrame';
import type { ControlRight } from '../../../ui/shared/rights/permissions';
import type { Field } from './fields';
import { classicRow, newField } from './kitFields';

type Props<Values> = {
  fields: Field[];
  values: Values;
  onChange: (values: Values) => void;
  /** Called when every shown field has passed its check. */
  onSubmit: (values: Values) => void;
  /** The key of the button's text, in the classic and the new look. */
  submitText?: [classic: string, newLook: string];
  action?: ControlRight;
  isBusy?: boolean;
  above?: ReactNode;
  below?: ReactNode;
  /** The classic look's heading of the fields. */
  title?: string;
  /** The classic look puts a cancel button beside the other. */
  onCancel?: () => void;
};

/** A page with a form, drawn by the form kit of its look. */
export function DeviceForm<Values extends FormValues>(props: Props<Values>) {
  const { fields, values, action, isBusy = false, above, below, title, onCancel, submitText = ['confirm', 'base.finish'] } = props;
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const form = useRef<FormLegacyHandle>(null);
  const onChange = (next: FormValues) => props.onChange(next as Values);
  const onSubmit = (checked: FormValues) => props.onSubmit(checked as Values);

  if (isNew)
    return (
      <PageFrame>
        <Form
          options={fields.map(newField)}
          initialValues={values}
          onChange={onChange}
          onSubmit={onSubmit}
          submitText={submitText[1]}
          action={action}
          loading={isBusy}
          renderBeforForm={above}
          renderBeforeSubmit={below}
          style={styles.dark}
        />
      </PageFrame>
    );

  const submit = () => form.current && !form.current.verifyForm() && onSubmit(form.current.values);
  const footer = (
    <Buttons onCancel={onCancel}>
      <Button title={t(submitText[0])} action={action} loading={isBusy} onPress={submit} />
    </Buttons>
  );
  return (
    <Page hasFields footer={footer}>
      {above}
      <FormLegacy ref={form} pure title={title} options={fields.map(classicRow)} value={values} onChange={onChange} disabled={isBusy} />
      {below}
    </Page>
  );
}

/** A page's main button, with a cancel button beside it when there is `onCancel`. */
export function Buttons({ onCancel, children }: { onCancel?: () => void; children: ReactNode }) {
  const { t } = useI18nFormat();
  if (!onCancel) return children;
  return (
    <View style={styles.pair}>
      <View style={styles.half}>
        <Button kind="secondary" title={t('base.cancelTxt')} onPress={onCancel} />
      </View>
      <View style={styles.half}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  dark: { paddingHorizontal: 16 },
  pair: { flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
});
