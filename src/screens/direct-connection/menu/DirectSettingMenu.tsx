import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { openRoute } from '../../../base/navigationRef';
import type { ScreenProps } from '../../../base/routes';
import { isTBQDirectDevice } from '../../../device/identity/directDevice';
import { directConnect } from '../../../device/link/connection';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { BackArrow } from '../HeaderButton';
import { useDeviceTab } from '../quit';
import { type ReadValues, useDeviceRead } from '../useDeviceRead';
import { MenuCard } from './MenuCard';
import { menuFields, menuFor, type SettingMenuRow } from './menu';

/** The pages on which the connected device is set up. */
export default function DirectSettingMenu({ navigation }: ScreenProps) {
  const { t } = useI18nFormat();
  const [values, setValues] = useState<ReadValues>({});
  const { readDevice } = useDeviceRead({ needsNoAnswer: true });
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
    if (route) openRoute(route, key ? { key, name: t(name), ...params } : params);
  };
  const readAccessPoint = () => readFields(['CommunicationModule', 'APNName']);

  return (
    <View style={styles.page}>
      <RefreshView onRefresh={refresh}>
        {menuFor(directConnect.userRole, connectedDevice(values), readAccessPoint).map(({ cardList }) => (
          <MenuCard key={cardList[0].name + cardList[0].route} rows={cardList} onOpen={open} />
        ))}
      </RefreshView>
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: AppTheme.bgColor } });
