/*
 * Answers the calls that list, show, create, edit, delete, follow, tag and share stations, for
 * owners and for the staff of organisations. Sites and accounts live in the simulator: a site
 * holds the station's data, while the `siteIds` and `sharedSiteIds` of an account hold who has it
 * and who has it only as a visitor. Create and edit check the request and its parties first, then
 * store the result and let `assign` rebuild the account lists. Sharing changes those same lists,
 * so `withdraw` clears both together.
 */
import type {
  StationCardInfo,
  StationDetailInfo,
  StationSearch,
  StationSearchReply,
  StationWriteRequest,
} from '../../src/core/cloud/stationRecords';
import { countryTable } from '../../src/core/options/countryTable';
import { currencyRows } from '../../src/core/options/currencies';
import { timeZoneRows } from '../../src/core/options/timeZones';
import { type Call, type Feature, refuse } from '../cloud';
import { branchOf, orgIdOf, reachableOrganisation } from '../organisations';
import type { Account } from '../seeds/seeds';
import type { Simulator } from '../simulator';
import type { Site } from '../sites';
import { allTags, followedBy, isFollowed, isSharedWith, ownerOf, statusOf, visibleSite } from '../stations';
import { energyToday, flowAt, wallClock } from '../world';

const NO_ORG = '';

/**
 * Ignores case. A missing address becomes the text "undefined" and so normally finds no account
 * instead of failing.
 */
const accountOf = (simulator: Simulator, email: unknown) =>
  simulator.accounts.find(({ account }) => account.toLowerCase() === String(email).toLowerCase());
const organisationOf = (simulator: Simulator, site: Site) => simulator.organisations.find(({ id }) => id === orgIdOf(site));
/**
 * In kWp: 8000 panel watts give 8 when the record holds no capacity. A recorded 0 counts as a
 * value and is kept.
 */
const capacityOf = (site: Site) => site.record?.installedCapacity ?? site.panelWatts / 1000;
const typeOf = (site: Site) => site.record?.stationTypeId ?? 'config.station.type.1';
/**
 * Without a part to look for, a text that has content matches. A missing or empty text does not
 * match, whatever the part.
 */
const includes = (text: string | undefined, part = '') => !!text?.toLowerCase().includes(part.toLowerCase());

/**
 * A site that is offline shows no power and no yield for today, and its last change is the day it
 * went silent instead of the current day at the site.
 */
function card({ simulator }: Call, site: Site): StationCardInfo {
  const now = simulator.now();
  const isLive = !site.offlineSince;
  const { date } = wallClock(site, now);
  return {
    stationName: site.name,
    address: site.address,
    status: statusOf(site),
    imgUrl: site.record?.imgUrl,
    currentPower: (isLive ? flowAt(site, now).pvWatts / 1000 : 0).toFixed(2),
    currentPowerUnit: 'kW',
    capacity: capacityOf(site).toFixed(2),
    capacityUnit: 'kWp',
    todayGe: (isLive ? energyToday(site, now).pv : 0).toFixed(2),
    todayGeUnit: 'kWh',
    lastModifiedTime: site.offlineSince?.slice(0, 10) ?? date,
  };
}

function detail(call: Call, id: string): StationDetailInfo {
  const { simulator, user, headers } = call;
  const site = visibleSite(call, id);
  const organisation = organisationOf(simulator, site);
  // The fourth part of the country key is a row number that starts at 1, so a key ending in ".5"
  // reads countryTable[4]. A key of another shape finds no row, and the destructuring throws.
  const [iso, offset] = countryTable[Number(site.country.split('.')[3]) - 1];
  // The zone chosen in the record wins; without one, the first row whose label equals the
  // country's UTC offset is taken.
  const zone = timeZoneRows.find(({ k, v }) => (site.record?.timeZoneId ? k === site.record.timeZoneId : v === `UTC${offset}`));
  // Works because the site keeps the first three characters of the currency's label, as `written`
  // cuts them.
  const currency = currencyRows.find(({ v }) => v.startsWith(site.currency));
  // The order matters: fields above the spread are defaults that the record replaces, fields below
  // it come from the live site and win over the record. A record stored by `written` has all its
  // keys, so a date left out there hides the default too.
  return {
    createType: 'BY_OWNER',
    joinGridDate: site.createdAt.slice(0, 10),
    batteryCapacity: site.batteryWattHours / 1000 || null,
    ...site.record,
    _id: id,
    name: site.name,
    ownerEmail: ownerOf(simulator, site),
    orgId: organisation?.id,
    orgName: organisation?.name,
    orgCode: organisation?.orgCode,
    address: site.address,
    lat: site.latitude,
    lon: site.longitude,
    country: site.country,
    countryName: new Intl.DisplayNames([headers.lang || 'en'], { type: 'region' }).of(iso),
    timeZoneId: zone?.k,
    timeZoneIdName: zone?.v,
    currencyUnitId: currency?.k,
    currencyIdName: currency?.v,
    stationTypeId: typeOf(site),
    installedCapacity: capacityOf(site),
    eleValence: site.price.sell,
    elePrice: site.price.buy,
    isShared: user.userType === 'OWNER' && isSharedWith(user, site),
  };
}

