import type { RegisterHexMap } from '../../../../device/link/relay/decode';
import { coverterCmd, parseRtuToU03Resp } from '../../../../device/link/relay/timeOfUse';
import { toRegister } from '../../../../device/settings/setting';
import { dealToUResultArr, getToUSubmitSettingCode } from '../../../../device/settings/timeOfUseFields';
import type { SettingContext } from '../../../../device/settings/types';
import { type PeriodForm, periodView } from '../../time-of-use/periodForm';

export const TOU_PRICE_MODEL_KEYS = ['highPriceWorkModel', 'normalPriceWorkModel', 'lowPriceWorkModel'] as const;
export type Level = (typeof TOU_PRICE_MODEL_KEYS)[number];

const UNUSED = Object.fromEntries([3, 4, 5, 6, 7, 8].map((slot) => [`toUParameter${slot}`, 0]));

/** A price level is stored as the registers of a period. */
export function buildCurToUWorkModelFromAddressMap(model: RegisterHexMap | null | undefined): PeriodForm {
  const [{ id: _, toUWorkMode, ...fields }] = dealToUResultArr([parseRtuToU03Resp(model ?? {})]);
  return { toUWorkMode: Number(toUWorkMode) || undefined, fields };
}

/** Nothing while a shown field is empty or wrong. Fields that the device lacks go out as 0. */
export function buildAddressMapFromCurToUWorkModel(form: PeriodForm, device: SettingContext): RegisterHexMap | undefined {
  const { rows, content } = periodView(form, device);
  if (!content) return undefined;
  const { toUWorkMode, fields } = content;
  const values = rows.map(({ setting }) => [
    getToUSubmitSettingCode(setting.key, toUWorkMode),
    toRegister(setting, String(fields[setting.key]), device) ?? 0,
  ]);
  return coverterCmd({ toUWorkMode, ...UNUSED, ...Object.fromEntries(values) });
}
