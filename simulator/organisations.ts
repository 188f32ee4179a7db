/*
 * Answers which organisations a user can reach and which stations belong to them. The tree exists
 * only as parentId links, which are followed downwards from the user's own organisation.
 */
import { refuse } from './cloud';
import { installerOrg, type Organisation } from './seeds/organisations';
import type { Account } from './seeds/seeds';
import type { Simulator } from './simulator';
import type { Site } from './sites';

export const ownOrganisation = (simulator: Simulator, user: Account) =>
  simulator.organisations.find(({ orgCode }) => orgCode === user.orgCode) ?? refuse('This account belongs to no organisation.');

/**
 * Direct children only; branchOf repeats this for each child, so the parentId links must not form
 * a loop.
 */
export const childrenOf = (simulator: Simulator, { id }: Organisation) => simulator.organisations.filter(({ parentId }) => parentId === id);

/** An organisation and all below it. */
export const branchOf = (simulator: Simulator, root: Organisation): Organisation[] => [
  root,
  ...childrenOf(simulator, root).flatMap((child) => branchOf(simulator, child)),
];

/** An organisation of the user's own branch; any other is refused. */
export const reachableOrganisation = (simulator: Simulator, user: Account, id: unknown) =>
  branchOf(simulator, ownOrganisation(simulator, user)).find((one) => one.id === String(id)) ?? refuse('There is no such organisation.');

/**
 * A station without an organisation counts as the installer's, also when stations are filtered
 * below.
 */
export const orgIdOf = (site: Site) => site.orgId ?? installerOrg.id;

export const sitesOfOrganisation = (simulator: Simulator, id: string) => simulator.sites.filter((site) => orgIdOf(site) === id);
