import { memo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { useMayControl } from '../../../core/session/rights';
import { useAppSelector } from '../../../core/store';
import { getCollectorSnFromDevice, shouldShowWifiQuickAccess } from '../../../device/identity/deviceTree';
import { useLook } from '../../../ui/look/look';
import { useCardActions } from '../../../ui/shared/lists/cardActions';
import { ClassicFace, NewFace } from '../card/CardFaces';
import { WifiQuickAccess } from '../card/cardParts';
import { TapArea } from '../card/TapArea';
import type { DeviceListRecord } from './deviceRecord';
import { openDevicePage } from './openDevicePage';

type Props = {
  data: DeviceListRecord;
  stationId?: string;
  isShare?: boolean;
  /** The logger that the device reports through, where its record does not name it. */
  collectorSn?: string | null;
  enableWifiQuickAccess?: boolean;
  /** A smart load has no page: a tap leads to its settings. */
  onSlider?: (record: DeviceListRecord) => void;
  style?: StyleProp<ViewStyle>;
};

/** One device with its status and figures, without a frame; a tap opens its page. */
export const DeviceCard = memo(function DeviceCard({
  data,
  stationId,
  isShare = false,
  collectorSn,
  enableWifiQuickAccess,
  onSlider,
  style,
}: Props) {
  const Face = useLook() === 'new' ? NewFace : ClassicFace;
  const roleType = useAppSelector(({ app }) => app.appUserInfo?.roleType ?? undefined);
  const mayControl = useMayControl();
  const actions = useCardActions();
  const open = () => {
    if (data.deviceType !== 'SMART_LOAD') openDevicePage(data, { stationId, isShare });
    else if (mayControl) onSlider?.(data);
  };
  const offersWifi =
    enableWifiQuickAccess &&
    shouldShowWifiQuickAccess({
      isShare,
      roleType,
      deviceType: data.deviceType ?? '',
      status: data.status ?? '',
      collectorSn: collectorSn || getCollectorSnFromDevice(data),
    });
  return (
    // A link, because a button may not hold buttons.
    <TapArea accessibilityRole="link" {...actions} onPress={open} style={[styles.card, style]}>
      <Face device={data} wifi={offersWifi && <WifiQuickAccess device={data} stationId={stationId} />} />
    </TapArea>
  );
});

const styles = StyleSheet.create({ card: { padding: 16 } });
