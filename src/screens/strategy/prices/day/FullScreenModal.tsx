import Big from 'big.js';
import { useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Loadable } from '../../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../../i18n';
import { APP, type ChartEvents, type ChartHandle } from '../../../../ui/charts/APP';
import { TurnedModal } from '../../../../ui/charts/TurnedScreen';
import { Empty } from '../../../../ui/look/Empty';
import { Loaded } from '../../../../ui/look/Loaded';
import { useLook } from '../../../../ui/look/look';
import { Text } from '../../../../ui/look/Text';
import { currentSlot } from '../../instant-control/instantTimes';
import type { StrategyParams } from '../../shared/access';
import { minutesToTime } from '../../time-of-use/dayTime';
import { Divider } from '../rows';
import { getPriceSourceSetting, showDateSelect } from '../sources';
import { colorsByMode, fullChartOption } from './chartOption';
import { generateTimeRangeMap, pricesOf, slotAt } from './curve';
import { DayChoice, type DayChoiceProps } from './DayChoice';
import { ModeName, PriceBadges, priceText } from './parts';
import type { PriceDay } from './usePriceDay';

const SIDE = 34;
/** Darkening a slot repaints the whole chart, so it waits this many milliseconds for the finger to stop. */
const FINGER_AT_REST = 200;

type Props = DayChoiceProps & Pick<StrategyParams, 'timeZone'> & { day: Loadable<PriceDay>; onClose: () => void };

export function FullScreenModal({ day, timeZone, onClose, ...choice }: Props) {
  const { t } = useI18nFormat();
  const look = useLook();
  return (
    <TurnedModal visible isFading={look === 'classic'} look={look} edge={SIDE - 16} onClose={onClose}>
      <View style={styles.page}>
        <View style={[styles.row, styles.head]}>
          <DayChoice {...choice} isFullScreen />
          {!!day.value && <PriceBadges day={day.value} />}
        </View>
        {look === 'classic' && <Divider />}
        <Loaded source={day} isEmpty={({ slots }) => pricesOf(slots).length === 0} empty={<Empty text={t('noPriceData')} />}>
          {(value) => <Slots key={choice.date} day={value} timeZone={timeZone} />}
        </Loaded>
      </View>
    </TurnedModal>
  );
}

/** The chart with the prices of the slot under the finger; at first, of this time of day. */
function Slots({ day, timeZone }: Pick<Props, 'timeZone'> & { day: PriceDay }) {
  const { t } = useI18nFormat();
  const look = useLook();
  const width = useWindowDimensions().height - 2 * SIDE;
  const { slots, unit, setting } = day;
  const hasDetails = showDateSelect();
  const [selected, select] = useState(() => slotAt(slots, minutesToTime(currentSlot(new Date(), 1, timeZone).start)));
  const [isTold, setTold] = useState(look === 'classic' || hasDetails);
  const chart = useRef<ChartHandle>(null);
  const isTooltipPending = useRef(hasDetails);

  const option = useMemo(() => fullChartOption(day, { look, width, hasDetails }, t), [day, look, width, hasDetails, t]);
  useEffect(() => chart.current?.setNewOption(option, { notMerge: true }), [option]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new option has no selection yet
  useEffect(() => {
    const timer = setTimeout(() => chart.current?.setNewOption({ visualMap: colorsByMode(slots, look, selected) }), FINGER_AT_REST);
    return () => clearTimeout(timer);
  }, [option, selected]);

  const events: ChartEvents = {
    showTip({ dataIndex = -1 }) {
      if (!slots[dataIndex]) return;
      select(dataIndex);
      setTold(true);
    },
    hideTip: () => setTold(false),
    finished() {
      if (isTooltipPending.current) chart.current?.dispatchAction({ type: 'showTip', seriesIndex: 0, dataIndex: selected });
      isTooltipPending.current = false;
    },
  };

  const slot = isTold ? slots[selected] : undefined;
  const decimals = getPriceSourceSetting({ ...setting, key: 'priceDecimal' });
  return (
    <>
      <View style={[styles.row, styles.values]}>
        {!hasDetails && <Text style={styles.range}>{slot ? generateTimeRangeMap([slot])[0] : '--'}</Text>}
        <PriceItem
          label={t('standardPrice')}
          value={slot && Number.isFinite(slot.price) ? Big(slot.price).toFixed(decimals) : ''}
          unit={unit}
        />
        <PriceItem label={t('ActualExportPrice')} value={slot?.actualExportPrice} unit={unit} />
        <PriceItem label={t('ActualImportPrice')} value={slot?.actualImportPrice} unit={unit} />
      </View>
      <View style={styles.fill}>
        <APP ref={chart} option={option} height="100%" eventActions={events} />
      </View>
      <View style={[styles.row, styles.legend]}>
        {[...new Set(slots.map(({ workMode }) => workMode))].map((workMode) => (
          <ModeName key={String(workMode)} workMode={workMode} />
        ))}
      </View>
    </>
  );
}

const PriceItem = ({ label, value, unit }: { label: string; value: unknown; unit: string }) => (
  <View style={styles.item}>
    <Text kind="hint">{label}</Text>
    <Text kind="title">
      {priceText(value)}
      <Text style={styles.unit}>{` ${unit}`}</Text>
    </Text>
  </View>
);

const styles = StyleSheet.create({
  page: { flex: 1, paddingHorizontal: SIDE, paddingVertical: 10 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  head: { height: 50, marginRight: 36 },
  values: { marginTop: 6 },
  range: { flex: 1, textAlign: 'center' },
  item: { flex: 1, alignItems: 'center' },
  unit: { fontSize: 10, fontWeight: 'normal' },
  fill: { flex: 1 },
  legend: { justifyContent: 'center', gap: 20 },
});
