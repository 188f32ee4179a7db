/*
 * Asks the cloud whether an owner still has to be reminded of the protection settings, and shows a
 * dialog in the current look if so. Agreeing first reports this to the cloud and then calls
 * onAgreed; declining goes back through the parent navigator. The answer itself controls the
 * dialog, so both ways out close it by setting that to false.
 */
import { useNavigation } from '@react-navigation/native';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useIsOwner } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { ConfirmModal } from '../../../ui/classic/ConfirmModal';
import { Confirm } from '../../../ui/look/Confirm';
import { useLook } from '../../../ui/look/look';

/** Sends an owner to the protection settings once. Whoever declines leaves the charger's tabs. */
export function StrategyReminder({ sn, onAgreed }: { sn: string; onAgreed: () => void }) {
  const { t } = useI18nFormat();
  const look = useLook();
  const navigation = useNavigation();
  const isAsked = useIsOwner();
  // For anyone but an owner the key is false instead of a serial number, so there is nothing to
  // ask about.
  const due = useAnswer(isAsked && sn, { load: async (sn) => !!(await DeviceApi.getChargeReminder({ sn })) });
  const [isBusy, run] = useBusy();
  const { leave, goOn } = useHandlers({
    leave() {
      due.set(false);
      if (navigation.isFocused()) navigation.getParent()?.goBack();
    },
    goOn() {
      due.set(false);
      // The request takes time, and the user may have gone to another page by then. Without the
      // focus test the settings would open on top of that page; leave has the same guard.
      if (navigation.isFocused()) onAgreed();
    },
  });
  // goOn waits for the request to succeed, so the dialog stays open until then, with its confirm
  // button disabled while busy.
  const agree = () => run(() => DeviceApi.requestChargeReminder({ sn }).then(goOn), leave);

  const common = { visible: !!due.value, confirmText: t('ToSetting') };
  const text = t('charging.protectionStrategy.tip');
  return look === 'new' ? (
    <Confirm {...common} disabled={isBusy} onConfirm={agree} onCancel={leave}>
      {text}
    </Confirm>
  ) : (
    <ConfirmModal
      {...common}
      title={t('base.tip')}
      content={text}
      cancelBtn={false}
      showCloseSvg
      confirmBtnDisabled={isBusy}
      confirm={agree}
      cancel={leave}
      onBack={leave}
    />
  );
}
