/*
 * Checks the typed fees and applies them to a market price. Fees stay texts while they are edited
 * and become exact decimals only for the calculation.
 */
import Big from 'big.js';
import type { DynamicPriceSetting } from '../../../core/cloud/stationRecords';
import { i18nFormat } from '../../../i18n';

const FEES = ['handlingFee', 'distributionFee', 'taxRate'] as const;
export type Fee = (typeof FEES)[number];
export type Fees = Record<Fee, string>;

const TAX_DECIMALS = 3;
/**
 * Takes "5", "5.", ".5" and "-3", but not "", "+1" or "1e3".
 */
const NUMBER = /^-?(\d+\.?\d*|\.\d+)$/;

export const feesOf = ({ handlingFee, distributionFee, taxRate }: DynamicPriceSetting): Fees => ({
  handlingFee: String(handlingFee ?? '0.00'),
  distributionFee: String(distributionFee ?? '0.00'),
  taxRate: String(taxRate ?? '0.000'),
});

export const tooManyDecimals = (decimals: number) => i18nFormat('reserveDecimalPlaces').replace('xxx', String(decimals));

/** What is wrong with a typed fee; "" when nothing is. */
export function verifyNum(text: string, fee: Fee, feeDecimals: number): string {
  const decimals = fee === 'taxRate' ? TAX_DECIMALS : feeDecimals;
  if (decimals > 0 && (text.split('.')[1]?.length ?? 0) > decimals) return tooManyDecimals(decimals);
  // A tax rate must not be negative; the other two fees may be.
  if (fee === 'taxRate') return NUMBER.test(text) && Number(text) >= 0 ? '' : i18nFormat('base.nonNegativeNumber');
  return NUMBER.test(text) ? '' : i18nFormat('base.placeholder.number');
}

export const areValid = (fees: Fees, decimals: number) => FEES.every((fee) => !verifyNum(fees[fee], fee, decimals));

/**
 * Stricter than the pattern for fees: with 2 decimals "1.25" fits, "1." and ".5" do not.
 */
export const isPrice = (text: string, decimals: number) =>
  new RegExp(decimals > 0 ? `^-?\\d+(\\.\\d{1,${decimals}})?$` : '^-?\\d+$').test(text);

/** What is earned and paid at a market price. */
export function actualPrices(price: string, fees: Fees, decimals: number) {
  // The names follow the order of `FEES`. An unreadable fee counts as 0, but `price` must be a
  // number or Big throws. At price 1, with fees 0.1 and 0.5 and 25 % tax, export is 0.90 and
  // import 1.5 × 1.25 = 1.875, so "1.88".
  const [handling, distribution, tax] = FEES.map((fee) => Big(NUMBER.test(fees[fee]) ? fees[fee] : 0));
  return {
    exportPrice: Big(price).minus(handling).toFixed(decimals),
    importPrice: Big(price).plus(distribution).times(tax.div(100).plus(1)).toFixed(decimals),
  };
}
