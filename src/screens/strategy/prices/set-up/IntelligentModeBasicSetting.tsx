import { useEffect, useLayoutEffect } from 'react';
import { View } from 'react-native';
import type { ScreenProps } from '../../../../base/routes';
import { useI18nFormat } from '../../../../i18n';
import { Busy } from '../../../../ui/look/Busy';
import { Button } from '../../../../ui/look/Button';
import { Confirm } from '../../../../ui/look/Confirm';
import { lookStyles } from '../../../../ui/look/colors';
import { Page } from '../../../../ui/look/Page';
import { isLocked } from '../../../params/shared/cloudPage';
import { SettingItem } from '../../../params/shared/SettingItem';
import { SettingRow } from '../../../params/shared/SettingRow';
import { plainRow } from '../../shared/ValueRow';
import { RequestProgressModal } from '../RequestProgressModal';
import { ChoiceRow, Footnote, RowCard } from '../rows';
import { intervalOptions, Octopus, type PriceParams, showDateSelect, sourceName } from '../sources';
import { countriesOf, filledFees } from './basicForm';
import { FeeCards, useFeeHelp } from './FeeCards';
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
  const styles = useStyles();
  const page = useBasicSetting(params);
  const { step, setStep, limits, push } = page;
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

  const listRow = (
    title: string,
    isRegion: boolean,
    dataList: { text: string; value: string }[],
    value: string,
    text: string,
    disabled = false,
  ) => (
    <SettingRow
      {...plainRow(title)}
      required
      disabled={disabled}
      text={value ? text || '--' : t('base.pleaseSelect')}
      message={page.isChecked && !value ? `${t(title)} ${t('base.cannotEmpty')}` : ''}
      onPress={() => navigation.navigate('/common/AIModeRegionOrTimeZone', { isRegion, dataList, value })}
    />
  );
  const marks = !showAllStep && (
    <View style={styles.marks}>
      {STEPS.map((name, index) => (
        <View key={name} style={[styles.mark, index <= step && styles.reached]} />
      ))}
    </View>
  );

  return (
    <>
      <Page
        hasFields
        source={page.source}
        header={marks}
        footer={<Button title={t(page.isLast ? 'station.saveCurrentPage' : 'base.next')} disabled={!page.canGoOn} onPress={page.goOn} />}
      >
        {({ form, stored, sources, setting, view }) => {
          const countries = countriesOf(sources, form.source);
          const zones = countries.find(({ value }) => value === form.countryId)?.zones ?? [];
          const offered = [...new Set([...Object.keys(sources), form.source])];
          const intervals = showDateSelect() && form.source !== Octopus ? intervalOptions(setting) : [];
          const cards = view.cards.map(({ settings }) => settings);
          return (
            <>
              {shows(0) && (
                <RowCard>
                  <ChoiceRow
                    title="AIMode.dataSource"
                    value={form.source}
                    options={offered.map((value) => ({ value, text: sourceName(value) }))}
                    onChange={(source) => page.setMarket(source, form.countryId)}
                  />
                  {listRow('overView.country', true, countries, form.countryId, form.countryName)}
                  {listRow(
                    'AIMode.region',
                    false,
                    zones.map((zone) => ({ text: zone, value: zone })),
                    form.biddingZone,
                    form.biddingZone,
                    !form.countryId,
                  )}
                  {intervals.length > 0 && (
                    <ChoiceRow
                      title="AIMode.priceGranularity"
                      value={form.timeIntervalType}
                      options={intervals}
                      onChange={(timeIntervalType) => page.change({ timeIntervalType })}
                    />
                  )}
                </RowCard>
              )}
              {showAllStep && (form.source !== stored.source || form.countryId !== stored.countryId) && (
                <Footnote>{t('AIMode.PriceDataChangeTips')}</Footnote>
              )}
              {shows(1) && (
                <FeeCards fees={form} checked={filledFees(form)} unit={form.unit} decimals={form.sourceScala} onChange={page.change} />
              )}
              {step === 1 && <Footnote>{t('AIMode.skipTip')}</Footnote>}
              {shows(2) &&
                (showAllStep ? [cards.flat()] : cards).map((rows) => (
                  <RowCard key={`${rows[0]?.key} ${limits.resets}`} title={showAllStep ? 'AIMode.powerLimit' : undefined}>
                    {rows.map((row) => (
                      <SettingItem
                        key={row.key}
                        required
                        setting={row}
                        context={view.context}
                        message={view.messages[row.key]}
                        disabled={isLocked(row, view.context)}
                        onChange={limits.change}
                      />
                    ))}
                  </RowCard>
                ))}
            </>
          );
        }}
      </Page>
      {['AIMode.priceGranularity.tip', 'UpPowerPCT0Tips'].map((question) => (
        <Confirm
          key={question}
          visible={page.question === question}
          title={t('base.tip')}
          onConfirm={() => page.answer(true)}
          onCancel={() => page.answer(false)}
        >
          {t(question)}
        </Confirm>
      ))}
      <Busy visible={page.isSending} text={t('base.loading')} />
      <RequestProgressModal push={push} onClosed={() => push.succeeded && page.finish()} />
    </>
  );
}

const useStyles = lookStyles((colors) => ({
  marks: { flexDirection: 'row', gap: 8, marginHorizontal: 16, marginTop: 16 },
  mark: { flex: 1, height: 4, borderRadius: 2, backgroundColor: colors.placeholder },
  reached: { backgroundColor: colors.accent },
}));
