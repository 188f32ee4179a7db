/*
 * Loads one day of a pack's overview and shows it as a LinesCard, whose head, height and legend
 * place depend on the look. The history feeds both the card and the query text that goes with it.
 */
import { useWindowDimensions } from 'react-native';
import { BatteryCabinetApi, type Pack } from '../../../core/cloud/batteryCabinetApi';
import { HistoryDateBar, HistoryDayField } from '../../../ui/charts/history/controls';
import { DAYS_ONLY } from '../../../ui/charts/history/period';
import { useHistory } from '../../../ui/charts/history/useHistory';
import { useLook } from '../../../ui/look/look';
import { plotHeight } from './DayPlot';
import { drawDay } from './dayChart';
import { LinesCard } from './LinesCard';
import { useCardQuery } from './useCardQuery';

/** One day of the values that the cloud chooses for a pack. */
export function PackOverviewChart({ pack }: { pack: Pack }) {
  const isNew = useLook() === 'new';
  const { height } = useWindowDimensions();
  const history = useHistory(pack, {
    load: (_, { date }) => BatteryCabinetApi.packOverView({ ...pack, date }),
    draw: drawDay,
    periods: DAYS_ONLY,
  });
  // The day is the only part, as there are no cells to choose here. While the full-screen view is
  // open the text stays at its last value from the card.
  const query = useCardQuery(history.isFull, history.period.date);
  return isNew ? (
    <LinesCard history={history} query={query} head={<HistoryDayField history={history} />} height={415} />
  ) : (
    <LinesCard history={history} query={query} head={<HistoryDateBar history={history} />} height={plotHeight(height, 360)} isLegendAbove />
  );
}
