import { useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { openRoute } from '../../../base/navigationRef';
import type { ScreenProps } from '../../../base/routes';
import { StorageUtils } from '../../../base/storage';
import type { UserDetail } from '../../../base/types';
import { directConnect } from '../../../device/link/connection';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { useSafeBottomHeight } from '../../../ui/newui/useSafeBottomHeight';
import { StatementModal } from '../../params/shared/StatementModal';
import { BackArrow } from '../HeaderButton';
import { QuitButton } from '../quit';
import { MenuCard } from './MenuCard';
import { shortMenu } from './menu';

/** The parameter pages of the connected device, behind the disclaimer. */
export default function OwnerDeviceSetting({ navigation, route }: ScreenProps) {
  const { t } = useI18nFormat();
  const bottom = useSafeBottomHeight();
  const [statement, setStatement] = useState<'closed' | 'toAgree' | 'toRead'>('closed');

  useEffect(() => {
    StorageUtils.get<UserDetail>('userDetail').then((user) => !user?.statementDeny && setStatement('toAgree'));
  }, []);
  useLayoutEffect(() => {
    navigation.setOptions(
      directConnect.httpLogin ? { headerLeft: () => <BackArrow onPress={navigation.goBack} /> } : { headerRight: () => <QuitButton /> },
    );
  }, [navigation]);

  return (
    <View style={styles.page}>
      <RefreshView hasPullRefresh={false}>
        <MenuCard rows={shortMenu} onOpen={(row) => row.route && openRoute(row.route, { ...route.params })} />
      </RefreshView>
      <Text accessibilityRole="link" onPress={() => setStatement('toRead')} style={[styles.link, { marginBottom: bottom }]}>
        {t('Statement')}
      </Text>
      <StatementModal
        visible={statement !== 'closed'}
        showChecxBox={statement === 'toAgree'}
        confirmCallBack={() => setStatement('closed')}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.bgColor },
  link: { alignSelf: 'center', padding: 12, fontSize: 14, color: AppTheme.buttonColor, textDecorationLine: 'underline' },
});
