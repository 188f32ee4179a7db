import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { watchAbsence } from '../../../base/away';
import { openRoute } from '../../../base/navigationRef';
import { watchSession } from '../../../base/perUser';
import type { RouteName } from '../../../base/routes';
import { sleep } from '../../../base/sleep';
import { failureOf } from '../../../core/cloud/failure';
import { OwnerStationApi, StationApi } from '../../../core/cloud/stationApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { whenAllowed } from '../../../core/session/rights';
import { useAppDispatch } from '../../../core/store';
import { updaterDeviceOperateKey } from '../../../core/store/user';
import { handleParamSetting, type ParamRecord } from '../../../device/identity/openDevice';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { useToast } from '../../../ui/look/useToast';
import type { CardAction } from '../card/cardRules';
import { CLOUD_SETTLES, putBack, resetPortBeforeDelete, toastLeftOff, type Undo } from '../ports/portCommands';
import { portOf } from '../ports/portRules';
import { recordsAt } from '../shared/deviceFacts';
import { type DeviceListRecord, isOnPort } from '../shared/deviceRecord';
import { deleteQuestion } from './listRules';

export type Station = { stationId: string; isOwner: boolean; isShare: boolean };
export type DeviceActions = Record<CardAction, (device: DeviceListRecord) => void>;

type Dialog = 'delete' | 'swap' | 'unread' | 'off';

/** What the actions of a card do, and the dialogs that they need. */
export function useDeviceActions({ stationId, isOwner, isShare }: Station, onDeleted: () => void) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const [dialog, setDialog] = useState<Dialog>();
  // Stays while its dialog fades out.
  const [chosen, setChosen] = useState<DeviceListRecord>({});
  const [isDeleting, runDelete] = useBusy();
  const [, runRead] = useBusy();

  const close = () => setDialog(undefined);
  const ask = (question: Dialog, device: DeviceListRecord) => {
    setChosen(device);
    setDialog(question);
  };
  /** The user may have gone elsewhere while the device was read. */
  const open = (route: RouteName, params?: object) => navigation.isFocused() && openRoute(route, params);

  /** Whether the inverter of a generator has a second one. */
  const hasTwin = async ({ id, deviceType, dieselMasterSn }: DeviceListRecord) =>
    deviceType === 'DIESEL_GENERATOR' &&
    (await recordsAt(stationId).catch(() => [])).some(
      (other) => other.id !== id && !!dieselMasterSn && other.dieselMasterSn === dieselMasterSn,
    );

  const openSettings = async (device: DeviceListRecord) =>
    handleParamSetting({
      record: { ...device, port: portOf(device), hasTwin: await hasTwin(device) } as ParamRecord,
      isShare,
      navigation: { navigate: open },
      errorcallback: () => navigation.isFocused() && ask('unread', device),
      openOther(sn) {
        const { status, deviceId, deviceName, australiaDevice, ratedPower } = device;
        open('/screens/paramsController/index', { sn, status, deviceId, deviceName, australiaDevice, ratedPower, isShare });
      },
    });

  const actions: DeviceActions = useHandlers({
    settings: (device: DeviceListRecord) => runRead(() => openSettings(device)),
    edit: (device: DeviceListRecord) =>
      isOnPort(device)
        ? open('/station/device/addDg', { ...device, stationId, isShare, type: 'edit' })
        : open('/station/device/edit', { ...device, stationId }),
    swap: (device: DeviceListRecord) => ask('swap', device),
    delete: (device: DeviceListRecord) => whenAllowed('device_delete', () => ask('delete', device)),
  });

  const remove = () =>
    runDelete(async () => {
      const deviceId = chosen.id ?? '';
      const undos: Undo[] = [];
      const lasts = watchSession();
      const wasAway = watchAbsence();
      const end = () => {
        close();
        dispatch(updaterDeviceOperateKey('delete'));
        onDeleted();
      };
      try {
        if (await resetPortBeforeDelete(chosen, stationId, undos, close)) {
          if (wasAway() && undos.length === 0) return toast(t('operate.fail'), 'error');
          await (isOnPort(chosen)
            ? StationApi.deleteTripleDevice(deviceId)
            : (isOwner ? OwnerStationApi : StationApi).deleteDevice({ deviceId }));
          undos.length = 0;
          toast(t('overView.deleteDeviceSuccess'), 'success');
          end();
        }
      } catch (error) {
        if (undos.length > 0 && failureOf(error).failure !== 'refused') await sleep(CLOUD_SETTLES);
        throw error;
      } finally {
        // What stays in the station must not stay switched off. The answer to the deletion may be all that was lost.
        if (undos.length > 0 && lasts()) {
          const found = await recordsAt(stationId).catch(() => undefined);
          // What hangs on a port is listed with its inverter: an empty list is none.
          const records = isOnPort(chosen) && found?.length === 0 ? undefined : found;
          const isGone = records && !records.some(({ id }) => id === deviceId);
          if (isGone && lasts()) end();
          else if (lasts() && (!records || !(await putBack(undos, records)))) {
            if (navigation.isFocused()) ask('off', chosen);
            else toastLeftOff();
          }
        }
      }
    });

  const swap = () => {
    close();
    open('/station/device/swap', { ...chosen, stationId });
  };

  // The serial number of what hangs on a port is that of its inverter.
  const about = [chosen.name, !isOnPort(chosen) && chosen.sn].filter(Boolean).join('\n');
  const dialogs = (
    <>
      <Confirm
        visible={dialog === 'delete'}
        kind="delete"
        title={t('delete.device')}
        about={about}
        disabled={isDeleting}
        onConfirm={remove}
        onCancel={close}
      >
        {t(deleteQuestion(chosen))}
      </Confirm>
      <Confirm
        visible={dialog === 'swap'}
        kind="delete"
        title={t('base.tip')}
        about={about}
        confirmText={t('base.okTxt')}
        onConfirm={swap}
        onCancel={close}
      >
        {t('device.messageText')}
      </Confirm>
      <Confirm visible={dialog === 'unread'} kind="notice" title={t('remind')} onCancel={close}>
        {t('paramsController.emptyInfo')}
      </Confirm>
      <Confirm visible={dialog === 'off'} kind="notice" title={t('remind')} about={about} onCancel={close}>
        {t('device.leftSwitchedOff')}
      </Confirm>
    </>
  );
  return { actions, dialogs };
}
