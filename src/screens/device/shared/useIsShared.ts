import { OwnerStationApi } from '../../../core/cloud/stationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useIsOwner } from '../../../core/session/rights';
import { countsAsShared } from './deviceFacts';

/** Whether the user is only a guest at the station; an installer never is. `listed` is what the opening page knew. */
export function useIsShared(stationId: string | undefined, listed?: boolean) {
  const isOwner = useIsOwner();
  const detail = useAnswer(isOwner && stationId, { load: (id) => OwnerStationApi.getOwnerStationDetail({ stationId: id }) });
  return isOwner && countsAsShared(detail.value, listed);
}
