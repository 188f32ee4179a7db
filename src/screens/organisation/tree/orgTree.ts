import { listOf } from '../../../base/lists';
import type { OrgId, SubOrgNode } from '../../../core/cloud/organisationApi';

export type OrgNode = {
  id: OrgId;
  name: string;
  orgCode: string;
  email: string;
  platform?: string | null;
  isEndLevel: boolean;
  children: OrgNode[];
};

export type TreeRow = { node: OrgNode; level: number; isOpen: boolean };

type MaybeId = OrgId | null | undefined;

export const isSameId = (one: MaybeId, other: MaybeId) => one !== undefined && one !== null && String(one) === String(other);

/** The cloud's tree in one shape. A node without an id is left out, and so is the branch `excluded`. */
export function orgTreeOf(reply: SubOrgNode | null | undefined, excluded?: MaybeId): OrgNode | undefined {
  const id = reply?.orgId ?? reply?.id;
  if (!reply || id === undefined || id === null || isSameId(excluded, id)) return undefined;
  return {
    id,
    name: reply.name || reply.orgName || '',
    orgCode: reply.orgCode ?? '',
    email: reply.email ?? '',
    platform: reply.platform,
    isEndLevel: reply.isEndLevel === true,
    children: listOf(reply.children).flatMap((child) => orgTreeOf(child, excluded) ?? []),
  };
}

/** Depth first, a node before its children. */
export const nodesOf = (root: OrgNode | undefined): OrgNode[] => (root ? [root, ...root.children.flatMap(nodesOf)] : []);

export function visibleRows(node: OrgNode, open: ReadonlySet<OrgId>, level = 0): TreeRow[] {
  const isOpen = open.has(node.id);
  return [{ node, level, isOpen }, ...(isOpen ? node.children.flatMap((child) => visibleRows(child, open, level + 1)) : [])];
}

/** Closing a node also closes its children, but not its grandchildren. */
export function toggled(open: ReadonlySet<OrgId>, node: OrgNode): Set<OrgId> {
  const next = new Set(open);
  if (!next.delete(node.id)) return next.add(node.id);
  for (const child of node.children) next.delete(child.id);
  return next;
}

/** A part of the name, the whole e-mail address, or the exact code. */
export function matching(nodes: OrgNode[], search: string) {
  const lower = search.toLowerCase();
  return nodes.filter(
    ({ name, email, orgCode }) => name.toLowerCase().includes(lower) || email.toLowerCase() === lower || orgCode === search,
  );
}
