/*
 * Asks for the name and password of a network that the user types by hand. The parent decides
 * whether the dialog is visible, while the typed texts live here and are cleared on both ways out.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { ConfirmModal } from '../../../ui/classic/ConfirmModal';
import { TextItem } from '../../../ui/forms/classic/TextItem';

interface Props {
  visible: boolean;
  onConfirm: (name: string, password: string) => void;
  onCancel: () => void;
}

/**
 * With 7 characters the confirm button stays disabled, with 8 it is enabled, provided that a name
 * is given too.
 */
const SHORTEST_PASSWORD = 8;
/** Leaves room for the placeholders. */
const LABEL_ABOVE = { alwaysShowText: true };

/** A network that is not in the list. */
export function OtherNetworkDialog({ visible, onConfirm, onCancel }: Props) {
  const { t } = useI18nFormat();
  const [name, setName] = useState('');
  const [password, setPassword] = useState('');
  // The component stays mounted while it is invisible, so without clearing, the old password would
  // show up at the next opening. The callback still passes on what was typed: it uses the values
  // of the render in which the button was pressed, and the setters do not change those.
  const close = (then: () => void) => {
    setName('');
    setPassword('');
    then();
  };
  return (
    <ConfirmModal
      isButtonStyle
      visible={visible}
      title={t('WIFI.OtherNetwork')}
      confirmText={t('base.affirm')}
      confirmBtnDisabled={!name || password.length < SHORTEST_PASSWORD}
      confirm={() => close(() => onConfirm(name, password))}
      cancel={() => close(onCancel)}
      content={
        <View>
          <TextItem config={LABEL_ABOVE} title={t('WIFI.name')} placeholder={t('WIFI.name.enter')} value={name} onChange={setName} />
          <TextItem
            config={LABEL_ABOVE}
            type="password"
            title={t('login.password')}
            placeholder={t('login.passwordPlaceholder')}
            value={password}
            onChange={setPassword}
          />
        </View>
      }
    />
  );
}
