import { charsAt } from '../../identity/snLayout';
import type { ShownNumber } from '../../link/units';
import type { Conditional, FirmwareVersions, SettingContext } from '../types';
import { judgeTypeEnum, type PrejudgementRule } from './conditions';
import { getCurrentDeviceInfo, powerInKW } from './deviceInfo';
import { asNumber, checkByteParts, judgeByKeyVersion, judgeByODM, judgeBySnEquation, judgeFnMap } from './judge';
import { getArmAndDspVer, judgeByVersion } from './versions';

/** Conditions name these beside settings; they come from the device information and are never edited. */
const DEVICE_FACTS = ['deviceType', 'phase', 'modelType', 'productType', 'xiang', 'lu'];

/** A fact or a value of the device; what was read wins. */
export const readValue = ({ values, device, sn }: SettingContext, code: string): unknown =>
  values[code] ?? (device ?? getCurrentDeviceInfo(sn))[code];

/** What a setting stands at on the page: the choice that is not sent yet, else what the device holds. */
export function currentValue(context: SettingContext, code: string): unknown {
  if (DEVICE_FACTS.includes(code)) return (context.device ?? getCurrentDeviceInfo(context.sn))[code];
  return context.changes?.[code]?.value ?? context.handedBack?.[code]?.value ?? context.values[code];
}

/** The same for a number, in the unit that the user sees; NaN when there is none. */
export function currentNumber({ changes, values }: SettingContext, code: string): ShownNumber {
  return asNumber(changes?.[code]?.valueName?.replace(',', '.') ?? values[code]);
}

export const versionsOf = (context: SettingContext): FirmwareVersions => context.versions ?? getArmAndDspVer(context.values);

/** Rated power in kW; nothing when nobody knows it. */
export const ratedPowerOf = (context: SettingContext): number | undefined =>
  context.ratedPower || powerInKW(readValue(context, 'standardPower'));

/** Whether a condition is settled by the device itself, whatever stands in its registers. */
export const isAboutDevice = (condition: PrejudgementRule): boolean =>
  'settingCode' in condition
    ? DEVICE_FACTS.includes(condition.settingCode)
    : ['juedeBySnChar', 'judgeByVersion', 'judgeByOdm'].includes(condition.type);

const isOneOf = (wanted: unknown, value: unknown) => [wanted].flat().some((one) => String(one) === String(value));

/** Whether one condition holds for the device. */
export function holds(condition: PrejudgementRule, context: SettingContext, stepCheck = true): boolean {
  if ('notEqualValue' in condition) return !isOneOf(condition.notEqualValue, currentValue(context, condition.settingCode));
  if (!('type' in condition)) {
    const { settingCode, value, asRead } = condition;
    return isOneOf(value, asRead ? context.values[settingCode] : currentValue(context, settingCode));
  }
  const { sn, values } = context;
  switch (condition.type) {
    case judgeTypeEnum.snChar:
      return judgeBySnEquation(sn, condition.rule);
    case judgeTypeEnum.version:
      // Only storage inverters have firmware that differs in its settings.
      return charsAt(sn, 3) !== '1' || judgeByVersion({ sn, equation: condition.rule, versions: versionsOf(context), stepCheck });
    case judgeTypeEnum.keyVersion: {
      const value = values[condition.key];
      const isUnset = condition.key === 'firmwareVersion' && Number(value) === 65535;
      return judgeByKeyVersion({ value: isUnset ? 0 : value, equation: condition.rule });
    }
    case judgeTypeEnum.juedeByParseValue:
      return checkByteParts(values, condition.rule);
    case judgeTypeEnum.odm:
      return judgeByODM(condition.rule);
    case judgeTypeEnum.stationCountry:
      return condition.rule.includes(context.stationCountry ?? '');
    case judgeTypeEnum.deviceInfo:
      return true;
    case 'fun':
      return judgeFnMap[condition.funKey]?.(String(readValue(context, condition.settingCode) ?? '')) !== 0;
    case 'pattern':
      return new RegExp(condition.value).test(String(currentValue(context, condition.settingCode) ?? ''));
  }
}

export const conditionsOf = ({ prejudgement = [] }: Conditional, context: SettingContext): readonly PrejudgementRule[] =>
  typeof prejudgement === 'function' ? prejudgement(context) : prejudgement;

/** Whether all conditions of a setting or a group hold. */
export function isAllowed(item: Conditional, context: SettingContext): boolean {
  const stepCheck = context.stepCheck ?? item.stepVersionCheck ?? true;
  return conditionsOf(item, context).every((condition) => holds(condition, context, stepCheck));
}
