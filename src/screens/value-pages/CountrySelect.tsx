/*
 * Binds the classic value page to `region`, whose list is `countryList`.
 */
import type { ValuePageProps } from './useValueList';
import { ValuePage } from './ValuePage';

export default function CountrySelect(props: ValuePageProps) {
  return <ValuePage {...props} field="region" />;
}
