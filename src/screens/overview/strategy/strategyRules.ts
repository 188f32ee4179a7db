type Viewer = {
  /** The edition draws the strategy inside the topology card, and the user owns stations. */
  isOwnerOfOtherBrand: boolean;
  isShare: boolean;
  isDemo: boolean;
};

/** Which entry to the inverter's way of working a light page shows. */
export function strategyEntry(isSingleInverter: boolean, hasStrategy: boolean, { isOwnerOfOtherBrand, isShare, isDemo }: Viewer) {
  if (!isSingleInverter || (isOwnerOfOtherBrand && isShare)) return undefined;
  if (hasStrategy) return 'strategy';
  return isOwnerOfOtherBrand || !isDemo ? 'workMode' : undefined;
}

const STRATEGY_MODES: Record<number, string | undefined> = { 1024: 'workModel.toU', 257: 'self.consumption.mode', 0: 'self.defined.mode' };

type Modes = {
  showSystemStrategy: boolean;
  isIntelligent: boolean;
  workMode?: number;
  workModes: readonly { value: unknown; text: string }[];
};

/** The key of the mode in force; none while it is not known. */
export function modeText({ showSystemStrategy, isIntelligent, workMode, workModes }: Modes) {
  if (showSystemStrategy && isIntelligent) return 'intelligent.mode';
  if (workMode === undefined) return undefined;
  return showSystemStrategy ? STRATEGY_MODES[workMode] : workModes.find(({ value }) => value === workMode)?.text;
}
