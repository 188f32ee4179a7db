import type { RouteNode } from './types';

/** Every route of the app's stack, in order. Only `getScreenNodes` changes it. */
export const ScreenNodes: RouteNode[] = [];

/** Puts the routes of a tree into `ScreenNodes`. A later route of the same name replaces the earlier one in its place. */
export function getScreenNodes(nodes: RouteNode[] | undefined) {
  if (!Array.isArray(nodes)) return;
  for (const node of nodes) {
    if (node.type === 'desc' && node.children?.length) {
      getScreenNodes(node.children);
      continue;
    }
    const place = ScreenNodes.findIndex(({ name }) => name === node.name);
    ScreenNodes[place < 0 ? ScreenNodes.length : place] = node;
  }
}
