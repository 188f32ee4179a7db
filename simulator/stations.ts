/*
 * Decides which stations a caller may see and derives what is told about them, such as status,
 * owner, tags and followers. Tags and follows are asked of the simulator's memory by key, with a
 * function that makes the first value.
 */
import type { StationStatus } from '../src/core/cloud/stationRecords';
import { type Call, refuse } from './cloud';
import { fleetTags } from './seeds/fleet';
import type { Account } from './seeds/seeds';
import type { Simulator } from './simulator';
import type { Site } from './sites';

/** A station that the caller may see; any other is refused. */
export const visibleSite = ({ simulator, user }: Call, id: unknown) =>
  simulator.sitesOf(user).find((site) => site.id === String(id)) ?? refuse('There is no such station.');

/**
 * Being offline hides any trouble the site has.
 */
export const statusOf = (site: Site): StationStatus => (site.offlineSince ? 'OFFLINE' : (site.trouble ?? 'ONLINE'));

export const isSharedWith = (user: Account, { id }: Site) => !!user.sharedSiteIds?.includes(id);

/**
 * An account can list a site that is merely shared with it, so those are passed over before the
 * fixed address is used.
 */
export const ownerOf = (simulator: Simulator, site: Site) =>
  site.ownerEmail ??
  simulator.accounts.find((one) => one.userType === 'OWNER' && one.siteIds.includes(site.id) && !isSharedWith(one, site))?.account ??
  'neighbour@example.com';

export const allTags = (simulator: Simulator) => simulator.memory('station tags', () => [...fleetTags]);

/**
 * The result follows the order of the full tag list, and ids without a tag drop out.
 */
export const tagsOf = (simulator: Simulator, { tagIds = [] }: Site) =>
  allTags(simulator)
    .filter(({ id }) => tagIds.includes(id))
    .map(({ id, name }) => ({ tagId: id, tagName: name }));

/** The ids of the stations that an account follows. */
export const followedBy = (simulator: Simulator, { account }: Account) =>
  simulator.memory(`followed by ${account}`, () => new Set<string>());

export const isFollowed = (simulator: Simulator, user: Account, { id }: Site) => followedBy(simulator, user).has(id);
