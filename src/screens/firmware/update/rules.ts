import type { FromCloud } from '../../../base/fromCloud';
import { listOf, type MaybeList } from '../../../base/lists';
import type { FirmwareCheck } from '../../../core/cloud/paramsApi';
import { LanguageMap } from '../../../core/options/tables';

export type TaskId = number | string;
/** Release notes in one language, which `v` names in its own words. */
export type FirmwareDescEntry = FromCloud<{ v: string; desc: string }>;

export function notesIn(locale: string, entries: MaybeList<FirmwareDescEntry>): string {
  const language = LanguageMap[locale];
  return listOf(entries).find(({ v }) => v && language?.includes(v))?.desc || '--';
}

/** The notes of each part of an offer, in the order of the parts' names. */
export function notesOfParts(locale: string, { firmwareReqs }: FirmwareCheck): string[] {
  const nameOf = (part: { firmwareType?: string | null }) => part.firmwareType ?? '';
  return [...listOf(firmwareReqs)]
    .sort((one, other) => nameOf(one).localeCompare(nameOf(other)))
    .map((part) => notesIn(locale, part.hardwareVersionDesc));
}

/** A list of tasks, or the bare id. */
export const taskIdOf = (reply: MaybeList<FromCloud<{ taskId: TaskId }>> | TaskId): TaskId | undefined =>
  (typeof reply === 'object' ? listOf(reply)[0]?.taskId : reply) ?? undefined;
