import { useLayoutEffect } from 'react';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useI18nFormat } from '../../../i18n';
import { HistoryCard } from '../../../ui/charts/history/HistoryCard';
import { useStationToday } from '../../../ui/charts/history/period';
import { POWER_DIRECTIONS } from '../../../ui/charts/history/prepareHistory';
import { useHistory } from '../../../ui/charts/history/useHistory';
import { Empty } from '../../../ui/look/Empty';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import type { FieldSource } from '../../monitor/shared/historyFields';
import { RunningParamsSection } from '../../monitor/shared/RunningParamsSection';
import { usePageDevice } from '../../monitor/shared/usePageDevice';

const RULES = { directions: POWER_DIRECTIONS };

const fieldsOf = (families: ('power' | 'voltage' | 'current' | 'frequency')[]): FieldSource => ({
  defaults: async () => ['DGTotalActivePower'],
  async menu(sn) {
    const reply = await DeviceApi.getDgDeviceRunningParamsList({ sn });
    const options = families.flatMap((family) => {
      const { unit, labelList } = reply?.[`${family}ShowFields`] ?? {};
      return listOf(labelList).flatMap(({ label, value }) =>
        label ? { key: label, header: value ?? label, unit: unit ?? '', group: 0 } : [],
      );
    });
    return options.length ? [{ group: 0, name: reply?.groupName ?? '', options }] : [];
  },
  chart: (sn, date, typeIds) => DeviceApi.getDgDeviceRunningParams(sn, { date, typeIds }),
});

const sources = { classic: fieldsOf(['power', 'voltage', 'current', 'frequency']), new: fieldsOf(['power', 'voltage', 'current']) };

export default function DieselHistory({ navigation }: ScreenProps<'/deviceDg/history-dg'>) {
  const { t } = useI18nFormat();
  const look = useLook();
  const { sn, name, stationId } = usePageDevice();
  useLayoutEffect(() => navigation.setOptions({ headerTitle: name }), [navigation, name]);
  const today = useStationToday(stationId);
  const history = useHistory(sn, { load: (_, query) => DeviceApi.getDgDevicePowerAndElectric({ sn, ...query }), rules: RULES, today });
  if (!sn) return <Empty />;
  return (
    <Page>
      <HistoryCard title={t('inverter.power_generate')} history={history} />
      <RunningParamsSection key={sn} sn={sn} source={sources[look]} today={today} />
    </Page>
  );
}
