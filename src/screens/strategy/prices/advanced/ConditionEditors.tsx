/*
 * Edits the two thresholds that split prices into high, normal and low, with one editor for each
 * kind of trigger. The user sets the outer two levels, and the normal one is worked out from them.
 * Hours and percentages go straight to onChange as a few changed fields, which the caller merges
 * into the setting. Fixed prices are typed on a screen of their own, so that editor only
 * navigates.
 */
import { useNavigation } from '@react-navigation/native';
import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { decimalFormatter } from '../../../../base/numbers';
import type { DynamicAdvancedSetting as Setting } from '../../../../core/cloud/stationRecords';
import { useI18nFormat } from '../../../../i18n';
import { ScrollPicker as ClassicWheel } from '../../../../ui/classic/ScrollPicker';
import { Card } from '../../../../ui/look/Card';
import { useLook } from '../../../../ui/look/look';
import { Text } from '../../../../ui/look/Text';
import { ScrollPicker as NewWheel } from '../../../../ui/newui/ScrollPicker';
import type { StrategyParams } from '../../shared/access';
import { useSheet } from '../../shared/useSheet';
import { CaptionRow, Divider, NumberRow, RowCard } from '../rows';
import { getHourOptions, perKWh } from '../sources';
import { COUNTS, HOURS, isPercentage, OTHER, pushed, type Side, withHours } from './conditions';

type Props = { setting: Setting; source: string | null | undefined; params: StrategyParams; onChange: (fields: Setting) => void };

/**
 * Both label lists run high, normal, low. Levels pairs them with its rows by index, so the rows
 * must come in the same order.
 */
const PRICE_LABELS = ['AIMode.HighPrice', 'AIMode.NormalPrice', 'AIMode.LowPrice'];
const HOUR_LABELS = ['HighPriceHours', 'NormalPriceHours', 'LowPriceHours'];
const CAPTIONS = { above: 'AIMode.Above', below: 'AIMode.Below' };
/**
 * A value that formats to nothing shows as two dashes.
 */
const shown = (value: unknown) => decimalFormatter(value) || '--';

/** High, normal and low, each under its label: in one card in the classic look, in three in the new one. */
function Levels({ labels, rows }: { labels: string[]; rows: ReactNode[] }) {
  const { t } = useI18nFormat();
  if (useLook() === 'new')
    return labels.map((label, index) => (
      <RowCard key={label} title={label}>
        {rows[index]}
      </RowCard>
    ));
  return (
    <Card hasRows>
      {labels.map((label, index) => (
        <View key={label}>
          {index > 0 && <Divider />}
          <Text kind="title" style={styles.label}>
            {t(label)}
          </Text>
          <View style={styles.row}>{rows[index]}</View>
        </View>
      ))}
    </Card>
  );
}

function Duration({ setting, source, onChange }: Props) {
  const isNew = useLook() === 'new';
  // The sheet's content is the side whose row was pressed, so one wheel serves both counts. Before
  // the first press it falls back to 'above'.
  const wheel = useSheet<Side>();
  const Wheel = isNew ? NewWheel : ClassicWheel;
  const { highPriceCounts: high, lowPriceCounts: low } = setting;
  const side = wheel.content ?? 'above';
  const held = setting[COUNTS[side]] ?? 0;
  // A count of another source stays on the wheel until another one is chosen.
  const options = [...new Set([...getHourOptions(source), held])].sort((one, other) => one - other);
  const hours = (count: unknown) => shown(count) + (isNew ? ' h' : '');
  // The new look takes a missing count as 0, so with nothing set the normal level shows 24 h. The
  // classic look shows dashes until both counts are numbers. With 3 high and 5 low hours, both
  // show 24 - 3 - 5 = 16.
  const isKnown = isNew || (typeof high === 'number' && typeof low === 'number');
  const above = <CaptionRow title="AIMode.HighPriceHours.Tips" text={hours(high)} onPress={() => wheel.open('above')} />;
  const between = <CaptionRow title="AIMode.NormalPriceHours.Tips" text={hours(isKnown ? HOURS - (high ?? 0) - (low ?? 0) : '')} />;
  const below = <CaptionRow title="AIMode.LowPriceHours.Tips" text={hours(low)} onPress={() => wheel.open('below')} />;
  return (
    <>
      <Levels labels={HOUR_LABELS} rows={[above, between, below]} />
      <Wheel
        key={wheel.openings}
        visible={wheel.isOpen}
        options={options.map(decimalFormatter)}
        index={options.indexOf(held)}
        onCancel={wheel.close}
        onChange={(index) => {
          wheel.close();
          // Raising one count can lower the other. With 10 high and 8 low hours, choosing 20 high
          // leaves min(8, 24 - 20) = 4 low.
          onChange(withHours(setting, side, options[index]));
        }}
      />
    </>
  );
}

