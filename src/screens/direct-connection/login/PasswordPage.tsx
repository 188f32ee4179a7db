import { type ReactNode, useRef } from 'react';
import { Text, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { myStyleSheet } from '../../../theme/style';
import { TButton } from '../../../ui/classic/TButton';
import { FormLegacy, type FormLegacyHandle } from '../../../ui/forms/classic/FormLegacy';
import { KeyboardFormBody } from '../../../ui/forms/classic/KeyboardFormBody';
import type { FormErrors, FormItemOption } from '../../../ui/forms/rules/types';
import { useSafeBottomHeight } from '../../../ui/newui/useSafeBottomHeight';

interface Props<Values> {
  /** Above the fields. */
  children?: ReactNode;
  rows: FormItemOption[];
  value: Values;
  error: FormErrors;
  onChange: (value: Values) => void;
  /** The rule that a new password follows. */
  tip?: string;
  isSaving: boolean;
  onFinish: (value: Values) => void;
}

/** A page that sets a password of the device: its fields, and a button that stays above the keyboard. */
export function PasswordPage<Values extends object>({ children, rows, value, error, onChange, tip, isSaving, onFinish }: Props<Values>) {
  const { t } = useI18nFormat();
  const bottom = useSafeBottomHeight();
  const form = useRef<FormLegacyHandle>(null);
  const finish = () => {
    if (form.current && !form.current.verifyForm()) onFinish(form.current.values as Values);
  };
  return (
    <KeyboardFormBody
      style={styles.page}
      footer={
        <View style={[styles.footer, { paddingBottom: bottom }]}>
          {!!tip && <Text style={styles.tip}>{tip}</Text>}
          <TButton title={t('base.finish')} loading={isSaving} onPress={finish} />
        </View>
      }
    >
      {children}
      <FormLegacy
        ref={form}
        pure
        noShadow
        showAllLines
        mode="edit"
        options={rows}
        value={value as Record<string, unknown>}
        error={error}
        onChange={(next) => onChange(next as Values)}
      />
    </KeyboardFormBody>
  );
}

const styles = myStyleSheet.create({
  page: { backgroundColor: '#fff' },
  footer: { paddingHorizontal: 16, paddingTop: 10, backgroundColor: '#fff' },
  tip: { marginBottom: 12, fontSize: 12, lineHeight: 18, color: '#646464' },
});
