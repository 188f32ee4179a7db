import { watchAbsence } from '../../../base/away';
import { watchSession } from '../../../base/perUser';
import { sleep } from '../../../base/sleep';
import { toastHost } from '../../../base/toast';
import { isGiven } from '../../../base/values';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { mayControl } from '../../../core/session/rights';
import { store } from '../../../core/store';
import { isSecondGenDevice } from '../../../device/identity/deviceTypes';
import { seriesOf } from '../../../device/identity/snLayout';
import { readRelayed } from '../../../device/link/relay/relay';
import { toRegisterNumber } from '../../../device/link/units';
import { isAllWritten } from '../../../device/send/judge';
import { writeThroughCloud } from '../../../device/send/send';
import type { SendItem } from '../../../device/send/types';
import { loadControlPort } from '../../../device/settings/rows/ports';
import { i18nFormat } from '../../../i18n';
import { showToast } from '../../../ui/classic/Toast';
import { sendCommand } from '../../../ui/send/sendCommand';
import { recordsAt } from '../shared/deviceFacts';
import { type DeviceListRecord, isOnPort } from '../shared/deviceRecord';
import { getTripleMasterSn, type HeldPorts, heldPorts, isListed, listedAt, portItems, portOf } from './portRules';

/** What is toasted while the sheet closes, by this step or the next, would go with it. */
const SHEET_GONE_MS = 500;

/** For who has left the page whose dialog says it. It takes some reading. */
export const toastLeftOff = () => toastHost.show(i18nFormat('device.leftSwitchedOff'), { duration: 10_000 });

/** A change of which nobody has heard may still be under way: only after this does the cloud's list tell whether it was made. */
export const CLOUD_SETTLES = 3000;

const loadControlOff = (): SendItem => ({
  settingCode: 'LoadControlMode',
  title: 'LoadControlMode',
  value: 0,
  valueName: i18nFormat('base.close'),
});

/** Shared by all generators of an inverter: one that was started by hand would start the next one that is added. */
const startOff = (): SendItem => ({ settingCode: 'DieselStart', value: 0, valueName: '', enableFlag: true });

/**
 * Writes back what the registers of a list held before, as far as nobody has changed them since and the cloud still lists a device there.
 * False: the inverter has not taken it.
 */
export type Undo = (listed: readonly DeviceListRecord[]) => Promise<boolean>;

export async function putBack(undos: Undo[], listed: readonly DeviceListRecord[]): Promise<boolean> {
  let isBack = true;
  for (const undo of undos.splice(0).reverse()) isBack = (await undo(listed)) && isBack;
  return isBack;
}

/** True when the inverter holds every value. Adds to `undos` how to take them back. */
async function commonSend(
  items: SendItem[] | Promise<SendItem[]>,
  requestSN: string,
  undos: Undo[],
  beforeSend?: () => void,
): Promise<boolean> {
  const lasts = watchSession();
  const wasAway = watchAbsence();
  const settingList = await items;
  if (!lasts()) return false;
  if (settingList.length === 0) return true;
  beforeSend?.();
  if (!mayControl(store.getState().app.appUserInfo)) {
    showToast(i18nFormat('permission.disable'));
    return false;
  }
  const { values, failure } = await readRelayed(requestSN, ['SN']);
  if (!lasts()) return false;
  if (failure || wasAway()) {
    showToast(i18nFormat('operate.fail'));
    return false;
  }
  let isHeld = false;
  const heldIn = (read: typeof values, code: string) => toRegisterNumber(code, read[code]);
  // What has no row starts or stops something: that is no state to go back to.
  const rows = settingList
    .filter(({ enableFlag }) => !enableFlag)
    .map(({ settingCode: code, value }) => ({ code, value, before: heldIn(values, code) }))
    .filter(({ value, before }) => value !== before);
  undos.push(async (listed) => {
    // Nothing goes out in the next user's name.
    if (!lasts()) return true;
    const { values: now, failure } = await readRelayed(requestSN, ['SN']);
    if (!lasts()) return true;
    const goBack = (some: typeof rows) =>
      writeThroughCloud(requestSN, Object.fromEntries(some.map(({ code, before }) => [code, before] as const)));
    // A write of which nobody has heard may still be on its way: this one goes behind it.
    const late = rows.filter(({ code, before }) => !isHeld && before !== null && heldIn(now, code) === before);
    if (late.length > 0) await goBack(late);
    const taken = rows.filter(({ code, value, before }) => heldIn(now, code) === value && isListed(code, before, requestSN, listed));
    if (failure || taken.some(({ before }) => before === null)) return false;
    return taken.length === 0 || goBack(taken);
  });
  const result = await sendCommand({ settingList, requestSN, autoCloseOnSuccess: true, autoCloseAfterSend: true });
  isHeld = !!result && isAllWritten(settingList, result.resultMap);
  await sleep(SHEET_GONE_MS);
  if (!lasts()) return false;
  if (!isHeld) showToast(i18nFormat('operate.fail'));
  return isHeld;
}

