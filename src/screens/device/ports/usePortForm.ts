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
import { CLOUD_SETTLES, portState, putBack, sendPortChangeCommand, toastLeftOff, type Undo } from './portCommands';
import { effectivePort, getTripleMasterSn, listedAt, type PortOption, portOf, portOptions } from './portRules';

/** When a device is edited, `sn` is the serial number of its inverter. The station need not list one that an inverter has reported. */
export type PortFormParams = AddFlowParams & {
  deviceType: PortDeviceType;
  type?: 'add' | 'edit';
  isShare?: boolean;
  isReported?: boolean;
} & Pick<DeviceListRecord, 'sn' | 'deviceId' | 'deviceName' | 'port' | 'accessPort' | 'tag' | 'deviceImg'>;

type Values = { deviceName?: string; masterSn?: string; accessPort?: { text: string; value: string }; tag?: string; deviceImg?: string };

const picked = (port: string | undefined) => (port ? { text: port, value: port } : undefined);

/** What a save is about to do. */
type Plan = {
  /** What the cloud lists at the press. */
  listed: DeviceListRecord[];
  /** The device that the form means. None: it is new. */
  device?: DeviceListRecord;
  /** Its inverter has reported it, and the cloud lists it at no port. */
  isUnlisted: boolean;
  masterSn: string;
  from?: string;
  to: string;
  /** The user has chosen the port. */
  isChosen: boolean;
  /** What the inverter was told for it, and how to take that back. */
  undos: Undo[];
  /** Whether its user is still signed in. */
  lasts: () => boolean;
};

const isHeldByOthers = ({ listed, masterSn, device }: Plan, port: string | undefined) =>
  listedAt(listed, masterSn, port).some(({ id }) => id !== (device?.id ?? ''));