function search(call: Call): StationSearchReply {
  const { simulator, user } = call;
  const filter: StationSearch = call.body;
  // One match among the station's name, its owner and the serial numbers of its devices is enough.
  // `nameSearch` must be a string, as it is trimmed unchecked.
  const isNamed = (site: Site) =>
    [site.name, ownerOf(simulator, site), ...site.devices.map(({ sn }) => sn)].some((text) => includes(text, filter.nameSearch.trim()));
  // The filters narrow the list one after another, and an empty filter lets the stations through.
  // The sort, newest first, works on the filtered copy and leaves the order of the user's own list
  // alone.
  const found = simulator
    .sitesOf(user)
    .filter((site) => isNamed(site) && includes(site.address, filter.addressSearch))
    .filter((site) => !filter.orgSearch || includes(organisationOf(simulator, site)?.orgCode, filter.orgSearch))
    .filter((site) => !filter.stationTypeIds.length || filter.stationTypeIds.includes(typeOf(site)))
    .filter((site) => !filter.stationTags.length || filter.stationTags.some((id) => site.tagIds?.includes(id)))
    .filter((site) => !filter.followSearch || isFollowed(simulator, user, site))
    .sort((one, other) => Date.parse(other.createdAt) - Date.parse(one.createdAt));
  // Counts start from `found`, before the status is applied, so the numbers per status stay the
  // same whichever status is being listed.
  const inState = (status: string) => found.filter((site) => status === 'ALL' || statusOf(site) === status);
  const listed = inState(filter.status);
  // Pages start at 1: page 3 with 20 to a page starts at index 40.
  const start = (filter.pageNo - 1) * filter.pageSize;
  return {
    pageVO: {
      content: listed
        .slice(start, start + filter.pageSize)
        .map((site) => ({ ...card(call, site), stationId: site.id, isFollowed: isFollowed(simulator, user, site) })),
      totalPageCount: Math.ceil(listed.length / filter.pageSize),
    },
    stationStatus: {
      allNum: found.length,
      normalNum: inState('ONLINE').length,
      faultNum: inState('FAULT').length,
      partiallyOfflineNum: inState('PARTIALLY_OFFLINE').length,
      offlineNum: inState('OFFLINE').length,
    },
  };
}

/** What a create or an edit stores. What the request leaves out is gone. */
function written(request: StationWriteRequest, createType: string) {
  const { name, address, lat, lon, country, currencyUnitId, elePrice, eleValence, installedCapacity } = request;
  const currency = currencyRows.find(({ k }) => k === currencyUnitId)?.v.slice(0, 3);
  // Number.isFinite does not convert: 0 passes, while the text "12" or a missing value makes the
  // station incomplete.
  const hasNumbers = [lat, lon, elePrice, eleValence, installedCapacity].every(Number.isFinite);
  if (!name || !address || !country || !currency || !request.timeZoneId || !hasNumbers) return refuse('The station is incomplete.');
  const { detailedAddress, timeZoneId, joinGridDate, stationTypeId, batteryCapacity = null, imgUrl, remark } = request;
  return {
    name,
    address,
    latitude: lat,
    longitude: lon,
    country,
    currency,
    price: { buy: elePrice, sell: eleValence },
    record: { detailedAddress, timeZoneId, joinGridDate, stationTypeId, installedCapacity, batteryCapacity, imgUrl, remark, createType },
  };
}

type Parties = { orgId: string; ownerEmail: string };

/**
 * Staff name the organisation and the owner in the query. An owner names at most an organisation,
 * by its code in the body, and is the station's owner.
 */
function partiesOf({ simulator, user, query, body }: Call): Parties {
  if (user.userType !== 'OWNER') {
    return { orgId: query.orgId ? reachableOrganisation(simulator, user, query.orgId).id : NO_ORG, ownerEmail: query.ownerEmail ?? '' };
  }
  const named = simulator.organisations.find(({ orgCode }) => orgCode === body.orgCode);
  if (body.orgCode && !named) refuse('There is no organisation with this code.');
  return { orgId: named?.id ?? NO_ORG, ownerEmail: user.account };
}

