import { useState } from 'react';
import { useBusy } from '../../../core/hooks/useBusy';
import type { SendItem, SendOptions, SendResult } from '../../../device/send/types';
import { isLeftOpen, overlapsAnother, readTimeGroups, type TimeGroup, type TimeGroupLayout } from '../../../device/settings/timeGroupModel';
import type { DeviceValues } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { isUnconfirmed, noteResult } from '../../params/shared/unconfirmed';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import { type StrategyParams, useCanChange } from '../shared/access';
import { useSheet } from '../shared/useSheet';
import { isRefused, OVERLAP, switchSendList } from './groupRules';

export type GroupEditParams = StrategyParams & {
  /** From 0. */
  timeGroupIndex?: number;
};

type Switches = readonly Pick<TimeGroup, 'number' | 'isOn'>[];
const NO_SWITCHES: Switches = [];

const withSwitches = <Group extends TimeGroup>(groups: readonly Group[], switches: Switches): Group[] =>
  groups.map((group) => ({ ...group, ...switches.find(({ number }) => number === group.number) }));

type ListOf<Field extends string> = (group: TimeGroup<Field>, groups: readonly TimeGroup[]) => SendItem[] | undefined;

/** The groups of a device with the user's unsent edits. These last until a send or a pull; a read that merely arrives leaves them. */
function useEditedGroups<Field extends string, Edits>(layout: TimeGroupLayout<Field>, params: StrategyParams, none: Edits) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const device = useCloudDevice(params);
  const canChange = useCanChange(params.isShare);
  const sheet = useSheet<SendOptions>();
  const [isReading, run] = useBusy();
  const [held, setHeld] = useState<{ sn: string; edits: Edits }>();
  const editsIn = (state: typeof held) => (state?.sn === device.sn ? state.edits : none);
  const reset = () => setHeld(undefined);
  const tellOverlap = () => void toast(t(OVERLAP), 'error');
  const key = `${device.target} ${layout.mask}`;
  const groupsIn = (values: DeviceValues) => {
    const groups = readTimeGroups(layout, values);
    return { groups, isLeft: isLeftOpen(layout, values, groups, isUnconfirmed(key)) };
  };
  const stored = device.value && groupsIn(device.value.values);
  /** All groups share one word for their switches, so a list is made from what the device holds now. */
  const send = (listFrom: (groups: TimeGroup<Field>[], isLeft: boolean) => SendItem[] | undefined) =>
    run(async () => {
      const now = await device.readNow();
      const held = now && groupsIn(now.values);
      const settingList = held && listFrom(held.groups, held.isLeft);
      if (settingList) sheet.open({ requestSN: device.target, settingList });
    });
  return {
    read: stored?.groups,
    /** Groups are on that do not count yet. */
    isLeft: !!stored?.isLeft,
    edits: editsIn(held),
    edit: (change: (edits: Edits) => Edits) => setHeld((now) => ({ sn: device.sn, edits: change(editsIn(now)) })),
    reset,
    maySend: canChange && !device.isRefreshing,
    isReading,
    tellOverlap,
    send,
    /** Sends one group with new words, and `switches` along with it. */
    submitTimeGroup: (group: TimeGroup<Field>, listOf: ListOf<Field>, switches = NO_SWITCHES) =>
      send((held) => {
        const groups = withSwitches(held, switches);
        if (isRefused(layout, group, groups)) return tellOverlap();
        const list = listOf(group, groups);
        // The old times of a group that is on are in force anyway: its switch can go out with the new ones.
        return held[group.number - 1]?.isOn ? list?.map((item) => ({ ...item, turn: undefined })) : list;
      }),
    source: {
      ...device,
      async refresh() {
        if (isReading) return;
        reset();
        await device.refresh();
      },
    },
    sheet,
    /** Closes the sheet and reads the device. What is edited meanwhile stays. */
    async endSend(keepsEdits: boolean, result: SendResult) {
      // Before the groups are switched on there is nothing to be put in force.
      if (result.resultMap[layout.mask] === 1) noteResult(key, { settingList: [] }, result);
      sheet.close();
      await device.readBack();
      if (!keepsEdits) setHeld((now) => (now === held ? undefined : now));
    },
  };
}

/** A list of groups with their switches. */
export function useTimeGroups<Field extends string>(layout: TimeGroupLayout<Field>, params: StrategyParams) {
  const { read, isLeft, edits, edit, send, submitTimeGroup, tellOverlap, sheet, endSend, ...list } = useEditedGroups(
    layout,
    params,
    NO_SWITCHES,
  );
  const groups = read && withSwitches(read, edits);
  // In the order in which they were switched.
  const changedIn = (held: readonly TimeGroup[]) => edits.filter(({ number, isOn }) => held[number - 1]?.isOn === !isOn);
  return {
    ...list,
    source: { ...list.source, value: groups },
    // A switch that stayed on after a refusal would look like success.
    sheet: { ...sheet, onClose: (result: SendResult) => endSend(false, result) },
    canSend: list.maySend && !!read && (isLeft || changedIn(read).length > 0),
    /** Switching off always works: groups that overlap on the device could not be mended otherwise. */
    toggle(group: TimeGroup<Field>, isOn: boolean) {
      if (isOn && overlapsAnother(layout, group, groups ?? [])) return tellOverlap();
      edit((now) => [...now.filter(({ number }) => number !== group.number), { number: group.number, isOn }]);
    },
    sendEnableChanges: () =>
      send((held, isLeft) => {
        const [changed, wanted] = [changedIn(held), withSwitches(held, edits)];
        if (changed.some(({ number, isOn }) => isOn && overlapsAnother(layout, wanted[number - 1], wanted))) return tellOverlap();
        if (changed.length > 0) return switchSendList(layout, wanted, changed);
        const on = held.filter(({ isOn }) => isOn);
        return isLeft ? switchSendList(layout, held, on.length > 0 ? on : held) : undefined;
      }),
    /** The unsent switches go along as they are shown. */
    submitTimeGroup: (group: TimeGroup<Field>, listOf: ListOf<Field>) => submitTimeGroup(group, listOf, edits),
  };
}

/** One group in its editor. The others count as the device holds them. */
export function useGroupEditor<Field extends string, Edits extends object>(layout: TimeGroupLayout<Field>, params: GroupEditParams) {
  const { read, edit, sheet, endSend, ...editor } = useEditedGroups(layout, params, {} as Partial<Edits>);
  return {
    ...editor,
    sheet: { ...sheet, onClose: (result: SendResult) => endSend(result.failedKeyList.length > 0, result) },
    stored: read?.[params.timeGroupIndex ?? 0],
    change: (more: Partial<Edits>) => edit((now) => ({ ...now, ...more })),
  };
}
