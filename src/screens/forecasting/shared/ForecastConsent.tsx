/*
 * Shows a short disclaimer with a box to tick, and sends the consent to the cloud when the user
 * continues. After a successful answer it asks whether the station's model exists and tells the
 * caller if it must still be built. The same content stands in a bottom sheet in the new look and
 * in a dialog in the classic one.
 */
import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { cutAtPhrases } from '../../../base/phrases';
import type { Navigation } from '../../../base/routes';
import { StationApi } from '../../../core/cloud/stationApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useLatest } from '../../../core/hooks/useLatest';
import { i18nFormat, useI18nFormat } from '../../../i18n';
import { Dialog } from '../../../ui/classic/Dialog';
import { Button } from '../../../ui/look/Button';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { AgreementBox } from '../../../ui/shared/AgreementBox';

type Props = {
  stationId: string;
  /** The cloud has taken the consent. */
  onAccepted: () => void;
  /** The forecast can be opened. */
  onReady: (needBuilding: boolean) => void;
  /**
   * Only reports the choice; nothing is sent to the cloud.
   */
  onReject: () => void;
};

/** Asks for consent to the forecast. It steps aside while the user reads the statement, and comes back with its tick. */
export function ForecastConsent({ stationId, onAccepted, onReady, onReject }: Props) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const navigation = useNavigation<Navigation>();
  const isFocused = useIsFocused();
  const { width } = useWindowDimensions();
  const toast = useToast();
  const latest = useLatest();
  // Kept here, above the early return, so the tick survives while the component renders nothing.
  // All hooks must stay above that return, as React needs the same hooks in each render.
  const [isChecked, setChecked] = useState(false);
  const [isBusy, run] = useBusy();

  // The order matters: onAccepted runs before the model is asked for, so the consent counts even
  // if that second request fails.
  const accept = () =>
    run(async () => {
      // A refused consent ends here with a message. Neither callback runs, and the window stays
      // for another try.
      if (!(await latest(StationApi.acceptPassedForecast(stationId)))) return toast(t('operate.fail'), 'error');
      onAccepted();
      const model = await latest(StationApi.getHasPassedForecast(stationId));
      // Only a clear success means that the model is there. A missing reply or any other value of
      // success gives true, so the caller treats the model as still to be built.
      onReady(model?.success !== true);
    });

  // Gone at once: a window that fades out over the statement would still take the back key.
  if (!isFocused) return null;

  const statement = t('AIForecasting.Statement');
  // The translated statement goes into the sentence and then into cutAtPhrases as well. Both need
  // the same text, or the link could not be found in the sentence.
  const sentence = i18nFormat('AIForecasting.agreeText', { statement });
  // Shared by the box and the sentence, so a press on the words ticks too.
  const toggle = () => setChecked(!isChecked);
  const content = (
    <View style={styles.content}>
      <Text kind="title" accessibilityRole="header" style={styles.centred}>
        {t('base.friendlyReminder')}
      </Text>
      <Text color={isNew ? 'label' : 'text'}>{t('AIForecasting.disclaimershortContent')}</Text>
      <View style={styles.agreement}>
        <AgreementBox isNew={isNew} isChecked={isChecked} label={sentence} onPress={toggle} />
        <Text kind="hint" style={styles.sentence} onPress={toggle}>
          {cutAtPhrases(sentence, { statement }).map(({ text, page }) =>
            page ? (
              <Text
                key={page}
                role="link"
                kind="hint"
                color="accent"
                onPress={(event) => {
                  // The link lies inside a text that toggles the tick. Without this, a press that
                  // opens the statement could also change the tick.
                  event?.stopPropagation?.();
                  // While the consent is being sent the link does nothing, so the user does not
                  // leave in the middle of it.
                  if (!isBusy) navigation.navigate('/forecasting/disclaimers');
                }}
              >
                {text}
              </Text>
            ) : (
              text
            ),
          )}
        </Text>
      </View>
      <Button title={t('agree.and.continue')} disabled={!isChecked} loading={isBusy} onPress={accept} />
      {isNew ? (
        <Button kind="secondary" title={t('base.reject')} onPress={onReject} />
      ) : (
        <Pressable role="button" hitSlop={10} onPress={onReject}>
          <Text color="hint" style={styles.centred}>
            {t('base.reject')}
          </Text>
        </Pressable>
      )}
    </View>
  );
  // The sheet is told to close neither by itself nor by its mask, which leaves the choice to the
  // two buttons. The dialog leaves 32 on each side if centred: a window 390 wide gives 326.
  return isNew ? (
    <BottomModal visible closable={false} maskClosable={false}>
      {content}
    </BottomModal>
  ) : (
    <Dialog visible overlayStyle={{ width: width - 64, padding: 20 }}>
      {content}
    </Dialog>
  );
}

const styles = StyleSheet.create({
  content: { gap: 16 },
  centred: { textAlign: 'center' },
  agreement: { flexDirection: 'row', gap: 8, marginTop: 8 },
  sentence: { flexShrink: 1, lineHeight: 20 },
});
