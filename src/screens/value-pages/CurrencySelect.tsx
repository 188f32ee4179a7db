/*
 * Binds the classic value page to `currency`, matched by `value` rather than text.
 */
import type { ValuePageProps } from './useValueList';
import { ValuePage } from './ValuePage';

export default function CurrencySelect(props: ValuePageProps) {
  return <ValuePage {...props} field="currency" />;
}
