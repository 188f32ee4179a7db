import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { directConnect } from '../../../core/base/records';
import { isTBQDirectDevice } from '../../../device/identity/directDevice';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/classic/Card';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { ChevronRightGlyph } from '../../../ui/shared/glyphs';
import { CustomIcon } from '../../../ui/shared/icons';
import { BackArrow } from '../HeaderButton';
import { useDeviceTab } from '../quit';
import type { ScreenProps } from '../types';
import { type ReadValues, useDeviceRead } from '../useDeviceRead';
import { menuFields, menuFor, type SettingMenuRow } from './menu';

/** The pages on which the connected device is set up. */
export default function DirectSettingMenu({ navigation }: ScreenProps) {
  const { t } = useI18nFormat();
  const [values, setValues] = useState<ReadValues>({});
  const { readDevice } = useDeviceRead();
  useDeviceTab({ navigation });

  const readFields = useCallback(
    async (fields: string[]) => {
      const answer = await readDevice(fields);
      if (answer) setValues((known) => ({ ...known, ...answer }));
    },
    [readDevice],
  );
  const refresh = useCallback(() => {
    if (!isTBQDirectDevice(directConnect.sn)) readFields(menuFields);
  }, [readFields]);
  useEffect(refresh, [refresh]);

  useLayoutEffect(() => {
    if (directConnect.httpLogin)
      navigation.setOptions({ headerRight: undefined, headerLeft: () => <BackArrow onPress={navigation.goBack} /> });
  }, [navigation]);

  const open = ({ route, key, name, params }: SettingMenuRow) => {
    if (route) navigation.navigate(route, key ? { key, name: t(name), ...params } : params);
  };
  const readAccessPoint = () => readFields(['CommunicationModule', 'APNName']);

  return (
    <View style={styles.page}>
      <RefreshView onRefresh={refresh}>
        {menuFor(directConnect.userRole, connectedDevice(values), readAccessPoint).map(({ cardList }) => (
          <Card key={cardList[0].name + cardList[0].route} containerStyle={styles.card} contentStyle={styles.rows}>
            {cardList.map((row, index) => (
              <MenuRow key={row.name + row.route + row.key} row={row} isFirst={index === 0} onPress={() => open(row)} />
            ))}
          </Card>
        ))}
      </RefreshView>
    </View>
  );
}

function MenuRow({ row, isFirst, onPress }: { row: SettingMenuRow; isFirst: boolean; onPress: () => void }) {
  const { t } = useI18nFormat();
  return (
    <TouchableOpacity
      accessibilityRole={row.route ? 'button' : undefined}
      activeOpacity={0.85}
      disabled={!row.route}
      onPress={onPress}
      style={[styles.row, !isFirst && styles.line]}
    >
      <CustomIcon name={row.icon} size={24} color={AppTheme.buttonColor} />
      <Text style={styles.name}>{t(row.name)}</Text>
      {!!row.value && (
        <Text numberOfLines={1} style={styles.value}>
          {row.value}
        </Text>
      )}
      {!!row.route && <ChevronRightGlyph size={16} color="#969696" />}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.bgColor },
  card: { marginHorizontal: 16, marginTop: 16 },
  rows: { paddingVertical: 0 },
  row: { minHeight: 56, flexDirection: 'row', alignItems: 'center', gap: 12 },
  line: { borderTopWidth: 1, borderTopColor: '#EFEFEF' },
  name: { flex: 1, fontSize: 14, color: '#111111' },
  value: { maxWidth: '45%', fontSize: 14, color: '#646464' },
});
