import { createContext, useContext } from 'react';

/** Whether the opened charger keeps charging records; null until that is known. */
export interface ChargingDevice {
  showChargeRecord: boolean | null;
}

/** Filled by the provider around the charger's tabs, read by them and by the tab bar. */
export const ChargingDeviceContext = createContext<ChargingDevice>({ showChargeRecord: null });

export const useChargingDevice = () => useContext(ChargingDeviceContext);
