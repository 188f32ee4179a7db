import { listOf, type MaybeList } from '../../../base/lists';

/** An option of a list panel. Further members travel with it and come back in the confirmed list. */
export interface PanelOption {
  key?: unknown;
  header?: string;
  unit?: string;
  desc?: string;
  /** `desc` is a translation key. */
  isMoreLang?: boolean;
  /** The row starts with the icon of the alarm kind in `value`. */
  icon?: boolean;
  value?: unknown;
  group?: unknown;
  isGroup?: boolean;
  [member: string]: unknown;
}

export interface PanelOptionGroup {
  group: string | number;
  name: string;
  options: PanelOption[];
}

export interface PanelLimits {
  maxCount?: number;
  minCount?: number;
  orderByGroup?: boolean;
  maxUnit?: number;
}

export const panelRows = (options: MaybeList<PanelOption | PanelOptionGroup>, orderByGroup?: boolean): PanelOption[] =>
  orderByGroup
    ? (listOf(options) as PanelOptionGroup[]).flatMap(({ group, name, options: members }) => [
        { key: group, header: name, isGroup: true },
        ...listOf(members).map((option) => ({ ...option, group })),
      ])
    : (listOf(options) as PanelOption[]);

/** In unit mode `maxCount` limits how many different units are chosen, since a chart has that many axes. */
export const isUnitMode = ({ orderByGroup, maxUnit }: PanelLimits) => !!orderByGroup || maxUnit === 2;

type Held = PanelOption | null | undefined;

export const isChosen = (chosen: Held[], option: PanelOption) => chosen.some((held) => held && held.key === option.key);

/** The selection after a tap on an option, or null when that would need one unit too many. */
export function tapOption(chosen: Held[], option: PanelOption, limits: PanelLimits): Held[] | null {
  const { maxCount = 2 } = limits;
  if (maxCount === 1) return [option];
  if (isChosen(chosen, option)) return chosen.filter((held) => held?.key !== option.key);
  const next = [...chosen, option];
  const units = new Set(next.filter((held) => !!held).map((held) => held?.unit || ''));
  return isUnitMode(limits) && units.size > maxCount ? null : next;
}

/** An option as the records of forms give it. */
export type FieldOption = { value: unknown; text?: string; [member: string]: unknown };

export const panelOptions = (options: MaybeList<FieldOption>): PanelOption[] =>
  listOf(options).map(({ value, text, ...more }) => ({ ...more, header: text, key: value }));
