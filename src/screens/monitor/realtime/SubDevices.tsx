/*
 * Lists sub-devices as cards inside an InfoCardView that has no rows of its own. Loaded takes the
 * source, the text for an empty list and a function that turns the devices into cards.
 */
import { StyleSheet } from 'react-native';
import type { SubDevice } from '../../../core/cloud/deviceRecords';
import type { Loadable } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { Empty } from '../../../ui/look/Empty';
import { Loaded } from '../../../ui/look/Loaded';
import { DeviceCard } from '../../device/shared/DeviceCard';
import { toDeviceListRecord } from '../../device/shared/deviceRecord';
import { InfoCardView } from '../shared/InfoCards';

/** The devices that report through a meter or a collector. Their cards only lead to their pages. */
export function SubDevices({ source, stationId }: { source: Loadable<SubDevice[]>; stationId?: string }) {
  const { t } = useI18nFormat();
  // Adapts a sub-device to the record that DeviceCard takes. The key falls back to the serial
  // number when there is no deviceId.
  const cardOf = (device: SubDevice) => {
    const data = toDeviceListRecord({ deviceData: device, deviceListType: device.type });
    return <DeviceCard key={device.deviceId ?? device.sn} data={data} stationId={stationId} isShare style={styles.card} />;
  };
  return (
    <InfoCardView card={{ key: 'subDevices', title: t('inverter.subDevice'), rows: [] }}>
      <Loaded source={source} empty={<Empty text={t('device.nofindChild')} />}>
        {(devices) => devices.map(cardOf)}
      </Loaded>
    </InfoCardView>
  );
}

/**
 * These cards lie within another card, so they get no side padding of their own.
 */
const styles = StyleSheet.create({ card: { paddingHorizontal: 0 } });
