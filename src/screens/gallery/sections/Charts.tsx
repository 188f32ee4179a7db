/*
 * Draws the same sample charts in the classic and the new chart card, each with a button for its
 * full-screen view.
 */
import { useState } from 'react';
import { Button } from 'react-native';
import { ChartViewLegacy } from '../../../ui/charts/ChartViewLegacy';
import { ChartViewNew } from '../../../ui/charts/ChartViewNew';
import { oneDay, oneMonth, twoDevices } from '../sampleCharts';
import { type GallerySection, Sample } from '../section';

/**
 * The keys serve as headings and as the names by which a chart is opened, so they must differ.
 */
const charts = { 'A day in two units': oneDay, 'A month': oneMonth, 'Parallel devices, one offline at noon': twoDevices };

function Charts({ Card }: { Card: typeof ChartViewLegacy }) {
  // Holds the name of the open chart, so at most one is in full screen.
  const [full, setFull] = useState('');
  return Object.entries(charts).map(([name, data]) => (
    <Sample key={name} name={name}>
      <Card {...data} pure enableSocBadge isFullScreen={full === name} onClose={() => setFull('')} />
      <Button title={`Full screen: ${name}`} onPress={() => setFull(name)} />
    </Sample>
  ));
}

export default {
  title: 'Charts',
  Classic: () => <Charts Card={ChartViewLegacy} />,
  NewLook: () => <Charts Card={ChartViewNew} />,
} satisfies GallerySection;
