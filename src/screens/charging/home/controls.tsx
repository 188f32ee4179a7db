/*
 * Draws what the user operates to charge a car: two tabs that switch between charging at once and
 * charging by schedule, and a panel of controls for each. Both panels look `status` up in
 * `ChargeStatus`, and the flags of the row found decide which buttons appear. A start button hands
 * its questions to `ask` together with the action to run, while a stop button calls its action
 * directly. The chosen mode is held by `ChargeActions`, so the tabs and the mode cards work from
 * the same choice.
 */
import { Pressable, View } from 'react-native';
import { listOf } from '../../../base/lists';
import { navigate } from '../../../base/navigationRef';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { Loading } from '../../../ui/look/Busy';
import { Card } from '../../../ui/look/Card';
import { lookStyles } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ChargeButton } from '../chrome';
import { ChargeMode, ChargeStatus, modeOfCard, scheduleQuestions, startQuestions } from '../model';
import { ChargeModeCards } from '../modes/ChargeModeCards';
import { ChargingTimeGroupCard } from '../time-groups/ChargingTimeGroupCard';
import { type Charger, POLL } from '../useCharger';
import { useQuestions } from '../useQuestions';
import type { ChargeActions } from './useChargeActions';

/**
 * An empty `status` makes the mode cards inactive; one that has no row in `ChargeStatus` gives
 * neither panel a start or stop button.
 */
export type ControlProps = { charger: Charger; actions: ChargeActions; status: string };

export function ChargeTypeTabs({ actions: { mode, serverMode, choose } }: { actions: ChargeActions }) {
  const { t } = useI18nFormat();
  const isClassic = useLook() === 'classic';
  const styles = useStyles();
  const tab = (isNow: boolean, title: string) => {
    // `ChargeMode` lists only the modes of charging at once, so `SCHEDULE_CHARGE` gives undefined
    // and marks the schedule tab, while `STOP_CHARGE` gives 2 and marks the other.
    const isActive = isNow === !!ChargeMode[mode];
    // The classic pair is one switch: either half flips it.
    const leadsToNow = isClassic ? mode === 'SCHEDULE_CHARGE' : isNow;
    // The way back to charging at once starts from the server's mode, not from the last choice:
    // `GREEN_CHARGE` stays green, while `SCHEDULE_CHARGE` has no card code and becomes
    // `FAST_CHARGE`.
    return (
      <Pressable
        accessibilityRole="tab"
        aria-selected={isActive}
        onPress={() => choose(leadsToNow ? modeOfCard(ChargeMode[serverMode]) : 'SCHEDULE_CHARGE')}
        style={styles.tab}
      >
        <Text kind="title" style={[styles.centred, !isActive && styles.inactive]}>
          {t(title)}
        </Text>
        <View style={[styles.bar, !isActive && styles.unseen]} />
      </Pressable>
    );
  };
  return (
    <View style={styles.tabs}>
      {tab(true, 'charging.chargingNow')}
      {tab(false, 'charging.charginSchedule')}
    </View>
  );
}

export function ChargeNowControl({ charger, actions, status }: ControlProps) {
  const { t } = useI18nFormat();
  const { ask, dialog } = useQuestions();
  const row = ChargeStatus[status];
  const { mode } = actions;
  // The questions depend on the state: with `SCHEDULE` and a work mode other than `GENERAL_MODE`
  // they are `END_SCHEDULE`, then `WORK_MODE`; with `READY_TO_CHARGE` and `GENERAL_MODE` the list
  // is empty.
  const start = () => ask(startQuestions(status, mode, charger.value?.inverterWorkMode), () => actions.start(mode));
  return (
    <>
      <ChargeModeCards
        isHome
        chosen={ChargeMode[mode]}
        isInactive={!status || row?.disabled}
        onChoose={(code) => actions.choose(modeOfCard(code))}
      />
      {row?.showNowStart && <ChargeButton title={t('charging.startCharging')} disabled={charger.isLocked} onPress={start} />}
      {row?.showNowStop && <ChargeButton title={t('charging.stopCharging')} disabled={charger.isLocked} onPress={actions.stop} />}
      {dialog}
    </>
  );
}

/**
 * The length of this list also caps how many time groups are kept, so the cards and the overlap
 * check cover the same groups.
 */
const SLOTS = [0, 1];

export function ChargeScheduleControl({ charger, actions, status }: ControlProps) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const styles = useStyles();
  const toast = useToast();
  const { ask, dialog } = useQuestions();
  const enabled = useAnswer(charger.sn, {
    every: POLL,
    load: async (sn, { hadFailed }) =>
      listOf(await DeviceApi.getChargingTimeArray({ sn }, hadFailed)).filter(({ timeEnable }) => timeEnable),
  });
  // This return must stay below the hooks, which have to run in the same order on every render.
  if (enabled.isWaiting) return <Loading />;

  // Disabled groups were dropped in `load`, before this cut: of off, on, on, both enabled groups
  // remain. Without an answer the list is empty.
  const groups = enabled.value?.slice(0, SLOTS.length) ?? [];
  const row = ChargeStatus[status];
  const open = () => navigate('/charging/timecontrol', charger.params);
  const start = () => {
    // A refusal is shown only after the questions, as an error toast in place of the reservation
    // request.
    const { questions, refusal } = scheduleQuestions(status, groups, charger.value?.inverterWorkMode);
    ask(questions, () => (refusal ? toast(t(refusal), 'error') : actions.reserve()));
  };
  // Takes a translation key, unlike `ChargeButton`, which gets the finished text.
  const button = (title: string, onPress: () => void) => <ChargeButton title={t(title)} disabled={charger.isLocked} onPress={onPress} />;
  // The new look draws both slots and passes an empty item for a free one. The classic look draws
  // filled slots only, or the prompt card when there are none.
  return (
    <>
      {isNew || groups.length > 0 ? (
        <View style={styles.groups}>
          {SLOTS.map((slot) => (isNew || groups[slot]) && <ChargingTimeGroupCard key={slot} item={groups[slot] ?? {}} onPress={open} />)}
        </View>
      ) : (
        <Card onPress={open} style={styles.flush} contentStyle={styles.prompt}>
          <CustomIcon name="icon_app_schedule-add_44" size={40} color="#ccc" />
          <Text kind="label">{t('charging.settime')}</Text>
        </Card>
      )}
      {groups.length > 0 && row?.showScheduleStart && button('charging.startSchedule', start)}
      {row?.showScheduleStopAndCancel && button('charging.stopandcancel', actions.stop)}
      {row?.showScheduleStop && button('charging.cancelSchedule', actions.stop)}
      {dialog}
    </>
  );
}

/**
 * An inactive tab keeps its bar at zero opacity, so the layout does not move when the selection
 * changes.
 */
const useStyles = lookStyles((colors, look) => ({
  tabs: { flexDirection: 'row', gap: 10 },
  tab: { flex: 1, alignItems: 'center', justifyContent: 'space-between', gap: 6, paddingTop: 8 },
  centred: { textAlign: 'center' },
  inactive: look === 'new' ? { opacity: 0.4 } : { color: '#969696' },
  bar: { width: 24, height: 3, borderRadius: 2, backgroundColor: look === 'new' ? colors.accent : '#676CC4' },
  unseen: { opacity: 0 },
  groups: { gap: 8 },
  flush: { margin: 0 },
  prompt: { height: 142, alignItems: 'center', justifyContent: 'center', gap: 8 },
}));
