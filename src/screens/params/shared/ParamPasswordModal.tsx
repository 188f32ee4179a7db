/*
 * Collects a password, tests its format on the device and lets the cloud decide whether the caller
 * may go on. The typed text starts as undefined, which separates an untouched field from an
 * emptied one, so no error shows before the first input. The OK button and the keyboard's submit
 * key both lead to the same check, and only a truthy answer from the cloud reaches `onSuccess`.
 * The text lives in this component's state, so a fresh mount starts empty and hidden again.
 */
import { useState } from 'react';
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { passwordFormat } from '../../../base/passwordFormat';
import { paramsApi } from '../../../core/cloud/paramsApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { isValidPwd } from '../../../device/identity/validators';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { FormModal } from '../../../ui/classic/FormModal';
import { PasswordEye } from '../../../ui/shared/icons/PasswordEye';

/** Asks for the password of the grid parameters, which the cloud checks. Mount it for one check. */
export function ParamPasswordModal({ onSuccess, onCancel }: { onSuccess: () => void; onCancel: () => void }) {
  const { t } = useI18nFormat();
  const [password, setPassword] = useState<string>();
  const [isHidden, setHidden] = useState(true);
  const [isBusy, run] = useBusy();
  // While the password is undefined this is false, so the dialog opens without a red line and with
  // OK enabled.
  const isWrong = password !== undefined && !isValidPwd(password);
  // The submit key of the keyboard does not pass through the disabled OK button, so the format has
  // to be tested here again.
  const check = () => {
    // Turns undefined into an empty string, which makes the untouched field count as input and
    // puts it under the format rule. A wrong text is set to itself, which changes nothing and
    // sends nothing.
    if (!password || isWrong) return setPassword(password ?? '');
    run(async () => (await paramsApi.checkPassword(passwordFormat(password))) && onSuccess(), onCancel);
  };
  return (
    <FormModal
      visible
      title={t('password.verify')}
      okButtonDisable={isWrong || isBusy}
      confirmLoading={isBusy}
      onOK={check}
      onCancel={onCancel}
      onBackdropPress={onCancel}
    >
      <View style={styles.body}>
        <Text style={styles.tip}>{t('paramsSet.tip')}</Text>
        <View style={styles.field}>
          <TextInput
            accessibilityLabel={t('password.verify')}
            placeholder={t('login.passwordPlaceholder')}
            placeholderTextColor="#969696"
            cursorColor={AppTheme.buttonColor}
            secureTextEntry={isHidden}
            autoCapitalize="none"
            autoCorrect={false}
            value={password ?? ''}
            onChangeText={setPassword}
            onSubmitEditing={check}
            style={styles.input}
          />
          <PasswordEye isRevealed={!isHidden} onPress={() => setHidden(!isHidden)} />
        </View>
        {isWrong && <Text style={styles.error}>{t('login.newPwdErrorReg')}</Text>}
      </View>
    </FormModal>
  );
}

/**
 * The minimum height of the body holds three lines of tip (54), the field with its margin (60) and
 * one error line (22), 136 in all, so the error can appear without making the dialog grow.
 */
const styles = StyleSheet.create({
  body: { minHeight: 136, alignSelf: 'stretch' },
  tip: { fontSize: 12, lineHeight: 18, color: '#111111' },
  field: {
    height: 40,
    marginTop: 20,
    paddingHorizontal: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderRadius: 8,
    backgroundColor: '#EFEFEF',
  },
  input: { flex: 1, minWidth: 0, height: 40, padding: 0, fontSize: 14, color: '#111111' },
  error: { marginTop: 6, fontSize: 12, lineHeight: 16, color: '#DA4E51' },
});
