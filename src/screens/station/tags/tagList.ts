import { listOf } from '../../../base/lists';
import { StationTagApi } from '../../../core/cloud/stationApi';

const ALL = 10_000;

export async function loadTags() {
  const reply = await StationTagApi.queryStationTagList({ pageSize: ALL });
  return listOf(reply?.content).flatMap(({ id, name }) => (id ? [{ id, name: name ?? '' }] : []));
}
