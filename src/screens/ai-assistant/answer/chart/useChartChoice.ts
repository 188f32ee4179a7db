import { useState } from 'react';
import { userMap } from '../../../../base/perUser';

type Choice = { tab: number; hidden: readonly string[] };

const UNTOUCHED: Choice = { tab: 0, hidden: [] };

/** The chat's list unmounts rows that are far away, so a chart cannot keep this itself. */
const choices = userMap<string, Choice>();

/** The tab that the user has picked in a chart, and the series that they have hidden, by name. */
export function useChartChoice(chartId: string) {
  const [choice, setChoice] = useState(choices.get(chartId) ?? UNTOUCHED);
  const change = (part: Partial<Choice>) => {
    const next = { ...choice, ...part };
    choices.set(chartId, next);
    setChoice(next);
  };
  const { hidden } = choice;
  return {
    ...choice,
    pickTab: (tab: number) => change({ tab }),
    toggleSeries: (name: string) => change({ hidden: hidden.includes(name) ? hidden.filter((one) => one !== name) : [...hidden, name] }),
  };
}
