/*
 * Shows the chart cards with what surrounds them: titles, date and parameter selection, legend and
 * pie. The classic and the dark page both draw on the data of sampleCharts, while the selections
 * live in local state. Nothing is loaded, so a chosen date or parameter does not change the
 * charts.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { ChartView } from '../../../ui/charts/ChartView';
import { CustomLegend } from '../../../ui/charts/CustomLegend';
import { DateSelectLegacy } from '../../../ui/charts/DateSelectLegacy';
import { ParamSelectLegacy } from '../../../ui/charts/ParamSelectLegacy';
import { PieView } from '../../../ui/charts/PieView';
import { useColoredSeries, useLegend } from '../../../ui/charts/series';
import { WorkModeChartView } from '../../../ui/charts/WorkModeChartView';
import type { PanelOption } from '../../../ui/forms/rules/optionPanel';
import { oneDay, oneMonth, twoDevices } from '../sampleCharts';
import { type GallerySection, Sample } from '../section';

/**
 * The dates agree with the sample data, whose points are named 15.06.2026 for the day and
 * 01.06.2026 to 30.06.2026 for the month.
 */
const day = { date: '2026-06-15', dateType: 'day' };
const month = { date: '2026-06', dateType: 'month' };

/**
 * The options span three units, one more than the selection below allows, so its limit can be
 * tried: kW and % fit together, V is then one too many.
 */
const options: PanelOption[] = [
  { key: 'PV_POWER', header: 'PV power', unit: 'kW' },
  { key: 'SOC_1', header: 'SOC_1', unit: '%' },
  { key: 'SOC_2', header: 'SOC_2', unit: '%' },
  { key: 'GRID_VOLTAGE', header: 'Grid voltage', unit: 'V' },
];

function Classic() {
  const [date, setDate] = useState('');
  const [chosen, setChosen] = useState<PanelOption[]>([]);
  // Keyed by SOC_1 and SOC_2, the same keys as two of the options, which links those options to
  // device names.
  const { legendProps } = twoDevices;
  return (
    <>
      <Sample name="WorkModeChartView: the bands of the work modes stand in its full-screen view">
        <WorkModeChartView {...oneDay} charParams={day} before={<Title text="Power" color="#111" />} fullScreenBefore={<View />} />
      </Sample>
      <Sample name="DateSelectLegacy">
        <DateSelectLegacy value={date} format="DD.MM.YYYY" onChange={setDate} />
      </Sample>
      <Sample name="ParamSelectLegacy">
        <ParamSelectLegacy
          options={options}
          value={chosen}
          onChange={setChosen}
          maxUnit={2}
          isReset
          legendProps={legendProps}
          tip="At most two units"
        />
      </Sample>
    </>
  );
}

function NewLook() {
  // Five series of the day and two of the parallel devices make seven entries for the legend. The
  // hook also supplies the toggle, so entries can be switched on and off here without a chart.
  const { legendItems, toggleLegend } = useLegend(useColoredSeries([...(oneDay.chartData ?? []), ...(twoDevices.chartData ?? [])]));
  // The values add up to 94.2, not 100.
  const ring = [{ value: 40 }, { value: 20 }, { value: 34.2 }];
  return (
    <>
      <Sample name="ChartView">
        <ChartView {...oneDay} charParams={day} before={<Title text="Power" color="#fff" />} onExportChange={() => {}} />
      </Sample>
      <Sample name="ChartView while it loads">
        <ChartView {...oneMonth} charParams={month} loading />
      </Sample>
      <Sample name="CustomLegend in two lines">
        <CustomLegend legendItems={legendItems} toggleLegend={toggleLegend} enableSocBadge legendProps={twoDevices.legendProps} />
      </Sample>
      <Sample name="PieView">
        <PieView style={{ width: 120, height: 120 }} options={ring} />
      </Sample>
    </>
  );
}

/**
 * Declared after the components that use it. That works because they read it only when they
 * render, after the module has finished loading.
 */
const Title = ({ text, color }: { text: string; color: string }) => <Text style={{ color, fontSize: 16, height: 40 }}>{text}</Text>;

export default { title: 'Chart cards', Classic, NewLook } satisfies GallerySection;
