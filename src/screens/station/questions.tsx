/*
 * Two dialogs ask before a station is deleted or given up. They add texts and a kind to the common
 * Confirm and keep no state: the caller shows them, disables them and acts on the answer.
 */
import { useI18nFormat } from '../../i18n';
import { Confirm } from '../../ui/look/Confirm';
import { useLook } from '../../ui/look/look';

type Props = {
  /** The station's name. */
  about: string | null | undefined;
  visible: boolean;
  disabled: boolean;
  onConfirm: () => void;
  onCancel: () => void;
};

export function ConfirmDelete(props: Props) {
  const { t } = useI18nFormat();
  const confirmText = useLook() === 'classic' ? t('base.okTxt') : undefined;
  return (
    <Confirm {...props} kind="delete" title={t('overView.deleteStation')} confirmText={confirmText}>
      {t('overView.deleteStationConfirm')}
    </Confirm>
  );
}

/** Before the user gives up a station that somebody else shares. */
export function ConfirmUnbind(props: Props) {
  const { t } = useI18nFormat();
  // The look changes only the kind and the button's text; title and tips stay the same.
  const isNew = useLook() === 'new';
  return (
    <Confirm
      {...props}
      kind={isNew ? 'question' : 'delete'}
      title={t('stationShare.liftStation')}
      confirmText={t(isNew ? 'owner.unbindBtn' : 'stationShare.lift')}
    >
      {t('stationShare.liftTips')}
    </Confirm>
  );
}
