import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { NumberItem } from '../../../ui/forms/classic/NumberItem';
import { SelectItem } from '../../../ui/forms/classic/SelectItem';
import { Form } from '../../../ui/forms/newui/Form';
import type { FormFieldOption } from '../../../ui/forms/rules/types';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { type CapacityValues, checkCapacity } from './rules';

type Props = {
  values: CapacityValues;
  isSaving: boolean;
  isLocked: boolean;
  onChange: (values: Partial<CapacityValues>) => void;
  onSubmit: (values: Partial<CapacityValues>) => void;
};

function useFields() {
  const { t } = useI18nFormat();
  const [raw, corrected] = [t('battery.capacity.rawValue'), t('battery.capacity.correctedValue')];
  const options = [
    { value: 'rawValue', text: raw },
    { value: 'correctedValue', text: corrected },
  ];
  const check = (value: unknown) => {
    const key = checkCapacity(value);
    return key && (key === 'base.cannotEmpty' ? `${corrected} ${t(key)}` : t(key));
  };
  return {
    choice: { title: t('overview.batteryCapacity'), isRequired: true, options },
    raw: { title: raw, suffix: 'kWh', readOnly: true, config: { alwaysShowText: true } },
    corrected: { title: corrected, suffix: 'kWh', isRequired: true, maxDecimalLength: 3 },
    check,
  };
}

export function CapacityForm({ values, isSaving, isLocked, onChange, onSubmit }: Props) {
  const { t } = useI18nFormat();
  const { choice, raw, corrected, check } = useFields();
  const [error, setError] = useState<string>();
  const isCorrected = values.capacityType === 'correctedValue';
  // The button takes over what is being typed just before its press, and so before the next render.
  const typed = useRef(values.correctedValue);
  const type = (correctedValue: string) => {
    typed.current = correctedValue;
    setError(check(correctedValue));
    onChange({ correctedValue });
  };
  const finish = () => {
    const problem = isCorrected ? check(typed.current) : undefined;
    if (problem) setError(problem);
    else onSubmit({});
  };
  const choose = (capacityType: unknown) => {
    setError(undefined);
    onChange({ capacityType: capacityType === 'correctedValue' ? capacityType : 'rawValue' });
  };
  // A mended text frees the button at once: nobody leaves the field for it.
  const verify = (text: unknown) => {
    const problem = check(text);
    if (text !== values.correctedValue) setError(problem);
    return problem;
  };
  return (
    <Page hasFields>
      <Card hasRows>
        <SelectItem {...choice} isLast value={values.capacityType} onChange={choose} />
      </Card>
      <Card hasRows>
        <NumberItem {...raw} isLast value={values.rawValue} />
      </Card>
      {isCorrected && (
        <Card hasRows contentStyle={styles.field}>
          <NumberItem
            {...corrected}
            isLast
            keyboardType="decimal-pad"
            value={values.correctedValue}
            verify={verify}
            error={error}
            onChange={type}
          />
        </Card>
      )}
      <Button title={t('base.finish')} disabled={isLocked || !!error} loading={isSaving} onPress={finish} style={styles.button} />
    </Page>
  );
}

export function CapacityFormNew({ values, isSaving, isLocked, onChange, onSubmit }: Props) {
  const { choice, raw, corrected, check } = useFields();
  const options: FormFieldOption[] = [
    { key: 'capacityType', type: 'radio', ...choice, withCard: true, showLastBorder: false },
    { key: 'rawValue', type: 'inputNumber', ...raw },
    {
      key: 'correctedValue',
      type: 'inputNumber',
      ...corrected,
      condition: (_, { capacityType }) => capacityType === 'correctedValue',
      rules: [{ required: true }, { custom: check }],
    },
  ];
  return (
    <Form
      options={options}
      initialValues={values}
      onChange={onChange}
      onSubmit={onSubmit}
      loading={isSaving}
      btnDisabled={isLocked}
      style={styles.dark}
    />
  );
}

const styles = StyleSheet.create({ field: { paddingBottom: 8 }, button: { margin: 16, marginTop: 24 }, dark: { paddingHorizontal: 16 } });
