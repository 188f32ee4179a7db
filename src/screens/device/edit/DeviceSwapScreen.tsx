import { useRef, useState } from 'react';
import { TextInput } from 'react-native';
import { isWexMor } from '../../../base/brandFeatures';
import type { ScreenProps } from '../../../base/routes';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { DeviceSwap } from '../../../core/cloud/deviceRecords';
import { useBusy } from '../../../core/hooks/useBusy';
import { getDeviceTypeBySn } from '../../../device/identity/deviceTypes';
import { useI18nFormat } from '../../../i18n';
import { FormLegacy, type FormLegacyHandle } from '../../../ui/forms/classic/FormLegacy';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { Buttons } from '../form/DeviceForm';
import { checkCode, checkSn, type Field, nameField, scanFor } from '../form/fields';
import { classicRow } from '../form/kitFields';
import { splitLabel } from '../scan/labelRules';
import { finishAdding } from '../shared/backToDeviceList';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/swap': { sn: string; stationId: string };
  }
}

const MAX_REMARKS = 300;

/** Replaces an offline inverter by one of its kind. The installer enters the old serial number too, as proof of standing at the right one. */
export default function DeviceSwapScreen({ navigation, route }: ScreenProps<'/station/device/swap'>) {
  const { sn, stationId } = route.params ?? {};
  const { t } = useI18nFormat();
  const toast = useToast();
  const [colors, styles] = [useColors(), useStyles()];
  const [values, setValues] = useState<Partial<DeviceSwap>>({});
  const [isWrongDevice, setWrongDevice] = useState(false);
  const [isBusy, run] = useBusy();
  const [oldForm, newForm] = [useRef<FormLegacyHandle>(null), useRef<FormLegacyHandle>(null)];
  const fill = (change: Partial<DeviceSwap>) => setValues((now) => ({ ...now, ...change }));

  const snField = { title: 'base.SN', type: 'text', check: (text: string) => checkSn(text, getDeviceTypeBySn(sn)) } as const;
  const takeNewLabel = (text: string) => {
    const { sn: deviceSN, code } = splitLabel(text);
    fill({ deviceSN, ...(code && { checkCode: code }) });
  };
  const oldFields: Field[] = [
    { ...snField, key: 'oldDeviceSN', onScan: scanFor('SN', (text) => fill({ oldDeviceSN: splitLabel(text).sn })) },
  ];
  const newFields: Field[] = [
    { ...snField, key: 'deviceSN', onScan: scanFor('SN', takeNewLabel) },
    {
      key: 'checkCode',
      title: 'device.checkCode',
      type: 'text',
      isShown: !isWexMor,
      isNumeric: true,
      check: checkCode,
      onScan: scanFor('checkCode', (text) => fill({ checkCode: text })),
    },
    nameField(),
  ];

  const submit = () => {
    // Both tell their mistakes at once.
    const mistakes = [oldForm, newForm].map((form) => form.current?.verifyForm());
    if (mistakes.some(Boolean)) return;
    if (values.oldDeviceSN !== sn) return setWrongDevice(true);
    run(async () => {
      if (await DeviceApi.deviceSwitch({ ...(values as DeviceSwap), ...(isWexMor && { checkCode: undefined }) }))
        finishAdding(navigation, stationId);
      else toast(t('operate.fail'));
    });
  };

  const form = { pure: true, value: values, onChange: setValues, disabled: isBusy };
  const footer = (
    <Buttons onCancel={() => navigation.goBack()}>
      <Button title={t('base.affirm')} action="control" loading={isBusy} onPress={submit} />
    </Buttons>
  );
  return (
    <Page hasFields footer={footer}>
      <FormLegacy {...form} ref={oldForm} title={t('device.oldDevice')} options={oldFields.map(classicRow)} />
      <FormLegacy {...form} ref={newForm} title={t('device.newDevice')} options={newFields.map(classicRow)} />
      <Card title={t('device.notes')}>
        <TextInput
          multiline
          accessibilityLabel={t('device.notes')}
          placeholder={t('device.remarksPlaceholder')}
          placeholderTextColor={colors.placeholder}
          maxLength={MAX_REMARKS}
          value={values.remarks ?? ''}
          onChangeText={(remarks) => fill({ remarks })}
          style={styles.remarks}
        />
        <Text kind="hint" style={styles.counter}>{`${values.remarks?.length ?? 0}/${MAX_REMARKS}`}</Text>
      </Card>
      <Confirm visible={isWrongDevice} kind="notice" title={t('base.tip')} onCancel={() => setWrongDevice(false)}>
        {t('device.oldIncorrect')}
      </Confirm>
    </Page>
  );
}

const useStyles = lookStyles((colors) => ({
  remarks: { minHeight: 72, padding: 0, fontSize: 14, color: colors.text, textAlignVertical: 'top' },
  counter: { textAlign: 'right' },
}));
