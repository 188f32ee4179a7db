import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { WarnLevelColumns } from '../../../core/options/tables';
import { useI18nFormat } from '../../../i18n';
import { useTabsStation } from '../../../navigation/tabsStation';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { AppTheme } from '../../../theme';
import { FilterPanelLegacy } from '../../../ui/forms/classic/FilterPanelLegacy';
import { FilterPanelNew } from '../../../ui/forms/newui/FilterPanelNew';
import { getStatusIcon, getStatusIconColor } from '../../../ui/forms/rules/alarmKinds';
import { changeFilter, type FilterOption } from '../../../ui/forms/rules/filterValues';
import { useLook } from '../../../ui/look/look';
import { PagedList } from '../../../ui/look/PagedList';
import { usePageDevice } from '../../monitor/shared/usePageDevice';
import { type AlarmFilterValues, type AlarmRoute, alarmConditions, modeOf, type PageMode } from './alarmQuery';
import { CardItem, NoAlarms } from './CardItem';
import { TabSelect, TabSelectNew } from './TabSelect';
import { useAlarmList } from './useAlarmList';

const SHIELD = 'icon_app_button_shielding';

function useFilterItems(mode: PageMode, isNew: boolean) {
  const { t } = useI18nFormat();
  const textItem = (key: string, title: string) => ({ key, title, placeholder: title, use: 'normal-input' });
  const kinds = WarnLevelColumns.map(({ value, header }) => ({
    value,
    text: t(header),
    icon: getStatusIcon(value),
    iconColor: getStatusIconColor(value),
  }));
  const options: FilterOption[] = [
    ...(mode === 'hideSnInput' ? [] : [textItem('alarmName', t('warn.alarmName'))]),
    textItem('alarmId', t('warn.alarmId')),
    { key: 'dateTime', title: t('warn.dateTime'), use: 'range-date' },
    {
      key: 'type',
      title: t('warn.warnType'),
      use: 'multi-wide-checkbox',
      options: kinds,
      style: isNew ? { item: styles.third } : undefined,
    },
  ];
  const placeholders = { hideSnInput: t('warn.alarmName'), placeHolder: 'SN', '': `${t('overView.siteName')}/SN/${t('overView.email')}` };
  return { options, placeholder: placeholders[mode] };
}

export default function AlarmList({ navigation, route }: ScreenProps<AlarmRoute>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const mode = modeOf[route.name];
  const { sn, isShare, ...device } = usePageDevice();
  const stationId = useTabsStation().id || device.stationId || '';

  const [filter, setFilter] = useState<AlarmFilterValues>({});
  const { list, ...tabs } = useAlarmList(alarmConditions(mode, { stationId, sn }, filter));
  const items = useFilterItems(mode, isNew);

  const openShield = () => navigation.navigate('/alarm/shield', { sn, isShare });
  useHeaderButton(mode === 'hideSnInput' && { icon: SHIELD, newIcon: SHIELD, label: t('alarm.shield'), onPress: openShield });

  const { search, ...panel } = filter;
  const header = isNew ? (
    <>
      <FilterPanelNew
        {...items}
        hideFilter
        showClear
        value={{ search }}
        onChange={(now) => setFilter(changeFilter(panel, 'search', now.search))}
      />
      <View style={styles.chips}>
        <TabSelectNew {...tabs} />
        <FilterPanelNew
          {...items}
          showInput={false}
          value={panel}
          onChange={(now) => setFilter(changeFilter(now, 'search', search))}
          headerStyle={styles.icon}
        />
      </View>
    </>
  ) : (
    <>
      <FilterPanelLegacy {...items} showClear canScan value={filter} onChange={setFilter} headerStyle={styles.white} />
      <TabSelect {...tabs} />
    </>
  );
  return <PagedList list={list} header={header} empty={<NoAlarms />} renderItem={(item) => <CardItem item={item} domChange={mode} />} />;
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row', alignItems: 'center', paddingLeft: 16, marginTop: 12 },
  icon: { paddingLeft: 0, marginLeft: 0 },
  white: { backgroundColor: AppTheme.whiteColor },
  third: { width: '31%' },
});
