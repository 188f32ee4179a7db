import { StyleSheet } from 'react-native';
import { navigate } from '../../../base/navigationRef';
import type { StationCardInfo } from '../../../core/cloud/stationRecords';
import { Page } from '../../../ui/look/Page';
import { StationCard } from './StationCard';
import { StationSearchBar } from './StationSearchBar';
import { useOwnerStations } from './useOwnerStations';

const open = ({ _id, isShared }: StationCardInfo) =>
  _id && navigate('/station/edit', { type: 'edit', stationId: _id, isShared: !!isShared });

export default function StationManage() {
  const { stations, search } = useOwnerStations();
  return (
    <Page source={stations} header={<StationSearchBar {...search} />} contentStyle={styles.list}>
      {(list) => list.map((station, place) => <StationCard key={station._id ?? place} station={station} onOpen={open} />)}
    </Page>
  );
}

const styles = StyleSheet.create({ list: { paddingBottom: 24 } });
