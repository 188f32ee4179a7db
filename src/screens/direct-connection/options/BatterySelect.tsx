/*
 * Offers one fixed list of batteries in two forms. The embedded list takes register words, turns
 * the first into the key of a row and reports a pick through its callback. The page takes such a
 * key in its route parameters and returns the picked battery to the page below, together with the
 * ticket it was opened with. Both draw their rows through OptionRows.
 */
import type { ScreenProps } from '../../../base/routes';
import { returnBelow } from '../../../core/hooks/returnValue';
import { OptionRows } from './OptionRows';

/** `value` is brand and model, "13_0"; the register holds brand × 65536 + model. */
type Battery = { text: string; value: string };

declare module '../../../base/routes' {
  interface RouteParams {
    '/directConnection/batterySelect': { value?: unknown[]; ticket?: unknown };
  }
  interface RouteResults {
    '/directConnection/batterySelect': { value: Battery[]; ticket: unknown };
  }
}

export const batterySelectOptions: Battery[] = [
  ['1_2', 'Y4NH-5150'],
  ['1_0', 'Corvane'],
  ['3_0', 'No_Battery'],
  ['3_1', 'Default HV_1'],
  ['10_0', 'WattLi_HV'],
  ['11_0', 'Aobo_ET'],
  ['12_0', 'Dyness'],
  ['13_0', 'Pylon_HV'],
  ['14_0', 'Soluna_HV'],
  ['15_0', 'Virdo'],
  ['16_0', 'WeCo_HV'],
  ['17_0', 'HV battery 17'],
  ['18_0', 'Mint-JKE'],
  ['19_0', 'HV battery 19'],
  ['20_0', 'DreamMaker_HV'],
  ['21_0', 'Pharel_HV'],
  ['22_0', 'Boost_HV'],
  ['23_0', 'HV battery 23'],
].map(([value, text]) => ({ value, text }));

/** The list inside another page. `value` holds what the register `batteryMode` does. */
export function BatteryList({ value = [], onChange }: { value?: number[]; onChange?: (battery: Battery) => void }) {
  const [word] = value;
  // The upper half of the word gives the brand and the lower half the model, with only the low
  // byte of each kept: 13 × 65536 + 0 = 851968 becomes "13_0", and 65538 becomes "1_2".
  const chosen = word === undefined ? '' : `${(word >>> 16) & 0xff}_${word & 0xff}`;
  return <OptionRows options={batterySelectOptions} chosen={chosen} onPick={(picked) => onChange?.(picked as Battery)} />;
}

/** Picks a battery model and hands it to the page below. */
export default function BatterySelect({ route }: ScreenProps<'/directConnection/batterySelect'>) {
  // The array goes to OptionRows as it is. It is compared as text there, and an array of one
  // element turns into the text of that element, so ['13_0'] marks the row "13_0".
  const { value = [], ticket } = route.params ?? {};
  return (
    <OptionRows
      options={batterySelectOptions}
      chosen={value}
      onPick={(picked) => returnBelow<'/directConnection/batterySelect'>({ value: [picked as Battery], ticket })}
    />
  );
}
