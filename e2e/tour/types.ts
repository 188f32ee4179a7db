import type { Edition } from '../../config/editions';
import type { seeds } from '../../simulator/seeds/seeds';
import type { Simulator } from '../../simulator/simulator';

export type Look = 'classic' | 'new';

/** What a person does. Things are named by their English text, label or placeholder. */
export type Step = { tap: string } | { fill: string; text: string } | { open: string; params?: object };

/** What a page needs to show its content. Most pages need nothing but `params`. */
export type Visit = {
  /** Tells several visits of one route apart. */
  name?: string;
  params?: object;
  /** `null`: nobody is signed in. Default: the installer for installers' and on-site pages, else the owner. Only owners see the new look. */
  account?: string | null;
  /** Default: "workshop" with a `device`, else "standard". */
  seed?: keyof typeof seeds;
  edition?: Edition;
  /** Changes the seeded simulator before the app starts. */
  prepare?(simulator: Simulator): void;
  /** The serial number to connect to over Bluetooth and sign in to. Routes of the direct connection get a hybrid unless this is `null`. */
  device?: string | null;
  /** The role at that device. Default: "Installer". */
  role?: 'Installer' | 'Owner';
  /** Steps before the route is opened, such as a visit to the page that picks the station. */
  before?: Step[];
  /** The steps `before` end at this page, so the tour does not open it: for a page that needs what only its opener can hand it. */
  arrives?: boolean;
  /** Steps on the page, such as opening its sheet. */
  steps?: Step[];
  /** An English text that only the loaded page shows. Without it an empty or failed page passes too. */
  shows?: string;
  /** Fewer looks than the route has. */
  looks?: Look[];
  /** Texts that look like a fault and are meant. */
  allow?: string[];
  /** The page shows a spinner for as long as it is open, as a search does. */
  staysBusy?: boolean;
  /** The page waits this long for the cloud, in ms, before it tells of a failure. */
  givesUpAfter?: number;
  /** Why the page may say nothing when a call fails, though something is missing then. */
  failsQuietly?: string;
  /** Why the page needs no "Try again", pull or poll for what is missing after a failed call. */
  noRetry?: string;
  /** Why the tour with the phone's components cannot open this page, such as a step inside a web frame. */
  browserOnly?: string;
};

/**
 * The default export of features/<feature>.ts. A key is a route's name, or "tabs > route" for a route that stands in several sets of
 * tabs. The name of a set of tabs gives the defaults of all its pages.
 */
export type Visits = Record<string, Visit | Visit[]>;

/** One page in one look, with every default filled in. */
export type Stop = Visit & {
  /** Unique, such as "owner > owner/settings, new". */
  title: string;
  /** The folder in src/screens that builds the screen, or "root". */
  feature: string;
  screen: string;
  /** The current route's name once the page is open. */
  route: string;
  /** The arguments of `navigate` that open it, also inside tabs. */
  target: { name: string; params?: object };
  look: Look;
  account: string | null;
  seed: keyof typeof seeds;
  edition: Edition;
};
