/*
 * Renders the contents of the drawer: the head with the pack's number, state and serial, and the
 * lists with its live and basic values. Both read the same record, live values from
 * `device_realInfo` and fixed ones from `device_baseInfo`, and may be given no pack at all.
 * Neither holds state; opening and refreshing are left to the callbacks.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { BatteryPackRecord } from '../../../core/cloud/batteryCabinetApi';
import { useI18nFormat } from '../../../i18n';
import { useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { InfoRows } from '../../monitor/shared/InfoCards';
import { LastUpdate } from '../LastUpdate';
import { fieldOf, numbered, rowsOf } from '../sections';
import { LIT } from './Housing';

/**
 * `lastUpdateTime` is kept out of the rows because it has a line of its own below them. The
 * classic pattern matches a key with "sn" anywhere and in either case, the new one only the exact
 * key `sn`.
 */
const REAL_TIME = {
  classic: { without: ['lastUpdateTime'], copies: /sn/i },
  new: { without: ['lastUpdateTime'], copies: /^sn$/ },
};
const BASE = { without: ['status', 'index'], copies: /^(sn|BATPACK_SN)$/ };

type HeadProps = { pack?: BatteryPackRecord; number: number; sn: string; onOpen?: () => void };

/**
 * Only the exact status 'Offline' turns the dot grey; any other, a missing one included, leaves it
 * in the success colour. Without `onOpen` the link is left out.
 */
export function PackHead({ pack, number, sn, onOpen }: HeadProps) {
  const { t } = useI18nFormat();
  const { success } = useColors();
  return (
    <View style={styles.head}>
      <View style={styles.row}>
        <Text kind="title" style={styles.fill}>{`${t('BatteryCabinet.BatteryPack')} ${numbered(number)}`}</Text>
        {onOpen && (
          <TouchableOpacity accessibilityRole="link" hitSlop={12} onPress={onOpen} style={styles.row}>
            <Text kind="label">{t('station.detail')}</Text>
            <CustomIcon name="icon_app_goto_16" size={16} color={LIT} />
          </TouchableOpacity>
        )}
      </View>
      <View style={styles.row}>
        <View style={[styles.dot, { backgroundColor: fieldOf(pack?.device_baseInfo, 'status') === 'Offline' ? '#969696' : success }]} />
        <Text kind="label">{sn}</Text>
      </View>
    </View>
  );
}

export function PackLists({ pack, onRefresh }: { pack?: BatteryPackRecord; onRefresh: () => void }) {
  const { t } = useI18nFormat();
  const { hint } = useColors();
  const look = useLook();
  // A fragment, so that these parts become direct children of the drawer's list and scroll with
  // it.
  return (
    <>
      <View style={[styles.row, styles.heading]}>
        <Text kind="title" accessibilityRole="header">
          {t('device.realInfo')}
        </Text>
        <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.refresh')} hitSlop={12} onPress={onRefresh}>
          <CustomIcon name="icon_app_refresh_18" size={18} color={hint} />
        </TouchableOpacity>
      </View>
      <InfoRows rows={rowsOf(pack?.device_realInfo, REAL_TIME[look])} />
      <LastUpdate time={fieldOf(pack?.device_realInfo, 'lastUpdateTime')} missing="" />
      <Text kind="title" accessibilityRole="header" style={styles.heading}>
        {t('warn.basicInfo')}
      </Text>
      <InfoRows rows={rowsOf(pack?.device_baseInfo, BASE)} />
    </>
  );
}

/**
 * The head's background is `LIT` at 8 per cent, written out in decimals: 113, 193 and 185 are 71,
 * C1 and B9. A new `LIT` has to be carried over by hand.
 */
const styles = StyleSheet.create({
  head: {
    minHeight: 89,
    justifyContent: 'center',
    gap: 10,
    marginHorizontal: 20,
    paddingHorizontal: 16,
    borderRadius: 8,
    backgroundColor: 'rgba(113, 193, 185, 0.08)',
  },
  heading: { marginTop: 16, marginBottom: 4 },
  row: { minHeight: 20, flexDirection: 'row', alignItems: 'center', gap: 6 },
  fill: { flex: 1 },
  dot: { width: 8, height: 8, borderRadius: 4 },
});
