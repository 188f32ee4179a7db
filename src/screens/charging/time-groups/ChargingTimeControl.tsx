/*
 * Lists the time groups of a charger and lets their switches be moved before anything is written.
 * The groups come from `useSchedule`; moves are kept apart from them and laid over them for
 * display. Confirming works the moves out again on the groups that `send` passes in and returns
 * the items to write. Editing a group opens a sheet in the new look and a separate screen in the
 * classic one, and both looks share the send sheet here for the switches.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Empty } from '../../../ui/look/Empty';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { useToast } from '../../../ui/look/useToast';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { ConfirmBtns } from '../../../ui/newui/ConfirmBtns';
import { useWheelConfirm } from '../../../ui/shared/dates/Wheel';
import { CloudSendSheet } from '../../params/shared/CloudSendSheet';
import { useSheet } from '../../strategy/shared/useSheet';
import { ChargeButton, LightPage } from '../chrome';
import { modeText } from '../model';
import type { ChargerParams } from '../useCharger';
import { ChargingTimeGroupRow } from './ChargingTimeGroupCard';
import { collides, isSameGroup, OVERLAP, type Schedule, switchItems, type TimeGroup } from './timeGroups';
import { useGroupEdit } from './useGroupEdit';
import { type ScheduleAccess, useSchedule } from './useSchedule';

declare module '../../../base/routes' {
  interface RouteParams {
    '/charging/timecontrol': ChargerParams;
  }
}

export default function ChargingTimeControl({ route, navigation }: ScreenProps<'/charging/timecontrol'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const toast = useToast();
  const access = useSchedule(route.params);
  const { charger, source } = access;
  const sheet = useSheet<TimeGroup>();
  // The groups as they were read when their switch was moved. Once a group is read otherwise, after an edit or a write, the move is void.
  const [moved, setMoved] = useState<TimeGroup[]>([]);
  const read = source.value?.groups ?? [];
  // Takes the groups as an argument because it is asked twice: for those on screen, and in
  // `confirm` for those that `send` passes in.
  const switchedIn = (groups: readonly TimeGroup[]) => moved.filter((group) => groups.some((now) => isSameGroup(now, group)));
  const withSwitches = (groups: readonly TimeGroup[]) =>
    groups.map((group) => (moved.some((one) => isSameGroup(one, group)) ? { ...group, enabled: !group.enabled } : group));
  const switched = switchedIn(read);
  // The index is enough here, since `switched` holds only moves that still match what was read.
  const isSwitched = ({ groupIndex }: TimeGroup) => switched.some((group) => group.groupIndex === groupIndex);
  const shown = withSwitches(read);
  const isOffline = charger.value?.chargerStatus === 'OFFLINE';

  const flip = (group: TimeGroup) => {
    // Compared with the groups as shown, so moves not yet sent count too. Of two overlapping
    // groups, the one that is on has to be switched off before the other can go on; switching off
    // never collides.
    if (collides({ ...group, enabled: !group.enabled }, shown)) return toast(t(OVERLAP), 'error');
    // A second press takes the move back. A group not yet moved is shown as it was read, so it can
    // be stored as it comes. Building on `switched` also clears out moves that have become void.
    setMoved(isSwitched(group) ? switched.filter(({ groupIndex }) => groupIndex !== group.groupIndex) : [...switched, group]);
  };
  const confirm = () =>
    access.send((now) => {
      // `wanted` is looked up by `groupIndex` below, which relies on `scheduleOf` giving the
      // groups in the order of their indexes.
      const [changed, wanted] = [switchedIn(now), withSwitches(now)];
      // Only moved groups are tested, so an overlap that no move takes part in does not block the
      // write. The callback returns undefined both for a collision and when no move is left, and
      // only the collision gives a message.
      if (!changed.some(({ groupIndex }) => collides(wanted[groupIndex], wanted)))
        return changed.length > 0 ? switchItems(wanted, changed) : undefined;
      toast(t(OVERLAP), 'error');
    });
  // The sheet gets the group as read, not as shown, so a switch that was moved but not sent does
  // not slip into the edit.
  const edit = ({ groupIndex }: TimeGroup) =>
    isNew ? sheet.open(read[groupIndex]) : navigation.navigate('/charging/timecontrollEdit', { ...charger.params, groupIndex });
  const readBack = () => {
    // With the sheet open, the write was an edit and moves of the other group stay pending.
    // Otherwise the switches themselves were sent and their moves are done with.
    if (!sheet.isOpen) setMoved([]);
    sheet.close();
    access.endSending();
    source.refresh();
  };

  return (
    <LightPage>
      <Page
        source={source}
        empty={<Empty text={t('ChargingStationHome.noChargingPile')} />}
        footer={<ChargeButton title={t('confirm')} disabled={!access.canSend || isOffline || switched.length === 0} onPress={confirm} />}
      >
        {({ hasCharger }) => (
          <View style={styles.groups}>
            {shown.map((group) => (
              <ChargingTimeGroupRow
                key={group.groupIndex}
                item={group}
                disabled={isNew && (isOffline || !hasCharger)}
                onPress={() => edit(group)}
                onSwitch={() => flip(group)}
              />
            ))}
          </View>
        )}
      </Page>
      <BottomModal visible={sheet.isOpen} onCancel={sheet.close}>
        {sheet.content && source.value && (
          <SheetForm key={sheet.openings} access={access} schedule={source.value} group={sheet.content} onCancel={sheet.close} />
        )}
      </BottomModal>
      <CloudSendSheet sending={access.sending} onClose={readBack} />
    </LightPage>
  );
}

type FormProps = { access: ScheduleAccess; schedule: Schedule; group: TimeGroup; onCancel: () => void };

/**
 * `useGroupEdit` takes its group on the first render only. The key from `sheet.openings` mounts a
 * new form for a new opening; without it, the times of the previous group would stay on the
 * wheels.
 */
function SheetForm({ access, schedule, group, onCancel }: FormProps) {
  const toast = useToast();
  const { fields, edited, canConfirm, confirm } = useGroupEdit(access, schedule, group);
  const onConfirm = useWheelConfirm(() => confirm(toast));
  // Without a mode that has a text the button is disabled, whereas the classic screen leaves it
  // enabled and explains the refusal in a toast.
  return (
    <>
      {fields}
      <ConfirmBtns
        confirmText="confirm"
        confirmBtnDisabled={!canConfirm || !modeText[edited.chargingModeSelection]}
        onConfirm={onConfirm}
        onCancel={onCancel}
      />
    </>
  );
}

const styles = StyleSheet.create({ groups: { padding: 16, gap: 12 } });
