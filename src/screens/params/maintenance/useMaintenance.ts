/*
 * Holds the state and the actions of the maintenance page: the device's values, two firmware
 * checks, one dialog and one pending send. An action runs from ask, which checks rights and the
 * device's state, through the dialog to confirm. From there a command is relayed at once, while a
 * switch goes to the send sheet and ends in closeSheet. Switches the device accepted are laid over
 * the values until the next read replaces them.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { type FirmwareCheck, paramsApi } from '../../../core/cloud/paramsApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { useMayControl, useRefusal } from '../../../core/session/rights';
import { isJ7PCDevice } from '../../../device/identity/deviceTypes';
import { sendRelayed } from '../../../device/link/relay/relay';
import type { SendResult } from '../../../device/send/types';
import { useI18nFormat } from '../../../i18n';
import { useLook } from '../../../ui/look/look';
import { useToast } from '../../../ui/look/useToast';
import { type DeviceParams, isSet } from '../deviceParams';
import { useCloudDevice } from '../shared/useCloudDevice';
import type { Sending } from '../shared/useSendSteps';
import { useViewer } from '../useViewer';
import { type Command, obstacleTo, type Toggle } from './items';

type Request = { item: Command | Toggle; value: number };
/** A question when it has a request, else a message. The text stays while the dialog fades out. */
type Dialog = { text: string; request?: Request; isOpen: boolean };

const offersUpdate = (check: FirmwareCheck | null) => check?.deviceFirmwareType !== 'UP_TO_DATE';

/** Commands and switches of one device: its state is asked first, then the user. */
export function useMaintenance(params: DeviceParams) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const look = useLook();
  const navigation = useNavigation();
  const refusal = useRefusal(isSet(params.isShare));
  const { role } = useViewer();
  const device = useCloudDevice(params);
  const { sn } = device;
  const values = device.value?.values;
  const isAdministrator = useMayControl() && role !== 'OWNER';
  const [, run] = useBusy();
  const [dialog, setDialog] = useState<Dialog>({ text: '', isOpen: false });
  const [sending, setSending] = useState<Sending>();
  /** Switches that the device has taken since this read. */
  const [written, setWritten] = useState<{ since: unknown; values: Record<string, unknown> }>();

  // False and an empty sn both become undefined, so the firmware checks get a key just when the
  // viewer may control the device and sn is known.
  const asked = (isAdministrator && sn) || undefined;
  const firmware = useAnswer(asked, { onFocus: true, load: (sn) => paramsApi.getFirmwareVersion({ sn }).then(offersUpdate) });
  // A logger in the classic look gets undefined as its key here, so the second check is not keyed
  // to it even for an administrator.
  const columnFirmware = useAnswer(look === 'classic' && isJ7PCDevice(sn) ? undefined : asked, {
    onFocus: true,
    load: (sn) => paramsApi.getHasColumnNameFirmware({ sn }).then(offersUpdate),
  });

  const tell = (key: string) => setDialog({ text: t(key), isOpen: true });
  const close = () => setDialog({ ...dialog, isOpen: false });
  // Compared by identity: a new read brings a new values object, and the overlay made for the old
  // one stops counting without being cleared. Otherwise an old switch position could cover what
  // the device now reports.
  const since = written?.since === values ? written?.values : undefined;

  // The order matters: a refusal is told before anything is requested, and an open dialog or a
  // running send blocks a second question that would replace the first.
  const ask = (item: Command | Toggle, value: number) => {
    if (refusal) return toast(t(refusal));
    if (dialog.isOpen || sending) return;
    run(async () => {
      const status = await paramsApi.checkSingleInverterWordStatus({ deviceSn: sn });
      // The answer may arrive after the user has left, and a dialog should not open on a page that
      // is no longer in front.
      if (!status || !navigation.isFocused()) return;
      const obstacle = obstacleTo(item, status);
      if (obstacle) return tell(obstacle);
      // Having `tips` is what tells a switch from a command. Switching breakPoint off, value 0,
      // asks with "device.breakpoint.confirm.off"; a command puts its title in place of "xxx".
      const text = 'tips' in item ? t(value ? item.tips : `${item.tips}.off`) : t('deviceMaintanceInfo').replace('xxx', t(item.title));
      setDialog({ text, request: { item, value }, isOpen: true });
    });
  };

  // close() changes the state for the next render, while `dialog` here is still the one being
  // confirmed, so its request can be read afterwards. A notice has no request and merely closes.
  const confirm = () => {
    close();
    if (!dialog.request || !dialog.isOpen) return;
    const { item, value } = dialog.request;
    const { title, settingCode } = item;
    if ('tips' in item) {
      const valueName = t(value ? 'paramsSetting.switchOn' : 'paramsSetting.switchOff');
      return setSending({ sn, settingList: [{ title, settingCode, value, valueName }] });
    }
    run(async () => (await sendRelayed(sn, { [settingCode]: value })) && toast(t('sendSuccessful'), 'success'));
  };

  return {
    sn,
    isAdministrator,
    /** Absent until the device has been read. */
    values: values && { ...values, ...since },
    source: {
      ...device,
      // Commands need no read: a device that does not answer may need its restart.
      value: sn && !device.isWaiting ? sn : undefined,
      // The three requests run side by side, and the refresh lasts until all of them have ended.
      refresh: async () => void (await Promise.all([device.refresh(), firmware.ask(), columnFirmware.ask()])),
    },
    hasUpdate: firmware.value,
    checkForUpdate: firmware.refresh,
    hasColumnUpdate: !!columnFirmware.value,
    ask,
    tell,
    dialog,
    confirm,
    close,
    sending,
    // A setting counts as taken when its result is exactly 1; others keep the value last read.
    // Earlier accepted switches are merged in first, so switching Bluetooth and then the hotspot
    // keeps both.
    closeSheet({ resultMap }: SendResult) {
      const taken = sending?.settingList.filter(({ settingCode }) => resultMap[settingCode] === 1) ?? [];
      setWritten({
        since: values,
        values: { ...since, ...Object.fromEntries(taken.map(({ settingCode, value }) => [settingCode, value])) },
      });
      // Clearing this hides the sheet and lets ask accept the next tap.
      setSending(undefined);
    },
  };
}
