import { useNavigation } from '@react-navigation/native';
import { useEffect, useMemo, useState } from 'react';
import { watchSleep } from '../../../base/away';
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
import type { DeviceListRecord } from '../shared/deviceRecord';
import { portState, putBack, sendPortChangeCommand, type Undo } from './portCommands';
import { effectivePort, getTripleMasterSn, listedAt, portOf, portOptions } from './portRules';

/** When a device is edited, `sn` is the serial number of its inverter. The station need not list one that an inverter has reported. */
export type PortFormParams = AddFlowParams & {
  deviceType: PortDeviceType;
  type?: 'add' | 'edit';
  isShare?: boolean;
  isReported?: boolean;
} & Pick<DeviceListRecord, 'sn' | 'deviceId' | 'deviceName' | 'port' | 'accessPort' | 'tag' | 'deviceImg'>;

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
  /** Where the device was when the form was opened, or is since a save of which nobody has heard. Any other port is the user's choice. */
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

  const outputsOf = async (sn: string) => Object.values((await DeviceApi.getTriplePorts({ sn })) ?? {});
  const outputs = useAnswer(typed.masterSn, { load: outputsOf });
  const edited = isEdit || heldPort ? { port: heldPort } : undefined;
  const optionsOf = (some: typeof outputs.value) => some && portOptions(some, deviceType, edited);
  const ports = optionsOf(outputs.value);
  const typedPort = typed.accessPort?.value;
  const port = ports ? effectivePort(ports, typedPort) : isEdit && typedPort === heldPort ? heldPort : undefined;
  const values = useMemo(() => ({ ...typed, accessPort: picked(port) }), [typed, port]);

  const save = ({ deviceName = '', masterSn: chosenMaster = '', accessPort, tag, deviceImg }: Values) =>
    run(async () => {
      if (!maySave) return toast(t('permission.disable'));
      const lasts = watchSession();
      const hasSlept = watchSleep();
      const chosen = accessPort?.value ?? '';
      const isChosen = chosen !== heldPort;
      const editedId = params.deviceId ?? '';
      const isOwn = ({ id, deviceType: kind, name }: DeviceListRecord) =>
        isEdit ? id === editedId : kind === deviceType && name === deviceName;
      const listed = await recordsAt(stationId);
      // What is added may be there already: the answer to an earlier try got lost.
      const own = (isEdit ? listed : listedAt(listed, chosenMaster, chosen)).find(isOwn);
      if (isEdit && !own && !params.isReported) return toast(t('aiBot.unknownDevice'), 'error');
      const isNew = !isEdit && !own;
      const deviceId = own?.id ?? editedId;
      // Its inverter may have been replaced, and others may have moved it, since the form was opened.
      const masterSn = (own && getTripleMasterSn(own)) || chosenMaster;
      const options = masterSn === typed.masterSn ? ports : optionsOf(await outputsOf(masterSn));
      const withCommand = (name: string | undefined) =>
        options?.find(({ value, needSendCommand }) => value === name && needSendCommand)?.value;
      // Only a port that the user has chosen is another one.
      const port = own && portOf(own);
      const newPort = (!isChosen && port) || chosen;
      const isMoved = isNew || (!!port && port !== newPort);
      const isOthers = (name: string | undefined) => listedAt(listed, masterSn, name).some(({ id }) => id !== deviceId);
      if (newPort !== port && isOthers(newPort)) return toast(t('device.port.occupy'), 'error');

      const undos: Undo[] = [];
      const kept = withCommand(newPort);
      let isTaken = true;
      if (isMoved) isTaken = await sendPortChangeCommand(masterSn, isOthers(port) ? undefined : withCommand(port), kept, deviceType, undos);
      else if (kept) {
        // The inverter may never have heard of the port, or have been replaced. What it has given to others stays theirs.
        const state = await portState(masterSn, kept, deviceType);
        if (!lasts()) return;
        if (state === 'free') await sendPortChangeCommand(masterSn, undefined, kept, deviceType, port ? [] : undos);
        if (state === 'taken') toast(t('device.port.occupy'), 'error');
        // One that it had before stays in its record: only the rest is saved.
        if (state === 'taken' && !port) return;
      }
      if (hasSlept() && undos.length === 0) return toast(t('operate.fail'), 'error');
      const staysAt = isTaken ? undefined : port;
      const isLost = !!staysAt && !(await putBack(undos, listed));
      if (!lasts()) return;
      if (isLost) setOff(true);

      const common = { deviceName, stationId, accessPort: staysAt ?? newPort };
      const [load, generator] = [
        { ...common, masterSn, tag, deviceImg },
        { ...common, dieselMasterSn: masterSn },
      ];
      try {
        if (isNew) await (isLoad ? DeviceApi.addSmartLoad(load) : DeviceApi.addTriple(generator));
        else
          await (isLoad ? DeviceApi.editSmartLoadDevice({ ...load, deviceId }) : StationApi.editTripleDevice({ ...generator, deviceId }));
      } catch (error) {
        // Record and inverter must name the same port, or a deletion frees the wrong one.
        const isRefused = failureOf(error).failure === 'refused';
        const now = isRefused ? listed : await recordsAt(stationId).catch(() => undefined);
        const there = isRefused ? [] : listedAt(now ?? [], masterSn, newPort);
        // A port that the user has not touched must not become a choice by this.
        if (isChosen && !isRefused) setHeldPort(isEdit ? now && portOf(now.find(isOwn) ?? {}) : newPort);
        if (undos.length > 0 && now && there.length === 0 && !(await putBack(undos, now))) setOff(true);
        if (!isNew || !there.some(isOwn)) throw error;
      }
      if (isLost) return;
      if (!isEdit) return finishAdding(navigation, stationId, { addedDeviceType: deviceType });
      if (navigation.isFocused()) navigation.goBack();
    });

  const failed = [masters, outputs].find(({ hasFailed }) => hasFailed);
  return {
    isEdit,
    isLoad,
    values,
    setValues,
    masters: isEdit ? [typed.masterSn ?? ''] : (masters.value ?? []),
    ports,
    failed,
    save,
    isBusy,
    isOff,
    closeNotice: () => setOff(false),
  };
}
