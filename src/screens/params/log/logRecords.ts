import { cloudTime } from '../../../base/cloudTime';
import { listOf } from '../../../base/lists';
import type { DeviceLogContentRow, DeviceLogDetail, DeviceLogRecord } from '../../../core/cloud/paramsApi';
import { loggedSetting, settingMap } from '../../../device/settings/catalogue';
import { factorOf, optionsOf, titleOf, unitOf } from '../../../device/settings/setting';
import {
  converteWorkMode,
  getToUSubmitSettingCode,
  hexToSignedIntAuto,
  parseHexToTimeStr,
  showAllModeOptionsMap,
} from '../../../device/settings/timeOfUseFields';
import type { SettingContext } from '../../../device/settings/types';
import { i18nFormat as t } from '../../../i18n';
import { otherWrite } from './otherWrites';

export type LogRow = { title: string; value: string };

/** Generators and smart loads have a log of their own. */
export const isAccessory = (deviceType: unknown) => deviceType === 'Diesel' || deviceType === 'SMART_LOAD';

const CUSTOM_SWITCH = '25006';
const POWER = '25008';
const powerCommands: Record<string, string | undefined> = { 257: 'powerOn', 256: 'powerOff' };
const WITH_OPTIONS = ['button', 'page', 'picker', 'switch', 'RCRMode_picker'];

const onOff = (isOn: boolean) => t(isOn ? 'paramsSetting.switchOn' : 'paramsSetting.switchOff');

/** The upper half of the word says which switches were written. */
function switchRows(value: string, context: SettingContext): LogRow[] {
  const word = Number(value);
  const rows = Object.values(settingMap).flatMap((setting) => {
    if (setting?.settingAddress !== CUSTOM_SWITCH || setting.index === undefined || !((word >>> (16 + setting.index)) & 1)) return [];
    return { title: t(titleOf(setting, context)), value: onOff(((word >>> setting.index) & 1) === 1) };
  });
  return rows.length > 0 ? rows : [{ title: t('directConnection.customSwitch'), value }];
}

function named(row: DeviceLogContentRow, context: SettingContext): LogRow[] {
  const [address, value] = [String(row.address ?? ''), String(row.value ?? '')];
  const setting = row.needTranslate ? loggedSetting(address) : undefined;
  if (!setting) return [(row.needTranslate && otherWrite(address, value)) || { title: address, value }];
  if (address === CUSTOM_SWITCH) return switchRows(value, context);
  if (address === POWER) return [powerCommands[value] ? { title: t(powerCommands[value]), value: '' } : { title: address, value }];
  const options = WITH_OPTIONS.includes(setting.type ?? '') ? optionsOf(setting, context) : [];
  const text = options.find((option) => String(option.value) === value)?.text;
  return [{ title: t(titleOf(setting, context)) || address, value: value && (text ? t(text) : value) + unitOf(setting, context) }];
}

/** What a record changed, by the names of the settings of the device `sn`. */
export const logRows = ({ content }: DeviceLogRecord, sn: string): LogRow[] =>
  listOf(content).flatMap((row) => named(row, { sn, values: {}, allOptions: true }));

export const logTime = ({ operateTime, stationUTC }: DeviceLogRecord) => cloudTime(operateTime, stationUTC) || '--';

export type LogPeriod = { title: string; color: string; timeRange: string; rows: LogRow[] };

/** The periods of a time-of-use plan that was sent. */
export function logPeriods({ attachment, showMaxPeakPower }: DeviceLogDetail): LogPeriod[] {
  return listOf(attachment?.params).map((period) => {
    const hexOf = (name: string) => {
      const hex = String(Object.entries(period).find(([key]) => key.toLowerCase() === name.toLowerCase())?.[1] ?? '');
      return /^([\da-f]{2})+$/i.test(hex) ? hex : '';
    };
    const mode = Number.parseInt(hexOf('TOUWorkMode'), 16) || 0;
    const context = { sn: '', values: { toUWorkMode: mode } };
    const rows = (showAllModeOptionsMap[mode] ?? []).flatMap((code) => {
      const setting = settingMap[code];
      if (!setting || (code === 'MaxPeakPower' && !showMaxPeakPower)) return [];
      const field = getToUSubmitSettingCode(code, mode);
      const register = hexToSignedIntAuto(hexOf(field === 'toUUpPower' ? 'TOUParameter1' : field) || '0000');
      const title = t(titleOf(setting, context));
      if (setting.type === 'switch')
        return { title, value: code === 'toUPVForbidden' ? t(register ? 'Prohibit' : 'Allow') : onOff(!!register) };
      const coefficient = factorOf(setting);
      return { title, value: `${(register / coefficient).toFixed(String(coefficient).length - 1)} ${unitOf(setting, context)}`.trim() };
    });
    const { text, color = 'red' } = converteWorkMode(mode);
    return {
      title: t(text),
      color,
      rows,
      timeRange: `${parseHexToTimeStr(hexOf('TOUStartTime'))}-${parseHexToTimeStr(hexOf('TOUEndTime'))}`,
    };
  });
}
