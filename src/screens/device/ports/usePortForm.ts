import { useNavigation } from '@react-navigation/native';
import { useEffect, useMemo, useRef, useState } from 'react';
import { watchAbsence } from '../../../base/away';
import { listOf } from '../../../base/lists';
import { watchSession } from '../../../base/perUser';
import { sleep } from '../../../base/sleep';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { PortDeviceType } from '../../../core/cloud/deviceRecords';
import { failureOf } from '../../../core/cloud/failure';
import { withinOneRequest } from '../../../core/cloud/http';
import { StationApi } from '../../../core/cloud/stationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { useMayControl } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { type AddFlowParams, finishAdding } from '../shared/backToDeviceList';
import { recordsAt } from '../shared/deviceFacts';
import type { DeviceListRecord } from '../shared/deviceRecord';
import { CLOUD_SETTLES, portState, putBack, sendPortChangeCommand, type Undo } from './portCommands';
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
  const { stationId, deviceType, isShare, deviceId: editedId = '' } = params;
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const maySave = useMayControl() && !isShare;
  const [isEdit, isLoad] = [params.type === 'edit', deviceType === 'SMART_LOAD'];
  const oldPort = isEdit ? portOf(params) : undefined;
  /** The port that an edited device has: any other is the user's choice. After a save of which nobody has heard it is unknown ("{}"). */
  const [held, setHeld] = useState<{ port?: string } | undefined>(isEdit ? { port: oldPort } : undefined);
  /** What such a save has told an inverter, and how to take it back, for as long as the cloud does not say where the device is. */
  const inDoubt = useRef<{ masterSn: string; port: string; undos: Undo[] }>(undefined);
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
  const optionsOf = (some: typeof outputs.value) => some && portOptions(some, deviceType, held);
  const ports = optionsOf(outputs.value);
  const port = ports ? effectivePort(ports, typed.accessPort?.value) : oldPort;
  const values = useMemo(() => ({ ...typed, accessPort: picked(port) }), [typed, port]);

  /** The device that the form means, as the cloud lists it. One that is listed at no port yet is where its inverter has reported it. */
  const deviceIn = (listed: DeviceListRecord[], name: string, masterSn: string, chosen: string): DeviceListRecord | undefined => {
    // What is added may be there already: the answer to an earlier try got lost.
    if (!isEdit) return listedAt(listed, masterSn, chosen).find((one) => one.deviceType === deviceType && one.name === name);
    const own = listed.find(({ id }) => id === editedId);
    if (own ? portOf(own) : !params.isReported) return own;
    return { id: editedId, deviceType, deviceRealSn: (own && getTripleMasterSn(own)) || masterSn, port: oldPort };
  };

  const save = ({ deviceName = '', masterSn: chosenMaster = '', accessPort, tag, deviceImg }: Values) =>
    run(async () => {
      if (!maySave) return toast(t('permission.disable'));
      const [lasts, wasAway] = [watchSession(), watchAbsence()];
      const chosen = accessPort?.value ?? '';
      const isChosen = chosen !== held?.port;
      // Others may have moved the device since the form was opened, or replaced its inverter.
      const listed = await withinOneRequest(recordsAt(stationId));
      if (wasAway()) return toast(t('operate.fail'), 'error');
      const device = deviceIn(listed, deviceName, chosenMaster, chosen);
      if (isEdit && !device) return toast(t('aiBot.unknownDevice'), 'error');
      const isUnlisted = device && !listed.includes(device);
      const masterSn = (device && getTripleMasterSn(device)) || chosenMaster;
      const from = device && portOf(device);
      // Only a port that the user has chosen is another one.
      const to = (!isChosen && from) || chosen;
      const deviceId = device?.id ?? '';
      const isOthers = (port: string | undefined) => listedAt(listed, masterSn, port).some(({ id }) => id !== deviceId);
      if (to !== from && isOthers(to)) {
        // The form shows who holds which port now.
        outputs.ask();
        return toast(t('device.port.occupy'), 'error');
      }

      const options = masterSn === typed.masterSn ? ports : optionsOf(await outputsOf(masterSn));
      const withCommand = (port: string | undefined) =>
        options?.find(({ value, needSendCommand }) => value === port && needSendCommand)?.value;
      const last = inDoubt.current;
      inDoubt.current = undefined;
      const undos = last && listedAt(listed, last.masterSn, last.port).length === 0 ? last.undos : [];
      const takeBack = (now: DeviceListRecord[]) => putBack(undos, isUnlisted ? [...now, device] : now);
      const isSecondTry = last?.masterSn === masterSn && last.port === to;
      // The cloud has not made the change in doubt, and now another port is meant.
      if (!isSecondTry && !(await takeBack(listed))) return setOff(true);

      /** Where the inverter has the device in the end: its record must name the same port, or a deletion frees the wrong one. */
      let endsAt = to;
      if (!device || (from && from !== to)) {
        const freed = isOthers(from) ? undefined : withCommand(from);
        const isTaken = await sendPortChangeCommand(masterSn, freed, withCommand(to), deviceType, undos);
        if (!isTaken && from) endsAt = from;
      } else if (withCommand(to)) {
        // The inverter may never have heard of the port, or have been replaced. What it has given to others stays theirs.
        const state = await portState(masterSn, to, deviceType);
        if (!lasts()) return;
        if (state === 'free') await sendPortChangeCommand(masterSn, undefined, to, deviceType, isUnlisted ? undos : []);
        if (state === 'taken') toast(t('device.port.occupy'), 'error');
        // One that it had before stays in its record: only the rest is saved.
        if (state === 'taken' && isUnlisted) return;
      }
      if (wasAway() && undos.length === 0) return toast(t('operate.fail'), 'error');
      const isLost = endsAt !== to && !(await takeBack(listed));
      if (!lasts()) return;
      if (isLost) setOff(true);

      const common = { deviceName, stationId, accessPort: endsAt };
      const load = { ...common, masterSn, tag, deviceImg };
      const generator = { ...common, dieselMasterSn: masterSn };
      try {
        if (!device) await (isLoad ? DeviceApi.addSmartLoad(load) : DeviceApi.addTriple(generator));
        else
          await (isLoad ? DeviceApi.editSmartLoadDevice({ ...load, deviceId }) : StationApi.editTripleDevice({ ...generator, deviceId }));
      } catch (error) {
        const isRefused = failureOf(error).failure === 'refused';
        // A port that the user has not touched must not become a choice by this.
        if (isChosen && !isRefused) setHeld({});
        // The cloud may still be at work on it.
        if (!isRefused) await sleep(CLOUD_SETTLES);
        const now = isRefused ? listed : await recordsAt(stationId).catch(() => undefined);
        if (!now) {
          inDoubt.current = { masterSn, port: endsAt, undos };
          // It has left the port at which it may still be listed.
          if (undos.length > 0 && from && from !== endsAt) setOff(true);
        } else if (listedAt(now, masterSn, endsAt).length === 0 && !(await takeBack(now))) setOff(true);
        // Only of a new device does the list tell that it was saved after all.
        if (device || !now || !deviceIn(now, deviceName, chosenMaster, chosen)) throw error;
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
