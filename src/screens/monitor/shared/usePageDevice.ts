import { useFocusEffect, useRoute } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { selectedDevice, selectedStation } from '../../../base/records';

/** The record that a device's tabs are opened with. */
export type DeviceParams = {
  sn?: string;
  name?: string;
  deviceName?: string;
  deviceRealSn?: string;
  id?: string;
  stationId?: string;
  meterType?: string;
  status?: string;
  ratedPower?: number;
  australiaDevice?: boolean;
  isShare?: boolean;
};

/** A link may bring any text: what is more than letters and digits is no serial number, and nothing is fetched for it. */
export const plainSn = (sn: string | undefined) => (sn && /^[A-Za-z0-9]+$/.test(sn) ? sn : '');

/**
 * The device that a page is about: the one that its tabs were opened with, else the one then in focus. While the page shows, it is in focus,
 * and the pages that open from it go by its station's date.
 */
export function usePageDevice(): DeviceParams & { sn: string } {
  const { params } = useRoute() as { params?: DeviceParams & { params?: DeviceParams } };
  // The tabs beside the one that was opened hold its parameters one level down.
  const given = params?.sn ? params : params?.params;
  const [inFocus] = useState({ ...selectedDevice });
  const stationId = given?.stationId;
  const [sn, name] = [given?.sn, given?.name ?? given?.deviceName ?? ''];
  useFocusEffect(
    useCallback(() => {
      if (sn) Object.assign(selectedDevice, { sn, name });
      if (stationId) selectedStation.dateOf = stationId;
    }, [sn, name, stationId]),
  );
  const device = sn ? { ...given, name } : inFocus;
  return { ...device, sn: plainSn(sn || inFocus.sn) };
}
