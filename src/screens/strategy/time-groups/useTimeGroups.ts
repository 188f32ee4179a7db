import { useState } from 'react';
import { overlapsAnother, readTimeGroups, type TimeGroup, type TimeGroupLayout } from '../../../device/settings/timeGroupModel';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import type { SendItem, SendOptions, SendResult } from '../../../ui/send/types';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import { type StrategyParams, useCanChange } from '../shared/access';
import { useSheet } from '../shared/useSheet';
import { isRefused, OVERLAP, switchSendList } from './groupRules';

export type GroupEditParams = StrategyParams & {
  /** From 0. */
  timeGroupIndex?: number;
};

/** The groups of a device with the user's unsent edits. These last until a send or a pull; a read that merely arrives leaves them. */
function useEditedGroups<Field extends string, Edits>(layout: TimeGroupLayout<Field>, params: StrategyParams, none: Edits) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const device = useCloudDevice(params);
  const canChange = useCanChange(params.isShare);
  const sheet = useSheet<SendOptions>();
  const [held, setHeld] = useState<{ sn: string; edits: Edits }>();
  const editsIn = (state: typeof held) => (state?.sn === device.sn ? state.edits : none);
  const reset = () => setHeld(undefined);
  return {
    read: device.value && readTimeGroups(layout, device.value.values),
    edits: editsIn(held),
    edit: (change: (edits: Edits) => Edits) => setHeld((now) => ({ sn: device.sn, edits: change(editsIn(now)) })),
    reset,
    maySend: canChange && !device.isRefreshing,
    tellOverlap: () => toast(t(OVERLAP), 'error'),
    send: (settingList: SendItem[]) => sheet.open({ requestSN: device.target, settingList }),
    source: {
      ...device,
      refresh() {
        reset();
        return device.refresh();
      },
    },
    sheet,
    /** Closes the sheet and reads the device. What is edited meanwhile stays. */
    async endSend(keepsEdits: boolean) {
      sheet.close();
      await device.readBack();
      if (!keepsEdits) setHeld((now) => (now === held ? undefined : now));
    },
  };
}

const NO_SWITCHES: readonly Pick<TimeGroup, 'number' | 'isOn'>[] = [];

/** A list of groups with their switches. */
export function useTimeGroups<Field extends string>(layout: TimeGroupLayout<Field>, params: StrategyParams) {
  const { read, edits, edit, reset, maySend, send, tellOverlap, source, sheet, endSend } = useEditedGroups(layout, params, NO_SWITCHES);
  const groups = read?.map((group) => ({ ...group, ...edits.find(({ number }) => number === group.number) }));
  // In the order in which they were switched.
  const changed = edits.filter(({ number, isOn }) => read?.[number - 1]?.isOn === !isOn);
  return {
    source: { ...source, value: groups },
    // A switch that stayed on after a refusal would look like success.
    sheet: { ...sheet, onClose: () => endSend(false) },
    maySend,
    send,
    reset,
    canSend: maySend && changed.length > 0,
    /** Switching off always works: groups that overlap on the device could not be mended otherwise. */
    toggle(group: TimeGroup<Field>, isOn: boolean) {
      if (isOn && overlapsAnother(layout, group, groups ?? [])) return tellOverlap();
      edit((now) => [...now.filter(({ number }) => number !== group.number), { number: group.number, isOn }]);
    },
    sendEnableChanges: () => groups && send(switchSendList(layout, groups, changed)),
  };
}

/** One group in its editor. The others count as the device holds them. */
export function useGroupEditor<Field extends string, Edits extends object>(layout: TimeGroupLayout<Field>, params: GroupEditParams) {
  const { read, edits, edit, maySend, send, tellOverlap, source, sheet, endSend } = useEditedGroups(layout, params, {} as Partial<Edits>);
  return {
    source,
    sheet: { ...sheet, onClose: ({ failedKeyList }: SendResult) => endSend(failedKeyList.length > 0) },
    maySend,
    groups: read ?? [],
    stored: read?.[params.timeGroupIndex ?? 0],
    edits,
    change: (more: Partial<Edits>) => edit((now) => ({ ...now, ...more })),
    submitTimeGroup: (group: TimeGroup<Field>, list: SendItem[]) => (isRefused(layout, group, read ?? []) ? tellOverlap() : send(list)),
  };
}
