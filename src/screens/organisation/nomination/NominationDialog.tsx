/*
 * Asks for the two numbers of a nomination and submits them. The text lives with the caller: each
 * field reports a changed copy of the whole form through `onChange`, and the errors are worked out
 * anew from it on each render. While an error stands the OK button is off, so `submit` makes no
 * check of its own. Scanning and closing are left to the caller as well.
 */
import type { ReactNode } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { addDexNomination } from '../../../core/cloud/organisationApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { isValidSN } from '../../../device/identity/validators';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { FormModal } from '../../../ui/classic/FormModal';
import { IconButton } from '../../../ui/classic/IconButton';
import { Text } from '../../../ui/look/Text';

export type NominationForm = { sn: string; nmi: string };

type Props = {
  visible: boolean;
  form: NominationForm;
  onChange: (form: NominationForm) => void;
  onScan: () => void;
  onClose: () => void;
  onAdded: () => void;
};

const notes = ['dex.message1', 'dex.message2', 'dex.message3', 'dex.message4'];

export function NominationDialog({ visible, form, onChange, onScan, onClose, onAdded }: Props) {
  const { t } = useI18nFormat();
  const [isBusy, run] = useBusy();
  // `onAdded` runs after the request has succeeded; on a rejection it is skipped, so the caller
  // does not close the dialog and the input stays for another try.
  const submit = () => run(() => addDexNomination(form).then(onAdded));

  const enterNmi = t('dex.enterNmi');
  // An empty `sn` asks for input, while a text that fails `isValidSN` gets the message about the
  // format. `nmi` needs just some text, whatever its form.
  const snError = isValidSN(form.sn) ? '' : t(form.sn ? 'device.snFormat' : 'enter.sn');
  const nmiError = form.nmi ? '' : enterNmi;
  return (
    <FormModal
      visible={visible}
      title={t('dex.newProposal')}
      onOKText={t('submit')}
      onOK={submit}
      disabled={isBusy}
      okButtonDisable={!!snError || !!nmiError}
      onBackdropPress={onClose}
      containerStyle={styles.dialog}
    >
      <Field label="SN" value={form.sn} hint={t('enter.sn')} error={snError} onChange={(sn) => onChange({ ...form, sn })}>
        <IconButton icon="icon_app_scan_24" label="base.scan" onPress={onScan} />
      </Field>
      <Field label="NMI" value={form.nmi} hint={enterNmi} error={nmiError} onChange={(nmi) => onChange({ ...form, nmi })} />
      {notes.map((note, index) => (
        <Text key={note} kind="hint">{`${index + 1}. ${t(note)}`}</Text>
      ))}
    </FormModal>
  );
}

type FieldProps = { label: string; value: string; hint: string; error: string; onChange: (text: string) => void; children?: ReactNode };

/**
 * `children` sit inside the box behind the input, as the scan button does. The error line is
 * rendered even when it is empty; with its minimum height, what stands below keeps its place as a
 * one-line message comes and goes.
 */
const Field = ({ label, value, hint, error, onChange, children }: FieldProps) => (
  <View>
    <Text kind="label">{label}</Text>
    <View style={styles.box}>
      <TextInput
        accessibilityLabel={label}
        value={value}
        placeholder={hint}
        placeholderTextColor={AppTheme.placeholderColor}
        autoCapitalize="characters"
        autoCorrect={false}
        onChangeText={onChange}
        style={styles.input}
      />
      {children}
    </View>
    <Text kind="hint" color="danger" style={styles.error}>
      {error}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  dialog: { width: '85%' },
  box: { height: 40, flexDirection: 'row', marginTop: 4, borderRadius: 8, backgroundColor: AppTheme.bgSelectColor },
  input: { flex: 1, minWidth: 0, paddingHorizontal: 12, fontSize: 14, color: AppTheme.fontTitlePrimary },
  error: { minHeight: 26 },
});
