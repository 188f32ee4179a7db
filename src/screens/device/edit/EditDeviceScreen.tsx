import { useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { changedFields } from '../../../base/values';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useIsOwner } from '../../../core/session/rights';
import { getDeviceTypeBySn, showBatteryAppearance } from '../../../device/identity/deviceTypes';
import { i18nFormat, useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { Form } from '../../../ui/look/Form';
import { useLook } from '../../../ui/look/look';
import { Row } from '../../../ui/look/Row';
import { useToast } from '../../../ui/look/useToast';
import { isMeterSn } from '../add/entries';
import { cabinetTypeField, meterTypeField, nameField, useSubmitText } from '../form/fields';
import { backToDeviceList } from '../shared/backToDeviceList';
import { findAt } from '../shared/deviceFacts';
import type { DeviceListRecord } from '../shared/deviceRecord';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/edit': DeviceListRecord & { stationId: string };
  }
}

type Values = { deviceName: string; meterType?: string; cabinetType?: { text: string; value: string } };

const valuesOf = ({ name, meterType, appearance }: DeviceListRecord): Values => ({
  deviceName: name ?? '',
  meterType: meterType ?? undefined,
  cabinetType: appearance
    ? { value: appearance, text: i18nFormat(appearance === 'CABINET' ? 'BatteryCabinet.CabinetType' : 'BatteryCabinet.RackType') }
    : undefined,
});

/** A device's name, and the type of a meter or cabinet. */
export default function EditDeviceScreen({ navigation, route }: ScreenProps<'/station/device/edit'>) {
  const { id, sn, name, stationId } = route.params;
  const { t } = useI18nFormat();
  const toast = useToast();
  const isNew = useLook() === 'new';
  const isOwner = useIsOwner();
  const [isBusy, run] = useBusy();
  const [values, setValues] = useState(() => valuesOf(route.params));
  const section = isNew ? undefined : 'device.editAfter';
  const hasAppearance = getDeviceTypeBySn(sn) === 'BATTERY' && showBatteryAppearance(sn);

  const save = (confirmed: Values) =>
    run(async () => {
      // The cloud takes all of them at once, and the list may be old: what others have changed since stays.
      const found = await findAt(stationId, sn ?? '');
      const { cabinetType, ...edited } = {
        ...valuesOf(found?.record ?? route.params),
        ...changedFields(confirmed, valuesOf(route.params)),
      };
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
