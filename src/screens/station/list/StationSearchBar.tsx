import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { navigate } from '../../../base/navigationRef';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { ScanSearchInput } from '../../../ui/forms/classic/ScanSearchInput';
import { Search } from '../../../ui/forms/newui/Search';
import { serialNumberOf } from '../../../ui/forms/rules/filterValues';
import { useLook } from '../../../ui/look/look';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { HistoryDropDown } from './HistoryDropDown';
import type { StationSearch } from './useOwnerStations';

/** The search field above the owner's list, with its history. The new look can also scan a serial number into it. */
export function StationSearchBar({ history, typed, type, pick }: StationSearch) {
  const { t } = useI18nFormat();
  const field = { value: typed, placeholder: t('overView.siteName'), onFocus: history.open, onBlur: history.close };
  const scan = () =>
    navigate('/station/device/barCodeScanner', { fieldName: 'SN', callback: (code: string) => type(serialNumberOf(code)) });
  return (
    <View style={styles.above}>
      {useLook() === 'new' ? (
        <View style={[styles.bar, styles.dark]}>
          <Search {...field} clearable onChange={type} style={styles.fill} />
          <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.scan')} onPress={scan} style={styles.scan}>
            <CustomIcon name="icon_app_button_scan" size={24} color={AppTheme.newLabelColor} />
          </TouchableOpacity>
        </View>
      ) : (
        <View style={[styles.bar, styles.light]}>
          <ScanSearchInput {...field} showClear keyboardType="default" onChangeText={type} style={styles.fill} />
        </View>
      )}
      <HistoryDropDown history={history} onPick={pick} />
    </View>
  );
}

const styles = StyleSheet.create({
  above: { zIndex: 1 },
  bar: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingVertical: 8 },
  light: { backgroundColor: '#fff' },
  dark: { paddingBottom: 16 },
  fill: { flex: 1 },
  scan: { width: 48, borderRadius: 12, alignItems: 'center', justifyContent: 'center', backgroundColor: '#18191B' },
});
