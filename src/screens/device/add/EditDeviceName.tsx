import { useLayoutEffect, useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import type { AddDeviceEntry } from '../../../core/cloud/deviceRecords';
import { returnBelow } from '../../../core/hooks/returnValue';
import { DeviceTypeValue } from '../../../device/identity/deviceLook';
import { Form } from '../../../ui/look/Form';
import { meterTypeField, nameField, useSubmitText } from '../form/fields';
import { changeEntry, isMeterSn } from './entries';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/editDeviceName': Pick<AddDeviceEntry, 'sn' | 'deviceName' | 'meterType'> & {
      deviceType?: string | null;
      deviceList: AddDeviceEntry[];
    };
  }
  interface RouteResults {
    '/station/device/editDeviceName': { deviceList: AddDeviceEntry[] };
  }
}

/** Name and meter type of one entry of a list that is about to be added. The whole list is handed back. */
export default function EditDeviceName({ navigation, route }: ScreenProps<'/station/device/editDeviceName'>) {
  const { sn, deviceName, meterType, deviceType, deviceList = [] } = route.params ?? {};
  const [values, setValues] = useState({ deviceName, meterType });
  useLayoutEffect(() => {
    if (sn) navigation.setOptions({ headerTitle: sn });
  }, [navigation, sn]);
  return (
    <Form
      fields={[nameField, meterTypeField(!!DeviceTypeValue[deviceType ?? '']?.showMeterType || isMeterSn(sn))]}
      values={values}
      onChange={setValues}
      onSubmit={(edited) => returnBelow<'/station/device/editDeviceName'>({ deviceList: changeEntry(deviceList, sn, edited) })}
      submitText={useSubmitText()}
    />
  );
}
