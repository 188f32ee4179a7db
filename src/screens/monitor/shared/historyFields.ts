import { listOf, type MaybeList } from '../../../base/lists';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { HistoryFieldMenuGroup } from '../../../core/cloud/deviceRecords';
import type { ChartSeriesReply } from '../../../core/cloud/stationRecords';

/** A running parameter that can be chosen. `group` is the position of its group in the menu. */
export type HistoryField = { key: string; header: string; unit: string; group: number };
export type HistoryFieldGroup = { group: number; name: string; options: HistoryField[] };

/** Where the running parameters of a kind of device come from. */
export type FieldSource = {
  /** The keys drawn until the user chooses. */
  defaults: (sn: string) => Promise<string[]>;
  menu: (sn: string) => Promise<HistoryFieldGroup[]>;
  chart: (sn: string, date: string, keys: readonly string[]) => Promise<ChartSeriesReply | null>;
  /** The cloud can write them into a file. */
  canExport?: boolean;
};

const keysOf = (fields: MaybeList<{ value?: string | null }>) => listOf(fields).flatMap(({ value }) => value || []);

const fieldGroupsOf = (menu: MaybeList<HistoryFieldMenuGroup>): HistoryFieldGroup[] =>
  listOf(menu)
    .map(({ fieldName, fields }, group) => ({
      group,
      name: fieldName ?? '',
      options: listOf(fields).flatMap(({ value, label, unit }) =>
        value ? { key: value, header: label ?? value, unit: unit ?? '', group } : [],
      ),
    }))
    .filter(({ options }) => options.length > 0);

export const deviceFields: FieldSource = {
  defaults: async (sn) => keysOf((await DeviceApi.queryDefaultParamsMenu(sn))?.professShowFields?.[0]?.fields),
  menu: async (sn) => fieldGroupsOf((await DeviceApi.queryOtherParamsMenu(sn))?.professShowFields),
  chart: (sn, date, typeIds) => DeviceApi.getDeviceOtherInfo(sn, { date, typeIds }),
  canExport: true,
};

export const chargerFields: FieldSource = {
  defaults: async () => keysOf(await DeviceApi.queryChargeDefaultParamsMenu()),
  menu: async (sn) => fieldGroupsOf(await DeviceApi.queryChargeParametersMenu(sn)),
  chart: (sn, date, fields) => DeviceApi.queryChargeRunningHistory(sn, date, fields),
  canExport: true,
};
