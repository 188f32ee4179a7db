import { useNavigation } from '@react-navigation/native';
import { useEffect, useMemo, useState } from 'react';
import { listOf } from '../../../base/lists';
import { watchSession } from '../../../base/perUser';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { PortDeviceType } from '../../../core/cloud/deviceRecords';
import { failureOf } from '../../../core/cloud/failure';
import { StationApi } from '../../../core/cloud/stationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { useMayControl } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { type AddFlowParams, finishAdding } from '../shared/backToDeviceList';
import { recordsAt } from '../shared/deviceFacts';
import { type DeviceListRecord, isOnPort } from '../shared/deviceRecord';
import { portState, putBack, sendPortChangeCommand, type Undo } from './portCommands';
import { effectivePort, getTripleMasterSn, portOf, portOptions } from './portRules';

/** When a device is edited, `sn` is the serial number of its inverter. */
export type PortFormParams = AddFlowParams & { deviceType: PortDeviceType; type?: 'add' | 'edit'; isShare?: boolean } & Pick<
    DeviceListRecord,
    'sn' | 'deviceId' | 'deviceName' | 'port' | 'accessPort' | 'tag' | 'deviceImg'
  >;

type Values = { deviceName?: string; masterSn?: string; accessPort?: { text: string; value: string }; tag?: string; deviceImg?: string };

const picked = (port: string | undefined) => (port ? { text: port, value: port } : undefined);

