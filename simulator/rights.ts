import { changingKeys, type Right } from '../src/core/session/permissionKeys';
import type { Call } from './cloud';
import type { Account } from './seeds/seeds';

/** The calls that change what belongs to more than the caller, by the right that they take. "*" stands for any text. */
const changes: Record<Exclude<Right, 'own'>, string[]> = {
  station_list_add: ['POST /app/*/station/add'],
  station_info_edit: ['POST /app/*/station/edit'],
  station_list_delete: ['GET /app/*/station/delete/*'],
  device_add: ['POST /app/*/station/device/add'],
  device_edit: ['POST /app/*/station/device/edit', 'GET /app/*/station/device/edit'],
  device_delete: ['GET /app/*/station/device/delete'],
  org_now_add: ['POST /app/organization/add'],
  org_now_edit: ['POST /app/organization/edit'],
  org_now_delete: ['GET /app/organization/delete'],
  org_now_inneraccount_edit: [
    'POST /app/organization/account/add',
    'POST /app/organization/*/account/*/edit',
    'GET /app/organization/*/account/*/delete',
    'POST /app/user/defaultpwd/*',
  ],
  control: [
    'GET /openapi/drosk/active',
    'GET /station/reminder/charging_strategy/acknowledge',
    'GET /afci_check/send/*',
    'GET /ct_adaptive/check/*',
    'POST /meterCheck/startCheck',
    'GET /column_name_firmware/create_task/*',
    'POST /app/firmware/burn/save',
    'POST /kvr/check/*',
    'POST /iot/direct/sendCmd',
    'POST /tou/cmd',
    'POST /dynamic/manual_control/send_command',
    'POST /bat_charge/send',
    'POST /bat_cap_editor/upsert',
    'GET /dynamic_elec_price/setting/using/*',
    'POST /dynamic_elec_price/strategy/*',
    'POST /dynamic_elec_price/user_*settings/*',
    'GET /station/device/charge/stop/charging/*',
    'POST /station/device/charge/*/charging*',
    'GET /station_forecast/create/*',
    'GET /station_forecast/stop/*',
    'POST /device/replace',
    'POST /triple/*add*',
    'POST /triple/*edit*',
    'DELETE /triple/*',
    'POST /dex/nomination/request',
    'POST /pc/distributor/alarm/editAlarmFilter',
    'POST /station/share/*Share',
    'POST /station_tag/add',
    'POST /station_tag/station/edit',
  ],
};

const patternOf = (match: string) =>
  new RegExp(
    `^${match
      .split('*')
      .map((word) => word.replace(/[.+?^${}()|[\]\\]/g, '\\$&'))
      .join('.*')}$`,
  );
const rows = Object.entries(changes).flatMap(([right, matches]) => matches.map((match) => ({ right, pattern: patternOf(match) })));

const onlyLooks = ({ roleType }: Account) => roleType === 'DEMO' || roleType === 'VISITOR';

/** What an account may not see or use. Who only looks has none of the rights to change something. */
export const listsOf = (user: Account) => ({ deny: onlyLooks(user) ? [...changingKeys] : [], readOnly: [], ...user.permissions });

const textsIn = (value: unknown): string[] =>
  value && typeof value === 'object' ? Object.values(value).flatMap(textsIn) : value === undefined ? [] : [String(value)];

/** Why the caller may not do this: by role, by permission, or because the call names a station that is only shared, or its device. */
export function refusalOf(name: string, { user, simulator, params, query, body }: Call): string | undefined {
  const right = rows.find(({ pattern }) => pattern.test(name))?.right;
  // Whoever has been given a share may give it up.
  if (!right || !user || (name.endsWith('/deleteStationShare') && body.toUserId === user.account)) return;
  const { deny, readOnly } = listsOf(user);
  if (onlyLooks(user) || [...deny, ...readOnly].includes(right)) return 'This account may not do this.';
  const named = new Set(textsIn([params, query, body]));
  const isNamed = (id: string) => named.has(id) || named.has(`device-${id}`);
  const shared = simulator.sites.filter(({ id }) => user.sharedSiteIds?.includes(id));
  if (shared.some(({ id, devices }) => [id, ...devices.map(({ sn }) => sn)].some(isNamed))) return 'A shared station cannot be changed.';
}
