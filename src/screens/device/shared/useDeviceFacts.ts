import { useAnswer } from '../../../core/hooks/useAnswer';
import { useIsOwner } from '../../../core/session/rights';
import { useAppSelector } from '../../../core/store';
import { type DeviceFacts, fetchDeviceFacts } from './deviceFacts';

/** What is known about a device, for a page that was given only its serial number. Without `sn` nothing is fetched. */
export function useDeviceFacts(sn: string | null | undefined, stationId?: string | null) {
  const isOwner = useIsOwner();
  const selectedId = useAppSelector(({ user }) => user.ownerSelectStation.id);
  const answer = useAnswer(sn && { sn, stationId: stationId || undefined }, {
    load: (device) => fetchDeviceFacts({ ...device, isOwner, selectedId }),
  });
  const facts: DeviceFacts = answer.value ?? { isShare: isOwner };
  return { ...facts, answer };
}
