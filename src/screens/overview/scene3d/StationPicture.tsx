import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { StationDeviceTabMap } from '../../../core/cloud/stationRecords';
import { usePageStyle } from '../../../core/session/pageStyle';
import { ErrorBoundary } from '../../../navigation/ErrorBoundary';
import { EnergyFlowDiagram } from '../flow/EnergyFlowDiagram';
import { later } from '../later';
import type { LiveValues } from '../useStationOverviewCore';
import { SCENE_RESET_INTERVAL } from './constants';
import { ModelLoadingPlaceholder } from './ModelLoadingPlaceholder';

const StationFlow3D = later(async () => (await import('./StationFlow3D')).StationFlow3D, ModelLoadingPlaceholder);

/** The page's own transition and requests go first. */
const FIRST_MS = 300;
const RETURN_MS = 1000;

type Props = { live: LiveValues; deviceListMap: StationDeviceTabMap; isShare: boolean };

/** The dark page's picture of the station: the house, or the flat diagram where the user prefers it or the house cannot be shown. */
export function StationPicture({ live, ...devices }: Props) {
  const { homeStyle } = usePageStyle();
  const { powerData, stationDetailLoading, isStale, isOld } = live;
  const [hasFailed, setFailed] = useState(false);
  const generation = useSceneGeneration();

  const flat = (
    <View style={styles.flat}>
      <EnergyFlowDiagram powerData={powerData} loading={stationDetailLoading} isStale={isStale} isOld={isOld} {...devices} />
    </View>
  );
  if (homeStyle === 'classic' || hasFailed) return flat;
  if (generation === undefined || stationDetailLoading) return <ModelLoadingPlaceholder />;
  return (
    <ErrorBoundary fallback={() => flat}>
      <StationFlow3D
        key={`${powerData?.stationId} ${generation}`}
        powerData={powerData ?? unanswered}
        isStale={isStale}
        isOld={isOld}
        onFailed={() => setFailed(true)}
        {...devices}
      />
    </ErrorBoundary>
  );
}

const unanswered = {};

/** Counts the scene's rebuilds; none while the page is not in front, so that the scene's memory is freed. */
function useSceneGeneration() {
  const [generation, setGeneration] = useState<number>();
  const hasBeenLeft = useRef(false);
  useFocusEffect(
    useCallback(() => {
      const start = setTimeout(() => setGeneration(0), hasBeenLeft.current ? RETURN_MS : FIRST_MS);
      const rebuild = setInterval(() => setGeneration((count = 0) => count + 1), SCENE_RESET_INTERVAL);
      return () => {
        clearTimeout(start);
        clearInterval(rebuild);
        hasBeenLeft.current = true;
        setGeneration(undefined);
      };
    }, []),
  );
  return generation;
}

const styles = StyleSheet.create({ flat: { paddingHorizontal: 16 } });
