import { Image, View } from 'react-native';
import { DeviceTypeValue } from '../../../device/identity/deviceLook';
import { isJ7PC, isY4NPBattery } from '../../../device/identity/deviceTypes';
import { OdmIcon } from '../../../ui/classic/OdmIcon';
import { useLook } from '../../../ui/look/look';
import type { DeviceListRecord } from '../shared/deviceRecord';

type Props = { device: Pick<DeviceListRecord, 'sn' | 'deviceType' | 'machineType' | 'deviceImg'>; size?: number };

/** The user's own photo of a device, or the look's picture of its kind. */
export function DevicePicture({ device, size }: Props) {
  const isNew = useLook() === 'new';
  const side = size ?? (isNew ? 56 : 74);
  const box = { width: side, height: side };
  if (device.deviceImg) return <Image source={{ uri: device.deviceImg }} style={[box, { borderRadius: 8 }]} />;
  const isPack = isY4NPBattery(device.sn);
  const kind = DeviceTypeValue[isPack ? 'BATTERY' : isJ7PC(device.machineType) ? 'CAPTURE_RODS' : (device.deviceType ?? '')];
  if (!kind) return <View style={box} />;
  if (isNew) return <Image source={kind.image} resizeMode="contain" style={box} />;
  return <OdmIcon name={isPack ? 'icon_device_DCDC_74' : kind.icon} size={side} />;
}
