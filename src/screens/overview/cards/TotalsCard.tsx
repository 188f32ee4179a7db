import type { ComponentType } from 'react';
import type { StationGenerationTotals } from '../../../core/cloud/stationRecords';
import type { OverviewProps } from '../ownerOverview';
import { AIForecastingCard } from './AIForecastingCard';

type Props = Pick<OverviewProps, 'forecast' | 'isShare'> & {
  totals: StationGenerationTotals;
  /** The look's card for a station without a forecast. */
  Plain: ComponentType<{ totals: StationGenerationTotals }>;
};

/** A station's totals. Where a forecast is offered, they lead to it. */
export function TotalsCard({ forecast: { showAIForecasting, stationId, AIForecastingData }, isShare, totals, Plain }: Props) {
  if (!showAIForecasting) return <Plain totals={totals} />;
  return <AIForecastingCard key={stationId} stationId={stationId} isShare={isShare} totals={totals} info={AIForecastingData} />;
}
