/*
 * Turns the table of route groups into the tree of nodes for the navigator. getScreenRoutes drops
 * the rows that belong to other editions, then builds a container for a row with pages and a page
 * node for the rest. The owner's look reaches only titles and icons here; which drawing a screen
 * shows is left to its component, which is made once per row and shared by later trees.
 */
import { hasNewAppearanceOdm } from '../base/brandFeatures';
import { Config } from '../base/config';
import type { RouteNode } from '../base/types';
import { AppTheme } from '../theme';
import { ScreenOptions } from './options';
import { withTheme } from './pageTheme';
import { routeGroups, type ScreenKey } from './routes';
import type { PageRow, TabsRow } from './rows';
import { type ScreenComponent, twinsOf } from './screens';
import { createVersionedComponent } from './versioned';

const isTabs = (row: PageRow | TabsRow): row is TabsRow => 'pages' in row;

/** The tree of all routes, for an owner on the new look or for everybody else. */
export function getScreenRoutes(isNewUIOwner: boolean): RouteNode[] {
  return routeGroups.map(({ name, rows }) => ({
    name,
    type: 'desc',
    children: rows.filter(inThisEdition).map((row) => (isTabs(row) ? containerNode(row, isNewUIOwner) : pageNode(row, isNewUIOwner))),
  }));
}

function inThisEdition(row: PageRow | TabsRow): boolean {
  if (isTabs(row) || !row.only) return true;
  // Both sides must agree: on CRV 'service' gives true === true and stays, while 'noService' gives
  // true === false and goes. On another brand it is the reverse.
  return (Config.HEADER_KEY === 'CRV') === (row.only === 'service');
}

function containerNode({ name, pages, drawer }: TabsRow, isNewUIOwner: boolean): RouteNode {
  return { name, type: drawer ? 'drawer' : 'tab', children: pages.filter(inThisEdition).map((row) => pageNode(row, isNewUIOwner)) };
}

function pageNode(row: PageRow, isNewUIOwner: boolean): RouteNode {
  return {
    name: row.name,
    type: 'screen',
    component: componentOf(row),
    options: optionsOf(row, isNewUIOwner),
    ...(row.children && { children: row.children.map((child) => pageNode(child, isNewUIOwner)) }),
  };
}

function optionsOf(row: PageRow, isNewUIOwner: boolean): RouteNode['options'] {
  // Added only for an explicit false, and spread last below so that it wins over ScreenOptions.
  const swipe = row.gestureEnabled === false ? { gestureEnabled: false } : {};
  if (row.title === undefined) return { headerShown: false, ...swipe };
  const { title, icons, drawing } = isNewUIOwner && row.newTab ? row.newTab : { title: row.title, icons: row.icons, drawing: undefined };
  return { ...ScreenOptions(title, icons, drawing), ...swipe };
}

// A component made anew would make the navigator start an open screen again, with the loss of what was typed.
const components = new Map<PageRow, ScreenComponent>();

/**
 * The key is the row object itself, so rows must be passed on uncopied; a copy would get a new
 * component.
 */
function componentOf(row: PageRow): ScreenComponent {
  let component = components.get(row);
  if (!component) {
    component = createComponent(row);
    components.set(row, component);
  }
  return component;
}

function createComponent({ screen, look, themed }: PageRow): ScreenComponent {
  const { classic, newLook } = twinsOf(screen as ScreenKey);
  if (look === 'user') {
    const Screen = createVersionedComponent(classic, newLook);
    return themed ? withTheme(Screen) : Screen;
  }
  // Settled when the component is first made and kept with it, whereas 'user' above passes no look
  // and leaves the choice to the page.
  const isNew = look === 'new' || (look === 'edition' && hasNewAppearanceOdm.includes(AppTheme.headerKey));
  return createVersionedComponent(classic, newLook, isNew ? 'new' : 'classic');
}
