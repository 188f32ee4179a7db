/*
 * Supplies one polled charger to all the charging tabs and tells the navigation what the second
 * tab holds. The serial number of the charger's master, once known, starts a separate check of
 * that inverter's version. The result has three states: null while undecided, then true or false.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { selectedDevice } from '../../base/records';
import { useAnswer } from '../../core/hooks/useAnswer';
import { useIsDemo } from '../../core/session/rights';
import { gen1StorageDevice } from '../../device/identity/deviceTypes';
import { readRelayed } from '../../device/link/relay/relay';
import { versionsOf } from '../../device/settings/rules/evaluate';
import { ChargingDeviceContext } from '../../navigation/chargingDevice';
import { type ChargerParams, POLL, TabsCharger, useCharger } from './useCharger';

/** Whether a master inverter is recent enough to keep charge records. A failed read says no. */
async function isHighVersionCharger(sn: string): Promise<boolean> {
  // Other device types are ruled out by serial number alone, without a relayed read.
  if (!gen1StorageDevice(sn)) return false;
  const { values } = await readRelayed(sn, ['SN']);
  return versionsOf({ sn, values }).arm >= 10.05;
}

type Props = { route: { params?: { params?: ChargerParams } }; children: ReactNode };

/** Polls the charger for all its tabs, and decides whether the second one holds records. */
export default function ChargingDeviceProvider({ route, children }: Props) {
  // Keeps the device selected at the first render, so that a later selection elsewhere doesn't
  // switch the charger under open tabs.
  const [inFocus] = useState(selectedDevice.sn);
  const given = route.params?.params;
  const charger = useCharger({ sn: given?.sn || inFocus, isShare: given?.isShare }, POLL);
  const isDemo = useIsDemo();
  const test = useAnswer(!isDemo && charger.masterSn, { load: isHighVersionCharger });
  const isUndecided = !isDemo && (charger.isWaiting || test.isWaiting);
  const showChargeRecord = isUndecided ? null : !!test.value;
  // The provider renders again with the polls; the memo keeps the same object until the decision
  // itself changes, which spares the context's readers.
  const decision = useMemo(() => ({ showChargeRecord }), [showChargeRecord]);
  return (
    <TabsCharger value={charger}>
      <ChargingDeviceContext value={decision}>{children}</ChargingDeviceContext>
    </TabsCharger>
  );
}
