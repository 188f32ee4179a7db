/*
 * Binds the classic value page to `timeZone`, where a pull reloads nothing.
 */
import type { ValuePageProps } from './useValueList';
import { ValuePage } from './ValuePage';

export default function TimeZoneSelect(props: ValuePageProps) {
  return <ValuePage {...props} field="timeZone" />;
}
