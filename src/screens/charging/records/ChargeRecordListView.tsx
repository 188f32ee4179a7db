/*
 * Lists a charger's records, narrowed by a date range and a charge type. The filter's state lives
 * in the screen, but its panel is drawn in the navigation header. A change there sets the state,
 * which alters the query given to `usePagedList` and also renews the header with the current
 * values.
 */
import { useHeaderHeight } from '@react-navigation/elements';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { usePagedList } from '../../../core/hooks/usePagedList';
import { useI18nFormat } from '../../../i18n';
import { FilterPanelLegacy } from '../../../ui/forms/classic/FilterPanelLegacy';
import { FilterPanelNew } from '../../../ui/forms/newui/FilterPanelNew';
import type { FilterValues } from '../../../ui/forms/rules/filterValues';
import { type Look, useLook } from '../../../ui/look/look';
import { PagedList } from '../../../ui/look/PagedList';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { checkedSn } from '../../params/shared/useCloudDevice';
import { ChargeRecordItem } from './ChargeRecordItem';
import { fetchRecords } from './records';

declare module '../../../base/routes' {
  interface RouteParams {
    '/charging/record/list': { sn: string };
  }
}

/** The cloud sends all records as one page. */
const ALL = 2147483647;

export default function ChargeRecordListView({ route, navigation }: ScreenProps<'/charging/record/list'>) {
  const look = useLook();
  const headerHeight = useHeaderHeight();
  const [filter, setFilter] = useState<FilterValues>({});
  // The names must match the option keys in `Filter`. Before a choice is made, both dates and the
  // type are undefined.
  const { dateTime: [startDate, endDate] = [], chargeType } = filter as { dateTime?: string[]; chargeType?: string };
  const chargerSn = checkedSn(route.params?.sn);
  // A falsy serial number takes the place of the whole query, so no query is built without a
  // charger.
  const list = usePagedList(chargerSn && { chargerSn, startDate, endDate, chargeType }, {
    size: ALL,
    // The page number is ignored, since one request asks for everything.
    load: async (query, _page, pageSize) => ({ items: await fetchRecords({ ...query, pageSize }) }),
  });
  // The header keeps the element it was given, so it must be set again whenever a value it uses
  // changes; without `filter` among the dependencies the panel would go on showing old values.
  useLayoutEffect(() => {
    navigation.setOptions({ headerRight: () => <Filter look={look} opensAt={headerHeight} value={filter} onChange={setFilter} /> });
  }, [navigation, look, headerHeight, filter]);
  return <PagedList list={list} renderItem={(record) => <ChargeRecordItem record={record} />} />;
}

function Filter({
  look,
  opensAt,
  ...props
}: {
  look: Look;
  /**
   * Used by the classic panel only; the screen passes the header's height.
   */
  opensAt: number;
  value: FilterValues;
  onChange: (values: FilterValues) => void;
}) {
  const { t } = useI18nFormat();
  // Joins the word for manual mode and the name of the charge type with a hyphen, which sets these
  // two types apart from the scheduled one.
  const manual = (key: string) => `${t('LoadControlMode.ManualMode')}-${t(key)}`;
  const types = [
    { value: 'FAST_CHARGE', text: manual('charging.fastEcoMode') },
    { value: 'GREEN_CHARGE', text: manual('charging.green') },
    { value: 'SCHEDULE_CHARGE', text: t('charging.charginSchedule') },
  ];
  // Each key names the field under which the screen reads the choice back from the filter values.
  const options = [
    { key: 'dateTime', title: t('warn.dateTime'), use: 'range-date' },
    { key: 'chargeType', title: t('device.setting.statusMode'), use: 'wide-checkbox', options: types },
  ];
  if (look === 'new') return <FilterPanelNew {...props} options={options} showInput={false} />;
  return (
    <FilterPanelLegacy
      {...props}
      options={options}
      showInput={false}
      opensAt={opensAt}
      headerStyle={styles.clear}
      panelCardContainerStyle={styles.wide}
    >
      <CustomIcon name="icon_app_filter" size={20} color="#fff" />
    </FilterPanelLegacy>
  );
}

const styles = StyleSheet.create({
  wide: { margin: 0, marginHorizontal: 0, left: 0, right: 0 },
  clear: { backgroundColor: 'transparent' },
});