/** A generator or smart load on a port. The inverter is told first, then the cloud. */
export function usePortForm(params: PortFormParams) {
  const { stationId, deviceType, isShare } = params;
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const maySave = useMayControl() && !isShare;
  const [isEdit, isLoad] = [params.type === 'edit', deviceType === 'SMART_LOAD'];
  const oldPort = isEdit ? portOf(params) : undefined;
  /** Where the device was when the form was opened, or after a save of which nobody has heard. */
  const [heldPort, setHeldPort] = useState(oldPort);
  const [isBusy, run] = useBusy();
  /** The device has lost its port, and the inverter did not take it back. */
  const [isOff, setOff] = useState(false);
  const [typed, setValues] = useState<Values>(() => {
    const { deviceName, sn, tag, deviceImg } = params;
    if (!isEdit) return {};
    return {
      deviceName: deviceName ?? '',
      masterSn: sn ?? '',
      accessPort: picked(oldPort),
      tag: tag ?? undefined,
      deviceImg: deviceImg ?? undefined,
    };
  });

  const masters = useAnswer(!isEdit && stationId, {
    load: async () => listOf(await (isLoad ? DeviceApi.getSmartLoadMasterDevice : DeviceApi.getDieselMasterDevice)({ stationId })),
  });
  const hasNoMaster = masters.value?.length === 0;
  useEffect(() => {
    if (hasNoMaster) toast(t('device.noEquipment'));
  }, [hasNoMaster, toast, t]);

  const portsOf = async (sn: string) =>
    portOptions(Object.values((await DeviceApi.getTriplePorts({ sn })) ?? {}), deviceType, isEdit ? { port: heldPort } : undefined);
  const ports = useAnswer(typed.masterSn && { sn: typed.masterSn, heldPort }, { load: ({ sn }) => portsOf(sn) });
  const port = ports.value ? effectivePort(ports.value, typed.accessPort?.value) : heldPort;
  const values = useMemo(() => ({ ...typed, accessPort: picked(port) }), [typed, port]);

  const save = ({ deviceName = '', masterSn: chosenMaster = '', accessPort, tag, deviceImg }: Values) =>
    run(async () => {
      if (!maySave) return toast(t('permission.disable'));
      const lasts = watchSession();
      const deviceId = params.deviceId ?? '';
      const chosen = accessPort?.value ?? '';
      const listed = await recordsAt(stationId);
      const own = isEdit ? listed.find(({ id }) => id === deviceId) : undefined;
      if (isEdit && !own) return toast(t('aiBot.unknownDevice'), 'error');
      // Its inverter may have been replaced, and others may have moved it, since the form was opened.
      const masterSn = own ? getTripleMasterSn(own) : chosenMaster;
      const options = masterSn === typed.masterSn ? ports.value : await portsOf(masterSn);
      const withCommand = (name: string | undefined) =>
        options?.find(({ value, needSendCommand }) => value === name && needSendCommand)?.value;
      // Only a port that the user has chosen is another one.
      const port = own && portOf(own);
      const newPort = isEdit && chosen === heldPort ? (port ?? '') : chosen;
      const isMoved = isEdit ? !!port && port !== newPort : true;
      const isOthers = (name: string | undefined) =>
        listed.some((one) => one !== own && isOnPort(one) && getTripleMasterSn(one) === masterSn && !!name && portOf(one) === name);
      if (isOthers(newPort)) return toast(t('device.port.occupy'), 'error');

      const undos: Undo[] = [];
      const kept = withCommand(newPort);
      let isTaken = true;
      if (isMoved) isTaken = await sendPortChangeCommand(masterSn, isOthers(port) ? undefined : withCommand(port), kept, deviceType, undos);
      else if (kept) {
        // The inverter may never have heard of the port, or have been replaced. What it has given to others stays theirs.
        const state = await portState(masterSn, kept, deviceType);
        if (!lasts()) return;
        if (state === 'free') await sendPortChangeCommand(masterSn, undefined, kept, deviceType, []);
        if (state === 'taken') toast(t('device.port.occupy'), 'error');
        // One that it had before stays in its record: only the rest is saved.
        if (state === 'taken' && !port) return;
      }
      const staysAt = isEdit && !isTaken ? port : undefined;
      const isLost = !!staysAt && !(await putBack(undos, listed));
      if (!lasts()) return;
      if (isLost) setOff(true);

      const common = { deviceName, stationId, accessPort: staysAt ?? newPort };
      const [load, generator] = [
        { ...common, masterSn, tag, deviceImg },
        { ...common, dieselMasterSn: masterSn },
      ];
      try {
        if (!isEdit) await (isLoad ? DeviceApi.addSmartLoad(load) : DeviceApi.addTriple(generator));
        else
          await (isLoad ? DeviceApi.editSmartLoadDevice({ ...load, deviceId }) : StationApi.editTripleDevice({ ...generator, deviceId }));
      } catch (error) {
        // Record and inverter must name the same port, or a deletion frees the wrong one.
        const isRefused = failureOf(error).failure === 'refused';
        const now = isRefused ? listed : await recordsAt(stationId).catch(() => undefined);
        const isSaved = !isRefused && now?.some((one) => isOnPort(one) && getTripleMasterSn(one) === masterSn && portOf(one) === newPort);
        if (undos.length > 0 && now && !isSaved && !(await putBack(undos, now))) setOff(true);
        // Nobody knows where the device is now: whatever the form says counts as the user's choice.
        if (isEdit && !now) setHeldPort(undefined);
        const doubtful = !isRefused && now?.find(({ id }) => id === deviceId);
        if (doubtful) {
          setHeldPort(portOf(doubtful));
          setValues((values) => ({ ...values, accessPort: picked(portOf(doubtful)) }));
        }
        throw error;
      }
      if (isLost) return;
      if (!isEdit) return finishAdding(navigation, stationId, { addedDeviceType: deviceType });
      if (navigation.isFocused()) navigation.goBack();
    });

  const failed = [masters, ports].find(({ hasFailed }) => hasFailed);
  return {
    isEdit,
    isLoad,
    values,
    setValues,
    masters: isEdit ? [typed.masterSn ?? ''] : (masters.value ?? []),
    ports: ports.value,
    failed,
    save,
    isBusy,
    isOff,
    closeNotice: () => setOff(false),
  };
}
