import { listOf } from '../../../base/lists';
import { getAccountTypes } from '../../../core/cloud/organisationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';

export type Role = { text: string; value: string };

async function load() {
  const types = await getAccountTypes();
  return types && listOf(types).flatMap(({ key, value }): Role[] => (key ? [{ text: value ?? key, value: key }] : []));
}

/** The roles that an account can have. A form that was opened before they had come, or after a failure, fetches them itself. */
export const useRoles = (known: Role[] = []) => useAnswer(known.length === 0, { load }).value ?? known;
