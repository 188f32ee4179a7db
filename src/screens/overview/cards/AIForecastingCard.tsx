/*
 * Shows a station's totals as a button that leads to the forecast page, with checks on the way. A
 * press ends in a notice, a refusal, a request for consent or the page itself. Whether consent is
 * lacking is kept in the store: an effect sets it from the station's info, and accepting clears
 * it. The dialogs and the first-use tip are loaded through dynamic imports.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { Navigation } from '../../../base/routes';
import type { StationForecastInfo, StationGenerationTotals } from '../../../core/cloud/stationRecords';
import { useRefusal } from '../../../core/session/rights';
import { useAppDispatch, useAppSelector } from '../../../core/store';
import { updaterRejectDisclaimer } from '../../../core/store/user';
import { useI18nFormat } from '../../../i18n';
import { useLook } from '../../../ui/look/look';
import { useToast } from '../../../ui/look/useToast';
import { later } from '../later';
import { ForecastFace } from './ForecastFace';
import { useFirstUseTip } from './useFirstUseTip';

/**
 * The import sits inside a function, so its module is not loaded together with this one. Each
 * function picks the named export out.
 */
const Confirm = later(async () => (await import('../../../ui/look/Confirm')).Confirm);
const Consent = later(async () => (await import('../../forecasting/shared/ForecastConsent')).ForecastConsent);
const Tip = later(async () => (await import('../../forecasting/shared/AIForecastingTipModal')).AIForecastingTipModal);

type Props = { stationId: string; isShare: boolean; totals: StationGenerationTotals; info: StationForecastInfo };

/** A station's totals as the way to its forecast, in both looks. Give it the station as its key. */
export function AIForecastingCard({ stationId, isShare, totals, info: { deviceDataAllowed, userForecastCreateTime } }: Props) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const toast = useToast();
  const navigation = useNavigation<Navigation>();
  const dispatch = useAppDispatch();
  const lacksConsent = useAppSelector(({ user }) => user.rejectDisclaimer);
  // One value for both dialogs, so they cannot be open together.
  const [shown, show] = useState<'notice' | 'consent'>();
  const { card, position, acknowledge } = useFirstUseTip();

  const refusal = useRefusal(isShare);

  // A creation time stands for consent already given; null, undefined or an empty one counts as
  // none.
  const hasAuth = !!userForecastCreateTime;
  // Runs on mount and when hasAuth flips. Accepting sets the flag to false while hasAuth may still
  // be false, and this does not undo it. For the same reason the card needs the station as its
  // key: between two stations without consent hasAuth would not change, and the first one's
  // acceptance would hold for the second.
  useEffect(() => {
    dispatch(updaterRejectDisclaimer(!hasAuth));
  }, [dispatch, hasAuth]);

  const close = () => show(undefined);
  // Closes the dialog before leaving. needBuilding stays undefined when a plain press opens the
  // page; the consent dialog gets this function as onReady and may pass it.
  const open = (needBuilding?: boolean) => {
    close();
    navigation.navigate('/forecasting', { stationId, userForecastCreateTime, needBuilding, isShare });
  };
  // The order matters. Missing device data stops everyone, with or without consent. A refusal
  // counts only while consent is lacking, so a user who may not give it can still open a forecast
  // that has it.
  const press = () => {
    if (!deviceDataAllowed) show('notice');
    else if (lacksConsent && refusal) toast(t(refusal));
    else if (lacksConsent) show('consent');
    else open();
  };
  // collapsable={false} keeps Android from dropping this view as mere layout, for then the ref
  // would have nothing to measure. The tip draws the card's face a second time, at the measured
  // position.
  return (
    <View ref={card} collapsable={false} style={isNew ? styles.newPlace : styles.place}>
      <TouchableOpacity role="button" activeOpacity={0.8} onPress={press}>
        <ForecastFace totals={totals} />
      </TouchableOpacity>
      {shown === 'notice' && (
        <Confirm visible kind="notice" closesOutside={!isNew} title={isNew ? undefined : t('base.tip')} onCancel={close}>
          {t('AIForecasting.cannotForecastTip')}
        </Confirm>
      )}
      {shown === 'consent' && (
        <Consent stationId={stationId} onAccepted={() => dispatch(updaterRejectDisclaimer(false))} onReady={open} onReject={close} />
      )}
      {position && (
        <Tip position={position} onOK={acknowledge}>
          <ForecastFace totals={totals} />
        </Tip>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { marginHorizontal: 16, marginTop: 16 },
  newPlace: { marginHorizontal: 16, marginBottom: 16 },
});
