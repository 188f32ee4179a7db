import { useMemo, useState } from 'react';
import type { OrgId } from '../../../core/cloud/organisationApi';
import { type OrgNode, toggled, visibleRows } from './orgTree';

/** The rows that a tree shows. Only the root is open at first, and again whenever `resetOn` changes. */
export function useTreeRows(root: OrgNode | undefined, resetOn?: unknown) {
  const [held, setHeld] = useState<{ open: Set<OrgId>; resetOn: unknown }>();
  const open = useMemo(() => (held && held.resetOn === resetOn ? held.open : new Set(root && [root.id])), [held, resetOn, root]);
  const rows = useMemo(() => (root ? visibleRows(root, open) : []), [root, open]);
  return { rows, onToggle: (node: OrgNode) => setHeld({ open: toggled(open, node), resetOn }) };
}
