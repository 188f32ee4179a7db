/*
 * Draws each edge case of the sample data in both chart cards: empty series, gaps, a lone point
 * and awkward names.
 */
import { ChartViewLegacy } from '../../../ui/charts/ChartViewLegacy';
import { ChartViewNew } from '../../../ui/charts/ChartViewNew';
import { odd } from '../sampleCharts';
import { type GallerySection, Sample } from '../section';

/**
 * A plain function without hooks, called inside each look's component.
 */
const charts = (Card: typeof ChartViewLegacy) =>
  Object.entries(odd).map(([name, data]) => (
    <Sample key={name} name={name}>
      <Card {...data} pure enableSocBadge />
    </Sample>
  ));

export default {
  title: 'Charts, odd data',
  Classic: () => charts(ChartViewLegacy),
  NewLook: () => charts(ChartViewNew),
} satisfies GallerySection;
