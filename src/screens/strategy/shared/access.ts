import { useMayControl } from '../../../core/session/rights';

/** What every strategy page is opened with. */
export type StrategyParams = {
  sn?: string | null;
  /** The station belongs to somebody else. */
  isShare?: boolean;
  /** In kW, as the opener knows it. */
  ratedPower?: unknown;
};

/** Shared stations, visitors and the demo account only look. */
export const useCanChange = (isShare: boolean | undefined) => useMayControl() && !isShare;
