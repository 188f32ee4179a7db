import { useState } from 'react';
import { TextInput, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import type { ScreenProps } from '../../../base/routes';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import type { BatteryCapacityQuery } from '../../../core/cloud/deviceRecords';
import { useDraft } from '../../../core/hooks/useDraft';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { lookStyles } from '../../../ui/look/colors';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { useDeviceFacts } from '../../device/shared/useDeviceFacts';
import { ChoiceCard } from '../../strategy/shared/ChoiceCard';
import { capacityOf, checkCapacity } from './rules';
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
  const styles = useStyles();
  const toast = useToast();
  const { inverterSn = '', batNum = 'First', batSn = '', hasDoubleBattery, onGoBack } = route.params ?? {};
  const battery = { inverterSn, batNum, batSn };
  const facts = useDeviceFacts(inverterSn);
  const isShare = route.params?.isShare ?? facts.isShare;
  const guard = useWriteGuard(isShare);
  const [wasTried, setTried] = useState(false);
  const draft = useDraft(battery, {
    async load() {
      const { rawValue, correctedValue, usingCorrectedValue } = (await DeviceApi.fetchBatteyCapacity(battery)) ?? {};
      return { raw: capacityOf(rawValue), typed: String(capacityOf(correctedValue) ?? ''), isCorrected: !!usingCorrectedValue };
    },
    async save({ typed, isCorrected }) {
      const isSaved = !!(await DeviceApi.saveBatteyCapacity({ ...battery, fixedValue: capacityOf(typed), usingFixedValue: isCorrected }));
      if (!isSaved) toast(t('failedText'), 'error');
      return isSaved;
    },
    onSaved() {
      onGoBack?.();
      navigation.goBack();
    },
  });
  const problem = draft.value?.isCorrected ? checkCapacity(draft.value.typed) : undefined;
  const finish = () => guard(() => (problem ? setTried(true) : draft.save()));
  const corrected = t('battery.capacity.correctedValue');
  return (
    <Page
      hasFields
      source={draft}
      footer={<Button title={t('base.finish')} disabled={isShare} loading={draft.isSaving} onPress={finish} />}
    >
      {({ raw, typed, isCorrected }) => (
        <>
          {hasDoubleBattery && <Text kind="hint" style={styles.sn}>{`${t('config.station.device.mainControlSN')}: ${batSn || '--'}`}</Text>}
          <ChoiceCard
            title={t('battery.capacity.rawValue')}
            description={`${numberFormatter({ value: raw })} kWh`}
            isSelected={!isCorrected}
            onSelect={() => draft.change({ isCorrected: false })}
          />
          <ChoiceCard title={corrected} isSelected={isCorrected} onSelect={() => draft.change({ isCorrected: true })}>
            {isCorrected && (
              <View style={styles.field}>
                <TextInput
                  accessibilityLabel={`${corrected} (kWh)`}
                  keyboardType="decimal-pad"
                  value={typed}
                  onChangeText={(text) => draft.change({ typed: text.replace(/([.,]\d{3})\d+$/, '$1') })}
                  style={styles.input}
                />
                <Text kind="label">kWh</Text>
              </View>
            )}
            {!!problem && (wasTried || !!typed) && (
              <Text kind="hint" color="danger">
                {typed ? t(problem) : `${corrected} ${t('base.cannotEmpty')}`}
              </Text>
            )}
          </ChoiceCard>
        </>
      )}
    </Page>
  );
}

const useStyles = lookStyles((colors) => ({
  sn: { marginTop: 16, marginHorizontal: 20 },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: 12,
    paddingHorizontal: 12,
    borderRadius: 8,
    backgroundColor: colors.fill,
  },
  input: { flex: 1, minWidth: 0, height: 44, fontSize: 16, color: colors.text },
}));
