/*
 * Shows one day of a cabinet's history as a chart whose lines the user picks. The kind of battery
 * decides which default lines and which menu of parameters are loaded; the chosen keys, or else
 * the default ones, then drive the history request and the drawing. The hook merges the state of
 * these loads into one history object, so the card needs to know nothing of the defaults. The page
 * itself only finds the device and the station's day, and shows an empty state without a serial
 * number.
 */
import { useCallback, useLayoutEffect, useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { BatteryCabinetApi, type CabinetChartReply } from '../../../core/cloud/batteryCabinetApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { isY4NPBattery } from '../../../device/identity/deviceTypes';
import { useI18nFormat } from '../../../i18n';
import { HistoryDateBar, HistoryDayField } from '../../../ui/charts/history/controls';
import { DAYS_ONLY, useStationToday } from '../../../ui/charts/history/period';
import type { HistoryView } from '../../../ui/charts/history/prepareHistory';
import { useHistory } from '../../../ui/charts/history/useHistory';
import { useOnChange } from '../../../ui/forms/useOnChange';
import { Empty } from '../../../ui/look/Empty';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { dayText, today as phoneToday } from '../../../ui/shared/dates/calendar';
import { usePageDevice } from '../../monitor/shared/usePageDevice';
import { plotHeight } from './DayPlot';
import { drawDay } from './dayChart';
import { LinePicker } from './LinePicker';
import { LinesCard } from './LinesCard';
import { useCardQuery } from './useCardQuery';

/**
 * One shared array keeps its identity over renders. A new `[]` each time would give `draw` a new
 * callback at each render while no keys are there.
 */
const NONE: string[] = [];

function useCabinetHistory(sn: string, today: string) {
  const type = isY4NPBattery(sn) ? 'DC_DC' : 'BAT_CAB';
  // Entries without a value vanish here, since flatMap flattens their empty array to nothing.
  const defaults = useAnswer(type, {
    load: async () => listOf(await BatteryCabinetApi.queryHistoryDefaultParams(type)).flatMap(({ value }) => value || []),
  });
  const menu = useAnswer(type, { load: async () => listOf(await BatteryCabinetApi.queryHistoryAllParams(type)) });
  // Undefined means that the user has not chosen, so the defaults apply. An empty array is a
  // choice too, and is not replaced by the defaults.
  const [chosen, choose] = useState<string[]>();
  const keys = chosen ?? defaults.value ?? NONE;
  const day = useHistory(keys.length > 0 && { sn, legends: keys }, {
    load: (subject, { date }) => BatteryCabinetApi.batteryCabinetHistory({ ...subject, date }),
    draw: useCallback((reply: CabinetChartReply, view: HistoryView) => drawDay(reply, view, keys), [keys]),
    periods: DAYS_ONLY,
    today,
  });
  // Until there are keys, what the chart waits for is the default ones.
  const awaited = keys.length === 0 && {
    isLoading: defaults.isWaiting || defaults.isRefreshing,
    hasFailed: defaults.hasFailed && !defaults.isRefreshing,
    refresh: defaults.refresh,
  };
  // Asks for the menu again only if it failed before. It runs when the picker opens and at each
  // refresh, so a lost menu can come back without a reload of one already there.
  const mendMenu = () => void (menu.hasFailed && menu.refresh());
  const refresh = () => {
    mendMenu();
    // With no keys there is no day to ask for, so the default keys are reloaded instead.
    return (awaited || day).refresh();
  };
  // Another day on the card starts with the default lines again.
  useOnChange(useCardQuery(day.isFull, day.period.date), () => choose(undefined));
  // Includes the keys, unlike the query above. If that one had them as well, picking lines would
  // count as a change and at once throw the choice away.
  const query = useCardQuery(day.isFull, day.period.date, keys);
  // A parameter without a value has no key to ask for and is left out. A missing label falls back
  // to the key.
  const options = (menu.value ?? []).flatMap(({ value, label, unit }) =>
    value ? { key: value, header: label ?? value, unit: unit ?? '' } : [],
  );
  // The order of the spreads matters: `awaited` overrides the loading, failure and refresh of the
  // day, or adds nothing when it is false, and the combined `refresh` comes last to replace both.
  return {
    history: { ...day, ...awaited, refresh },
    query,
    picker: { options, keys, onChange: choose, onOpen: mendMenu },
  };
}

function CabinetHistory({ sn, today }: { sn: string; today: string }) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const window = useWindowDimensions();
  const { history, query, picker } = useCabinetHistory(sn, today);
  // The rest of the page takes 476 points, so a window 844 high leaves 368 for the chart; below
  // 696 the minimum of 220 applies.
  const card = { history, query, height: plotHeight(window.height, 476) };
  const lines = <LinePicker {...picker} tip={t('inverter.paramsTip')} />;
  if (isNew) {
    // This bar ends at the phone's day, or at the one shown where the station is ahead.
    const [last] = [dayText(phoneToday()), history.period.date].sort().reverse();
    // Only the bar gets the changed `today`; the history given to the card stays as it was.
    return <LinesCard {...card} head={lines} controls={<HistoryDateBar history={{ ...history, today: last }} />} />;
  }
  const title = (
    <Text kind="title" accessibilityRole="header">
      {t('paramsControll.operationParameters')}
    </Text>
  );
  const controls = (
    <>
      {lines}
      <HistoryDayField history={history} />
    </>
  );
  return <LinesCard {...card} head={title} controls={controls} />;
}

export default function BatteryMajorChartView({ navigation }: ScreenProps<'/batteryCabinet/BatteryMajorChartView'>) {
  const { sn, name, stationId } = usePageDevice();
  const today = useStationToday(stationId);
  useLayoutEffect(() => navigation.setOptions({ headerTitle: name }), [navigation, name]);
  // The key remounts the chart for another cabinet, so lines chosen for one do not carry over to
  // the next.
  return sn ? <CabinetHistory key={sn} sn={sn} today={today} /> : <Empty />;
}
