import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { BatteryCapacityQuery } from '../../../core/cloud/deviceRecords';
import { useDraft } from '../../../core/hooks/useDraft';
import { useI18nFormat } from '../../../i18n';
import { FailedLine } from '../../../ui/look/Empty';
import { Form } from '../../../ui/look/Form';
import type { Field } from '../../../ui/look/field';
import { Loaded } from '../../../ui/look/Loaded';
import { useLook } from '../../../ui/look/look';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { useDeviceFacts } from '../../device/shared/useDeviceFacts';
import { type CapacityValues, capacityOf, capacityValuesOf, checkCapacity } from './rules';
import { useWriteGuard } from './useWriteGuard';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/batteryCapcity': BatteryCapacityQuery & {
      hasDoubleBattery?: boolean;
      /** Where the opener does not know it, the cloud is asked. */
      isShare?: boolean;
      /** Called once a capacity is saved. */
      onGoBack?: () => void;
    };
  }
}

/** Which capacity counts for a battery: the one it reports, or one entered by hand. */
export default function EditBatteryCapacity({ navigation, route }: ScreenProps<'/screens/paramsController/batteryCapcity'>) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const isNew = useLook() === 'new';
  const { inverterSn = '', batNum = 'First', batSn = '', hasDoubleBattery, onGoBack } = route.params ?? {};
  const battery = { inverterSn, batNum, batSn };
  const facts = useDeviceFacts(route.params?.isShare === undefined ? inverterSn : undefined);
  const isShare = route.params?.isShare ?? facts.isShare;
  const guard = useWriteGuard(isShare);
  const draft = useDraft<CapacityValues>(inverterSn && battery, {
    together: ['capacityType', 'correctedValue'],
    async load(_, before) {
      const record = await DeviceApi.fetchBatteyCapacity(battery);
      // Nothing is stored at first.
      return record || !(before?.rawValue || before?.correctedValue) ? capacityValuesOf(record ?? {}) : undefined;
    },
    async save({ correctedValue, capacityType }) {
      const fixed = { fixedValue: capacityOf(correctedValue), usingFixedValue: capacityType === 'correctedValue' };
      const isSaved = !!(await DeviceApi.saveBatteyCapacity({ ...battery, ...fixed }));
      if (!isSaved) toast(t('failedText'), 'error');
      return isSaved;
    },
    onSaved() {
      onGoBack?.();
      if (navigation.isFocused()) navigation.goBack();
    },
  });
  const [mistake, setMistake] = useState<string | null>();
  const options = [
    { value: 'rawValue', text: t('battery.capacity.rawValue') },
    { value: 'correctedValue', text: t('battery.capacity.correctedValue') },
  ];
  const fieldsOf = ({ capacityType }: CapacityValues): Field<keyof CapacityValues>[] => [
    { key: 'capacityType', title: 'overview.batteryCapacity', type: 'pick', options, isOpen: true, isApart: true },
    { key: 'rawValue', title: 'battery.capacity.rawValue', type: 'number', unit: 'kWh', isLocked: true, isOptional: true, isApart: true },
    {
      key: 'correctedValue',
      title: 'battery.capacity.correctedValue',
      type: 'number',
      unit: 'kWh',
      decimals: 3,
      check: checkCapacity,
      onMessage: setMistake,
      isShown: capacityType === 'correctedValue',
      isApart: true,
    },
  ];
  const master = hasDoubleBattery && (
    <Text kind={isNew ? 'body' : 'hint'} style={styles.sn}>{`${t('config.station.device.mainControlSN')}: ${batSn || '--'}`}</Text>
  );
  return (
    <PageFrame header={master}>
      {facts.answer.hasFailed && <FailedLine onRetry={facts.answer.refresh} />}
      <Loaded source={draft}>
        {(values) => (
          <Form
            fields={fieldsOf(values)}
            values={values}
            isBusy={draft.isSaving}
            isLocked={isShare || !!mistake}
            onChange={draft.change}
            onSubmit={(all) => guard(() => draft.save(all))}
          />
        )}
      </Loaded>
    </PageFrame>
  );
}

const styles = StyleSheet.create({ sn: { marginTop: 16, marginHorizontal: 16 } });
