/*
 * Holds the edit of one time group and returns its fields, its state and the confirm step, leaving
 * button and toast to the caller. Changes from the time picker and the mode cards are merged into
 * one copy of the group. Confirming checks that copy, asks if the schedule is in force, and lets
 * `send` write the items.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { Text } from '../../../ui/look/Text';
import { TimeRangePicker } from '../../../ui/look/TimeRangePicker';
import { CHANGE_MODE } from '../model';
import { ChargeModeCards } from '../modes/ChargeModeCards';
import { useQuestions } from '../useQuestions';
import { isSameGroup, refusalOf, type Schedule, type TimeGroup, timeGroupItems } from './timeGroups';
import type { ScheduleAccess } from './useSchedule';

/** The wheels show midnight for a time that was never set. */
const onWheels = (time: string) => (time === '--:--' ? '00:00' : time);

/** The edit of one group, for the classic page and the dark sheet. `group` is taken once. */
export function useGroupEdit({ canSend, send }: ScheduleAccess, { groups, hasCharger, isInForce }: Schedule, group: TimeGroup) {
  const { t } = useI18nFormat();
  const { ask, dialog } = useQuestions();
  // A group that is on but has no times differs from its copy at once, '--:--' against '00:00',
  // and can be confirmed unchanged. `refusalOf` then stops it, as start and end are equal.
  const [edited, setEdited] = useState({ ...group, startTime: onWheels(group.startTime), endTime: onWheels(group.endTime) });
  // Merges into the latest state, so a change of the times and one of the mode in quick succession
  // do not undo each other.
  const change = (fields: Partial<TimeGroup>) => setEdited((now) => ({ ...now, ...fields }));
  return {
    edited,
    // It switches its group on, too.
    canConfirm: canSend && hasCharger && (!group.enabled || !isSameGroup(edited, group)),
    confirm(toast: (text: string, kind: 'error') => void) {
      // Used on the groups as shown, before the question, and again on those that `send` passes
      // in. The other group may have changed in between, and an edit that fitted before can then
      // overlap; the callback returns undefined in that case.
      const passes = (now: readonly TimeGroup[]) => {
        const refusal = refusalOf(edited, now);
        if (refusal) toast(t(refusal), 'error');
        return !refusal;
      };
      if (passes(groups)) ask(isInForce ? [CHANGE_MODE] : [], () => send((now) => (passes(now) ? timeGroupItems(edited, now) : undefined)));
    },
    fields: (
      <View style={styles.fields}>
        <TimeRangePicker defaultValue={edited} onChange={change} />
        <Text kind="title">{t('selectChargeModeTypeInfo')}</Text>
        <ChargeModeCards chosen={edited.chargingModeSelection} onChoose={(chargingModeSelection) => change({ chargingModeSelection })} />
        {dialog}
      </View>
    ),
  };
}

const styles = StyleSheet.create({ fields: { gap: 16 } });
