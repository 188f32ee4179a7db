/*
 * Works out how a station's single inverter is run and offers the handlers that open the matching
 * pages. Focusing the page loads the inverter's registers into the store, and `useWorkModes` reads
 * them back from there. Together with the edition and the country's price sources they decide
 * `showSystemStrategy`. That flag in turn decides whether the price setting is asked for, which
 * page `openWorkMode` opens and how the mode is named.
 */
import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useMemo } from 'react';
import { getDynamicChargeCountries, systemStrategy_ODM } from '../../../base/brandFeatures';
import { Config } from '../../../base/config';
import { listOf } from '../../../base/lists';
import { CommonOptionApi, StationApi } from '../../../core/cloud/stationApi';
import type { DynamicPriceSetting, StationCurrentInfo } from '../../../core/cloud/stationRecords';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useAppDispatch, useAppSelector } from '../../../core/store';
import { simpleActions } from '../../../core/store/paramsController';
import { getWorkModeList } from '../../../device/settings/deviceOptions';
import { initDeviceMetaInfo, initV3Data } from '../../../device/settings/deviceRead';
import { WORK_MODE } from '../../../device/settings/workModes';
import type { Navigation } from '../useOwnerOverview';
import { modeText } from './strategyRules';

const RARE_MS = 600_000;
/**
 * Takes the place of a null reply. Its `using` is undefined, so the inverter does not count as run
 * by prices and `PriceCard` draws nothing.
 */
const noSetting: DynamicPriceSetting = {};

/** How the station's one inverter is run: by a work mode, or by the system strategy where prices change by the hour. */
export function useStrategy(stationId: string | undefined, powerData: StationCurrentInfo | undefined, isShare: boolean) {
  const navigation = useNavigation<Navigation>();
  const { status, ratedPower } = powerData?.singleEnergyInverterProps ?? {};
  const sn = powerData?.singleEnergyInverterProps?.sn ?? '';
  const readInverter = useInverterInFocus(sn);
  const { isRead, workMode, workModes } = useWorkModes(sn);
  const hasPrices = useHasPrices(stationId, powerData?.country);
  // All three must hold: the edition has the strategy, the country has prices, and the inverter
  // offers the time-of-use mode. The last two depend on replies, so the flag can change while the
  // page is open.
  const showSystemStrategy =
    systemStrategy_ODM.includes(Config.HEADER_KEY) && hasPrices && workModes.some(({ value }) => value === WORK_MODE.timeOfUse);

  const hasPriceCards = showSystemStrategy && Config.HEADER_KEY === 'CRV';
  const { value: priceSetting, ask } = useAnswer(hasPriceCards ? sn : undefined, {
    onFocus: true,
    keepAs: 'price setting',
    load: async () => (await StationApi.GetDynamicChargeSetting(sn)) ?? noSetting,
  });

  const timeZone = powerData?.updateTimeProps?.timeZone;
  const handlers = useHandlers({
    reload() {
      // Registers that already belong to this inverter are not read again; the price setting is
      // asked for in either case.
      if (!isRead) readInverter();
      return ask();
    },
    openWorkMode() {
      if (!sn) return;
      // Only the strategy page is given the time zone.
      if (showSystemStrategy) {
        const page = { settingCode: 'workMode', routeName: 'station.systemStrategy' };
        navigation.navigate('/screens/paramsController/systemStrategy', { ratedPower, sn, status, timeZone, ...page, isShare });
      } else {
        const page = { categoryKey: 'toUWorkModeControll', routeName: 'inverter.workMode' };
        navigation.navigate('/screens/paramsController/paramsCategories', { ratedPower, sn, status, ...page, isShare });
      }
    },
    openRevenue: (dateType: 'day' | 'toDate', date?: string) => navigation.navigate('RevenueDetail', { dateType, date, sn, isShare }),
    openInstantControl: (dynamicInterval: string) =>
      navigation.navigate('/station/overview/InstantManualControl', { dynamicInterval, timeZone, isShare, ratedPower, sn }),
  });

  const isSingleInverter = !!powerData?.isSingleInverter;
  const stationDate = powerData?.stationDate ?? undefined;
  // Running by prices goes before the register: with the strategy shown, work mode 1024 reads
  // 'intelligent.mode' while `using` is set, and 'workModel.toU' otherwise.
  const mode = modeText({ showSystemStrategy, isIntelligent: !!priceSetting?.using, workMode, workModes });
  // Keeps one object until a listed value changes, which lets memoised components such as
  // `PriceManual` skip renders. A new field must also go into the dependency list, or it would go
  // stale.
  return useMemo(
    () => ({ ...handlers, sn, isSingleInverter, isRead, showSystemStrategy, mode, priceSetting, stationDate }),
    [handlers, sn, isSingleInverter, isRead, showSystemStrategy, mode, priceSetting, stationDate],
  );
}

export type Strategy = ReturnType<typeof useStrategy>;

/** Whether some price source serves the country. Without the cloud's list, the edition's own counts. */
function useHasPrices(stationId: string | undefined, country: string | null | undefined) {
  const sources = useAnswer(stationId, {
    every: RARE_MS,
    keepAs: 'price sources',
    load: () => CommonOptionApi.getIntelligentModeCountryList({ isAllSource: true }),
  });
  // Comes after `useAnswer`, since a hook may not be skipped when the country is missing.
  if (!country) return false;
  // One source that names the country is enough. While the list is neither there nor failed the
  // result is false, so the edition's own countries count only after a failure.
  return sources.value
    ? Object.values(sources.value).some((list) => listOf(list).some(({ countryKey }) => countryKey === country))
    : sources.hasFailed && getDynamicChargeCountries(Config.HEADER_KEY).includes(country);
}

/** Reads the inverter's parameters while the page is in front. Without one, no earlier inverter stays in focus. */
function useInverterInFocus(sn: string) {
  const dispatch = useAppDispatch();
  // `useFocusEffect` runs again when its callback changes, so the callback must stay the same
  // until `sn` does. The serial number is set before the early return, which is how an earlier
  // inverter loses focus.
  const read = useCallback(() => {
    dispatch(simpleActions.setDeviceSN(sn));
    if (!sn) return;
    dispatch(initDeviceMetaInfo({ sn }));
    dispatch(initV3Data({ sn }));
  }, [dispatch, sn]);
  useFocusEffect(read);
  return read;
}

/** `isRead`: the registers in the store are this inverter's, not those of the one before. */
function useWorkModes(sn: string) {
  const read = useAppSelector(({ paramsController }) => paramsController.v3DataOrigin);
  const versions = useAppSelector(({ paramsController }) => paramsController.armAndDspVer);
  return useMemo(() => {
    // The store can still hold the registers of the inverter shown before, so their serial number
    // is compared first.
    const isRead = !!sn && read.SN === sn;
    // Until the registers match, the list is built from no values and zero versions, so nothing of
    // another inverter leaks into it.
    const workModes = sn ? getWorkModeList({ sn, values: isRead ? read : {}, versions: isRead ? versions : { arm: 0, dsp: 0 } }) : [];
    return { isRead, workModes, workMode: isRead && typeof read.workMode === 'number' ? read.workMode : undefined };
  }, [sn, read, versions]);
}
