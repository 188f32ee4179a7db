import { type ReactNode, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useReturnedValue } from '../../core/hooks/returnValue';
import { useI18nFormat } from '../../i18n';
import type { TextKey } from '../../i18n/rows';
import { useFieldChain } from '../forms/fieldChain';
import { type FormHandle, Form as NewForm } from '../forms/newui/Form';
import type { FormValues } from '../forms/rules/types';
import type { ControlRight } from '../shared/rights/permissions';
import { ClassicForm } from './ClassicForm';
import { type Field, type FormKind, isTyped, newField, sectionsOf } from './field';
import { useLook } from './look';
import { PageFrame } from './PageFrame';

export type FormProps<Values> = {
  fields: Field<keyof Values & string>[];
  values: Values;
  /** Takes all values, after each change. */
  onChange: (values: Values) => void;
  /** Called when every shown field has passed its check. Without it the form has no button. */
  onSubmit?: (values: Values) => void;
  submitText?: TextKey;
  action?: ControlRight;
  isBusy?: boolean;
  /** The button takes no press. */
  isLocked?: boolean;
  /**
   * "account" is for what a user proves or changes: the keyboard's key leads from field to field, and submits at the last.
   * "long" is for many fields: they stand close together, and in the classic look as one list, with the button at its end.
   */
  kind?: FormKind;
  above?: ReactNode;
  below?: ReactNode;
  aboveButton?: ReactNode;
  /** The classic look puts a cancel button beside the other. */
  onCancel?: () => void;
};

/** A page with a form, drawn by the form kit of its look. */
export function Form<Values extends object>(props: FormProps<Values>) {
  const Kit = useLook() === 'new' ? InNewLook : ClassicForm;
  const fields = props.fields.filter(({ isShown }) => isShown !== false);
  // A page on which a value is chosen tells it to the field, or hands it back under the field's key.
  useReturnedValue((answer: object) => {
    const chosen = Object.entries(answer).filter(([name]) => fields.some(({ type, key }) => type === 'page' && key === name));
    if (chosen.length) props.onChange({ ...props.values, ...Object.fromEntries(chosen) });
  });
  // The kits keep any value under any key; which there are is known from the fields.
  return <Kit {...(props as unknown as FormProps<FormValues>)} fields={fields} />;
}

function InNewLook({ fields, kind, values, onChange, onSubmit, submitText, action, isBusy, isLocked, ...around }: FormProps<FormValues>) {
  const { t } = useI18nFormat();
  const form = useRef<FormHandle>(null);
  const inChain = useFieldChain(() => form.current?.submit());
  const isAccount = kind === 'account';
  const inRows = kind === 'long' || (isAccount && !fields.some(isTyped));
  const options = sectionsOf(fields).flatMap(({ title, fields }) => {
    const own = fields.map((field) => newField(field, kind));
    return title ? { key: title, title: t(title), fields: own } : isAccount ? inChain(own) : own;
  });
  return (
    <PageFrame>
      <NewForm
        ref={form}
        options={options}
        initialValues={values}
        onChange={onChange}
        onSubmit={onSubmit}
        showButton={!!onSubmit}
        submitText={submitText}
        action={action}
        loading={isBusy}
        btnDisabled={isLocked}
        layout={inRows ? 'horizontal' : 'vertical'}
        showRedStarForRequired={!isAccount}
        useKeyboardController={kind === 'long'}
        renderBeforForm={around.above}
        renderBeforeSubmit={
          <>
            {around.below}
            {around.aboveButton}
          </>
        }
        style={isAccount ? styles.account : styles.sides}
      />
    </PageFrame>
  );
}

const styles = StyleSheet.create({ sides: { paddingHorizontal: 16 }, account: { paddingHorizontal: 20, paddingTop: 16 } });
