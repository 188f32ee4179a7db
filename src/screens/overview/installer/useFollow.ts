import { useState } from 'react';
import { StationApi } from '../../../core/cloud/stationApi';
import { useBusy } from '../../../core/hooks/useBusy';

/** The star of a station. A poll that left before the cloud took the tap still tells the old state, and is not believed. */
export function useFollow(stationId: string, polled: { isFollowed: boolean; askedAt?: number }) {
  const [stored, setStored] = useState<{ isFollowed: boolean; at: number }>();
  const [isBusy, run] = useBusy();
  const { isFollowed } = stored && stored.at >= (polled.askedAt ?? 0) ? stored : polled;
  const toggle = () =>
    run(async () => {
      await (isFollowed ? StationApi.unfollowStation : StationApi.followStation)(stationId);
      setStored({ isFollowed: !isFollowed, at: Date.now() });
    });
  return { isFollowed, isBusy, toggle };
}
