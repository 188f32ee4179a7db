import { useLayoutEffect, useState } from 'react';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { BatteryCabinetApi } from '../../../core/cloud/batteryCabinetApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { isY4NPBattery } from '../../../device/identity/deviceTypes';
import { useI18nFormat } from '../../../i18n';
import { DAYS_ONLY, type Period, stationToday } from '../../../ui/charts/history/period';
import { useHistory } from '../../../ui/charts/history/useHistory';
import { Empty } from '../../../ui/look/Empty';
import { Page } from '../../../ui/look/Page';
import { usePageDevice } from '../../monitor/shared/usePageDevice';
import { DayCard } from './DayCard';
import { drawDay } from './dayChart';
import { LinePicker } from './LinePicker';

function useCabinetHistory(sn: string, today: string) {
  const type = isY4NPBattery(sn) ? 'DC_DC' : 'BAT_CAB';
  const defaults = useAnswer(type, {
    load: async () => listOf(await BatteryCabinetApi.queryHistoryDefaultParams(type)).flatMap(({ value }) => value || []),
  });
  const menu = useAnswer(type, { load: async () => listOf(await BatteryCabinetApi.queryHistoryAllParams(type)) });
  const [chosen, choose] = useState<string[]>();
  const keys = chosen ?? defaults.value ?? [];
  const day = useHistory(keys.length > 0 && { sn, legends: keys }, {
    load: (subject, { date }) => BatteryCabinetApi.batteryCabinetHistory({ ...subject, date }),
    draw: drawDay,
    periods: DAYS_ONLY,
    today,
  });
  // Until there are keys, what the chart waits for is the default ones.
  const awaited = keys.length === 0 && {
    isLoading: defaults.isWaiting || defaults.isRefreshing,
    hasFailed: defaults.hasFailed && !defaults.isRefreshing,
    refresh: defaults.refresh,
  };
  const setPeriod = (period: Period) => {
    choose(undefined);
    day.setPeriod(period);
  };
  const options = (menu.value ?? []).flatMap(({ value, label, unit }) =>
    value ? { key: value, header: label ?? value, unit: unit ?? '' } : [],
  );
  return {
    history: { ...day, ...awaited, setPeriod },
    picker: { options, keys, onChange: choose, onOpen: () => void (menu.hasFailed && menu.refresh()) },
  };
}

function CabinetHistory({ sn, today }: { sn: string; today: string }) {
  const { t } = useI18nFormat();
  const { history, picker } = useCabinetHistory(sn, today);
  return (
    <Page>
      <DayCard
        title={t('paramsControll.operationParameters')}
        history={history}
        picker={<LinePicker {...picker} tip={t('inverter.paramsTip')} />}
      />
    </Page>
  );
}

export default function BatteryMajorChartView({ navigation }: ScreenProps<'/batteryCabinet/BatteryMajorChartView'>) {
  const { sn, name, stationId } = usePageDevice();
  useLayoutEffect(() => navigation.setOptions({ headerTitle: name }), [navigation, name]);
  return sn ? <CabinetHistory key={sn} sn={sn} today={stationToday(stationId)} /> : <Empty />;
}
