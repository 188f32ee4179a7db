import { useEffect, useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import type { ScreenProps } from '../../../../base/routes';
import { toastHost } from '../../../../base/toast';
import { useI18nFormat } from '../../../../i18n';
import { Busy } from '../../../../ui/look/Busy';
import { Button } from '../../../../ui/look/Button';
import { Confirm } from '../../../../ui/look/Confirm';
import { useColors } from '../../../../ui/look/colors';
import { useLook } from '../../../../ui/look/look';
import { Page } from '../../../../ui/look/Page';
import { Text } from '../../../../ui/look/Text';
import { NewUIStepProgress, StepProgress } from '../../../../ui/newui/StepProgress';
import { RequestProgressModal } from '../RequestProgressModal';
import { Heading } from '../rows';
import type { PriceParams } from '../sources';
import { filledFees } from './basicForm';
import { FeeCards, useFeeHelp } from './FeeCards';
import { MarketCard } from './MarketCard';
import { PowerLimits } from './PowerLimits';
import { useBasicSetting } from './useBasicSetting';

declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/IntelligentMode/StepByStep': PriceParams | undefined;
    '/screens/paramsController/IntelligentMode/BasicSetting': PriceParams | undefined;
  }
}

const STEPS = ['AIMode.dataSource', 'AIMode.extraCharge', 'AIMode.powerLimit'];

/** Price source, fees and power limits: in three steps the first time, later on one page. */
export default function IntelligentModeBasicSetting({
  route,
  navigation,
}: ScreenProps<'/screens/paramsController/IntelligentMode/BasicSetting'>) {
  const params = route.params ?? {};
  const { showAllStep = true } = params;
  const { t } = useI18nFormat();
  const colors = useColors();
  const isNew = useLook() === 'new';
  const page = useBasicSetting(params);
  const { step, setStep, push, isMarketChanged, setMarketChanged } = page;
  const shows = (wanted: number) => showAllStep || step === wanted;
  const title = t(showAllStep ? 'basic.configuration' : STEPS[step]);
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);
  useFeeHelp(step === 1);
  useEffect(
    () =>
      navigation.addListener('beforeRemove', (event) => {
        if (step === 0 || !['GO_BACK', 'POP'].includes(event.data.action.type)) return;
        event.preventDefault();
        setStep(step - 1);
      }),
    [navigation, step, setStep],
  );

  const hasWarning = showAllStep && isMarketChanged;
  useEffect(() => {
    if (!isNew || !hasWarning) return;
    const options = { type: 'warn_can_close', placement: 'top', duration: 0, swipeEnabled: false } as const;
    const id = toastHost.show(t('AIMode.PriceDataChangeTips'), { ...options, onPress: () => setMarketChanged(false) });
    return () => toastHost.hide(id);
  }, [isNew, hasWarning, setMarketChanged, t]);

  const Marks = isNew ? NewUIStepProgress : StepProgress;
  const markColors = !isNew && { activeColor: colors.accent, inactiveColor: colors.placeholder };
  const footer = (
    <>
      {step === 1 && (
        <Text kind="hint" style={styles.centred}>
          {t('AIMode.skipTip')}
        </Text>
      )}
      {!showAllStep && <Marks steps={STEPS} activeStep={step} {...markColors} />}
      <Button
        title={t(page.isLast ? 'station.saveCurrentPage' : 'base.next')}
        disabled={!page.canGoOn}
        loading={push.loading && !push.isOpen}
        onPress={page.goOn}
      />
    </>
  );
  const answers = { onConfirm: () => page.answer(true), onCancel: () => page.answer(false) };

  return (
    <>
      <Page hasFields source={page.source} contentStyle={styles.page} footer={footer}>
        {(loaded) => {
          const { form } = loaded;
          return (
            <>
              {showAllStep && <Heading>{t('AIMode.dataSource')}</Heading>}
              {shows(0) && <MarketCard {...loaded} page={page} />}
              {showAllStep && <Heading>{t('AIMode.extraCharge')}</Heading>}
              {hasWarning && !isNew && (
                <Text kind="hint" color="danger" style={styles.warning}>
                  {t('AIMode.PriceDataChangeTips')}
                </Text>
              )}
              {shows(1) && (
                <FeeCards
                  fees={form}
                  checked={filledFees(form)}
                  unit={form.unit}
                  decimals={form.sourceScala}
                  isLit={isMarketChanged}
                  onChange={page.change}
                />
              )}
              {showAllStep && <Heading>{t('directConnection.basicParams.powerLimit')}</Heading>}
              {shows(2) && <PowerLimits page={page} inOneCard={showAllStep} />}
            </>
          );
        }}
      </Page>
      <Confirm visible={page.question === 'interval'} title={isNew ? undefined : t('base.tip')} {...answers}>
        {t('AIMode.priceGranularity.tip')}
      </Confirm>
      <Confirm
        visible={page.question === 'zeroExport'}
        kind={isNew ? 'question' : 'delete'}
        title={t('note')}
        confirmText={t('base.affirm')}
        {...answers}
      >
        {t('UpPowerPCT0Tips')}
      </Confirm>
      <Busy visible={page.isSending} text={t('base.loading')} />
      <RequestProgressModal push={push} onClosed={page.endPush} />
    </>
  );
}

const styles = StyleSheet.create({
  page: { paddingBottom: 16 },
  centred: { textAlign: 'center' },
  warning: { marginHorizontal: 16, marginTop: 12 },
});
