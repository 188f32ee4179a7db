import { watchSession } from '../../../base/perUser';
import { sleep } from '../../../base/sleep';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { mayControl } from '../../../core/session/rights';
import { store } from '../../../core/store';
import { isSecondGenDevice } from '../../../device/identity/deviceTypes';
import { seriesOf } from '../../../device/identity/snLayout';
import type { SendItem } from '../../../device/send/types';
import { i18nFormat } from '../../../i18n';
import { showToast } from '../../../ui/classic/Toast';
import { sendCommand } from '../../../ui/send/sendCommand';
import type { DeviceListRecord } from '../shared/deviceRecord';
import { getTripleMasterSn, type HeldPorts, heldPorts, portItems, portOf } from './portRules';

/** What is toasted while the sheet closes, by this step or the next, would go with it. */
const SHEET_GONE_MS = 500;

const loadControlOff = (): SendItem => ({
  settingCode: 'LoadControlMode',
  title: 'LoadControlMode',
  value: 0,
  valueName: i18nFormat('base.close'),
});

/** True when the inverter holds every value. */
async function commonSend(settingList: SendItem[], requestSN: string, beforeSend?: () => void): Promise<boolean> {
  if (settingList.length === 0) return true;
  beforeSend?.();
  if (!mayControl(store.getState().app.appUserInfo)) {
    showToast(i18nFormat('permission.disable'));
    return false;
  }
  const lasts = watchSession();
  const result = await sendCommand({ settingList, requestSN, autoCloseOnSuccess: true, autoCloseAfterSend: true });
  const isHeld = result?.failedKeyList.length === 0 && settingList.every(({ settingCode }) => result.resultMap[settingCode] === 1);
  await sleep(SHEET_GONE_MS);
  if (!lasts()) return false;
  if (!isHeld) showToast(i18nFormat('operate.fail'));
  return isHeld;
}

/** A device leaves a port, takes one, or both. Only the second generation has these settings. A failure is toasted. */
export async function sendPortChangeCommand(
  masterSn: string,
  oldPort: string | undefined,
  newPort: string | undefined,
  deviceType: string,
) {
  if (isSecondGenDevice(masterSn)) await commonSend([...portItems(oldPort), ...portItems(newPort, deviceType)], masterSn);
}

/** With a generator on series 40, the cloud knows which ports have a setting. */
async function switchOffItems({ masterSn, ports, hasGenerator, hasLoad }: HeldPorts): Promise<SendItem[]> {
  const asks = hasGenerator && seriesOf(masterSn) === '40';
  const known = asks ? await DeviceApi.getTriplePorts({ sn: masterSn }) : undefined;
  const written = ports.filter((port) => !asks || known?.[port]?.needSendCommand);
  return [...written.flatMap((port) => portItems(port)), ...(hasLoad ? [loadControlOff()] : [])];
}

/** Switches off the port of a generator or smart load, or those of an inverter's. False: one is still on, and the device must stay. */
export async function resetPortBeforeDelete(device: DeviceListRecord, beforeSend: () => void): Promise<boolean> {
  const [hasGenerator, hasLoad] = [device.deviceType === 'DIESEL_GENERATOR', device.deviceType === 'SMART_LOAD'];
  if (!hasGenerator && !hasLoad) {
    for (const group of heldPorts(device.connectedDevices))
      if (!(await commonSend(await switchOffItems(group), group.masterSn, beforeSend))) return false;
    return true;
  }
  const [masterSn, port] = [getTripleMasterSn(device), portOf(device)];
  if (!isSecondGenDevice(masterSn) || (hasGenerator && !port)) return true;
  // Without the cloud's word a generator's port counts as one without a setting.
  const items = await switchOffItems({ masterSn, ports: port ? [port] : [], hasGenerator, hasLoad }).catch(() => []);
  return commonSend(items, masterSn, beforeSend);
}
