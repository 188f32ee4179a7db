/*
 * Looks up the text key and colours of a work mode, with one grey entry for keys that are not in
 * the map.
 */
import type { Look } from '../../../../ui/look/look';

/**
 * The middle two colours are stored under the names of the two looks, so that a look can serve as
 * the key.
 */
const mode = (text: string, classic: string, inNewLook: string, darkColor: string) => ({ text, classic, new: inNewLook, darkColor });

/** By the keys as the cloud spells them. `darkColor` marks the selected slot. */
const toUModeMap = new Map([
  ['GENERAL_MODE', mode('directConnection.quickSetting.generalMode', '#81ABFF', '#5A7BFF', '#548CF5')],
  ['BATTERY_CHARGE', mode('toU.batteryCharging', '#FF7B7B', '#FF6E49', '#E45454')],
  ['PH_CHARGE', mode('toU.batteryForceCharge', '#EBE574', '#FFEE2C', '#BFB508')],
  ['OVERLOAD', mode('toU.peakShift', '#CF93FF', '#A155FF', '#BB67FF')],
  ['FIRST_UP', mode('toU.feedIn', '#91EC7C', '#6AD252', '#70D95A')],
  ['BATTER_DISCHARGE', mode('toU.batteryDischarge', '#9CF1F9', '#32E0CC', '#1998A2')],
]);
const UNKNOWN_MODE = mode('--', '#C4C4C6', '#7F8489', '#969696');

export function modeOf(key: string | null | undefined, look: Look) {
  // Taking out `text` and `darkColor` leaves just the colours by look. A missing key is looked up
  // as "" and ends at the unknown mode.
  const { text, darkColor, ...colors } = toUModeMap.get(key ?? '') ?? UNKNOWN_MODE;
  return { text, darkColor, backgroundColor: colors[look] };
}
