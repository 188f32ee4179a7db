import { useNavigation } from '@react-navigation/native';
import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { navigate } from '../../../base/navigationRef';
import { OwnerStationApi } from '../../../core/cloud/stationApi';
import type { StationCardInfo } from '../../../core/cloud/stationRecords';
import { usePagedList } from '../../../core/hooks/usePagedList';
import { useAppDispatch } from '../../../core/store';
import { updateStationList } from '../../../core/store/user';
import { useI18nFormat } from '../../../i18n';
import { useHeaderAction } from '../../../navigation/useHeaderAction';
import { useNameHistory } from './nameHistory';

const TYPING_PAUSE_MS = 500;

/** The owner's stations, the search through them, and the page's header. */
export function useOwnerStations() {
  const { t } = useI18nFormat();
  const dispatch = useAppDispatch();
  const navigation = useNavigation();
  const history = useNameHistory();
  const [typed, setTyped] = useState('');
  const [searchFilter, setSearchFilter] = useState('');
  // The cloud sends them all at once.
  const stations = usePagedList(
    { searchFilter },
    {
      onFocus: true,
      keyOf: (station: StationCardInfo) => station._id,
      async load(subject) {
        const items = await OwnerStationApi.getStationList(subject);
        return items && { items, pageCount: 1 };
      },
    },
  );

  // The switcher follows this list: the hits of a search would change the chosen station.
  useEffect(() => {
    if (stations.value && !searchFilter) dispatch(updateStationList(stations.value));
  }, [dispatch, stations.value, searchFilter]);

  useLayoutEffect(() => navigation.setOptions({ headerTitle: t('overView.plantManagement') }), [navigation, t]);
  useHeaderAction('add', () => navigate('/station/create'), { action: 'station_list_add', noDisable: true });

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const search = {
    history,
    typed,
    type(text: string) {
      setTyped(text);
      clearTimeout(timer.current);
      timer.current = setTimeout(() => {
        setSearchFilter(text.trim());
        history.add(text.trim());
      }, TYPING_PAUSE_MS);
    },
    pick(name: string) {
      clearTimeout(timer.current);
      setTyped(name);
      setSearchFilter(name);
      history.close();
      Keyboard.dismiss();
    },
  };
  return { stations, search };
}

export type StationSearch = ReturnType<typeof useOwnerStations>['search'];
