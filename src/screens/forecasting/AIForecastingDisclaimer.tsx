/*
 * Shows the forecast disclaimer and, for a station without a refusal, a link that switches its
 * forecast off. The link opens a confirmation, and confirming closes it, sends the stop request
 * and tells the result in a toast. On success, if the page is still in front, a flag goes to the
 * store and two pages are popped at once, this one and the one beneath it.
 */
import { StackActions } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../base/routes';
import { failureOf } from '../../core/cloud/failure';
import { StationApi } from '../../core/cloud/stationApi';
import { useBusy } from '../../core/hooks/useBusy';
import { useRefusal } from '../../core/session/rights';
import { useAppDispatch } from '../../core/store';
import { updaterRejectDisclaimer } from '../../core/store/user';
import { useI18nFormat } from '../../i18n';
import { Card } from '../../ui/look/Card';
import { Confirm } from '../../ui/look/Confirm';
import { useLook } from '../../ui/look/look';
import { Page } from '../../ui/look/Page';
import { Text } from '../../ui/look/Text';
import { useToast } from '../../ui/look/useToast';

declare module '../../base/routes' {
  interface RouteParams {
    /** With a station, its forecast can be switched off here, unless somebody else shares it. */
    '/forecasting/disclaimers': { stationId?: string; isShare?: boolean } | undefined;
  }
}

export default function AIForecastingDisclaimer({ navigation, route }: ScreenProps<'/forecasting/disclaimers'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const toast = useToast();
  const dispatch = useAppDispatch();
  const [isAsking, setAsking] = useState(false);
  const [isBusy, run] = useBusy();
  const refusal = useRefusal(route.params?.isShare);
  // A refusal drops the id. The link and the dialog both depend on it, so they vanish together and
  // deactivate can't be reached.
  const stationId = refusal ? undefined : route.params?.stationId;

  // There are two ways to the failure toast: a falsy reply, or a thrown error that failureOf
  // classes as refused. Other errors get no toast from here.
  const deactivate = (id: string) => {
    setAsking(false);
    const fail = () => toast(t('operate.fail'), 'error');
    run(
      async () => {
        if (!(await StationApi.stopForecast(id))) return fail();
        // This stands before the focus check, so a user who has already left the page still learns
        // that it worked.
        toast(t('operate.success'), 'success');
        // Who has left may be at another station. The overview learns of it from the cloud.
        if (!navigation.isFocused()) return;
        // The flag is set before the pop, so the page that comes to the front can already read it.
        dispatch(updaterRejectDisclaimer(true));
        navigation.dispatch(StackActions.pop(2));
      },
      (error) => failureOf(error).failure === 'refused' && fail(),
    );
  };

  const link = !!stationId && (
    <Pressable role="button" disabled={isBusy} hitSlop={12} onPress={() => setAsking(true)} style={styles.link}>
      <Text color="hint">{t('AIForecasting.deactivate')}</Text>
    </Pressable>
  );
  const Frame = isNew ? View : Card;
  return (
    <Page footer={link}>
      <Frame style={isNew && styles.bare}>
        <Text color={isNew ? 'label' : 'text'} style={styles.text}>
          {t('AIForecasting.disclaimerContent')}
        </Text>
      </Frame>
      {!!stationId && (
        <Confirm
          visible={isAsking}
          title={isNew ? undefined : t('base.tip')}
          onConfirm={() => deactivate(stationId)}
          onCancel={() => setAsking(false)}
        >
          {t('AIForecasting.deactivate.tips')}
        </Confirm>
      )}
    </Page>
  );
}

const styles = StyleSheet.create({
  bare: { marginHorizontal: 26, marginTop: 16 },
  text: { lineHeight: 23 },
  link: { alignSelf: 'center' },
});