/**
 * Builds new lists instead of changing the old ones, so an array that is held elsewhere keeps its
 * content.
 */
function withdraw(account: Account, id: string) {
  account.siteIds = account.siteIds.filter((one) => one !== id);
  account.sharedSiteIds = account.sharedSiteIds?.filter((one) => one !== id);
}

/** Gives a station to its owner and to the staff of its organisation and of those above it. Visitors keep it. */
function assign({ simulator, user }: Call, site: Site, parties: Parties) {
  // Read before Object.assign puts the new owner's address on the site; the loop below needs the
  // earlier one to take the station away.
  const former = ownerOf(simulator, site);
  Object.assign(site, parties);
  // Where an account has `orgRanges`, even an empty list, only these and its named stations
  // decide. Otherwise the station's organisation has to be in the branch of the account's own one.
  const looksAfter = (account: Account) => {
    const own = simulator.organisations.find(({ orgCode }) => orgCode === account.orgCode);
    const { orgRanges, stations } = account.jurisdiction ?? {};
    if (orgRanges) return orgRanges.includes(parties.orgId) || !!stations?.includes(site.id);
    return !!own && branchOf(simulator, own).some(({ id }) => id === parties.orgId);
  };
  for (const account of simulator.accounts) {
    const isOwner = account === accountOf(simulator, parties.ownerEmail);
    // Skips owners who are neither the new nor the former owner; that is how visitors keep the
    // station. The former owner goes on to the withdrawal.
    if (account.userType === 'OWNER' && !isOwner && account.account !== former) continue;
    // Comes before the push, so an account that keeps the station has its id once, and a visitor
    // who becomes the owner is no longer marked as a visitor.
    withdraw(account, site.id);
    // The caller keeps the station even when it goes to an organisation that the caller does not
    // look after.
    if (isOwner || account === user || looksAfter(account)) account.siteIds.push(site.id);
  }
}

function create(call: Call) {
  const { simulator, user, body } = call;
  const now = new Date(simulator.now()).toISOString();
  const parties = partiesOf(call);
  // Only ever counts up, so the id of a deleted station is not given out again.
  const count = simulator.memory('stations created', () => ({ value: 0 }));
  // Until a device is added, nothing is heard of a station.
  const silent = { panelWatts: 0, batteryWattHours: 0, batteryWatts: 0, loadWatts: 0, offlineSince: now, devices: [] };
  // Checks the request before the counter moves and the site is stored, so a refused station uses
  // up no id. The first one stored gets 9001, the next 9002.
  const stored = written(body, user.userType === 'OWNER' ? 'BY_OWNER' : 'BY_DISTRIBUTOR');
  const site: Site = { ...silent, ...stored, id: String(9001 + count.value++), timeZone: 'Europe/Berlin', createdAt: now };
  simulator.sites.push(site);
  assign(call, site, parties);
  return site.id;
}

function edit(call: Call) {
  const site = visibleSite(call, call.query.stationId);
  // Both the parties and the new values are worked out before the site changes, so a refusal
  // leaves it as it was.
  const parties = partiesOf(call);
  // Replaces the record as a whole but carries over who created the station. Fields outside of it
  // that `written` does not return, such as the tags and devices, stay.
  Object.assign(site, written(call.body, site.record?.createType ?? 'BY_OWNER'));
  assign(call, site, parties);
}

function remove(call: Call) {
  const { simulator, params } = call;
  const site = visibleSite(call, params.id);
  simulator.sites = simulator.sites.filter((one) => one !== site);
  // Goes through all accounts, visitors included, so that no list keeps the id of a station that
  // is gone.
  for (const account of simulator.accounts) withdraw(account, site.id);
}

/**
 * Keyed by site id and visitor account with a space between. A share without an entry here is
 * shown with the day the station was created.
 */
const shareDates = (simulator: Simulator) => simulator.memory('share dates', () => new Map<string, string>());

/** The share of a site with a visitor, as the party `shown` appears in it. */
const share = (simulator: Simulator, site: Site, visitor: Account, shown: string) => ({
  toUserId: visitor.account,
  fromUserId: ownerOf(simulator, site),
  name: accountOf(simulator, shown)?.userName,
  account: shown,
  imageUrl: accountOf(simulator, shown)?.detail?.image,
  createTime: shareDates(simulator).get(`${site.id} ${visitor.account}`) ?? site.createdAt.slice(0, 10),
});

/**
 * Both roles get the same handlers; these tell owners from staff by the user's type, not by the
 * path.
 */
