/*
 * Maps each permission key to itself, so code can name one as a checked property.
 */
import { type PermissionAction, permissionKeys } from '../../../core/session/permissionKeys';

export type { PermissionAction };
export type ControlRight = PermissionAction | 'control';

export const permissionsAction = Object.fromEntries(permissionKeys.map((key) => [key, key])) as { [Key in PermissionAction]: Key };
