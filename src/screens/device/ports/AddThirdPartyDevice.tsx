import { useLayoutEffect } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Confirm } from '../../../ui/look/Confirm';
import { Form } from '../../../ui/look/Form';
import type { Field } from '../../../ui/look/field';
import { useLook } from '../../../ui/look/look';
import { nameField } from '../form/fields';
import { type PortFormParams, usePortForm } from './usePortForm';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/device/addDg': PortFormParams;
  }
}

/** Adds or edits a generator or smart load. */
export default function AddThirdPartyDevice({ navigation, route }: ScreenProps<'/station/device/addDg'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { isEdit, isLoad, values, setValues, masters, ports, failed, save, isBusy, isOff, closeNotice } = usePortForm(route.params ?? {});
  useLayoutEffect(() => {
    if (isEdit) navigation.setOptions({ headerTitle: t('device.deviceEdit') });
  }, [navigation, isEdit, t]);

  const master: Field<keyof typeof values> = {
    key: 'masterSn',
    title: 'device.superiorDevice',
    type: 'pick',
    options: masters.map((sn) => ({ value: sn, text: sn })),
    isLocked: isEdit || isBusy || masters.length === 0,
  };
  const fields: Field<keyof typeof values>[] = [
    ...(isNew || isEdit ? [master, nameField] : [nameField, master]),
    {
      key: 'accessPort',
      title: 'device.port.choose',
      type: 'page',
      isShown: !!values.masterSn,
      isLocked: !ports || isBusy,
      route: '/device/port/choose',
      params: { portOptions: ports, value: values.accessPort?.value },
    },
    { key: 'tag', title: 'tag', type: 'text', isShown: isLoad, isOptional: true, maxLength: 100 },
    { key: 'deviceImg', title: 'device.picture', type: 'image', isShown: isLoad, isOptional: true },
  ];

  const retry = failed && <Button kind="secondary" title={t('base.retry')} loading={failed.isRefreshing} onPress={failed.refresh} />;
  return (
    <>
      <Form
        fields={fields}
        values={values}
        onChange={setValues}
        onSubmit={save}
        submitText="confirm"
        action="device_add"
        isBusy={isBusy}
        below={retry}
      />
      <Confirm visible={isOff} kind="notice" title={t('remind')} onCancel={closeNotice}>
        {t('device.leftSwitchedOff')}
      </Confirm>
    </>
  );
}
