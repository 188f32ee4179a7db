import type { SettingContext } from './types';

/** The place of an inverter among those that work in parallel. A slave takes most settings from its master. */
export const ROLE = { independent: 0, slave: 1, master: 2 };

export const roleOf = ({ device }: Pick<SettingContext, 'device'>) => Number(device?.deviceRole ?? ROLE.independent);
