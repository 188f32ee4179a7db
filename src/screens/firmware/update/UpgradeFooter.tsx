import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBusy } from '../../../core/hooks/useBusy';
import { useMayControl } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';
import { ActionModal } from '../../../ui/newui/ActionModal';
import { Consent } from './sections';

type Props = {
  /** The device, where it is one. */
  sn?: string;
  /** Creates the task. The HTTP client tells a failure. */
  submit: () => Promise<unknown>;
  onNotNow?: () => void;
  /** The last question has no cancel button. */
  isForced?: boolean;
};

/** Consent, the button, and one more question before a cloud upgrade starts. */
export function UpgradeFooter({ sn, submit, onNotNow, isForced = false }: Props) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const mayControl = useMayControl();
  const [hasConsent, setConsent] = useState(false);
  const [isAsking, setAsking] = useState(false);
  const [isBusy, run] = useBusy();
  const close = () => setAsking(false);
  const confirm = () => run(() => submit().finally(close));
  const question = t('firmwareUpdateSecondConfirmInfo');
  return (
    <>
      <Consent isGiven={hasConsent} onChange={setConsent} />
      <View style={styles.buttons}>
        {onNotNow && <Button kind="secondary" title={t('directConnection.quickSetting.notNow')} onPress={onNotNow} style={styles.button} />}
        <Button
          title={t('directConnection.quickSetting.upgradeNow')}
          disabled={!hasConsent || !mayControl}
          loading={isBusy}
          onPress={() => setAsking(true)}
          style={styles.button}
        />
      </View>
      {isNew && isForced ? (
        <ActionModal type="force" visible={isAsking} content={question} onConfirm={confirm} onCancel={close} />
      ) : (
        <Confirm
          visible={isAsking}
          kind={isForced ? 'notice' : 'question'}
          title={isNew ? undefined : t('base.tip')}
          about={sn}
          confirmText={t('base.affirm')}
          disabled={isBusy}
          onConfirm={confirm}
          onCancel={close}
        >
          {question}
        </Confirm>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 12 },
  button: { flex: 1 },
});
