import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { navigate, openRoute } from '../../../base/navigationRef';
import type { RouteResults } from '../../../base/routes';
import type { AddDeviceEntry } from '../../../core/cloud/deviceRecords';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useBusy } from '../../../core/hooks/useBusy';
import { useIsOwner } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { useToast } from '../../../ui/look/useToast';
import { addDevices } from '../shared/addDevices';
import { finishAdding, INSTALLER_LIST } from '../shared/backToDeviceList';
import { changeEntry, meterWithoutType } from './entries';

/** A list of devices to tick, name and add. */
export function useAddList(stationId: string, entries: AddDeviceEntry[], setEntries: (entries: AddDeviceEntry[]) => void) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const isOwner = useIsOwner();
  const [isBusy, run] = useBusy();
  /** A charger that has been added and needs newer firmware. */
  const [outdatedSn, setOutdatedSn] = useState<string>();
  useReturnedValue<RouteResults['/station/device/editDeviceName']>(({ deviceList }) => deviceList && setEntries(deviceList));

  const rename = ({ sn, deviceName, meterType, type }: AddDeviceEntry) =>
    navigate('/station/device/editDeviceName', { sn, deviceName, meterType, deviceType: type, deviceList: entries });

  /** The ticked entries. Nothing while something is missing, which the user is then told or led to. */
  const takeTicked = () => {
    const ticked = entries.filter(({ checked }) => checked);
    const meter = meterWithoutType(entries);
    if (ticked.length === 0) toast(t('login.selectDevice'));
    else if (meter) rename(meter);
    else return ticked;
  };

  const add = (body: AddDeviceEntry[], whenFailed?: () => void) =>
    run(async () => {
      const sn = await addDevices(body, isOwner);
      if (sn && navigation.isFocused()) setOutdatedSn(sn);
      else finishAdding(navigation, stationId);
    }, whenFailed);

  // The list has done its work: the way back from the upgrade leads to the station's devices.
  const leave = () => {
    setOutdatedSn(undefined);
    finishAdding(navigation, stationId);
  };
  const upgrade = () => {
    leave();
    openRoute('/screens/paramsController/firmwareUpdate', { sn: outdatedSn, hideNoUpgrade: true, routeName: INSTALLER_LIST });
  };
  const dialog = (
    <Confirm visible={!!outdatedSn} kind="notice" title={t('base.tip')} confirmText={t('base.okTxt')} onConfirm={upgrade} onCancel={leave}>
      {t('AddChargerNeedUpdate')}
    </Confirm>
  );

  const toggle = ({ sn, checked }: AddDeviceEntry) => !isBusy && setEntries(changeEntry(entries, sn, { checked: !checked }));
  return { row: { onToggle: toggle, onRename: (entry: AddDeviceEntry) => !isBusy && rename(entry) }, takeTicked, add, isBusy, dialog };
}
