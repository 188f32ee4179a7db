/*
 * Keeps one piece of state, the battery whose capacity note is open, and derives the note's
 * visibility from it. The same stored battery supplies the parameters of the correction screen.
 */
import { useState } from 'react';
import type { Navigation } from '../../../base/routes';
import { useMayControl } from '../../../core/session/rights';
import { judgeHouseBatteryBand } from '../../../device/identity/deviceTypes';
import { AppTheme } from '../../../theme';
import type { BatteryNumber } from './infoRows';

type Input = { sn: string; navigation: Pick<Navigation, 'navigate'>; onRefresh: () => void; hasDoubleBattery: boolean };

/** The note on a battery's capacity, which leads to its correction by hand. */
export function useBatCapModal({ sn, navigation, onRefresh, hasDoubleBattery }: Input) {
  // The hook stands before `&&` so that it runs on each render; behind the theme check it could be
  // skipped.
  const isOffered = useMayControl() && ['CRV', 'YRV'].includes(AppTheme.headerKey);
  const [battery, setBattery] = useState<{ batSn: string; batNum: BatteryNumber }>();
  return {
    showModal: !!battery,
    showBatCapIcon: (batSn: string) => isOffered && !judgeHouseBatteryBand(batSn),
    handleOpenModal: (batSn: string, batNum: BatteryNumber) => setBattery({ batSn, batNum }),
    handleCloseModal: () => setBattery(undefined),
    handleGoToEdit() {
      if (!battery) return;
      // Closes the note first; `battery` still holds this render's value, so the parameters below
      // stay complete.
      setBattery(undefined);
      const params = { ...battery, inverterSn: sn, onGoBack: onRefresh, hasDoubleBattery };
      navigation.navigate('/screens/paramsController/batteryCapcity', params);
    },
  };
}
