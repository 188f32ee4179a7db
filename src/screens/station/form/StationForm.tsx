import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { userInfo } from '../../../base/records';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { FormLegacy } from '../../../ui/forms/classic/FormLegacy';
import { Form } from '../../../ui/forms/newui/Form';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import type { ControlRight } from '../../../ui/shared/rights/permissions';
import { useUser } from '../useUser';
import { classicRows, type Limits, newSections, REMARK_LENGTH } from './fields';
import { choicesIn, type StationValues } from './stationValues';

type Props = {
  values: StationValues;
  limits: Limits;
  action: ControlRight;
  isBusy: boolean;
  /** Takes some of the values, or all. */
  onChange: (values: StationValues) => void;
  /** Without it the form has no button. */
  onSubmit?: (values: StationValues) => void;
};

/** The form that describes a station, under create and edit, for owners and installers, in both looks. */
export function StationForm({ values, limits, action, isBusy, onChange, onSubmit }: Props) {
  const { t } = useI18nFormat();
  const { isOwner } = useUser();
  const stationTypes = useAppSelector(({ common }) => common.stationTypeList);
  useReturnedValue((answer: object) => onChange(choicesIn(answer)));
  const context = { ...limits, t, isOwner, stationTypes, datePattern: userInfo.dateType || 'YYYY-MM-DD' };
  const common = { action, loading: isBusy, disabled: isBusy, onChange };

  if (useLook() === 'new') {
    return (
      <Form
        {...common}
        useKeyboardController
        layout="horizontal"
        options={newSections(context)}
        initialValues={values}
        showButton={!!onSubmit}
        onSubmit={onSubmit}
        style={styles.dark}
      />
    );
  }
  const isEditable = !isBusy && !limits.locked.includes('remark');
  return (
    <FormLegacy
      {...common}
      hasPullRefresh={false}
      options={classicRows(context)}
      value={values}
      showBtn={!!onSubmit}
      onConfirm={onSubmit}
      afterCard={<Remark text={values.remark ?? ''} isEditable={isEditable} onChange={(remark) => onChange({ remark })} />}
    />
  );
}

function Remark({ text, isEditable, onChange }: { text: string; isEditable: boolean; onChange: (text: string) => void }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  // Set only for the moment of focus: a cursor that is held in place could not be moved.
  const [selection, setSelection] = useState<{ start: number; end: number }>();
  return (
    <View style={styles.remark}>
      <Text kind="title">{t('device.notes')}</Text>
      <TextInput
        accessibilityLabel={t('device.notes')}
        multiline
        editable={isEditable}
        value={text}
        onChangeText={onChange}
        maxLength={REMARK_LENGTH}
        placeholder={t('base.pleaseEnter')}
        placeholderTextColor={colors.placeholder}
        selection={selection}
        onFocus={() => setSelection({ start: text.length, end: text.length })}
        onSelectionChange={() => setSelection(undefined)}
        style={[styles.input, { color: colors.text }]}
      />
      <Text kind="hint" style={styles.counter}>{`${text.length}/${REMARK_LENGTH}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  dark: { paddingHorizontal: 16 },
  remark: { paddingVertical: 16, gap: 8 },
  input: { height: 96, padding: 0, fontSize: 14, textAlignVertical: 'top' },
  counter: { textAlign: 'right' },
});
