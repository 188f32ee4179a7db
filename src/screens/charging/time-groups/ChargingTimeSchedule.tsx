/*
 * Edits one time group on a screen of its own. The screen reads the schedule itself and takes only
 * the index of the group from the route. `Form` is mounted once the schedule is there, and gets
 * its fields and its confirm step from `useGroupEdit`. Closing the send sheet leaves the screen.
 */
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Failed } from '../../../ui/look/Empty';
import { Loaded } from '../../../ui/look/Loaded';
import { Page } from '../../../ui/look/Page';
import { useToast } from '../../../ui/look/useToast';
import { useWheelConfirm } from '../../../ui/shared/dates/Wheel';
import { CloudSendSheet } from '../../params/shared/CloudSendSheet';
import { ChargeButton, LightPage } from '../chrome';
import type { ChargerParams } from '../useCharger';
import type { Schedule } from './timeGroups';
import { useGroupEdit } from './useGroupEdit';
import { type ScheduleAccess, useSchedule } from './useSchedule';

declare module '../../../base/routes' {
  interface RouteParams {
    '/charging/timecontrollEdit': ChargerParams & { groupIndex: number };
  }
}

/** The classic edit of one time group. */
export default function ChargingTimeSchedule({ route, navigation }: ScreenProps<'/charging/timecontrollEdit'>) {
  const access = useSchedule(route.params);
  // Ends the sending first, then goes back. Nothing is read again here, since the screen is being
  // left.
  const leave = () => {
    access.endSending();
    navigation.goBack();
  };
  // An index other than 1 opens the first group, so `Form` is sure to find its group in the pair
  // that `scheduleOf` builds.
  return (
    <LightPage>
      {/* Opened from the master's schedule: a reply that names no master has failed. */}
      <Loaded source={access.source} empty={<Failed onRetry={access.source.refresh} />}>
        {(schedule) => <Form access={access} schedule={schedule} index={route.params.groupIndex === 1 ? 1 : 0} />}
      </Loaded>
      <CloudSendSheet sending={access.sending} onClose={leave} />
    </LightPage>
  );
}

/**
 * Kept apart from the screen because `useGroupEdit` takes its starting values on the first render,
 * when the schedule has to be loaded already.
 */
function Form({ access, schedule, index }: { access: ScheduleAccess; schedule: Schedule; index: number }) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const { fields, canConfirm, confirm } = useGroupEdit(access, schedule, schedule.groups[index]);
  const onPress = useWheelConfirm(() => confirm(toast));
  return (
    <Page contentStyle={{ padding: 16 }} footer={<ChargeButton title={t('confirm')} disabled={!canConfirm} onPress={onPress} />}>
      {fields}
    </Page>
  );
}
