import { useI18nFormat } from '../../i18n';
import { RemindModal } from '../classic/RemindModal';
import { ClassicSheet } from './ClassicSheet';
import { type SendModalProps, useCloudSend } from './useCloudSend';

const look = { pairsMeters: true, closeDelay: 100 };

/** Writes settings to a device through the cloud and shows what becomes of each; `close` gets the outcome. */
export function SendModal(props: SendModalProps) {
  const { t } = useI18nFormat();
  const { message, hideMessage, confirm, ...sheet } = useCloudSend(props, look);
  return (
    <ClassicSheet visible={props.visible} sn={props.requestSN} {...sheet} onConfirm={confirm}>
      <RemindModal visible={!!message} title={t('remind')} content={message} onBackdropPress={hideMessage} />
    </ClassicSheet>
  );
}
export default SendModal;
