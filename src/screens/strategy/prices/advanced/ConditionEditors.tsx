import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { decimalFormatter } from '../../../../base/numbers';
import type { DynamicAdvancedSetting as Setting } from '../../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../../i18n';
import { SettingRow } from '../../../params/shared/SettingRow';
import type { StrategyParams } from '../../shared/access';
import { plainRow, ValueRow } from '../../shared/ValueRow';
import { ChoiceRow, NumberRow } from '../rows';
import { getHourOptions, perKWh } from '../sources';
import { isPercentage, pushed, type Side } from './conditions';

type Props = { setting: Setting; source: string | null | undefined; params: StrategyParams; onChange: (fields: Setting) => void };

const HOURS = 24;
const LEVELS = { above: 'AIMode.HighPrice', below: 'AIMode.LowPrice' };
const CAPTIONS = { above: 'AIMode.Above', below: 'AIMode.Below' };
const OTHER = { above: 'below', below: 'above' } as const;
const shown = (value: unknown) => ((value ?? '') === '' ? '--' : decimalFormatter(value));

function Duration({ setting, source, onChange }: Props) {
  const { highPriceCounts: high, lowPriceCounts: low } = setting;
  const options = getHourOptions(source).map((value) => ({ value, text: decimalFormatter(value) }));
  const beside = (hours: number, other: number | null | undefined) => other && Math.min(other, HOURS - hours);
  return (
    <>
      <ChoiceRow
        title="HighPriceHours"
        value={high}
        options={options}
        onChange={(hours) => onChange({ highPriceCounts: hours, lowPriceCounts: beside(hours, low) })}
      />
      <SettingRow
        {...plainRow('NormalPriceHours')}
        text={typeof high === 'number' && typeof low === 'number' ? shown(HOURS - high - low) : '--'}
      />
      <ChoiceRow
        title="LowPriceHours"
        value={low}
        options={options}
        onChange={(hours) => onChange({ lowPriceCounts: hours, highPriceCounts: beside(hours, high) })}
      />
    </>
  );
}

function Percentage({ setting, onChange }: Props) {
  const { t } = useI18nFormat();
  // Every keystroke counts. The "8" on the way to "80" must not leave the other threshold at 7.
  const before = useRef<{ side: Side; other: unknown }>(undefined);
  const row = (side: Side) => {
    const field = `${side}Percentage` as const;
    const otherField = `${OTHER[side]}Percentage` as const;
    const type = (text: string) => {
      if (before.current?.side !== side) before.current = { side, other: setting[otherField] };
      const { other } = before.current;
      const isValid = isPercentage(side, text);
      onChange({ [field]: isValid ? Number(text) : text, [otherField]: isValid ? pushed(side, Number(text), other, 1) : other });
    };
    const range = `${t('directConnection.basicParams.range')}: ${side === 'above' ? '[1, 100]' : '[0, 99]'}`;
    return (
      <NumberRow
        title={`${t(LEVELS[side])} · ${t(CAPTIONS[side])}`}
        unit="%"
        value={String(setting[field] ?? '')}
        message={isPercentage(side, setting[field]) ? '' : range}
        onChange={type}
      />
    );
  };
  return (
    <>
      {row('above')}
      <SettingRow {...plainRow('AIMode.NormalPrice')} text={`${shown(setting.belowPercentage)} % - ${shown(setting.abovePercentage)} %`} />
      {row('below')}
    </>
  );
}

function FixedPrice({ setting, params: { sn, isShare } }: Props) {
  const { t } = useI18nFormat();
  const navigation = useNavigation();
  const unit = perKWh(setting.unit);
  const row = (side: Side) => {
    const price = setting[`${side}Price`];
    const params = { side, price: String(price ?? ''), sn, isShare, unit, sourceScala: setting.sourceScala ?? 2 };
    return (
      <ValueRow
        required
        title={LEVELS[side]}
        text={`${t(CAPTIONS[side])} ${shown(price)} ${unit}`}
        onPress={() => navigation.navigate('/screens/paramsController/IntelligentMode/AdvancedSetting/InputPrice', params)}
      />
    );
  };
  return (
    <>
      {row('above')}
      <SettingRow {...plainRow('AIMode.NormalPrice')} text={`${shown(setting.belowPrice)} - ${shown(setting.abovePrice)} ${unit}`} />
      {row('below')}
    </>
  );
}

export const CONDITION_EDITORS = { TIME_RANGE: Duration, PERCENTAGE: Percentage, FIXED: FixedPrice };
