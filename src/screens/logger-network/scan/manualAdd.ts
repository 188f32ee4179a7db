/*
 * Decides which kinds of device the scan page offers for adding by hand, by theme and look. The
 * longer menus extend the shorter ones, so an entry added to `three` shows up in them too.
 */
import type { Look } from '../../../ui/look/look';

/** `type` goes to the add form; `kind` picks the picture. */
export type ManualAddEntry = { text: string; type: string; kind: string };

const entry = (text: string, type: string, kind = type): ManualAddEntry => ({ text, type, kind });
/**
 * The picture has a different key from the form's type here, so `kind` is given.
 */
const inverter = entry('device.inverter', 'INVERTER', 'GRID_INVERTER');
const logger = entry('realtime.rmd.RMD', 'CAPTURE_RODS');
const three = [inverter, entry('device.smartMeter', 'SMART_DEVICE_METER'), entry('device.collector', 'SMART_DEVICE_COLLECTOR')];
const four = [...three, entry('device.charging', 'CHARGING_STATION')];
const five = [...four, logger];
const six = [...five, entry('BatteryCabinet', 'BATTERY')];

const MENUS: Record<string, Record<Look, ManualAddEntry[]> | undefined> = {
  CRV: { classic: six, new: six },
  YRV: { classic: six, new: five },
  WXM: { classic: [inverter, logger], new: three },
  PVX: { classic: four, new: four },
};

/**
 * A theme without a menu of its own gets `three` in both looks.
 */
export const manualAddMenu = (headerKey: string, look: Look) => MENUS[headerKey]?.[look] ?? three;
