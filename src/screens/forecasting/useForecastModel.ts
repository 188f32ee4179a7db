import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StationApi } from '../../core/cloud/stationApi';
import { showUnexpected } from '../../core/hooks/unexpected';

const POLL_MS = 10_000;

/** Whether the cloud is still building a station's model, and the first day that it forecasts. Asks until the model is there. */
export function useForecastModel(stationId: string, needBuilding: boolean) {
  const [model, setModel] = useState<{ isBuilding: boolean; firstDay?: string }>({ isBuilding: needBuilding });
  useFocusEffect(
    useCallback(() => {
      let isOver = !stationId;
      const ask = async () => {
        if (isOver) return;
        const reply = await StationApi.getHasPassedForecast(stationId);
        if (isOver) return;
        isOver = reply?.success === true;
        const isBuilding = !isOver;
        setModel(({ firstDay }) => ({ isBuilding, firstDay: reply?.date || firstDay }));
      };
      const timer = setInterval(() => ask().catch(showUnexpected), POLL_MS);
      return () => {
        isOver = true;
        clearInterval(timer);
      };
    }, [stationId]),
  );
  return model;
}
