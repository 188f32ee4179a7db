/*
 * Lets the user type an access point name, starting from a text that the parent supplies. That
 * text also decides whether the dialog is open, so the parent has to take it back after a confirm
 * or a cancel; nothing here closes the dialog. Typing changes only a local copy, and the parent
 * gets the trimmed name on confirm.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { textToBytes } from '../../../device/link/values';
import { useI18nFormat } from '../../../i18n';
import { ConfirmModal } from '../../../ui/classic/ConfirmModal';
import { TextItem } from '../../../ui/forms/classic/TextItem';
import { useOnChange } from '../../../ui/forms/useOnChange';
import { Text } from '../../../ui/look/Text';

/** What the register holds, in bytes. */
const LONGEST = 40;
const LABEL_ABOVE = { alwaysShowText: true };

interface Props {
  /** The dialog is open while there is a text to start with. */
  startsWith: string | undefined;
  onConfirm: (name: string) => void;
  onCancel: () => void;
}

/** An access point that is not in the list. */
export function CustomApnDialog({ startsWith, onConfirm, onCancel }: Props) {
  const { t } = useI18nFormat();
  const [text, setText] = useState('');
  // Typing must not touch the parent's text, so the start text is copied into the field's own
  // state. When it becomes undefined the old text stays until the next opening replaces it.
  useOnChange(startsWith, () => startsWith !== undefined && setText(startsWith));
  const name = text.trim();
  // The limit is checked on the bytes of the trimmed name, while maxLength of the field counts
  // characters. A name of 40 characters that needs 41 bytes passes the field but is stopped here,
  // which disables the confirm button.
  const isTooLong = textToBytes(name).length > LONGEST;
  return (
    <ConfirmModal
      isButtonStyle
      visible={startsWith !== undefined}
      title={t('self.defined.mode')}
      confirmBtnDisabled={!name || isTooLong}
      confirm={() => onConfirm(name)}
      cancel={onCancel}
      content={
        <View>
          <TextItem
            autoFocus
            config={LABEL_ABOVE}
            title="APN"
            placeholder={t('base.pleaseEnter')}
            autoCapitalize="none"
            returnKeyType="done"
            maxLength={LONGEST}
            value={text}
            onChange={setText}
          />
          <Text kind="hint" color={isTooLong ? 'danger' : 'hint'} style={styles.counter}>
            {isTooLong ? t('directConnection.WiFiSetting.tooLong') : `${text.length}/${LONGEST}`}
          </Text>
        </View>
      }
    />
  );
}

const styles = StyleSheet.create({ counter: { marginTop: 4, textAlign: 'right' } });
