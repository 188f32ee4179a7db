import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { pxToDp } from '../../theme/style';
import type { ChartViewLegacy } from '../../ui/charts/ChartViewLegacy';
import type { StationChart } from './useStationChart';

type Props = { chart: StationChart; Chart: typeof ChartViewLegacy; Loading: ComponentType };

/** The station's chart in one of its looks. It stays, under a spinner, while newer figures are on their way. */
export const ChartPlace = ({ chart, Chart, Loading }: Props) => (
  <View>
    <Chart
      {...chart.chartProps}
      pure
      enableSocBadge
      loading={false}
      chartHeight={pxToDp(300)}
      isFullScreen={chart.showChartModal}
      onClose={() => chart.handleCloseFullScreen()}
    />
    {chart.chartProps.loading && (
      <View style={styles.loading}>
        <Loading />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  loading: { position: 'absolute', top: 0, left: 0, right: 0, bottom: 0, justifyContent: 'center' },
});