const stationCalls = (role: 'owner' | 'distributor'): Feature => ({
  [`POST /app/${role}/station/add`]: create,
  [`POST /app/${role}/station/edit`]: edit,
  [`GET /app/${role}/station/delete/:id`]: remove,
});

export default {
  ...stationCalls('owner'),
  ...stationCalls('distributor'),
  'GET /app/owner/station/query/detail': (call) => detail(call, call.query.stationId),
  'GET /app/distributor/station/station/:id': (call) => detail(call, call.params.id),
  'GET /app/owner/station/myList': (call) => {
    const { simulator, user, query } = call;
    return simulator
      .sitesOf(user)
      .filter(({ name, devices }) => [name, ...devices.map(({ sn }) => sn)].some((text) => includes(text, query.searchFilter)))
      .map((site) => ({ ...card(call, site), _id: site.id, isShared: isSharedWith(user, site), fromUserId: ownerOf(simulator, site) }));
  },
  'POST /app/distributor/station/search': search,
  'GET /app/follow/station/follow/:id': (call) => !!followedBy(call.simulator, call.user).add(visibleSite(call, call.params.id).id),
  'GET /app/follow/station/unfollow/:id': ({ simulator, user, params }) => followedBy(simulator, user).delete(params.id),
  'GET /app/user/email/isOrgAccountEmail/:email': ({ simulator, params }) =>
    (accountOf(simulator, params.email)?.userType ?? 'OWNER') !== 'OWNER',
  'GET /app/owner/station/checkOrgCode/:code': ({ simulator, params }) =>
    simulator.organisations.some(({ orgCode }) => orgCode === params.code),

  'GET /station/share/queryStationSharesMain': (call) => {
    const { simulator, user, query } = call;
    // Searches the user's own list, so an unknown station gives an empty answer here.
    const site = simulator.sitesOf(user).find(({ id }) => id === query.stationId);
    return site && isSharedWith(user, site) ? [share(simulator, site, user, ownerOf(simulator, site))] : [];
  },
  'GET /station/share/queryStationSharesSub': (call) => {
    const site = visibleSite(call, call.query.stationId);
    // Turns away visitors only; staff who see the station get the list as well.
    if (isSharedWith(call.user, site)) refuse('Only the owner of a station may see this.');
    const visitors = call.simulator.accounts.filter((one) => one.userType === 'OWNER' && isSharedWith(one, site));
    return visitors.map((visitor) => share(call.simulator, site, visitor, visitor.account));
  },
  'POST /station/share/insertStationShare': (call) => {
    const { simulator, body } = call;
    const site = visibleSite(call, body.stationId);
    const visitor = accountOf(simulator, body.email);
    // An unknown address and a staff account end in the same refusal.
    if (visitor?.userType !== 'OWNER') return refuse('There is no owner with this e-mail address.');
    if (visitor.siteIds.includes(site.id)) refuse('This user sees the station already.');
    // The id goes into both lists: the first lets the visitor see the station, the second marks it
    // as shared.
    visitor.siteIds = [...visitor.siteIds, site.id];
    visitor.sharedSiteIds = [...(visitor.sharedSiteIds ?? []), site.id];
    shareDates(simulator).set(`${site.id} ${visitor.account}`, wallClock(site, simulator.now()).date);
  },
  'POST /station/share/deleteStationShare': (call) => {
    const { simulator, body } = call;
    const site = visibleSite(call, body.stationId);
    const visitor = accountOf(simulator, body.toUserId);
    // The check for a share also protects the owner: with the owner's account as `toUserId`, the
    // withdrawal would take away the owner's own station.
    if (!visitor || !isSharedWith(visitor, site) || body.fromUserId !== ownerOf(simulator, site)) return refuse('There is no such share.');
    withdraw(visitor, site.id);
  },

  'POST /station_tag/query': ({ simulator, body }) => ({ content: allTags(simulator).slice(0, body.pageSize) }),
  'POST /station_tag/add': ({ simulator, body }) => {
    const tags = allTags(simulator);
    if (tags.some(({ name }) => name === body.tagName)) refuse('There is a tag of this name already.');
    // With three tags the new one is "tag-4". Ids stay distinct as long as tags are only added.
    // The push returns the new length, which becomes true.
    return !!tags.push({ id: `tag-${tags.length + 1}`, name: body.tagName });
  },
  'POST /station_tag/station/edit': (call) => {
    // Replaces the whole set of tags, so the request has to repeat those that are to stay.
    visibleSite(call, call.body.stationId).tagIds = call.body.tagIds;
    return true;
  },
} satisfies Feature;
