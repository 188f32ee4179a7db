import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { navigate } from '../../../base/navigationRef';
import { selectedStation } from '../../../base/records';
import type { StationCardInfo } from '../../../core/cloud/stationRecords';
import { useExitOnBack } from '../../../core/hooks/useExitOnBack';
import { useI18nFormat } from '../../../i18n';
import { useHeaderAction } from '../../../navigation/useHeaderAction';
import { FilterPanelLegacy } from '../../../ui/forms/classic/FilterPanelLegacy';
import type { FilterValues } from '../../../ui/forms/rules/filterValues';
import { Busy } from '../../../ui/look/Busy';
import { Empty } from '../../../ui/look/Empty';
import { PagedList } from '../../../ui/look/PagedList';
import { NoticeBar } from '../../alarms-messages/shared/NoticeBar';
import { HistoryDropDown } from './HistoryDropDown';
import { useNameHistory } from './nameHistory';
import { StationCard } from './StationCard';
import { StatusChips } from './StatusChips';
import { useInstallerStations } from './useInstallerStations';

function open({ stationId: id, stationName, lastModifiedTime }: StationCardInfo) {
  if (!id) return;
  const params = { isOverView: true, id, name: stationName ?? '', lastModifiedTime, domChange: 'placeHolder' };
  Object.assign(selectedStation, { id, name: params.name });
  navigate('/distributor/station-Gl', { screen: '/distributor/station/overview', params });
}

export default function DistributorStationList() {
  const { t } = useI18nFormat();
  const { list, status, setStatus, counts, apply, options, follow, isFollowing } = useInstallerStations();
  useHeaderAction('add', () => navigate('/station/create'), { action: 'station_list_add', noDisable: true });
  useExitOnBack();
  return (
    <>
      <PagedList
        list={list}
        showLastUpdateTime
        header={
          <View style={styles.header}>
            <Filters options={options} onApply={apply} />
            <StatusChips chosen={status} counts={counts} onChoose={setStatus} />
          </View>
        }
        empty={<Empty text={t('base.toBottom')} />}
        renderItem={(station) => <StationCard station={station} onOpen={open} onFollow={follow} />}
      />
      <Busy visible={isFollowing} />
      <NoticeBar noIcon />
    </>
  );
}

type FiltersProps = Pick<ReturnType<typeof useInstallerStations>, 'options'> & { onApply: (values: FilterValues) => void };

/** The search field and the filter panel. Each has the history below it; inside the panel a name waits for the confirm button. */
function Filters({ options, onApply }: FiltersProps) {
  const { t } = useI18nFormat();
  const history = useNameHistory();
  const [values, setValues] = useState<FilterValues>({});
  const [isPanelOpen, setPanelOpen] = useState(false);
  const leaveField = () => {
    Keyboard.dismiss();
    history.close();
  };
  const apply = (next: FilterValues) => {
    setValues(next);
    onApply(next);
    history.add(String(next.search ?? ''));
    history.close();
  };
  const dropDown = (take: (next: FilterValues) => void) => (
    <HistoryDropDown
      history={history}
      onPick={(search) => {
        leaveField();
        take({ ...values, search });
      }}
    />
  );
  return (
    <>
      <FilterPanelLegacy
        showClear
        canScan
        placeholder={`${t('overView.siteName')}/SN/${t('overView.email')}`}
        options={options}
        value={values}
        onChange={apply}
        onFocus={history.open}
        onBlur={history.close}
        onVisible={(isOpen) => {
          setPanelOpen(isOpen);
          leaveField();
        }}
        historyAccount={dropDown(setValues)}
      />
      {!isPanelOpen && dropDown(apply)}
    </>
  );
}

const styles = StyleSheet.create({ header: { zIndex: 1, backgroundColor: '#fff' } });
