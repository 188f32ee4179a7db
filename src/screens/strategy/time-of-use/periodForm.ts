import { pick } from '../../../device/settings/builders';
import { settingMap } from '../../../device/settings/catalogue';
import { getToUWorkModeList } from '../../../device/settings/deviceOptions';
import { validate } from '../../../device/settings/setting';
import { showAllModeOptionsMap, shownPeriodSettings } from '../../../device/settings/timeOfUseFields';
import type { Change, SettingContext } from '../../../device/settings/types';
import { type PeriodFields, settingsOf, type ToUPeriodItem } from './plan';

/** Mode and fields of a period while it is edited. Fields of another mode stay, in case the user goes back to it. */
export type PeriodForm = { toUWorkMode?: number; fields: PeriodFields };

const NO_MODE = 0;

/** Some fields are also registers of the device itself, whose values are not the period's. */
const NO_FIELDS = Object.fromEntries(Object.values(showAllModeOptionsMap).flatMap((codes) => codes.map((code) => [code, ''])));

/** The device as the rows of a period see it. */
export const periodContext = ({ toUWorkMode, fields }: PeriodForm, device: SettingContext): SettingContext => ({
  ...device,
  registers: undefined,
  values: { ...device.values, ...NO_FIELDS, ...fields, toUWorkMode: toUWorkMode ?? '' },
});

export function withField(form: PeriodForm, code: string, { value, valueName }: Change): PeriodForm {
  if (code === 'toUWorkMode') return { ...form, toUWorkMode: Number(value) };
  return { ...form, fields: { ...form.fields, [code]: settingMap[code]?.type === 'float' ? valueName : value } };
}

/** `storedMode` stays on offer where the device has withdrawn it. */
export function periodView(form: PeriodForm, device: SettingContext, storedMode = NO_MODE) {
  const { toUWorkMode } = form;
  const context = periodContext(form, device);
  const options = getToUWorkModeList(periodContext({ toUWorkMode: storedMode, fields: {} }, device));
  const fields = settingsOf(shownPeriodSettings(toUWorkMode ?? NO_MODE, device)).map((setting) => ({
    setting,
    error: setting.type === 'float' ? validate(setting, String(form.fields[setting.key] ?? ''), context) : '',
  }));
  // What nobody has typed yet is missing, not wrong.
  const rows = fields.map(({ setting, error }) => ({ setting, message: form.fields[setting.key] === undefined ? '' : error }));
  const shown = Object.fromEntries(rows.map(({ setting }) => [setting.key, form.fields[setting.key]]));
  const isComplete = !!toUWorkMode && rows.length > 0 && fields.every(({ error }) => !error);
  const content: Pick<ToUPeriodItem, 'toUWorkMode' | 'fields'> | undefined = isComplete
    ? { toUWorkMode, fields: { ...shown, toUPVForbidden: form.fields.toUPVForbidden ?? 0 } }
    : undefined;
  return { context, modeSetting: pick('toUWorkMode', null, 'inverter.workMode', options), rows, content };
}

export type PeriodView = ReturnType<typeof periodView>;
