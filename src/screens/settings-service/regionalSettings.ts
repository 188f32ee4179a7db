import type { FromCloud } from '../../base/fromCloud';
import { listOf } from '../../base/lists';
import type { OptionEntry } from '../../base/types';
import { UserSettingApi } from '../../core/cloud/accountApi';

type Picked = { text: string; value: string };
/** The user's country, time zone and date format, as their form rows hold them. */
export type RegionalSettings = FromCloud<{ region: Picked; timeZone: Picked; dateFormat: string }>;

/** Undefined when the user has stored none yet. */
export async function fetchRegionalSettings(): Promise<RegionalSettings | undefined> {
  const known = listOf(await UserSettingApi.getCustomSetting()).find(({ businessId }) => businessId === 'user.setting')?.businessBodys;
  if (!known) return undefined;
  return {
    region: { text: known.regionName, value: known.region },
    timeZone: { text: known.timeZoneName, value: known.timeZone },
    dateFormat: known.dateFormat,
  };
}

export const fetchDateFormats = async (): Promise<OptionEntry[]> =>
  listOf(await UserSettingApi.getDateFormat()).flatMap(({ k, v }) => (k ? [{ value: k, text: v ?? k }] : []));
