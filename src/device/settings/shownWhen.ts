import { InverterTypeEnum } from '../identity/snParse';
import { BATTERY_MODE } from './features';
import { is, isNot, series, sn } from './rules/conditions';

// When a setting is shown: the conditions that several rows and cards have in common.

export const isStorage = is('deviceType', InverterTypeEnum.STORAGE_INVERTER);
export const notSlave = isNot('deviceRole', 1);
export const hasBattery = isNot('batteryMode', BATTERY_MODE.NO_BATTERY);
export const hasBattery2 = isNot('batteryMode2', BATTERY_MODE.NO_BATTERY);

/** These series hold the export limit in W, all others as a share of the rated power. */
const inWatts = ['40', '41', '42', '43', '44', '45', '46'];
export const holdsExportLimitInWatts = series(...inWatts);
export const holdsExportLimitAsShare = sn(`[12,13] ∉ ['${inWatts.join("','")}']`);
