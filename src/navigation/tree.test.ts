/*
 * Checks the route tree for the brands CRV and DRK and for both looks of an owner. The brand is
 * set on the shared Config before a tree is built, because the tree reads it while filtering rows.
 * stackOf then lets getScreenNodes fill the shared ScreenNodes list and hands back its content. No
 * screen is loaded: the mocked twinsOf gives no loaders, and the tests compare names, titles and
 * the identity of components.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Config } from '../base/config';
import { getScreenNodes, ScreenNodes } from '../base/screenNodes';
import type { RouteNode } from '../base/types';
import { getScreenRoutes } from './tree';

jest.mock('./screens', () => ({ twinsOf: () => ({}) }));

const setBrand = (brand: string) => Object.assign(Config, { HEADER_KEY: brand });

function stackOf(brand: string, isNewUIOwner = false): RouteNode[] {
  setBrand(brand);
  // The array is shared between calls, so it is emptied in place first; the copy returned below
  // keeps one result intact when the next call empties it, as when two brands are compared.
  ScreenNodes.length = 0;
  getScreenNodes(getScreenRoutes(isNewUIOwner));
  return [...ScreenNodes];
}

const namesOf = (nodes: RouteNode[] | undefined) => (nodes ?? []).map(({ name }) => name);
const tabsOf = (stack: RouteNode[], container: string) => namesOf(stack.find(({ name }) => name === container)?.children);

afterAll(() => setBrand('CRV'));

describe('route tree', () => {
  test('holds each route of the stack once, and no route bears the name of a tab', () => {
    for (const brand of ['CRV', 'DRK']) {
      setBrand(brand);
      const all: string[] = [];
      const collect = (nodes: RouteNode[]) => {
        // Groups of type desc are only opened up. A tab container counts by its own name, and its
        // pages are left to `inner` below.
        for (const node of nodes) node.type === 'desc' ? collect(node.children ?? []) : all.push(node.name);
      };
      collect(getScreenRoutes(false));
      expect(all.filter((name, place) => all.indexOf(name) !== place)).toEqual([]);

      const stack = stackOf(brand);
      const inner = stack.flatMap(({ children = [] }) => children.flatMap((tab) => [tab.name, ...namesOf(tab.children)]));
      expect(inner.filter((name) => all.includes(name))).toEqual([]);
    }
  });

  test('editions with a service tab keep the alarm list on the stack', () => {
    const own = stackOf('CRV');
    expect(tabsOf(own, 'distributor')).toEqual([
      'distributor/overview',
      'distributor/station',
      'distributor/service',
      'distributor/settings',
    ]);
    expect(tabsOf(own, 'owner')).toEqual(['owner/overview', 'owner/device', 'owner/service', 'owner/settings']);
    expect(namesOf(own)).toContain('distributor/warn');

    const other = stackOf('DRK');
    expect(tabsOf(other, 'distributor')).toEqual([
      'distributor/overview',
      'distributor/station',
      'distributor/warn',
      'distributor/settings',
    ]);
    expect(tabsOf(other, 'owner')).toEqual(['owner/overview', 'owner/device', 'owner/settings']);
  });

  test('a change of look changes the titles of tabs, not the screens, so that open screens stay', () => {
    const classic = stackOf('CRV');
    const newLook = stackOf('CRV', true);
    const settings = (stack: RouteNode[]) => stack.find(({ name }) => name === 'owner')?.children?.at(-1);
    expect(settings(classic)?.options?.title).toBe('owner.navSettings');
    expect(settings(newLook)?.options?.title).toBe('MenuMy');
    // Functions are equal here only if they are the same object, so this relies on tree.ts keeping
    // one component per row across both calls.
    expect(newLook.map(({ name, component }) => [name, component])).toEqual(classic.map(({ name, component }) => [name, component]));
  });

  test('every route that the code opens by name is there', () => {
    const stack = stackOf('CRV');
    const inner = stack.flatMap(({ children = [] }) => children.flatMap((tab) => [tab.name, ...namesOf(tab.children)]));
    const known = new Set([...namesOf(stack), ...inner]);
    const files = readdirSync('src', { recursive: true, encoding: 'utf8' }).filter((file) => /(?<!\.test)\.tsx?$/.test(file));
    // Finds names written as a single-quoted literal with a slash, such as
    // navigate('owner/device'). Names held in variables go unseen, and those under dev/ are
    // exempt.
    const unknown = files.flatMap((file) =>
      [...readFileSync(join('src', file), 'utf8').matchAll(/\b(?:navigate|replace|popTo)\(\s*'([^']+\/[^']+)'/g)]
        .map(([, name]) => name)
        .filter((name) => !known.has(name) && !name.startsWith('dev/'))
        .map((name) => `${file}: ${name}`),
    );
    expect(unknown).toEqual([]);
  });
});
