/*
 * Stacks the station's live state in one card: the energy diagram with a status bar over it, the
 * time of the last update, and an optional strategy entry from the caller. The data comes from
 * `live`; the card itself keeps only the measured width that the diagram is drawn to.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { AppTheme } from '../../../theme';
import { LoadingIndicator } from '../../../ui/classic/LoadingIndicator';
import { Card } from '../../../ui/look/Card';
import { LastUpdateTime } from '../cards/LastUpdateTime';
import { StationStatusBar } from '../cards/StationStatusBar';
import type { LiveValues } from '../useStationOverviewCore';
import { TopologyDiagram } from './TopologyDiagram';
import { AREA_HEIGHT } from './topologyRules';

/**
 * Kept outside the component so the diagram gets the same empty object at each render, not a new
 * one.
 */
const unanswered = {};

/** The top card of the editions without the maker's own look: status, weather, the energy flow, and the way to the strategy. */
export function ClassicTopologyCard({ live, systemStrategyElement }: { live: LiveValues; systemStrategyElement?: ReactNode }) {
  const { stationData, powerData = unanswered, stationDetailLoading, isStale, isOld } = live;
  // A first guess until layout reports the real width: a window of 390 gives 358. Reports of zero
  // width are ignored.
  const [width, setWidth] = useState(useWindowDimensions().width - 32);
  return (
    <Card contentStyle={styles.content}>
      <View testID="topology" style={styles.area} onLayout={({ nativeEvent: { layout } }) => layout.width > 0 && setWidth(layout.width)}>
        {stationDetailLoading ? <LoadingIndicator /> : <TopologyDiagram data={powerData} width={width} isStale={isStale} isOld={isOld} />}
        <View style={styles.header}>
          <StationStatusBar
            isClassic
            status={stationData.status || 'unknown'}
            isOld={isOld}
            weatherIcon={stationData.weatherIcon ?? null}
            weatherColor={AppTheme.buttonColor}
            weather={stationData.weather}
            socsyncing={stationData.socsyncing}
          />
        </View>
      </View>
      <LastUpdateTime updateTimeProps={stationData.updateTimeProps} />
      {systemStrategyElement}
    </Card>
  );
}

/**
 * The header is positioned absolutely, so it takes no height from the area and stays visible while
 * the diagram loads.
 */
const styles = StyleSheet.create({
  content: { padding: 0 },
  area: { height: AREA_HEIGHT, justifyContent: 'center' },
  header: { position: 'absolute', top: 12, left: 16, right: 16 },
});
