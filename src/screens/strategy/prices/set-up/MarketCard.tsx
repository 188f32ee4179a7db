import { useNavigation } from '@react-navigation/native';
import type { DynamicPriceSetting, PriceSources } from '../../../../core/cloud/stationRecords';
import { useAppSelector } from '../../../../core/store';
import { useI18nFormat } from '../../../../i18n';
import { SettingRow } from '../../../params/shared/SettingRow';
import { plainRow } from '../../shared/ValueRow';
import { ChoiceRow, RowCard } from '../rows';
import { intervalOptions, Octopus, showDateSelect, sourceName } from '../sources';
import { type BasicForm, countriesOf } from './basicForm';
import type { BasicSetting } from './useBasicSetting';

type Props = { page: BasicSetting; form: BasicForm; setting: DynamicPriceSetting; sources: PriceSources };

/** Where the prices come from. */
export function MarketCard({ page, form, setting, sources }: Props) {
  const { t } = useI18nFormat();
  const navigation = useNavigation();
  const blank = useAppSelector(({ app }) => (app.locale === 'zh' ? '' : ' '));
  const offered = [...new Set([...Object.keys(sources), form.source])];
  const intervals = showDateSelect() && form.source !== Octopus ? intervalOptions(setting) : [];
  const listRow = (
    title: string,
    text: string,
    list: { isRegion: boolean; dataList: { text: string; value: string }[]; value: string },
  ) => (
    <SettingRow
      {...plainRow(title)}
      required
      disabled={!list.isRegion && !form.countryId}
      text={list.value ? text || '--' : t('base.pleaseSelect')}
      message={page.isChecked && !list.value ? t(title) + blank + t('base.cannotEmpty') : ''}
      onPress={() => navigation.navigate('/common/AIModeRegionOrTimeZone', list)}
    />
  );
  const zones = form.zones.map((zone) => ({ text: zone, value: zone }));
  return (
    <RowCard>
      <ChoiceRow
        title="AIMode.dataSource"
        value={form.source}
        options={offered.map((value) => ({ value, text: sourceName(value) }))}
        onChange={page.handleChangeSource}
      />
      {listRow('overView.country', form.countryName, {
        isRegion: true,
        dataList: countriesOf(sources[form.source]),
        value: form.countryId,
      })}
      {listRow('AIMode.region', form.biddingZone, { isRegion: false, dataList: zones, value: form.biddingZone })}
      {intervals.length > 0 && (
        <ChoiceRow
          required
          title="AIMode.priceGranularity"
          value={form.timeIntervalType}
          options={intervals}
          onChange={(timeIntervalType) => page.change({ timeIntervalType })}
        />
      )}
    </RowCard>
  );
}
