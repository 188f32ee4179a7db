import { useCallback, useEffect } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ScreenProps } from '../../../base/routes';
import { useAppDispatch } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { lookStyles } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { selectNewStation } from '../ownerStations';
import { CreatedPicture } from '../pictures';
import { useUser } from '../useUser';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/success': { stationId: string; stationName?: string };
  }
}

/** Confirms a new station, and leads on to its first data logger. */
export default function SiteAddSuccess({ navigation, route }: ScreenProps<'/station/success'>) {
  const { stationId, stationName } = route.params;
  const { t } = useI18nFormat();
  const styles = useStyles();
  const { bottom } = useSafeAreaInsets();
  const dispatch = useAppDispatch();
  const { isOwner } = useUser();
  const select = useCallback(() => {
    if (isOwner) dispatch(selectNewStation(stationId, stationName));
  }, [dispatch, isOwner, stationId, stationName]);
  useEffect(select, [select]);

  const addLogger = () => {
    select();
    const way = isOwner
      ? ({ from: 'owner/device' } as const)
      : ({ from: '/distributor/station/devices', backRoute: 'distributor/station' } as const);
    navigation.navigate('/station/device/scanCaptureRods', { stationId, deviceNum: 0, ...way });
  };
  const skip = () => {
    select();
    if (isOwner) navigation.popTo('owner', { screen: 'owner/overview' });
    else navigation.popTo('distributor', { screen: 'distributor/station' });
  };
  return (
    <PageFrame>
      <View style={[styles.content, { marginBottom: bottom + 16 }]}>
        <CreatedPicture isDark={useLook() === 'new'} />
        <Text kind="title" style={styles.title}>
          {t('overView.addSuccess')}
        </Text>
        <Button title={t('overView.addEquipment')} onPress={addLogger} style={styles.button} />
        <Text kind="hint" style={styles.hint}>
          {`${t('overView.addEquipTips')} `}
          <Text kind="hint" color="accent" accessibilityRole="link" onPress={skip}>
            {t('base.skip')}
          </Text>
        </Text>
      </View>
    </PageFrame>
  );
}

const useStyles = lookStyles((colors, look) => ({
  content: {
    flex: 1,
    alignItems: 'center',
    margin: 16,
    paddingTop: 79,
    paddingHorizontal: 24,
    ...(look === 'classic' && { borderRadius: 8, backgroundColor: colors.card }),
  },
  title: { marginTop: 10, textAlign: 'center', fontSize: look === 'new' ? 14 : 16 },
  button: { minWidth: 220, marginTop: look === 'new' ? 64 : 24 },
  hint: { marginTop: 16, textAlign: 'center' },
}));
