import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StationCurrentInfo } from '../../../core/cloud/stationRecords';
import { LoadingIndicator } from '../../../ui/classic/LoadingIndicator';
import { Loading } from '../../../ui/newui/Loading';
import type { PowerData } from '../useStationOverviewCore';
import { EnergyFlowPicture, type PictureProps } from './EnergyFlowPicture';
import { PICTURE_HEIGHT } from './geometry';

type Props = Partial<Omit<PictureProps, 'data' | 'width'>> & {
  /** Null draws nothing. */
  powerData?: PowerData | null;
  loading?: boolean;
  /** No answer has come for a while: the picture fades. */
  isOld?: boolean;
};

/** What is drawn of a station that has not answered. */
const unknown: StationCurrentInfo = {
  pvPowerStr: null,
  meterPowerStr: null,
  batteryPowerStr: null,
  totalLoadPowerStr: null,
  totalThirdPowerGenerationStr: null,
  chargingStationPowerStr: null,
};

/** The live picture of a station: its parts around the inverter, and which way the power flows between them. */
export const EnergyFlowDiagram = memo(function EnergyFlowDiagram({
  powerData = unknown,
  loading = false,
  isOld = false,
  isClassic = false,
  ...rest
}: Props) {
  const [width, setWidth] = useState(0);
  if (!loading && !powerData) return null;
  return (
    // The place is measured while the values are on their way, so that the picture is there with them and nothing below it jumps.
    <View
      testID="energy-flow"
      style={[styles.place, isOld && styles.old]}
      onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}
    >
      {loading && <View style={styles.loading}>{isClassic ? <LoadingIndicator /> : <Loading />}</View>}
      {!loading && !!powerData && width > 0 && <EnergyFlowPicture data={powerData} width={width} isClassic={isClassic} {...rest} />}
    </View>
  );
});

const styles = StyleSheet.create({
  place: { height: PICTURE_HEIGHT, marginBottom: 30 },
  old: { opacity: 0.45 },
  loading: { flex: 1, justifyContent: 'center' },
});
