/*
 * Turns the register values of one slot into named, readable texts, by way of the same form that
 * the advanced settings use.
 */
import { decimalFormatter } from '../../../../base/numbers';
import type { RegisterHexMap } from '../../../../device/link/relay/decode';
import { settingMap } from '../../../../device/settings/catalogue';
import { titleOf, unitOf } from '../../../../device/settings/setting';
import { showAllModeOptionsMap, shownPeriodSettings } from '../../../../device/settings/timeOfUseFields';
import type { SettingContext } from '../../../../device/settings/types';
import { i18nFormat } from '../../../../i18n';
import { periodContext } from '../../time-of-use/periodForm';
import { buildCurToUWorkModelFromAddressMap } from '../advanced/workModels';

const GENERAL = '0401';

/** The fields of a slot's work mode, as they are shown. The peak power is among them only on a `device` that has it. */
export function handleTOUParams(workModel: RegisterHexMap | null | undefined, device: SettingContext | undefined) {
  // A missing or empty mode register is read as the general mode, so the slot still gets a list of
  // fields.
  const form = buildCurToUWorkModelFromAddressMap({ ...workModel, 53076: workModel?.[53076] || GENERAL });
  const mode = form.toUWorkMode ?? 0;
  const context = periodContext(form, { sn: device?.sn ?? '', values: {} });
  const hasPeakPower = !!device && shownPeriodSettings(mode, device).includes('MaxPeakPower');
  // Fields keep the order of the options map. An empty array drops a field, and a mode without
  // options gives an empty list.
  return (showAllModeOptionsMap[mode] ?? []).flatMap((code) => {
    const setting = settingMap[code];
    if (!setting || (code === 'MaxPeakPower' && !hasPeakPower)) return [];
    // Values are already scaled in the form: 0384 in register 53080 is 900 and shows as "90.0 %".
    const value = form.fields[code];
    const text =
      code === 'toUPVForbidden'
        ? i18nFormat(Number(value) ? 'Prohibit' : 'Allow')
        : `${decimalFormatter(value) || '--'} ${unitOf(setting, context)}`;
    return { name: titleOf(setting, context), text };
  });
}
