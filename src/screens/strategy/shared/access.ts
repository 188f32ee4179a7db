import { useMayControl } from '../../../core/session/rights';

/** What every strategy page is opened with. */
export type StrategyParams = {
  sn?: string | null;
  /** The station belongs to somebody else. */
  isShare?: boolean;
  /** In kW, as the opener knows it. */
  ratedPower?: unknown;
  /** Where the station stands, such as "UTC+01:00". Without it the phone's clock counts. */
  timeZone?: string | null;
};

/** Shared stations, visitors and the demo account only look. */
export const useCanChange = (isShare: boolean | undefined) => useMayControl() && !isShare;
