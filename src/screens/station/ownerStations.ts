// The switcher keeps the owner's choice within `user.stationList`, so the list has to know of a change before the choice does.
import { OwnerStationApi } from '../../core/cloud/stationApi';
import type { StationCardInfo } from '../../core/cloud/stationRecords';
import { store } from '../../core/store';
import type { AppThunk } from '../../core/store/thunk';
import { updateOwnerSelectStation, updateStationList } from '../../core/store/user';

export const selectNewStation =
  (id: string, name = ''): AppThunk =>
  (dispatch) => {
    const list: StationCardInfo[] | undefined = store.getState().user.stationList;
    if (list && !list.some(({ _id }) => _id === id)) dispatch(updateStationList([...list, { _id: id, stationName: name }]));
    dispatch(updateOwnerSelectStation({ id, name }));
  };

export const renameStation =
  (id: string, name: string): AppThunk =>
  (dispatch) => {
    const { stationList, ownerSelectStation } = store.getState().user;
    if (stationList) dispatch(updateStationList(stationList.map((one) => (one._id === id ? { ...one, stationName: name } : one))));
    if (ownerSelectStation.id === id) dispatch(updateOwnerSelectStation({ ...ownerSelectStation, name }));
  };

/** Takes a station out of the list at once; the switcher then moves on if it was the chosen one. */
export const dropStation =
  (id: string): AppThunk =>
  (dispatch) => {
    const { stationList, ownerSelectStation } = store.getState().user;
    if (stationList) dispatch(updateStationList(stationList.filter(({ _id }) => _id !== id)));
    if (ownerSelectStation.id === id) dispatch(updateOwnerSelectStation({}));
  };

/** Fetches the list anew and chooses its first station. A failure changes nothing. */
export const selectFirstStation = (): AppThunk<Promise<void>> => async (dispatch) => {
  const list = await OwnerStationApi.getStationList({ searchFilter: '' }).catch(() => null);
  if (!list) return;
  const [first] = list;
  dispatch(updateStationList(list));
  dispatch(updateOwnerSelectStation(first ? { id: first._id ?? '', name: first.stationName ?? '' } : {}));
};
