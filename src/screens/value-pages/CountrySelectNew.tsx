import { withNewTheme } from '../../navigation/pageTheme';
import type { ValuePageProps } from './useValueList';
import { ValuePageNew } from './ValuePageNew';

// The intelligent mode's own country list knows the bidding zones of a country; this one knows none.
const NO_ZONES = { timeZoneList: undefined };

function CountrySelectNew(props: ValuePageProps) {
  return <ValuePageNew {...props} field="region" more={NO_ZONES} />;
}

export default withNewTheme(CountrySelectNew);
