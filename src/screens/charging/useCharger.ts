import { createContext, useContext, useMemo, useRef } from 'react';
import { isSameData } from '../../base/values';
import { DeviceApi } from '../../core/cloud/deviceApi';
import type { ChargerState } from '../../core/cloud/deviceRecords';
import { type Loadable, useAnswer } from '../../core/hooks/useAnswer';
import { useHandlers } from '../../core/hooks/useHandlers';
import { useMayControl } from '../../core/session/rights';
import { useDeviceFacts } from '../device/shared/useDeviceFacts';
import { checkedSn } from '../params/shared/useCloudDevice';

/** What the charger's pages are opened with. Master, state and limits are never taken from a route: the cloud names them. */
export type ChargerParams = { sn?: string; isShare?: boolean };

export type Charger = Loadable<ChargerState> & {
  sn: string;
  /** The inverter that keeps the charger's settings; empty while there is none. */
  masterSn: string;
  /** The user only looks: a guest, a visitor or the demo account. */
  isLocked: boolean;
  /** When the charger was last heard, in milliseconds, once that is a while ago. */
  lostSince?: number;
  /** For the pages that are opened from here. */
  params: ChargerParams;
  ask: () => Promise<void>;
};

export const POLL = 1000;
/** A lost poll or two say nothing yet. */
const LOST_AFTER = 10_000;

/** A charger's record, fetched once or polled. The result keeps its identity while the replies stay the same. */
export function useCharger(given: ChargerParams | undefined, every = 0): Charger {
  const sn = checkedSn(given?.sn);
  const last = useRef<ChargerState | null>(null);
  const heardAt = useRef(0);
  const answer = useAnswer(sn, {
    every,
    async load(sn, { hadFailed }) {
      const reply = await DeviceApi.getChargingStationBase({ sn }, hadFailed);
      if (reply) heardAt.current = Date.now();
      if (!isSameData(reply, last.current)) last.current = reply;
      return last.current;
    },
  });
  // A link's values are texts, and an alarm brings none: then the station's record decides.
  const isShare = typeof given?.isShare === 'boolean' ? given.isShare : undefined;
  const facts = useDeviceFacts(isShare === undefined ? sn : undefined);
  const isLocked = !useMayControl() || (isShare ?? facts.isShare);
  const { refresh } = useHandlers({
    refresh() {
      if (facts.answer.hasFailed) facts.answer.ask();
      return answer.refresh();
    },
  });

  const { value, hasFailed, isWaiting, isRefreshing, ask } = answer;
  const lostSince = hasFailed && value && Date.now() - heardAt.current > LOST_AFTER ? heardAt.current : undefined;
  return useMemo(
    () => ({
      sn,
      masterSn: checkedSn(value?.masterDeviceSN),
      isLocked,
      lostSince,
      params: { sn, isShare },
      value,
      hasFailed,
      isWaiting,
      isRefreshing,
      ask,
      refresh,
    }),
    [sn, isLocked, lostSince, isShare, value, hasFailed, isWaiting, isRefreshing, ask, refresh],
  );
}

/** What the master holds, as one source: it waits for the charger first, and fails with it. */
export const throughMaster = <T>(charger: Charger, master: Loadable<T>): Loadable<T> =>
  charger.masterSn
    ? { ...master, refresh: () => Promise.all([charger.refresh(), master.refresh()]).then(() => {}) }
    : { ...charger, value: undefined };

export const TabsCharger = createContext<Charger | undefined>(undefined);

/** The one charger of the tabs around this page. */
export function useTabsCharger(): Charger {
  const charger = useContext(TabsCharger);
  if (!charger) throw new Error('This page belongs into the tabs of a charger.');
  return charger;
}
