import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { isWexMor } from '../../../base/brandFeatures';
import { openRoute } from '../../../base/navigationRef';
import type { ScreenProps } from '../../../base/routes';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { AddDeviceEntry } from '../../../core/cloud/deviceRecords';
import { useBusy } from '../../../core/hooks/useBusy';
import { watchSend } from '../../../core/hooks/watchSend';
import { useIsOwner } from '../../../core/session/rights';
import { getDeviceTypeBySn, showBatteryAppearance } from '../../../device/identity/deviceTypes';
import { useI18nFormat } from '../../../i18n';
import { Form } from '../../../ui/look/Form';
import type { Field } from '../../../ui/look/field';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { cabinetTypeField, checkCode, checkNewSn, meterTypeField, nameField, scanFor, useSubmitText } from '../form/fields';
import { splitLabel } from '../scan/labelRules';
import { addDevices } from '../shared/addDevices';
import { type AddFlowParams, finishAdding } from '../shared/backToDeviceList';
import { withDiscovered } from './entries';
import { LabelPicture } from './LabelPicture';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/add': AddFlowParams & {
      /** The kind of device that is asked for; "INVERTER" takes both kinds. */
      type?: string;
      sn?: string;
      code?: string;
      /** What this flow has collected before. */
      deviceList?: AddDeviceEntry[];
    };
  }
}

type Values = { sn?: string; code?: string; deviceName?: string; meterType?: string; cabinetType?: { text: string; value: string } };

/** One device by its serial number. A cabinet is added at once; behind any other the cloud looks for more. */
export default function AddDevice({ navigation, route }: ScreenProps<'/station/device/add'>) {
  const { stationId, from, deviceNum, type, deviceList = [], sn, code } = route.params ?? {};
  const { t } = useI18nFormat();
  const toast = useToast();
  const isOwner = useIsOwner();
  const [values, setValues] = useState<Values>({ sn, code: code || undefined });
  const [isBusy, run] = useBusy();
  const fill = (change: Values) => setValues((now) => ({ ...now, ...change }));

  const [isCabinet, isLogger] = [type === 'BATTERY', type === 'CAPTURE_RODS'];
  const hasCode = !isWexMor && !isCabinet && type !== 'CHARGING_STATION';
  const hasAppearance = isCabinet && showBatteryAppearance(values.sn);
  const takeLabel = (text: string) => fill(splitLabel(text));
  const scanSn = isCabinet
    ? () => openRoute('/station/device/batteryBarCodeScanner', { fieldName: 'SN', callback: takeLabel })
    : scanFor(isLogger ? 'SNandCode' : 'SN', takeLabel);
  const scanCode = isLogger ? undefined : scanFor('checkCode', (text) => fill({ code: text }));

  const fields: Field<keyof Values>[] = [
    { key: 'sn', title: 'base.SN', type: 'text', check: (text) => checkNewSn(text, type), onScan: scanSn },
    { key: 'code', title: 'device.checkCode', type: 'text', isShown: hasCode, isNumeric: true, check: checkCode, onScan: scanCode },
    nameField,
    meterTypeField(type === 'SMART_DEVICE_METER'),
    cabinetTypeField(hasAppearance, values.cabinetType, route.name),
  ];

  const submit = ({ sn = '', deviceName, meterType, cabinetType, ...typed }: Values) =>
    run(async () => {
      if (deviceList.some((entry) => entry.sn === sn)) return toast(t('device.snExists'));
      const code = hasCode ? typed.code : undefined;
      // A cabinet is added by this press; other devices join the list below first.
      const mayGoOn = isCabinet ? watchSend(navigation, 'base.notSaved') : navigation.isFocused;
      if (!(await DeviceApi.isSnExist({ code, sn })) || !mayGoOn()) return;
      const entry: AddDeviceEntry = {
        stationId,
        sn,
        code,
        deviceName,
        meterType,
        deviceSource: 'MANUL_ENTRY',
        checked: true,
        type: getDeviceTypeBySn(sn),
      };
      if (isCabinet) {
        await addDevices([...deviceList, { ...entry, appearance: (hasAppearance && cabinetType?.value) || 'CABINET' }], isOwner);
        return finishAdding(navigation, stationId);
      }
      const entries = withDiscovered([...deviceList, entry], await DeviceApi.scanDevice({ addSns: sn, stationId }), stationId, deviceNum);
      if (navigation.isFocused()) navigation.navigate('/station/device/addList', { stationId, deviceNum, from, deviceList: entries });
    });

  const picture = !isLogger && type !== 'CHARGING_STATION' && (
    <View style={styles.picture}>
      <Text kind="title" style={styles.heading}>
        {t('device.scanCode')}
      </Text>
      <LabelPicture />
    </View>
  );
  return (
    <Form
      fields={fields}
      values={values}
      onChange={setValues}
      onSubmit={submit}
      submitText={useSubmitText()}
      action="device_add"
      isBusy={isBusy}
      above={picture}
    />
  );
}

const styles = StyleSheet.create({
  picture: { alignItems: 'center', gap: 14, paddingTop: 20, paddingHorizontal: 16 },
  heading: { textAlign: 'center' },
});
