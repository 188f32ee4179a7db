import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useIsOwner } from '../../../core/session/rights';
import { getDeviceTypeBySn, showBatteryAppearance } from '../../../device/identity/deviceTypes';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { Form } from '../../../ui/look/Form';
import { useLook } from '../../../ui/look/look';
import { Row } from '../../../ui/look/Row';
import { useToast } from '../../../ui/look/useToast';
import { isMeterSn } from '../add/entries';
import { cabinetTypeField, meterTypeField, nameField, useSubmitText } from '../form/fields';
import { backToDeviceList } from '../shared/backToDeviceList';
import type { DeviceListRecord } from '../shared/deviceRecord';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/edit': DeviceListRecord & { stationId: string };
  }
}

type Values = { deviceName: string; meterType?: string; cabinetType?: { text: string; value: string } };

/** A device's name, and the type of a meter or cabinet. */
export default function EditDeviceScreen({ navigation, route }: ScreenProps<'/station/device/edit'>) {
  const { id, sn, name, meterType, appearance, stationId } = route.params ?? {};
  const { t } = useI18nFormat();
  const toast = useToast();
  const isNew = useLook() === 'new';
  const isOwner = useIsOwner();
  const [isBusy, run] = useBusy();
  const [values, setValues] = useState<Values>(() => ({
    deviceName: name ?? '',
    meterType: meterType ?? undefined,
    cabinetType: appearance
      ? { value: appearance, text: t(appearance === 'CABINET' ? 'BatteryCabinet.CabinetType' : 'BatteryCabinet.RackType') }
      : undefined,
  }));
  const section = isNew ? undefined : 'device.editAfter';
  const hasAppearance = getDeviceTypeBySn(sn) === 'BATTERY' && showBatteryAppearance(sn);

  const save = ({ cabinetType, ...edited }: Values) =>
    run(async () => {
      const query = { ...edited, deviceId: id ?? '', ...(hasAppearance && { appearance: cabinetType?.value }) };
      await (isOwner ? DeviceApi.OwnerEditDevice(query) : DeviceApi.DistributorEditDevice(query));
      toast(t('base.editSuccess'), 'success');
      if (navigation.isFocused()) backToDeviceList(stationId);
    });

  return (
    <Form
      above={
        <Card hasRows title={isNew ? undefined : t('device.editBefore')} style={isNew && { marginHorizontal: 0 }}>
          <Row title={t('base.SN')} value={sn || '--'} hasLine />
          <Row title={t('device.deviceName')} value={name || '--'} />
        </Card>
      }
      fields={[
        { ...nameField, title: 'device.newDeviceName', emptyText: 'device.deviceNameEmpty', section },
        { ...meterTypeField(isMeterSn(sn)), section },
        { ...cabinetTypeField(hasAppearance, values.cabinetType, route.name), section },
      ]}
      values={values}
      onChange={setValues}
      onSubmit={save}
      onCancel={() => navigation.goBack()}
      submitText={useSubmitText()}
      action="device_edit"
      isBusy={isBusy}
    />
  );
}
