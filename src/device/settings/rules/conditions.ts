/** The kinds of condition beside the plain one on a setting's value. */
export const judgeTypeEnum = {
  /** Characters of the serial number. */
  snChar: 'juedeBySnChar',
  /** Firmware version. */
  version: 'judgeByVersion',
  /** Low bits, or high and low byte, of one register. */
  keyVersion: 'judgeByKeyVersion',
  /** High or low byte of a value. */
  juedeByParseValue: 'juedeByParseValue',
  /** Brand of the edition. */
  odm: 'judgeByOdm',
  stationCountry: 'judgeByStationCountry',
  /** Always holds. */
  deviceInfo: 'judgeByDeviceInfo',
} as const;

type Scalar = string | number;

export interface ByteRule {
  settingCode: string;
  options: { high8?: number | readonly number[]; low8?: number | readonly number[] };
}

/** One condition of a list; all of a list must hold. */
export type PrejudgementRule =
  | {
      settingCode: string;
      value: Scalar | readonly Scalar[];
      /** Looks at what the device holds, not at what the user has just chosen. */
      asRead?: true;
    }
  | { settingCode: string; notEqualValue: Scalar | readonly Scalar[] }
  | { type: 'juedeBySnChar' | 'judgeByVersion' | 'judgeByOdm'; rule: string }
  | { type: 'judgeByKeyVersion'; key: string; rule: string }
  | { type: 'juedeByParseValue'; rule: ByteRule }
  | { type: 'judgeByStationCountry'; rule: readonly string[] }
  | { type: 'judgeByDeviceInfo' }
  /** A named function of the value; 0 fails. */
  | { type: 'fun'; settingCode: string; funKey: string }
  /** A regular expression that the value matches. */
  | { type: 'pattern'; settingCode: string; value: string };

/** The setting has this value, or one of these. */
export const is = (settingCode: string, ...values: [Scalar, ...Scalar[]]): PrejudgementRule => ({
  settingCode,
  value: values.length > 1 ? values : values[0],
});
export const isNot = (settingCode: string, ...values: [Scalar, ...Scalar[]]): PrejudgementRule => ({
  settingCode,
  notEqualValue: values.length > 1 ? values : values[0],
});

/** A rule on the serial number, such as "[12,13] ∈ ['43','44']". */
export const sn = (rule: string): PrejudgementRule => ({ type: judgeTypeEnum.snChar, rule });
export const series = (...allowed: string[]) => sn(`[12,13] ∈ [${allowed.map((one) => `'${one}'`).join(',')}]`);

/** At least this version, as it is written: arm('8.20') is main version 8, sub version 20. */
export const arm = (minimum: Scalar): PrejudgementRule => ({ type: judgeTypeEnum.version, rule: `arm >= ${minimum}` });
export const dsp = (minimum: Scalar): PrejudgementRule => ({ type: judgeTypeEnum.version, rule: `dsp >= ${minimum}` });

/** A rule on one register, such as "bit_8 >= 6" on its low 8 bits. */
export const keyVersion = (key: string, rule: string): PrejudgementRule => ({ type: judgeTypeEnum.keyVersion, key, rule });

/** Hides a setting on every device. */
export const never: readonly PrejudgementRule[] = [is('deviceType', 'NULL')];
