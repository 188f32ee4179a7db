/*
 * Binds the dark value page to `currency`, adding nothing to the choice.
 */
import type { ValuePageProps } from './useValueList';
import { ValuePageNew } from './ValuePageNew';

export default function CurrencySelectNew(props: ValuePageProps) {
  return <ValuePageNew {...props} field="currency" />;
}
