import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { onEvent } from '../../../base/events';
import { selectedStation } from '../../../base/records';
import { tellFailuresAgain } from '../../../core/cloud/http';
import type { Loadable } from '../../../core/hooks/useAnswer';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { watchSend } from '../../../core/hooks/watchSend';
import { store, useAppDispatch, useAppSelector } from '../../../core/store';
import { simpleActions } from '../../../core/store/paramsController';
import { initDeviceMetaInfo, initV3Data } from '../../../device/settings/deviceRead';
import { getCurrentDeviceInfo, powerInKW } from '../../../device/settings/rules/deviceInfo';
import { shownValues } from '../../../device/settings/transfer';
import type { DeviceValues, SettingContext } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';

export interface CloudDeviceParams {
  sn?: string | null;
  /** The device through which this one is read and written: the master of a charger. */
  through?: string | null;
  /** In kW, as the opener knows it. */
  ratedPower?: unknown;
}

export type CloudDevice = Loadable<SettingContext> & {
  sn: string;
  /** The serial number to write to. */
  target: string;
  /** Reads in the background. */
  ask(): Promise<void>;
  /** Reads after a write. When that fails, the page has failed rather than showing the old values. */
  readBack(): Promise<void>;
  /**
   * Reads for a write that builds on what the device holds: others may have changed it since the page was opened. Without a value
   * nothing may be sent: the read has failed, or the user has left the page. Both are told.
   */
  readNow(): Promise<SettingContext | undefined>;
};

/** Serial numbers also come from links. Anything but letters and digits is none. */
export const checkedSn = (sn: unknown) => (typeof sn === 'string' && /^[A-Za-z\d]+$/.test(sn) ? sn : '');

/** Openers hand over 1 when they do not know the power. */
const ratedPowerFor = (sn: string, given: unknown) =>
  Number(given) > 1 ? Number(given) : powerInKW(getCurrentDeviceInfo(sn).standardPower);

/** What was read, as a page shows it that knows this much of the device: another one may have been opened without the rated power. */
const shownWith = (known: Omit<SettingContext, 'values'>, read: DeviceValues) => ({ ...known, values: shownValues(read, known) });

/**
 * Puts a device in focus and reads it through the cloud, again on return when another one was in focus meanwhile.
 * `value` is absent until this very device has been read.
 */
export function useCloudDevice(params: CloudDeviceParams): CloudDevice {
  const sn = checkedSn(params.sn);
  const target = sn && (checkedSn(params.through) || sn);
  const ratedPower = ratedPowerFor(sn, params.ratedPower);
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const dispatch = useAppDispatch();
  const [stationCountry] = useState(selectedStation.country);
  const isRead = useAppSelector(({ paramsController: held }) => !!target && held.v3DataSN === target && held.deviceSN === target);
  const held = useAppSelector(({ paramsController }) => paramsController.v3DataOrigin);
  const registers = useAppSelector(({ paramsController }) => paramsController.registerV3DataRaw);
  const device = useAppSelector(({ paramsController }) => paramsController.deviceMetaData);
  const [read, setRead] = useState<{ of: string; status: 'open' | 'pulled' | 'ended' }>();
  const reads = useRef(0);

  /** Tells whether it has read. */
  const fetch = async (status: 'open' | 'pulled') => {
    // From behind another device's page it would take the focus from that one. On return the page reads anyway.
    const { deviceSN } = store.getState().paramsController;
    if (!target || (!navigation.isFocused() && deviceSN && deviceSN !== target)) return false;
    const own = ++reads.current;
    setRead({ of: target, status });
    dispatch(simpleActions.setDeviceSN(target));
    dispatch(initDeviceMetaInfo({ sn }));
    await dispatch(initV3Data({ sn: target }));
    if (own === reads.current) setRead({ of: target, status: 'ended' });
    return true;
  };
  const { ask, refresh, readBack, readNow } = useHandlers({
    async ask() {
      await fetch('open');
    },
    async refresh() {
      tellFailuresAgain();
      await fetch('pulled');
    },
    async readBack() {
      if (!(await fetch('pulled'))) return;
      // The read failed: what was read before the write is no longer true.
      if (store.getState().paramsController.v3DataOrigin === held) dispatch(simpleActions.setV3DataSN(''));
    },
    async readNow() {
      const mayGoOn = watchSend(navigation);
      const before = store.getState().paramsController.v3DataOrigin;
      await fetch('open');
      if (!mayGoOn()) return undefined;
      const { v3DataSN, v3DataOrigin, registerV3DataRaw, deviceMetaData } = store.getState().paramsController;
      if (target && v3DataSN === target && v3DataOrigin !== before)
        return shownWith({ sn, registers: registerV3DataRaw, device: deviceMetaData, ratedPower, stationCountry }, v3DataOrigin);
      toast(t('sendFail'), 'error');
    },
  });

  const asked = useRef('');
  useFocusEffect(
    useCallback(() => {
      const { deviceSN, v3DataSN } = store.getState().paramsController;
      if (asked.current === sn && deviceSN === target && v3DataSN === target) return;
      asked.current = sn;
      ask();
    }, [sn, target, ask]),
  );

  useEffect(() => onEvent('returned', () => void (!isRead && navigation.isFocused() && ask())), [isRead, navigation, ask]);

  const value = useMemo(
    () => (isRead ? shownWith({ sn, registers, device, ratedPower, stationCountry }, held) : undefined),
    [isRead, sn, held, registers, device, ratedPower, stationCountry],
  );
  const status = read?.of === target ? read.status : 'open';
  const hasFailed = !!target && !isRead && status === 'ended';
  return {
    sn,
    target,
    value,
    hasFailed,
    isWaiting: !!target && !isRead && !hasFailed,
    isRefreshing: status === 'pulled',
    ask,
    refresh,
    readBack,
    readNow,
  };
}
