/*
 * Draws one scanned device as a pressable card with an icon, its name and its type text. It only
 * displays and reports the press; connecting is left to the caller.
 */
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { DeviceTypeValue } from '../../../device/identity/deviceLook';
import { InverterTypeEnum } from '../../../device/identity/snParse';
import type { ScannedDevice } from '../../../device/link/ble';
import { AppTheme } from '../../../theme';
import { CustomIcon } from '../../../ui/shared/icons/icons';

/**
 * Names of the product kinds that get an icon. They have to match the member names of
 * InverterTypeEnum, because the lookup below yields such a name.
 */
const withIcon = ['STORAGE_INVERTER', 'GRID_INVERTER', 'BATTERY', 'CAPTURE_RODS', 'SMART_DEVICE_METER'];
const deviceIconColor = AppTheme.headerKey === 'CRV' ? AppTheme.buttonColor : '#5191DB';

/** A device in reach. */
export function DeviceCard({ device, onPress }: { device: ScannedDevice; onPress: () => void }) {
  const { name, deviceType, productType } = device;
  // Indexing the enum by its value gives the member's name. A missing productType falls back to
  // UNKNOWN, which is not in the list, so that card has no icon.
  const kind = InverterTypeEnum[productType ?? InverterTypeEnum.UNKNOWN];
  const icon = withIcon.includes(kind) ? DeviceTypeValue[kind]?.icon : undefined;
  return (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={name} activeOpacity={0.85} onPress={onPress} style={styles.card}>
      {icon && <CustomIcon name={icon} size={56} color={deviceIconColor} />}
      <Text numberOfLines={2} style={styles.name}>
        {name}
      </Text>
      <Text numberOfLines={1} style={styles.model}>
        {deviceType}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: { width: '48%', alignItems: 'center', paddingVertical: 16, paddingHorizontal: 8, borderRadius: 8, backgroundColor: '#F6F7F9' },
  name: { marginTop: 10, fontSize: 13, textAlign: 'center', color: '#111111' },
  model: { marginTop: 4, fontSize: 12, color: '#969696' },
});
