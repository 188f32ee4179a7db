import type { ScreenProps } from '../../../base/routes';
import { givenFields } from '../../../base/values';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useDraft } from '../../../core/hooks/useDraft';
import { useIsOwner } from '../../../core/session/rights';
import { getDeviceTypeBySn, showBatteryAppearance } from '../../../device/identity/deviceTypes';
import { i18nFormat, useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { Form } from '../../../ui/look/Form';
import { Loaded } from '../../../ui/look/Loaded';
import { useLook } from '../../../ui/look/look';
import { PageFrame } from '../../../ui/look/PageFrame';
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
  const { id, sn, stationId } = route.params;
  const { t } = useI18nFormat();
  const toast = useToast();
  const isNew = useLook() === 'new';
  const isOwner = useIsOwner();
  const section = isNew ? undefined : 'device.editAfter';
  const hasAppearance = getDeviceTypeBySn(sn) === 'BATTERY' && showBatteryAppearance(sn);
  const draft = useDraft<Values, object>(
    { stationId, sn },
    {
      async load() {
        const found = await findAt(stationId, sn ?? '');
        // The tree leaves out some fields of a meter that serves as a logger: those stay as the page before knew them.
        return found && valuesOf({ ...route.params, ...givenFields(found.record ?? {}) });
      },
      async save({ cabinetType, ...edited }) {
        const query = { ...edited, deviceId: id ?? '', ...(hasAppearance && { appearance: cabinetType?.value }) };
        await (isOwner ? DeviceApi.OwnerEditDevice(query) : DeviceApi.DistributorEditDevice(query));
      },
      onSaved() {
        toast(t('base.editSuccess'), 'success');
        if (navigation.isFocused()) backToDeviceList(stationId);
      },
    },
  );

  const submitText = useSubmitText();
  const before = (
    <Card hasRows title={isNew ? undefined : t('device.editBefore')} style={isNew && { marginHorizontal: 0 }}>
      <Row title={t('base.SN')} value={sn || '--'} hasLine />
      <Row title={t('device.deviceName')} value={draft.stored?.deviceName || '--'} />
    </Card>
  );
  return (
    <PageFrame>
      <Loaded source={draft}>
        {(values) => (
          <Form
            above={before}
            fields={[
              { ...nameField, title: 'device.newDeviceName', emptyText: 'device.deviceNameEmpty', section },
              { ...meterTypeField(isMeterSn(sn)), section },
              { ...cabinetTypeField(hasAppearance, values.cabinetType, route.name), section },
            ]}
            values={values}
            onChange={draft.change}
            onSubmit={draft.save}
            onCancel={() => navigation.goBack()}
            submitText={submitText}
            action="device_edit"
            isBusy={draft.isSaving}
          />
        )}
      </Loaded>
    </PageFrame>
  );
}
