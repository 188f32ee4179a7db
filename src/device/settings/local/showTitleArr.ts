/** Parts of translation keys: an option list translates a label that contains one of them. */
export const showTitleArr: readonly string[] = [
  'toU.chargingEndSoc',
  'inverter.upPowerPct',
  'EmergencyStop',
  'DIPortSetting',
  'GridPhaseSequence',
  'AutoAdaption',
  'PositiveSequence',
  'NegativeSequence',
  'GridPhaseSequenceTips',
  'Switch_14a',
  'RCRMode',
  'diesel.defalut',
  'BatteryForceChargeMaxCurrent',
  'report.custom',
  'workModel.toU',
  'workMode.feedIn',
  'workModel.peakShift',
  'inverter.batteryConnectionMethod',
];

/** Whether a text on a row of the direct connection is a translation key; grid codes and battery models are not. */
export const translateTitle = (text: string) =>
  ['directConnection', 'login', 'AIMode', ...showTitleArr].some((part) => text.includes(part));
