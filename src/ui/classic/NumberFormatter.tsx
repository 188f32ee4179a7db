import { numberFormatter } from '../../base/numbers';
import { useAppSelector } from '../../core/store';

type Props = Parameters<typeof numberFormatter>[0];

/** A number in the user's language, as a bare run of text: stands inside a text. Drawn anew when the language changes. */
export function NumberFormatter(props: Props) {
  useAppSelector((state) => state.app.locale);
  return <>{numberFormatter(props)}</>;
}
