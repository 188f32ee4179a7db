import { asNumber } from './rules/judge';
import type { SettingContext } from './types';

/** The place of an inverter among those that work in parallel. A slave takes most settings from its master. */
export const ROLE = { independent: 0, slave: 1, master: 2 };

/** The role of the device in focus. On site it is the last one that any page has read. */
export const roleOf = ({ device }: Pick<SettingContext, 'device'>) => Number(device?.deviceRole ?? ROLE.independent);
/** The role that the last read through the cloud has told; NaN when it has not. */
export const readRole = ({ values }: Pick<SettingContext, 'values'>) => asNumber(values.deviceRole);
export type RoleOf = (context: SettingContext) => number;
