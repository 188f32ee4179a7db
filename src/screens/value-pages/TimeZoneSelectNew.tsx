/*
 * Binds the dark value page to `timeZone`, found by its text.
 */
import type { ValuePageProps } from './useValueList';
import { ValuePageNew } from './ValuePageNew';

export default function TimeZoneSelectNew(props: ValuePageProps) {
  return <ValuePageNew {...props} field="timeZone" />;
}
