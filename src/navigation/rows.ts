/**
 * Which of a screen's two drawings a route shows: always one, the one that the user chose, or (sign-in, where nobody is
 * known yet) the one of the app's edition.
 */
export type RouteLook = 'classic' | 'new' | 'user' | 'edition';

/** Glyphs of a tab: selected, not selected. */
export type TabIcons = [selected: string, unselected: string];

export interface TabLook {
  title: string;
  icons: TabIcons;
  /** Paths in a box of 1024 x 1024, filled with the colours of the new look while the tab is selected. */
  drawing: string[];
}

export interface PageRow {
  name: string;
  /** Key in the table of screens. */
  screen: string;
  title?: string;
  look: RouteLook;
  /** In the new look the screen lies on the dark page. */
  themed?: boolean;
  gestureEnabled?: boolean;
  /** Editions with a service tab have some pages in other places than those without. */
  only?: 'service' | 'noService';
  icons?: TabIcons;
  newTab?: TabLook;
  /** Further pages of a tab's own stack. */
  children?: PageRow[];
}

export interface TabsRow {
  name: string;
  pages: PageRow[];
  /** The owner's home opens with the stack's own transition. */
  drawer: boolean;
}

export interface RouteGroup {
  name: string;
  rows: (PageRow | TabsRow)[];
}
