import dayjs from 'dayjs';
import { useRef, useState } from 'react';
import { StationApi } from '../../../../core/cloud/stationApi';
import { useAnswer } from '../../../../core/hooks/useAnswer';
import { getPriceSourceSetting, perKWh, slotMinutes } from '../sources';
import { calcMarkValue, slotsOf } from './curve';

/** By the phone's clock. */
export const dayFromToday = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');

async function handleQuery({ sn, date }: { sn: string; date: string }) {
  const [stored, strategy] = await Promise.all([
    StationApi.GetDynamicSetting(sn, date === dayFromToday(0) ? '' : date),
    StationApi.GetElectricStrategy(sn, date),
  ]);
  const [setting, curve] = [stored ?? {}, strategy ?? {}];
  const slots = slotsOf(curve, slotMinutes(setting));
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
  const [date, setDate] = useState(() => dayFromToday(0));
  const day = useAnswer(sn ? { sn, date } : undefined, { onFocus: true, load: handleQuery });
  // The record of another day tells whether the strategy ran then.
  const usingToday = useRef<boolean>(undefined);
  if (day.value && date === dayFromToday(0)) usingToday.current = !!day.value.setting.using;
  return { date, setDate, day, isUsing: usingToday.current ?? !!day.value?.setting.using };
}
