/*
 * Lets the user type one fixed price threshold and shows the export and import prices it comes to
 * once fees are counted. The route params say which threshold it is and give its current text,
 * unit and permitted decimals. The fees come from the station's charge setting, loaded here by
 * serial number. Nothing is saved on this screen: confirming hands the number back to the settings
 * screen, which adjusts the other threshold if the two would meet or cross.
 */
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { decimalFormatter } from '../../../../base/numbers';
import type { ScreenProps } from '../../../../base/routes';
import { StationApi } from '../../../../core/cloud/stationApi';
import { returnBelow } from '../../../../core/hooks/returnValue';
import { useAnswer } from '../../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../../i18n';
import { useHeaderButton } from '../../../../navigation/useHeaderButton';
import { Button } from '../../../../ui/look/Button';
import { FailedLine } from '../../../../ui/look/Empty';
import { useLook } from '../../../../ui/look/look';
import { Page } from '../../../../ui/look/Page';
import { Text } from '../../../../ui/look/Text';
import type { StrategyParams } from '../../shared/access';
import { actualPrices, feesOf, isPrice, tooManyDecimals } from '../fees';
import { Footnote, NumberRow, RowCard } from '../rows';
import type { PriceType } from './conditions';

declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/IntelligentMode/AdvancedSetting/InputPrice':
      | (StrategyParams & { priceType?: PriceType; price?: string; unit?: string; sourceScala?: number })
      | undefined;
  }
  // The side goes back along with the price, since the receiver handles both thresholds in one
  // place.
  interface RouteResults {
    '/screens/paramsController/IntelligentMode/AdvancedSetting/InputPrice': { priceType: PriceType; price: number };
  }
}

/**
 * Fixes the route type once, so that the compiler checks the result against this route's entry in
 * RouteResults.
 */
const handBack = returnBelow<'/screens/paramsController/IntelligentMode/AdvancedSetting/InputPrice'>;

/** One fixed threshold, and what it comes to after the fees. */
export default function InputPrice({
  route,
  navigation,
}: ScreenProps<'/screens/paramsController/IntelligentMode/AdvancedSetting/InputPrice'>) {
  // Opened without params, the screen edits the high threshold, starting from an empty field with
  // two decimals.
  const { sn, isShare, priceType = 'abovePrice', price = '', unit = '', sourceScala = 2 } = route.params ?? {};
  const { t } = useI18nFormat();
  // The param is only the starting text. It is also compared with later, so that an untouched
  // field shows no message.
  const [text, setText] = useState(price);
  const {
    value: setting,
    hasFailed,
    refresh,
  } = useAnswer(sn || undefined, { onFocus: true, load: (sn) => StationApi.GetDynamicChargeSetting(sn) });
  const title = t(priceType === 'abovePrice' ? 'AIMode.HighPrice' : 'AIMode.LowPrice');
  // A layout effect sets the title before the screen is painted, so no other title flashes up
  // first.
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);
  useHeaderButton({
    icon: 'icon_app_tariff_24',
    newIcon: 'icon_app_tariff_24',
    label: t('AIMode.extraCharge'),
    onPress: () => navigation.navigate('/screens/paramsController/IntelligentMode/AdvancedExtraCharge', { sn, isShare }),
  });
  // One check decides whether the button works and whether prices are worked out, so Number(text)
  // is handed back only for text that passed.
  const isValid = isPrice(text, sourceScala);
  const isNew = useLook() === 'new';
  // Fees that are not known count as none in the classic look.
  const actual = isValid && (setting || !isNew) ? actualPrices(text, feesOf(setting ?? {}), sourceScala) : undefined;
  // Without a result the line keeps its place and shows dashes. In the new look that is also the
  // case until the fees have arrived.
  const line = (name: string, value: string | undefined) => (
    <Text kind="label">{`${t(name)} = ${decimalFormatter(value) || '--'} ${unit}`}</Text>
  );
  return (
    <Page
      hasFields
      footer={<Button title={t('confirm')} disabled={!isValid || isShare} onPress={() => handBack({ priceType, price: Number(text) })} />}
    >
      <RowCard>
        <NumberRow
          title={priceType === 'abovePrice' ? 'AIMode.Above' : 'AIMode.Below'}
          required={!isNew}
          isVertical={isNew}
          value={text}
          unit={unit}
          message={isValid || text === price ? '' : tooManyDecimals(sourceScala)}
          onChange={setText}
        />
      </RowCard>
      <Footnote>{t('AIMode.Fixed.Reference')}</Footnote>
      <View style={styles.lines}>
        {line('ActualExportPrice', actual?.exportPrice)}
        {line('ActualImportPrice', actual?.importPrice)}
      </View>
      {hasFailed && !setting && <FailedLine onRetry={refresh} />}
    </Page>
  );
}

const styles = StyleSheet.create({ lines: { marginHorizontal: 16, marginTop: 8, gap: 4 } });
