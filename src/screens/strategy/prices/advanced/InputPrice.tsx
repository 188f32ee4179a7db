import { useLayoutEffect, useState } from 'react';
import { decimalFormatter } from '../../../../base/numbers';
import type { ScreenProps } from '../../../../base/routes';
import { StationApi } from '../../../../core/cloud/stationApi';
import { returnBelow } from '../../../../core/hooks/returnValue';
import { useAnswer } from '../../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../../i18n';
import { useHeaderButton } from '../../../../navigation/useHeaderButton';
import { Button } from '../../../../ui/look/Button';
import { Card } from '../../../../ui/look/Card';
import { Fact } from '../../../../ui/look/Fact';
import { Page } from '../../../../ui/look/Page';
import type { StrategyParams } from '../../shared/access';
import { actualPrices, feesOf, isPrice, tooManyDecimals } from '../fees';
import { Footnote, NumberRow, RowCard } from '../rows';
import type { Side } from './conditions';

declare module '../../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/IntelligentMode/AdvancedSetting/InputPrice':
      | (StrategyParams & { side?: Side; price?: string; unit?: string; sourceScala?: number })
      | undefined;
  }
  interface RouteResults {
    '/screens/paramsController/IntelligentMode/AdvancedSetting/InputPrice': { side: Side; price: number };
  }
}

const handBack = returnBelow<'/screens/paramsController/IntelligentMode/AdvancedSetting/InputPrice'>;

/** One fixed threshold, and what it comes to after the fees. */
export default function InputPrice({
  route,
  navigation,
}: ScreenProps<'/screens/paramsController/IntelligentMode/AdvancedSetting/InputPrice'>) {
  const { sn, isShare, side = 'above', price = '', unit = '', sourceScala = 2 } = route.params ?? {};
  const { t } = useI18nFormat();
  const [text, setText] = useState(price);
  const { value: setting } = useAnswer(sn || undefined, { onFocus: true, load: (sn) => StationApi.GetDynamicChargeSetting(sn) });
  const title = t(side === 'above' ? 'AIMode.HighPrice' : 'AIMode.LowPrice');
  useLayoutEffect(() => navigation.setOptions({ title }), [navigation, title]);
  useHeaderButton({
    icon: 'icon_app_manage_24',
    newIcon: 'icon_app_button_setting',
    label: t('AIMode.extraCharge'),
    onPress: () => navigation.navigate('/screens/paramsController/IntelligentMode/AdvancedExtraCharge', { sn, isShare }),
  });
  const isValid = isPrice(text, sourceScala);
  const actual = isValid && setting ? actualPrices(text, feesOf(setting), sourceScala) : undefined;
  return (
    <Page
      hasFields
      footer={<Button title={t('confirm')} disabled={!isValid || isShare} onPress={() => handBack({ side, price: Number(text) })} />}
    >
      <RowCard>
        <NumberRow
          title={side === 'above' ? 'AIMode.Above' : 'AIMode.Below'}
          value={text}
          unit={unit}
          message={isValid || text === price ? '' : tooManyDecimals(sourceScala)}
          onChange={setText}
        />
      </RowCard>
      <Footnote>{t('AIMode.Fixed.Reference')}</Footnote>
      <Card>
        <Fact label={t('ActualExportPrice')} value={actual && `${decimalFormatter(actual.exportPrice)} ${unit}`} />
        <Fact label={t('ActualImportPrice')} value={actual && `${decimalFormatter(actual.importPrice)} ${unit}`} />
      </Card>
    </Page>
  );
}
