/*
 * Changes the data of a chart that is already on screen, in both looks. One sample hands another
 * day to the same card; the other drives the chart directly through its handle and measures the
 * time until it reports that it has finished.
 */
import { useEffect, useRef, useState } from 'react';
import { Button, Text } from 'react-native';
import { APP, type ChartHandle } from '../../../ui/charts/APP';
import { ChartViewLegacy } from '../../../ui/charts/ChartViewLegacy';
import { ChartViewNew } from '../../../ui/charts/ChartViewNew';
import { useChartOption } from '../../../ui/charts/chartOption';
import { useColoredSeries } from '../../../ui/charts/series';
import { twoDays } from '../sampleCharts';
import { type GallerySection, Sample } from '../section';

/** Times a new day from its data to the finished picture. */
function Timed({ look }: { look: 'classic' | 'new' }) {
  const [day, setDay] = useState(0);
  const [text, setText] = useState('');
  // The start time of a running measurement, or 0 when there is none. A ref is enough, as changing
  // it need not render anything.
  const from = useRef(0);
  const chart = useRef<ChartHandle>(null);
  const option = useChartOption(twoDays[day], useColoredSeries(twoDays[day].chartData), { look, grid: [25, 40, 25, 45] });
  // Hands each new option to the mounted chart. With notMerge nothing of the previous day stays in
  // the picture.
  useEffect(() => chart.current?.setNewOption(option, { notMerge: true }), [option]);
  // The first drawing is not timed, because no button set a start. Resetting to 0 lets only the
  // first finish after a press count; later ones leave the text alone.
  const finished = () => {
    if (from.current) setText(`Drawn ${Math.round(performance.now() - from.current)} ms after its data`);
    from.current = 0;
  };
  return (
    <Sample name="288 points in six series">
      <APP ref={chart} option={option} height={200} eventActions={{ finished }} />
      <Button
        title="Other day, timed"
        onPress={() => {
          // Taken before the state changes, so the time includes rendering and building the option
          // as well as drawing.
          from.current = performance.now();
          setDay(1 - day);
        }}
      />
      <Text style={{ color: '#8a8f98' }}>{text}</Text>
    </Sample>
  );
}

/**
 * The card stays mounted and only its data changes; 1 - day switches between 0 and 1.
 */
function OtherDay({ Card }: { Card: typeof ChartViewLegacy }) {
  const [day, setDay] = useState(0);
  return (
    <Sample name="Another day in the same card">
      <Card {...twoDays[day]} pure />
      <Button title="Other day" onPress={() => setDay(1 - day)} />
    </Sample>
  );
}

export default {
  title: 'Charts, another day',
  Classic: () => (
    <>
      <OtherDay Card={ChartViewLegacy} />
      <Timed look="classic" />
    </>
  ),
  NewLook: () => (
    <>
      <OtherDay Card={ChartViewNew} />
      <Timed look="new" />
    </>
  ),
} satisfies GallerySection;