/** The prices that are neither high nor low. */
const Band = ({ low, high, unit }: { low: unknown; high: unknown; unit: string }) => (
  <CaptionRow title="AIMode.Intermediate" text={`${shown(low)}\u00a0${unit}  -  ${shown(high)}\u00a0${unit}`} />
);

function Percentage({ setting, onChange }: Props) {
  const { t } = useI18nFormat();
  // Every keystroke counts. The "8" on the way to "80" must not leave the other threshold at 7.
  const before = useRef<{ side: Side; other: unknown }>(undefined);
  const row = (side: Side) => {
    const field = `${side}Percentage` as const;
    const otherField = `${OTHER[side]}Percentage` as const;
    const type = (text: string) => {
      // Remembers the other threshold as it was when typing on this side began, and starts afresh
      // when the side changes. With 20 below, typing "8" above moves it to 7; the next keystroke
      // makes "80", which is compared with the remembered 20 and so brings 20 back.
      if (before.current?.side !== side) before.current = { side, other: setting[otherField] };
      const { other } = before.current;
      const isValid = isPercentage(side, text);
      // Wrong text is kept as typed so that the field can show it, and the other threshold returns
      // to its remembered value.
      onChange({ [field]: isValid ? Number(text) : text, [otherField]: isValid ? pushed(side, Number(text), other, 1) : other });
    };
    // The ranges leave room for the push by 1: 1 above moves the other to 0, and 99 below moves it
    // to 100.
    const range = `${t('directConnection.basicParams.range')}: ${side === 'above' ? '[1, 100]' : '[0, 99]'}`;
    const message = isPercentage(side, setting[field]) ? '' : range;
    return <NumberRow required title={CAPTIONS[side]} unit="%" value={String(setting[field] ?? '')} message={message} onChange={type} />;
  };
  const between = <Band low={setting.belowPercentage} high={setting.abovePercentage} unit="%" />;
  return <Levels labels={PRICE_LABELS} rows={[row('above'), between, row('below')]} />;
}

/**
 * Does not use onChange: the price typed on the next screen comes back to useAdvancedSettings,
 * which puts it into the draft.
 */
function FixedPrice({ setting, params: { sn, isShare } }: Props) {
  const { t } = useI18nFormat();
  const navigation = useNavigation();
  const unit = perKWh(setting.unit);
  const row = (side: Side) => {
    const priceType = `${side}Price` as const;
    // The price travels as text because it fills an input field, and a missing one becomes an
    // empty field.
    const params = { priceType, price: String(setting[priceType] ?? ''), sn, isShare, unit, sourceScala: setting.sourceScala ?? 2 };
    return (
      <CaptionRow
        title={`${t(CAPTIONS[side])} (${unit})`}
        text={shown(setting[priceType])}
        onPress={() => navigation.navigate('/screens/paramsController/IntelligentMode/AdvancedSetting/InputPrice', params)}
      />
    );
  };
  const between = <Band low={setting.belowPrice} high={setting.abovePrice} unit={unit} />;
  return <Levels labels={PRICE_LABELS} rows={[row('above'), between, row('below')]} />;
}

/**
 * The keys are those of KINDS. A new kind needs an entry here, or the settings screen has no
 * editor for it.
 */
export const CONDITION_EDITORS = { TIME_RANGE: Duration, PERCENTAGE: Percentage, FIXED: FixedPrice };

const styles = StyleSheet.create({ label: { marginTop: 14, fontSize: 14 }, row: { marginTop: -4, overflow: 'hidden' } });