const takeBack = ({ undos, isUnlisted, device }: Plan, listed: DeviceListRecord[]) =>
  putBack(undos, isUnlisted && device ? [...listed, device] : listed);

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
  /** The device has lost its port, and nobody knows that the inverter has taken it back. */
  const [isOff, setOff] = useState(false);
  const tellOff = () => (navigation.isFocused() ? setOff(true) : toastLeftOff());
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

  const planOf = ({ deviceName = '', masterSn = '', accessPort }: Values, listed: DeviceListRecord[]): Plan | undefined => {
    const chosen = accessPort?.value ?? '';
    const isChosen = chosen !== held?.port;
    const device = deviceIn(listed, deviceName, masterSn, chosen);
    if (isEdit && !device) return undefined;
    const from = device && portOf(device);
    return {
      listed,
      device,
      isUnlisted: !!device && !listed.includes(device),
      masterSn: (device && getTripleMasterSn(device)) || masterSn,
      from,
      // Only a port that the user has chosen is another one.
      to: (!isChosen && from) || chosen,
      isChosen,
      undos: [],
      lasts: watchSession(),
    };
  };

  /** Takes back what the save before this one has told an inverter, if the cloud has not made that change, and now another port is meant. */
  const settleLastSave = async (plan: Plan) => {
    const last = inDoubt.current;
    inDoubt.current = undefined;
    if (last && listedAt(plan.listed, last.masterSn, last.port).length === 0) plan.undos = last.undos;
    const isSecondTry = last?.masterSn === plan.masterSn && last.port === plan.to;
    return isSecondTry || takeBack(plan, plan.listed);
  };

  /**
   * Gives the port where the inverter has the device in the end: its record must name the same one, or a deletion frees the wrong port.
   * Nothing when it has none for it.
   */
  const tellInverter = async (plan: Plan, options: PortOption[] | undefined): Promise<string | undefined> => {
    const { device, isUnlisted, masterSn, from, to, undos, lasts } = plan;
    const withCommand = (port: string | undefined) =>
      options?.find(({ value, needSendCommand }) => value === port && needSendCommand)?.value;
    if (!device || (from && from !== to)) {
      const freed = isHeldByOthers(plan, from) ? undefined : withCommand(from);
      const isTaken = await sendPortChangeCommand(masterSn, freed, withCommand(to), deviceType, undos);
      return isTaken || !from ? to : from;
    }
    if (!withCommand(to)) return to;
    // The inverter may never have heard of the port, or have been replaced. What it has given to others stays theirs.
    const state = await portState(masterSn, to, deviceType);
    if (!lasts()) return undefined;
    if (state === 'free') await sendPortChangeCommand(masterSn, undefined, to, deviceType, isUnlisted ? undos : []);
    if (state === 'taken') toast(t('device.port.occupy'), 'error');
    // One that it had before stays in its record: only the rest is saved.
    return state === 'taken' && isUnlisted ? undefined : to;
  };

  const tellCloud = ({ device, masterSn }: Plan, accessPort: string, { deviceName = '', tag, deviceImg }: Values) => {
    const common = { deviceName, stationId, accessPort };
    const load = { ...common, masterSn, tag, deviceImg };
    const generator = { ...common, dieselMasterSn: masterSn };
    if (!device) return isLoad ? DeviceApi.addSmartLoad(load) : DeviceApi.addTriple(generator);
    const deviceId = device.id ?? '';
    return isLoad ? DeviceApi.editSmartLoadDevice({ ...load, deviceId }) : StationApi.editTripleDevice({ ...generator, deviceId });
  };

  /** The save was refused, or nobody has heard of it. Takes back what the inverter was told, and gives what the cloud lists now. */
  const settleFailure = async (plan: Plan, endsAt: string, isRefused: boolean) => {
    const { masterSn, from, undos } = plan;
    let now = plan.listed;
    if (!isRefused) {
      // A port that the user has not touched must not become a choice by this.
      if (plan.isChosen) setHeld({});
      // Only where something is taken back, or a new device may be there after all, does it matter what the cloud makes of it.
      if (!plan.device || undos.length > 0) await sleep(CLOUD_SETTLES);
      now = await recordsAt(stationId).catch(() => []);
      if (!plan.lasts()) return [];
      // The inverter is listed, too: an empty list is none.
      if (now.length === 0) {
        inDoubt.current = { masterSn, port: endsAt, undos };
        // It has left the port at which it may still be listed.
        if (undos.length > 0 && from && from !== endsAt) tellOff();
        return now;
      }
    }
    if (listedAt(now, masterSn, endsAt).length === 0 && !(await takeBack(plan, now))) tellOff();
    return now;
  };

  const save = (filled: Values) =>
    run(async () => {
      if (!maySave) return toast(t('permission.disable'));
      const wasAway = watchAbsence();
      // Others may have moved the device since the form was opened, or replaced its inverter.
      const listed = await withinOneRequest(recordsAt(stationId));
      if (wasAway()) return toast(t('operate.fail'), 'error');
      const plan = planOf(filled, listed);
      if (!plan) return toast(t('aiBot.unknownDevice'), 'error');
      const { masterSn, from, to } = plan;
      if (to !== from && isHeldByOthers(plan, to)) {
        // The form shows who holds which port now.
        outputs.ask();
        return toast(t('device.port.occupy'), 'error');
      }

      const options = masterSn === typed.masterSn ? ports : optionsOf(await outputsOf(masterSn));
      if (!(await settleLastSave(plan))) return tellOff();
      const endsAt = await tellInverter(plan, options);
      if (endsAt === undefined) return;
      if (wasAway() && plan.undos.length === 0) return toast(t('operate.fail'), 'error');
      const isLost = endsAt !== to && !(await takeBack(plan, listed));
      if (!plan.lasts()) return;
      if (isLost) tellOff();

      try {
        await tellCloud(plan, endsAt, filled);
      } catch (error) {
        const now = await settleFailure(plan, endsAt, failureOf(error).failure === 'refused');
        // Only of a new device does the list tell that it was saved after all.
        if (plan.device || !planOf(filled, now)?.device) throw error;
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
