import type { ReactNode } from 'react';
import { Pressable, StyleSheet, TouchableOpacity, View } from 'react-native';
import type { AddDeviceEntry } from '../../../core/cloud/deviceRecords';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { useColors } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { DevicePicture } from '../card/DevicePicture';
import { Tick } from '../Tick';

type Props = {
  entry: AddDeviceEntry;
  /** Without it the row has no tick. */
  onToggle?: (entry: AddDeviceEntry) => void;
  onRename: (entry: AddDeviceEntry) => void;
  /** Further lines. */
  children?: ReactNode;
};

const METER_TYPES: Record<string, string | undefined> = { onlineMeter: 'device.onlineMeter', tripartiteMeter: 'device.tripartiteMeter' };

/** A device that is about to be added. */
export function EntryRow({ entry, onToggle, onRename, children }: Props) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const { sn, type, deviceName, checked } = entry;
  const meterType = METER_TYPES[entry.meterType ?? ''];
  return (
    <Card>
      <Pressable
        {...(onToggle ? { accessibilityRole: 'checkbox', 'aria-checked': !!checked } : { accessible: false })}
        accessibilityLabel={sn ?? undefined}
        onPress={() => onToggle?.(entry)}
        style={styles.row}
      >
        <DevicePicture device={{ sn, deviceType: type }} />
        <View style={styles.texts}>
          <View style={styles.line}>
            <Text kind="title" numberOfLines={1} style={styles.name}>
              {deviceName || '--'}
            </Text>
            <TouchableOpacity
              accessibilityRole="button"
              accessibilityLabel={t('device.deviceEdit')}
              hitSlop={14}
              onPress={() => onRename(entry)}
            >
              <CustomIcon name="icon_app_edit" size={18} color={colors.hint} />
            </TouchableOpacity>
          </View>
          <Text kind="hint">{sn || '--'}</Text>
          {type === 'SMART_DEVICE_METER' && <Text kind="hint">{meterType ? t(meterType) : '--'}</Text>}
          {children}
        </View>
        {onToggle && <Tick isOn={!!checked} />}
      </Pressable>
    </Card>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  texts: { flex: 1, gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
});
