const FIRST = [
  '#17C2E1',
  '#429E7D',
  '#7EF96C',
  '#9751ED',
  '#ED6C00',
  '#F4B986',
  '#8D8100',
  '#EAD700',
  '#3D4FDB',
  '#FC8FF3',
  '#EFCDCD',
  '#E2FF01',
  '#CC2EBF',
];

/** The palette for series without a colour of their own, by position. */
export const colors: readonly string[] = [...FIRST, '#32E0CC', '#681261', ...FIRST];

const KEYS: Record<string, string> = {
  // a station's power
  PV_POWER: '#17C2E1',
  BATTERY_POWER: '#7EF96C',
  METER_POWER: '#429E7D',
  LOAD_POWER: '#9751ED',
  SOC: '#F4B986',
  THIRD_PART_POWER: '#ED6C00',
  DIESEL_GENERATOR_POWER: '#EFCDCD',
  CP_CHARGER_OUT_POWER: '#3D4FDB',
  // a station's energy
  PV_GENERATOR_ELECTRICITY: '#17C2E1',
  THIRD_GENERATOR_ELECTRICITY: '#FC8FF3',
  BATTERY_CHARGE_ELECTRICITY: '#7EF96C',
  BATTERY_DISCHARGE_ELECTRICITY: '#ED6C00',
  BUY_ELECTRICITY: '#9751ED',
  SELL_ELECTRICITY: '#F4B986',
  USE_ELECTRICITY: '#429E7D',
  // a device's power
  PpvInput: '#17C2E1',
  Battery_P: '#7EF96C',
  PmeterTotal: '#429E7D',
  // a device's energy
  EpvDay: '#17C2E1',
  EbatterychargeDaily: '#7EF96C',
  EbatteryDischargeDaily: '#ED6C00',
  EbuyDay: '#D2625F',
  EsellDay: '#B3B6DE',
  // revenue
  profile: '#9751ED',
  saveCosts: '#32E0CC',
  salesRevenue: '#EAD700',
};

/** The colour that a series of the cloud keeps on every chart, or null. */
export const legendColor = (key?: string | null): string | null => (key && Object.hasOwn(KEYS, key) ? KEYS[key] : null);
