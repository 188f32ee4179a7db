/*
 * Draws one field of a form by choosing a control from the type in the field's record. Visibility
 * is settled first; then the value, the error and a reporter bound to the field's key are merged
 * with the record into one set of props. Custom, checkbox, radio and inputNumber fields have
 * branches of their own, a table serves the other special types, and whatever is left becomes a
 * text input. The form keeps the values: a change goes up through `handleValueChange` and comes
 * back in `formData`.
 */
import type { ComponentType } from 'react';
import { Text, View } from 'react-native';
import { myStyleSheet } from '../../../theme/style';
import { Card } from '../../newui/Card';
import type { FormErrors, FormFieldOption, FormValues } from '../rules/types';
import { CustomCheckboxGroup } from './CustomCheckboxGroup';
import { CustomInput } from './CustomInput';
import { CustomRadioGroup } from './CustomRadioGroup';
import { DateField } from './DateField';
import type { FieldLayout } from './FieldFrame';
import { ImageField } from './ImageField';
import { NumberInput } from './NumberInput';
import { PagePick } from './PagePick';
import { PickField } from './PickField';
import { SwitchField } from './SwitchField';
import { TextArea } from './TextArea';

export type FormItemProps = {
  field: FormFieldOption;
  formData?: FormValues;
  errors?: FormErrors;
  handleValueChange: (key: string, value: unknown) => void;
  shouldShowField?: (field: FormFieldOption) => boolean;
  layout?: FieldLayout;
  index?: number;
  showRedStarForRequired?: boolean;
};

/** A field of a form as its record describes it. */
export const FormItem = (props: FormItemProps) => (
  <View>
    <FieldControlRenderer {...props} />
  </View>
);

// The members of a field record reach its control under their own names, whatever the control.
// biome-ignore lint/suspicious/noExplicitAny: see above
type Control = ComponentType<any>;

const CONTROLS: Record<string, Control | undefined> = {
  switch: SwitchField,
  date: DateField,
  pick: PickField,
  page: PagePick,
  image: ImageField,
  textarea: TextArea,
};

const KEYBOARDS: Record<string, string | undefined> = { email: 'email-address', number: 'numeric' };

export function FieldControlRenderer({
  field,
  formData = {},
  errors = {},
  handleValueChange,
  shouldShowField = () => true,
  layout = 'vertical',
  showRedStarForRequired = true,
}: FormItemProps) {
  // Nothing is drawn for a hidden field, but the `View` that `FormItem` puts around it stays,
  // empty.
  if (!shouldShowField(field)) return null;
  const { key, type = 'text', ...members } = field;
  const value = formData[key];
  const report = (next: unknown) => handleValueChange(key, next);
  // The record's members come last and win: a `layout` in the record replaces the one given to the
  // whole form.
  const props = { value, keyName: key, onChange: report, error: errors[key], layout, showRedStarForRequired, ...members };

  if (type === 'custom') return <>{field.render?.(value, report)}</>;
  if (type === 'checkbox') return <CustomCheckboxGroup {...(props as object)} value={value as unknown[]} onValueChange={report} />;
  if (type === 'radio') {
    // `value` and `onValueChange` follow the spread here, so the record cannot replace them.
    const group = (
      <CustomRadioGroup {...(props as object)} refreshable={false} value={value} onValueChange={report} borderBottom={!!field.withCard} />
    );
    if (!field.withCard) return group;
    return (
      <>
        {!!field.title && <Text style={styles.title}>{field.title}</Text>}
        <Card radius={12} style={styles.card}>
          {group}
        </Card>
      </>
    );
  }
  // The first argument alone: the second is the field's own message, and the form has its rules.
  if (type === 'inputNumber')
    return <NumberInput {...(props as object)} keyboardType="numeric" onChange={(text) => (props.onChange as typeof report)(text)} />;

  const Special = CONTROLS[type];
  if (Special) return <Special {...props} type={type} />;

  // The names before `...input` are taken out to keep them from the text input. A type without an
  // entry in `KEYBOARDS`, such as "text", gets the default keyboard, while "number" gets the
  // numeric one.
  const { keyName, isRequired, isShown, condition, titleName, renderAfterItem, fields, collapsible, ...input } = props;
  return <CustomInput {...(input as object)} type={type} keyboardType={(KEYBOARDS[type] ?? 'default') as 'default'} />;
}

const styles = myStyleSheet.create({
  title: { color: '#fff', fontSize: 14, marginTop: 24, marginBottom: 12 },
  card: { margin: 0 },
});
