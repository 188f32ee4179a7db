/*
 * Keeps a list of nomination requests in the simulator's memory, filled with examples on first
 * use. Queries filter and page that list, and a new request is put at its head, so later queries
 * show it first.
 */
import type * as Api from '../../src/core/cloud/organisationApi';
import { type Feature, type ReplyOf, refuse } from '../cloud';
import type { Simulator } from '../simulator';
import { serial } from '../sites';

const statuses = ['InProgress', 'Compliant', 'Failed'];

/** Newest first; more than one page from the start. */
const requestsOf = (simulator: Simulator) =>
  simulator.memory('nominations', () =>
    Array.from({ length: 14 }, (_, index) => {
      // The statuses take turns: index 0 is in progress, 1 compliant, 2 failed, 3 in progress
      // again. The fields below follow from the status.
      const status = statuses[index % statuses.length];
      // Fourteen entries run from day 28 down to 15. From the twentieth on, the day would lose its
      // second digit.
      const day = `2026-05-${28 - index}`;
      return {
        id: index + 1,
        sn: serial('1', '0', String(600 + index), '30', '3'),
        status,
        stationName: `Wattle Street ${index + 1}`,
        lfdi: status === 'Compliant' ? `3E4F45AB31EDFE5B67E343E5E4562E31984E23${10 + index}` : '',
        requestedAt: `${day} 09:15:00`,
        finishedAt: status === 'InProgress' ? '' : `${day} 11:40:00`,
        failureReason: status === 'Failed' ? 'The NMI belongs to another address.' : '',
      };
    }),
  );

export default {
  'POST /dex/nomination/query': ({ simulator, body: { pageNo, pageSize, sn } }): ReplyOf<typeof Api.getDexNominationList> => {
    const found = requestsOf(simulator).filter((request) => request.sn.includes(sn));
    return { content: found.slice((pageNo - 1) * pageSize, pageNo * pageSize), totalPageCount: Math.ceil(found.length / pageSize) };
  },
  'POST /dex/nomination/request': ({ simulator, user, body: { sn, nmi } }) => {
    const site = simulator.sitesOf(user).find(({ devices }) => devices.some((device) => device.sn === sn));
    if (!site || !nmi) return refuse('There is no such device.');
    const requests = requestsOf(simulator);
    // One request per serial number, whatever became of the earlier one: a failed request blocks a
    // second as well.
    if (requests.some((request) => request.sn === sn)) refuse('This device has been nominated already.');
    // UTC, cut to the form of the examples: 2026-05-28T09:15:00.000Z becomes 2026-05-28 09:15:00.
    const requestedAt = new Date(simulator.now()).toISOString().slice(0, 19).replace('T', ' ');
    const open = { status: 'InProgress', lfdi: '', finishedAt: '', failureReason: '' };
    // The list only grows here, so its length gives a free id: after the 14 examples comes 15.
    requests.unshift({ id: requests.length + 1, sn, stationName: site.name, requestedAt, ...open });
  },
} satisfies Feature;
