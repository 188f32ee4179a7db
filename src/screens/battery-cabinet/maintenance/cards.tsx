import { useState } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { cloudTime } from '../../../base/cloudTime';
import { navigate } from '../../../base/navigationRef';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { paramsApi } from '../../../core/cloud/paramsApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { useColors } from '../../../ui/look/colors';
import { Fact } from '../../../ui/look/Fact';
import { Row } from '../../../ui/look/Row';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { type Channel, capacityOf, socTypeList } from './rules';

export type ChannelProps = { sn: string; isShare: boolean; hasDoubleBattery: boolean; channel: Channel };

export function SocResetCard({ sn, isShare }: { sn: string; isShare: boolean }) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const [isTold, setTold] = useState(false);
  const { value } = useAnswer(sn, { onFocus: true, load: async () => (await paramsApi.getSocInformation({ deviceSN: sn })) ?? {} });
  const period = socTypeList.find((one) => one.value === value?.option);
  const open = () => navigate('/screens/paramsController/socAdjustment', { sn, option: period?.value, isShare });
  return (
    <Card hasRows contentStyle={styles.card}>
      <Row title={t('device.socReset')} value={period && t(period.label)} onPress={open} hasLine />
      <Fact label={t('soc.lastCalibrationTime')} value={cloudTime(value?.recentRunTime || value?.initTime, value?.stationUTC)} lines={2}>
        <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.help')} hitSlop={12} onPress={() => setTold(true)}>
          <CustomIcon name="icon_app_info_18" size={16} color={colors.hint} />
        </TouchableOpacity>
      </Fact>
      <Confirm kind="notice" closesOutside visible={isTold} title={t('base.tip')} onCancel={() => setTold(false)}>
        {t('devie.socResetTip')}
      </Confirm>
    </Card>
  );
}

export function CapacityCard({ sn, isShare, hasDoubleBattery, channel: { batNum, batSn } }: ChannelProps) {
  const { t } = useI18nFormat();
  const battery = { inverterSn: sn, batNum, batSn };
  const { value } = useAnswer(battery, { onFocus: true, load: async () => (await DeviceApi.fetchBatteyCapacity(battery)) ?? {} });
  const inUse = value?.usingCorrectedValue ? 'correctedValue' : 'rawValue';
  const open = () => navigate('/screens/paramsController/batteryCapcity', { ...battery, hasDoubleBattery, isShare });
  return (
    <Card hasRows contentStyle={styles.card}>
      <Row title={t('battery.batteryCapacityMaintenance')} onPress={open} hasLine />
      <Fact label={t(`battery.capacity.${inUse}`)} value={`${capacityOf(value?.[inUse])?.toFixed(3) ?? '--'} kWh`} />
    </Card>
  );
}

const styles = StyleSheet.create({ card: { paddingBottom: 8 } });
