import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { toastHost } from '../../../base/toast';
import { useIsOwner } from '../../../core/session/rights';
import { charsAt } from '../../../device/identity/snLayout';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import { Commands } from './Commands';
import { CapacityCard, SocResetCard } from './cards';
import { channelsOf } from './rules';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/batteryMaintenance': { sn: string; isShare?: boolean; ratedPower?: unknown };
  }
}

/** The SOC reset of an inverter, and capacity and commands of each of its batteries. */
export default function BatteryMaintenance({ navigation, route }: ScreenProps<'/screens/paramsController/batteryMaintenance'>) {
  const { t } = useI18nFormat();
  const isShare = !!route.params?.isShare;
  const isOwner = useIsOwner();
  const device = useCloudDevice(route.params ?? {});
  const { sn } = device;
  useEffect(() => navigation.addListener('beforeRemove', toastHost.hideAll), [navigation]);
  return (
    <Page source={device}>
      {(context) => {
        const channels = channelsOf(context, isOwner, AppTheme.headerKey);
        const common = { sn, isShare, hasDoubleBattery: channels.length > 1 };
        return (
          <>
            {charsAt(sn, 3) === '1' && channels[0].hasBattery && <SocResetCard sn={sn} isShare={isShare} />}
            {channels
              .filter(({ hasCapacity, hasCommands }) => hasCapacity || hasCommands)
              .map((channel) => (
                <View key={channel.key}>
                  {common.hasDoubleBattery && (
                    <View style={styles.heading}>
                      <Text kind="hint">{`${t('battery.maintenance')} #${channel.key}`}</Text>
                      <Text kind="hint">{`${t('config.station.device.mainControlSN')}: ${channel.batSn || '--'}`}</Text>
                    </View>
                  )}
                  {channel.hasCapacity && <CapacityCard key={`${sn} ${channel.batSn}`} {...common} channel={channel} />}
                  {channel.hasCommands && <Commands {...common} channel={channel} />}
                </View>
              ))}
          </>
        );
      }}
    </Page>
  );
}

const styles = StyleSheet.create({ heading: { marginTop: 16, marginHorizontal: 20, marginBottom: -8 } });
