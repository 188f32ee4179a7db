import { navigate } from '../../../base/navigationRef';
import type { StationCardInfo } from '../../../core/cloud/stationRecords';
import { PagedList } from '../../../ui/look/PagedList';
import { StationCard } from './StationCard';
import { StationSearchBar } from './StationSearchBar';
import { useOwnerStations } from './useOwnerStations';

const open = ({ _id, isShared }: StationCardInfo) =>
  _id && navigate('/station/edit', { type: 'edit', stationId: _id, isShared: !!isShared });

export default function StationManage() {
  const { stations, search } = useOwnerStations();
  return (
    <PagedList
      list={stations}
      header={<StationSearchBar {...search} />}
      renderItem={(station) => <StationCard station={station} onOpen={open} />}
    />
  );
}