/** What the inverter says of a port that the cloud has given to this kind of device. Without an answer nobody knows of anything else. */
export async function portState(masterSn: string, port: string, deviceType: string): Promise<'held' | 'free' | 'taken'> {
  if (!isSecondGenDevice(masterSn)) return 'held';
  const { values } = await readRelayed(masterSn, ['SN']);
  const [{ settingCode, value }] = portItems(port, deviceType);
  const held = values[settingCode];
  if (!isGiven(held) || Number(held) === value) return 'held';
  return Number(held) === 0 ? 'free' : 'taken';
}

/** Frees a port. One that the inverter has given to another kind of device by now is left to it. */
async function freeItems(masterSn: string, port: string | undefined, deviceType: string): Promise<SendItem[]> {
  if (!port || portItems(port).length === 0) return [];
  return (await portState(masterSn, port, deviceType)) === 'taken' ? [] : portItems(port);
}

/** A device leaves a port, takes one, or both. Only the second generation has these settings. A failure is toasted. */
export async function sendPortChangeCommand(
  masterSn: string,
  oldPort: string | undefined,
  newPort: string | undefined,
  deviceType: string,
  undos: Undo[],
): Promise<boolean> {
  if (!isSecondGenDevice(masterSn)) return true;
  const items = freeItems(masterSn, oldPort, deviceType).then((freed) => [...freed, ...portItems(newPort, deviceType)]);
  return commonSend(items, masterSn, undos);
}

type Left = (deviceType: string) => boolean;

/** `isLeft` tells whether a device of this kind stays at the inverter. With a generator on series 40, the cloud knows which ports have a setting. */
async function switchOffItems({ masterSn, ports, hasGenerator, hasLoad }: HeldPorts, isLeft: Left): Promise<SendItem[]> {
  const asks = hasGenerator && seriesOf(masterSn) === '40';
  const known = asks ? await DeviceApi.getTriplePorts({ sn: masterSn }) : undefined;
  const withSetting = ports.filter((port) => !asks || known?.[port]?.needSendCommand);
  const kind = hasGenerator ? 'DIESEL_GENERATOR' : 'SMART_LOAD';
  // Both kinds go only with their inverter, which frees them all.
  const freed =
    hasGenerator && hasLoad
      ? withSetting.flatMap((port) => portItems(port))
      : (await Promise.all(withSetting.map((port) => freeItems(masterSn, port, kind)))).flat();
  const controlled = hasLoad && isLeft('SMART_LOAD') && loadControlPort((await readRelayed(masterSn, ['SN'])).values);
  const endsControl = hasLoad && (!isLeft('SMART_LOAD') || ports.includes(controlled || ''));
  const endsStart = hasGenerator && freed.length > 0 && !isLeft('DIESEL_GENERATOR');
  return [...freed, ...(endsControl ? [loadControlOff()] : []), ...(endsStart ? [startOff()] : [])];
}

/**
 * Switches off the port of a generator or smart load, or those of an inverter's, as the cloud lists them now. False: one is still on, and
 * the device must stay.
 */
export async function resetPortBeforeDelete(
  { id }: DeviceListRecord,
  stationId: string,
  undos: Undo[],
  beforeSend: () => void,
): Promise<boolean> {
  const wasAway = watchAbsence();
  const records = await recordsAt(stationId);
  // The device comes from this list: an empty one is none.
  if (wasAway() || records.length === 0) {
    showToast(i18nFormat('operate.fail'));
    return false;
  }
  const device = records.find((record) => record.id === id);
  if (!device) return true;
  const [hasGenerator, hasLoad] = [device.deviceType === 'DIESEL_GENERATOR', device.deviceType === 'SMART_LOAD'];
  if (!hasGenerator && !hasLoad) {
    // A flat list has no connected devices.
    const onPorts = records.filter((one) => isOnPort(one) && [device.sn, device.deviceRealSn].includes(getTripleMasterSn(one)));
    const connected = device.connectedDevices ?? onPorts.map((deviceData) => ({ deviceData, deviceListType: deviceData.deviceType }));
    for (const group of heldPorts(connected))
      if (
        !(await commonSend(
          switchOffItems(group, () => false),
          group.masterSn,
          undos,
          beforeSend,
        ))
      )
        return false;
    return true;
  }
  const [masterSn, port] = [getTripleMasterSn(device), portOf(device)];
  if (!isSecondGenDevice(masterSn) || (hasGenerator && !port)) return true;
  const isLeft: Left = (kind) => records.some((one) => one.id !== id && one.deviceType === kind && getTripleMasterSn(one) === masterSn);
  // Another device that is listed there needs the port.
  const isFreed = !!port && listedAt(records, masterSn, port).every((one) => one.id === id);
  // Without the cloud's word a generator's port counts as one without a setting.
  const items = switchOffItems({ masterSn, ports: isFreed ? [port] : [], hasGenerator, hasLoad }, isLeft).catch(() => []);
  return commonSend(items, masterSn, undos, beforeSend);
}
