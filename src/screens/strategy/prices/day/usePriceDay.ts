/*
 * Loads the price settings and the price curve of one day, and keeps track of which day is shown.
 * A change of inverter or date gives a new query, and its answer carries slots, unit and
 * thresholds that belong together.
 */
import { useRef, useState } from 'react';
import { StationApi } from '../../../../core/cloud/stationApi';
import { useAnswer } from '../../../../core/hooks/useAnswer';
import { useStationToday } from '../../../../ui/charts/history/period';
import { getPriceSourceSetting, perKWh, slotMinutes } from '../sources';
import { calcMarkValue, slotsOf } from './curve';

async function handleQuery({ sn, date, isToday }: { sn: string; date: string; isToday: boolean }) {
  const [stored, strategy] = await Promise.all([
    StationApi.GetDynamicSetting(sn, isToday ? '' : date),
    StationApi.GetElectricStrategy(sn, date),
  ]);
  const [setting, curve] = [stored ?? {}, strategy ?? {}];
  const slots = slotsOf(curve, slotMinutes(setting));
  // Asked for only when the day has no slots. A failure here becomes null, whereas a failure of
  // the two requests above fails the whole load.
  const command = slots.length === 0 && (await StationApi.GetCommonCmd(sn).catch(() => null));
  return {
    setting,
    curve,
    slots,
    unit: curve.profileUnit || perKWh(setting.unit || getPriceSourceSetting({ ...setting, key: 'unit' })),
    thresholds: calcMarkValue(slots, setting.advancedDynamicSetting),
    commonCmd: { 53077: typeof command === 'string' ? command : undefined },
  };
}
export type PriceDay = Awaited<ReturnType<typeof handleQuery>>;

export function usePriceDay(sn: string) {
  const today = useStationToday();
  // Undefined stands for today, so a page left on today moves on with the station's date.
  const [picked, setPicked] = useState<string>();
  const date = picked ?? today;
  const isToday = date === today;
  const day = useAnswer(sn ? { sn, date, isToday } : undefined, { onFocus: true, load: handleQuery });
  // The record of another day tells whether the strategy ran then.
  const usingToday = useRef<boolean>(undefined);
  // Written while today is shown and kept when another day is picked; until it is known, the shown
  // day's own record decides.
  if (day.value && isToday) usingToday.current = !!day.value.setting.using;
  const setDate = (next: string) => setPicked(next === today ? undefined : next);
  return { date, today, setDate, day, isUsing: usingToday.current ?? !!day.value?.setting.using };
}
