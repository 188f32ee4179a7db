import { isStaff } from '../../../core/session/rights';
import { isJ7PC, isY4NPBattery } from '../../../device/identity/deviceTypes';
import { realSnOf, seriesOf } from '../../../device/identity/snLayout';
import { type DeviceListRecord, isInverter, isOnPort, withUnit } from '../shared/deviceRecord';

export type CardAction = 'settings' | 'edit' | 'swap' | 'delete';

/** Who looks at a card. */
export type Viewer = { isOwner: boolean; isShare: boolean; roleType?: string | null };

const onlyLooks = ({ roleType }: Viewer) => roleType === 'VISITOR' || roleType === 'DEMO';
const mayChange = (device: DeviceListRecord, viewer: Viewer) => !viewer.isShare && !(onlyLooks(viewer) && isOnPort(device));

const ACTIONS: Record<CardAction, (device: DeviceListRecord, viewer: Viewer) => boolean> = {
  settings(device, viewer) {
    if (viewer.roleType === 'DEMO' && isOnPort(device)) return false;
    if (viewer.isOwner) return device.deviceType === 'SMART_LOAD';
    if (device.deviceType === 'CHARGING_STATION' || device.deviceType === 'BATTERY') return false;
    return !isJ7PC(device.machineType) || isStaff(viewer);
  },
  edit: mayChange,
  swap: (device, viewer) =>
    !viewer.isOwner &&
    isStaff(viewer) &&
    isInverter(device) &&
    device.status === 'OFFLINE' &&
    !['43', '44'].includes(seriesOf(realSnOf(device))),
  delete: (device, viewer) => mayChange(device, viewer) && !isY4NPBattery(device.sn),
};

/** The permission that can hide an action. Of a read-only one only deleting is refused here: the other pages open and lock themselves. */
export const ACTION_RIGHTS = { settings: 'device_setting', edit: 'device_edit', swap: undefined, delete: 'device_delete' } as const;

export const ACTION_LABELS = {
  settings: 'owner.paramsSetting',
  edit: 'device.deviceEdit',
  swap: 'device.deviceReplace',
  delete: 'delete.device',
};

export const cardActionsOf = (device: DeviceListRecord, viewer: Viewer) =>
  (Object.keys(ACTIONS) as CardAction[]).filter((action) => ACTIONS[action](device, viewer));

const METER_POWERS: Record<string, string | undefined> = { tripartiteMeter: 'device.threePartPower', onlineMeter: 'device.gridPower' };

function powerLabel({ deviceType, meterType }: DeviceListRecord) {
  if (deviceType === 'CHARGING_STATION') return 'charging.power';
  return (deviceType === 'SMART_DEVICE_METER' && METER_POWERS[meterType ?? '']) || 'device.currentPower';
}

function batteryPowerLabel({ chargingPower }: DeviceListRecord) {
  const power = Number(chargingPower);
  if (power < 0) return 'charging.power';
  return power > 0 ? 'discharging.power' : 'statistics.station.BATTERY_POWER';
}

/** The figures of a card, each with the key of its label. */
export function cardFigures(device: DeviceListRecord): { label: string; value: string }[] {
  const { deviceType, power, generation } = device;
  if (deviceType === 'BATTERY')
    return [
      { label: 'overview.batteryCapacity', value: withUnit(device.batteryCapacity, device.batteryCapacityUnit) },
      { label: batteryPowerLabel(device), value: withUnit(device.chargingPower, device.chargingPowerUnit) },
    ];
  const hasPower = !['SMART_DEVICE_COLLECTOR', 'CAPTURE_RODS', 'SMART_LOAD'].includes(deviceType ?? '');
  const generates = isInverter(device) || deviceType === 'DIESEL_GENERATOR';
  return [
    ...(power && hasPower ? [{ label: powerLabel(device), value: power }] : []),
    ...(generation && generates ? [{ label: 'device.todayGe', value: generation }] : []),
  ];
}

/** The lines below the figures. */
export const cardNotes = ({ machineType, deviceType, bessSN }: DeviceListRecord) =>
  [machineType, deviceType === 'BATTERY' && bessSN && `BESS SN ${bessSN}`].filter((note): note is string => !!note);

/** 0 to 100; nothing when the text holds no number. */
export function socOf({ soc }: DeviceListRecord) {
  const percent = Number.parseFloat(String(soc));
  return Number.isNaN(percent) ? undefined : Math.min(100, Math.max(0, percent));
}

/** The key of the text that tells of a lost bus connection. */
export function warningOf({ deviceType, unkow18012, cpCommFault }: DeviceListRecord) {
  if (deviceType === 'CHARGING_STATION') return unkow18012 || cpCommFault ? 'warn.chargingCanAbnormal' : undefined;
  return unkow18012 ? 'warn.canAbnormal' : undefined;
}

const STATUS_LABELS: Record<string, string | undefined> = { NORMAL: 'device.normal', FAULT: 'device.fault', STANDBY: 'device.standby' };
export const statusLabel = ({ status }: DeviceListRecord) => STATUS_LABELS[status ?? ''] ?? 'device.offline';
