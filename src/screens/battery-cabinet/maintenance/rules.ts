import type { BatteryCapacity } from '../../../core/cloud/deviceRecords';
import { registerText } from '../../../device/identity/communicationModule';
import { judgeHouseBatteryBand } from '../../../device/identity/deviceTypes';
import { BATTERY_MODE, JudgeBatteryNum, showBatteryMaintenanceActions } from '../../../device/settings/features';
import type { SettingContext } from '../../../device/settings/types';

const BATTERY_CHANNELS = [
  { key: 1, batNum: 'First', settingCode: 'BMSClearFault', settingAddress: '52604', mode: 'batteryMode', masterSn: 'BatteryMasterSN' },
  { key: 2, batNum: 'Second', settingCode: 'BMSClearFault2', settingAddress: '52614', mode: 'batteryMode2', masterSn: 'BatteryMasterSN2' },
] as const;

/** The inverter's battery inputs, each with what can be done there. A mode that is missing is not "no battery". */
export const channelsOf = (context: SettingContext, isOwner: boolean, brand: string) =>
  BATTERY_CHANNELS.slice(0, JudgeBatteryNum(context)).map((channel) => {
    const mode = Number(context.values[channel.mode]);
    const batSn = registerText(context.values[channel.masterSn]);
    const hasBattery = mode !== BATTERY_MODE.NO_BATTERY;
    return {
      ...channel,
      batSn,
      hasBattery,
      hasCommands: showBatteryMaintenanceActions(context, isOwner) && mode === BATTERY_MODE.CORVANE_HV,
      hasCapacity: hasBattery && ['CRV', 'YRV'].includes(brand) && !judgeHouseBatteryBand(batSn),
    };
  });

export type Channel = ReturnType<typeof channelsOf>[number];

export const socTypeList = [
  { value: 'NEVER', label: 'base.never' },
  { value: 'ONCE', label: 'base.once' },
  { value: 'DAYS_1', label: 'base.every1' },
  { value: 'DAYS_7', label: 'base.every7' },
  { value: 'DAYS_15', label: 'base.every15' },
  { value: 'DAYS_30', label: 'base.every30' },
];

/** A typed capacity in kWh, with three decimals. An empty field is none, not 0. */
export function capacityOf(typed: unknown): number | null {
  const text = String(typed ?? '')
    .trim()
    .replace(',', '.');
  return text && Number.isFinite(Number(text)) ? Number(Number(text).toFixed(3)) : null;
}

/** The key of what is wrong with a text that is there. */
export function checkCapacity(typed: string) {
  const text = typed.trim();
  if (text && !/^(\d+[.,]?\d*|[.,]\d+)$/.test(text)) return 'base.placeholder.number';
  return /[.,]\d{4}/.test(text) ? 'overView.onlyNumeric' : undefined;
}

export type CapacityValues = {
  capacityType: 'rawValue' | 'correctedValue';
  rawValue: number | null;
  correctedValue: number | string | null;
};

export const capacityValuesOf = ({ rawValue, correctedValue, usingCorrectedValue }: BatteryCapacity): CapacityValues => ({
  capacityType: usingCorrectedValue ? 'correctedValue' : 'rawValue',
  rawValue: capacityOf(rawValue),
  correctedValue: capacityOf(correctedValue),
});
