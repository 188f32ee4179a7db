/** What the cloud may hide from a user or make read-only. A key is compared as it stands, letter case included. */
export const permissionKeys = [
  'org_now_add',
  'org_now_edit',
  'org_now_delete',
  'org_now_inneraccount_view',
  'org_now_inneraccount_edit',
  'station_info_edit',
  'station_info_income',
  'station_list_add',
  'station_list_delete',
  'device_edit',
  'device_add',
  'device_delete',
  'device_setting',
  'account_logoff',
  'notice_setting',
  'notice_settingbar',
  'notice_allread',
  'station_report_view',
  'station_report_export',
  'station_report_template',
  'device_export',
  'export_records',
] as const;

export type PermissionAction = (typeof permissionKeys)[number];

/** The keys that govern a change to a station, a device, an organisation or somebody else's account. */
export const changingKeys = [
  'org_now_add',
  'org_now_edit',
  'org_now_delete',
  'org_now_inneraccount_edit',
  'station_info_edit',
  'station_list_add',
  'station_list_delete',
  'device_edit',
  'device_add',
  'device_delete',
] as const satisfies PermissionAction[];

/**
 * What a call that changes something takes. "own": nothing, as it concerns only the user's own account, settings, messages and exports.
 * "control": a role that does more than look. Else the permission key that governs it.
 */
export type Right = 'own' | 'control' | (typeof changingKeys)[number];
