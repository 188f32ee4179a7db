import { useState } from 'react';
import { isWexMor } from '../../../base/brandFeatures';
import type { ScreenProps } from '../../../base/routes';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { DeviceSwap } from '../../../core/cloud/deviceRecords';
import { useBusy } from '../../../core/hooks/useBusy';
import { getDeviceTypeBySn } from '../../../device/identity/deviceTypes';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { Form } from '../../../ui/look/Form';
import type { Field } from '../../../ui/look/field';
import { useToast } from '../../../ui/look/useToast';
import { checkCode, checkSn, nameField, scanFor } from '../form/fields';
import { splitLabel } from '../scan/labelRules';
import { finishAdding } from '../shared/backToDeviceList';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/swap': { sn: string; stationId: string };
  }
}

/** Replaces an offline inverter by one of its kind. The installer enters the old serial number too, as proof of standing at the right one. */
export default function DeviceSwapScreen({ navigation, route }: ScreenProps<'/station/device/swap'>) {
  const { sn, stationId } = route.params ?? {};
  const { t } = useI18nFormat();
  const toast = useToast();
  const [values, setValues] = useState<Partial<DeviceSwap>>({});
  const [isWrongDevice, setWrongDevice] = useState(false);
  const [isBusy, run] = useBusy();
  const fill = (change: Partial<DeviceSwap>) => setValues((now) => ({ ...now, ...change }));

  const snField = { title: 'base.SN', type: 'text', check: (text: string) => checkSn(text, getDeviceTypeBySn(sn)) } as const;
  const takeNewLabel = (text: string) => {
    const { sn: deviceSN, code } = splitLabel(text);
    fill({ deviceSN, ...(code && { checkCode: code }) });
  };
  const fields: Field<keyof DeviceSwap>[] = [
    {
      ...snField,
      key: 'oldDeviceSN',
      section: 'device.oldDevice',
      onScan: scanFor('SN', (text) => fill({ oldDeviceSN: splitLabel(text).sn })),
    },
    { ...snField, key: 'deviceSN', section: 'device.newDevice', onScan: scanFor('SN', takeNewLabel) },
    {
      key: 'checkCode',
      title: 'device.checkCode',
      section: 'device.newDevice',
      type: 'text',
      isShown: !isWexMor,
      isNumeric: true,
      check: checkCode,
      onScan: scanFor('checkCode', (text) => fill({ checkCode: text })),
    },
    { ...nameField, section: 'device.newDevice' },
    { key: 'remarks', title: 'device.notes', type: 'notes', placeholder: 'device.remarksPlaceholder', maxLength: 300 },
  ];

  const submit = (typed: Partial<DeviceSwap>) => {
    if (typed.oldDeviceSN !== sn) return setWrongDevice(true);
    run(async () => {
      if (await DeviceApi.deviceSwitch({ ...(typed as DeviceSwap), ...(isWexMor && { checkCode: undefined }) }))
        finishAdding(navigation, stationId);
      else toast(t('operate.fail'));
    });
  };

  return (
    <>
      <Form
        fields={fields}
        values={values}
        onChange={setValues}
        onSubmit={submit}
        onCancel={() => navigation.goBack()}
        submitText="base.affirm"
        action="control"
        isBusy={isBusy}
      />
      <Confirm visible={isWrongDevice} kind="notice" title={t('base.tip')} onCancel={() => setWrongDevice(false)}>
        {t('device.oldIncorrect')}
      </Confirm>
    </>
  );
}
