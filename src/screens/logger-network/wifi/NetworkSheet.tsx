/*
 * Collects a password, and a name when the network has none, and hands a whole network to the
 * caller. Fields and checks are built once and then placed in a dialog or a bottom sheet,
 * depending on the look. The typed text is seeded from `network` on mounting only, so the caller
 * has to change the key to start with other values.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { TextField } from '../parts';
import { lengthFault, passwordFault } from './networks';
import type { WifiNetwork } from './recentWifi';

type Props = {
  visible: boolean;
  /** Without a name it is typed too. */
  network: Partial<WifiNetwork>;
  onConfirm: (network: WifiNetwork) => void;
  onCancel: () => void;
};

/** Asks for the password of a network: a dialog in the classic look, a sheet in the new one. */
export function NetworkSheet({ visible, network, onConfirm, onCancel }: Props) {
  const { t } = useI18nFormat();
  const look = useLook();
  const [name, setName] = useState(network.name ?? '');
  const [password, setPassword] = useState(network.password ?? '');
  // The prop decides, not the state: testing the typed name would remove its field after the first
  // letter.
  const isTyped = network.name === undefined;
  // A given name is not measured, as it cannot be changed here. A password of 7 characters is
  // refused; one of 8 passes as long as it takes no more than 40 bytes.
  const [nameKey, passwordKey] = [isTyped && lengthFault(name), passwordFault(password)];
  // An empty name shows no message, but it still blocks the button.
  const disabled = !name || !!nameKey || !!passwordKey;
  const title = network.name ?? t('WIFI.OtherNetwork');
  // The spread keeps what else came with a picked network; the fields of the sheet win over it.
  const confirm = () => onConfirm({ ...network, name, password });

  const fields = (
    <View>
      {isTyped && (
        <TextField
          title="WIFI.name"
          placeholder="WIFI.name.enter"
          value={name}
          onChange={setName}
          message={nameKey ? t(nameKey) : undefined}
        />
      )}
      <TextField
        type="password"
        title="login.password"
        placeholder="login.passwordPlaceholder"
        value={password}
        onChange={setPassword}
        message={passwordKey && t(passwordKey)}
      />
    </View>
  );
  if (look === 'classic') {
    return (
      <Confirm visible={visible} title={title} confirmText={t('base.affirm')} disabled={disabled} onConfirm={confirm} onCancel={onCancel}>
        {fields}
      </Confirm>
    );
  }
  return (
    <BottomModal closable visible={visible} header={title} onCancel={onCancel}>
      {fields}
      <Button title={t('base.affirm')} disabled={disabled} onPress={confirm} style={styles.button} />
    </BottomModal>
  );
}

const styles = StyleSheet.create({ button: { marginTop: 20 } });
