import type { ChargerState, ChargingTimeGroup } from '../../core/cloud/deviceRecords';
import { isTimeOverlap } from '../../device/settings/timeGroups';

type Flag =
  'disabled' | 'showCharing' | 'showNowStart' | 'showNowStop' | 'showScheduleStart' | 'showScheduleStop' | 'showScheduleStopAndCancel';

/** How a state is shown, and which buttons it offers. `disabled` greys the mode cards. */
export type StatusRow = { title: string; color: string; des: string; descColor?: string; opacity?: number } & Partial<Record<Flag, true>>;

const idle = (name: string, des = '') => ({ title: `charging.status.${name}`, color: '#676CC4', des: des && `charging.status.${des}` });
const trouble = (name: string, des: string) => ({ ...idle(name, des), color: '#DA4E51', descColor: '#FE5000', disabled: true }) as const;
const unplugged = { ...idle('notplugged', 'notplugged.des'), disabled: true } as const;
const charging = { ...idle('charging', 'chargin.des'), color: '#61AC62', showCharing: true } as const;

export const ChargeStatus: Record<string, StatusRow | undefined> = {
  CHARGER_NOT_PLUGGED: { ...unplugged, showScheduleStart: true },
  READY_TO_CHARGE: { ...idle('ready'), showNowStart: true, showScheduleStart: true },
  FAULT: { ...trouble('abnormal', 'fault.des'), showScheduleStart: true },
  PAUSED: { ...trouble('paused', 'pausedTip'), showScheduleStart: true },
  OFFLINE: { ...idle('off'), color: '#969696', opacity: 0.4, disabled: true },
  FINISHED: { ...idle('finish', 'finish.des'), disabled: true, showScheduleStart: true },
  CHARGING: { ...charging, showNowStop: true, showScheduleStart: true },
  SCHEDULE: { ...idle('schedule', 'schedule.des'), showNowStart: true, showScheduleStop: true },
  SCHEDULE_CHARGING: { ...charging, showNowStart: true, showScheduleStopAndCancel: true },
  SCHEDULE_FAULT: { ...trouble('abnormal', 'fault.des'), showScheduleStop: true },
  SCHEDULE_PAUSED: { ...trouble('paused', 'pausedTip'), showScheduleStop: true },
  SCHEDULE_CHARGER_NOT_PLUGGED: { ...unplugged, showScheduleStop: true },
};

/** The codes of a time group's mode. */
export const FAST = 2;
export const GREEN = 3;
export const modeText: Record<number, string | undefined> = { [FAST]: 'charging.fastEcoMode', [GREEN]: 'charging.green' };

/** The modes of the tab "charge now", each with the card that it marks. Any other belongs to the schedule. */
export const ChargeMode: Record<string, number | undefined> = { FAST_CHARGE: FAST, STOP_CHARGE: FAST, GREEN_CHARGE: GREEN };
export const modeOfCard = (code: number | undefined) => (code === GREEN ? 'GREEN_CHARGE' : 'FAST_CHARGE');

export const isStandAlone = (reply: ChargerState) => reply.operationMode === 'StandAlone';

const STAND_ALONE_STATES = ['CHARGER_NOT_PLUGGED', 'FINISHED', 'FAULT', 'PAUSED', 'CHARGING', 'READY_TO_CHARGE'];
const SCHEDULED_STATES = ['FAULT', 'CHARGING', 'CHARGER_NOT_PLUGGED'];

/** The key of `ChargeStatus` for a reply. */
export function displayState(reply: ChargerState): string {
  const state = reply.chargerStatus ?? '';
  if (isStandAlone(reply)) return STAND_ALONE_STATES.includes(state) ? state : 'OFFLINE';
  return reply.csRunControlModelEnum === 'SCHEDULE_CHARGE' && SCHEDULED_STATES.includes(state) ? `SCHEDULE_${state}` : state;
}

/** The key of the line under the state. A running charge has one in green mode only. */
export const descriptionOf = (reply: ChargerState) =>
  reply.chargerStatus === 'CHARGING' && reply.csRunControlModelEnum !== 'GREEN_CHARGE'
    ? ''
    : (ChargeStatus[displayState(reply)]?.des ?? '');

export const CHANGE_MODE = 'charging.pop.changeMode';
export const END_SCHEDULE = 'charging.pop.endSchedule';
export const WORK_MODE = 'charging.pop.workModeTips';

/** What is asked, in turn, before a charge starts at once. */
export function startQuestions(status: string, mode: string, workMode: unknown): string[] {
  const aboutWorkMode = workMode === 'GENERAL_MODE' ? [] : [WORK_MODE];
  if (status === 'SCHEDULE') return [END_SCHEDULE, ...aboutWorkMode];
  if (status !== 'SCHEDULE_CHARGING') return aboutWorkMode;
  return [CHANGE_MODE, ...(mode === 'GREEN_CHARGE' ? aboutWorkMode : [])];
}

/** What is asked before the schedule starts, and the key of what stands against it after that. */
export function scheduleQuestions(
  status: string,
  groups: readonly ChargingTimeGroup[],
  workMode: unknown,
): { questions: string[]; refusal?: string } {
  const questions = status === 'CHARGING' ? [CHANGE_MODE] : [];
  if (workMode !== 'GENERAL_MODE' && groups.some((group) => Number(group.chargingModeSelection) === GREEN))
    return { questions: [...questions, WORK_MODE] };
  return {
    questions,
    refusal: isTimeOverlap(groups.map(({ startTime, endTime }) => ({ startTime: startTime ?? '', endTime: endTime ?? '' }))).tip,
  };
}
