import { WORK_MODE } from '../../../device/settings/workModes';

/** Intelligent mode is a flag in the cloud; the others are values of the work-mode register. */
export const STRATEGY = { intelligent: 1, selfConsumption: WORK_MODE.general, timeOfUse: WORK_MODE.timeOfUse, selfDefined: 0 };

export type Strategy = { value: number; text: string; desc: string };

const strategies: Strategy[] = [
  { value: STRATEGY.intelligent, text: 'intelligent.mode', desc: 'intelligent.mode.desc' },
  { value: STRATEGY.selfConsumption, text: 'self.consumption.mode', desc: 'self.consumption.mode.desc' },
  { value: STRATEGY.timeOfUse, text: 'time.use.mode', desc: 'ToU.mode.desc' },
  { value: STRATEGY.selfDefined, text: 'self.defined.mode', desc: 'self.defined.mode.desc' },
];

const hasOwnCard = (workMode: unknown): workMode is number => workMode === STRATEGY.selfConsumption || workMode === STRATEGY.timeOfUse;

export const strategiesFor = (workMode: unknown) =>
  strategies.filter(({ value }) => value !== STRATEGY.selfDefined || !hasOwnCard(workMode));

/** The strategy that the device runs now. */
export function handleDefaultValue(workMode: unknown, isDynamic: boolean): number {
  if (isDynamic) return STRATEGY.intelligent;
  return hasOwnCard(workMode) ? workMode : STRATEGY.selfDefined;
}
