import { useState } from 'react';
import { Config } from '../../../base/config';
import { userMap } from '../../../base/perUser';
import { isSameData } from '../../../base/values';
import { useBusy } from '../../../core/hooks/useBusy';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { usePolling } from '../../../core/hooks/usePolling';
import { readPlan } from '../../../device/link/relay/timeOfUse';
import type { SendOptions } from '../../../device/send/types';
import type { Change } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import { type StrategyParams, useCanChange } from '../shared/access';
import { useSheet } from '../shared/useSheet';
import type { Span } from '../time-of-use/dayTime';
import { addTip, decodePlan, FEW_GROUPS, groupCount, planSendList, splitTimeRange, type ToUPeriodItem } from '../time-of-use/plan';
import { usePeriodForm } from '../time-of-use/usePeriodForm';
import { currentSlot, type DaySpan, isOver, slotLength } from './instantTimes';

export type InstantControlParams = StrategyParams & {
  /** The granularity of the station's prices: "MINUTE_15" or "MINUTE_60". */
  dynamicInterval?: string;
};

const GENERAL_MODE = { toUWorkMode: 1025, fields: {} };

/** Controls that the inverter may still take, by its serial number: a later one must not remove them. */
const inDoubt = userMap<string, (ToUPeriodItem & DaySpan)[]>();

function useCurrentSlot(interval: number, zone: string | null | undefined) {
  const [slot, setSlot] = useState(() => currentSlot(new Date(), interval, zone));
  usePolling(() => {
    const now = currentSlot(new Date(), interval, zone);
    setSlot((held) => (isSameData(held, now) ? held : now));
  }, 1000);
  return slot;
}

/** Forces one period into the plan that intelligent mode keeps on the inverter. */
export function useInstantControl(params: InstantControlParams) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const canChange = useCanChange(params.isShare);
  const device = useCloudDevice(params);
  const { sn } = device;
  const sheet = useSheet<SendOptions>();
  const [isReading, run] = useBusy();
  const interval = slotLength(params.dynamicInterval);
  const slot = useCurrentSlot(interval, params.timeZone);
  const [chosen, setChosen] = useState<DaySpan>();
  const span = chosen && !isOver(chosen, slot) ? chosen : slot;
  /** The last push that the inverter has taken. Any change makes it possible to send it again. */
  const [taken, setTaken] = useState<ToUPeriodItem>();

  const push = (period: ToUPeriodItem) =>
    run(async () => {
      // The cloud plans anew by itself, and other phones send controls too.
      const [plan, now] = await Promise.all([readPlan(sn), device.readNow()]);
      if (!now) return;
      if (!plan) return toast(t('sendFail'), 'error');
      const control = { ...period, day: slot.day };
      const controls = [...(inDoubt.get(sn) ?? []).filter((earlier) => !isOver(earlier, slot)), control];
      const periods = controls.reduce((merged, { day, ...forced }) => splitTimeRange(merged, forced), [...decodePlan(plan).periods]);
      const count = interval === 15 ? groupCount(now, Config.HEADER_KEY) : FEW_GROUPS;
      const settingList = planSendList(periods, now, { count, planIds: [1], midnight: '24:00' });
      if (!settingList) return toast(addTip(count));
      inDoubt.set(sn, controls);
      const onVerdict = (isTaken: boolean) => {
        const held = inDoubt.get(sn) ?? [];
        // The plan that was taken has the earlier ones in it; a failure, perhaps before anything was pushed, says nothing of them.
        inDoubt.set(sn, isTaken ? held.slice(held.indexOf(control) + 1) : held.filter((one) => one !== control));
        if (isTaken) setTaken(period);
      };
      sheet.open({ requestSN: device.target, isToUTimeRange: true, forDynamic: true, interval, settingList, onVerdict });
    });
  const form = usePeriodForm({ device: device.value, opening: GENERAL_MODE, span, save: push });
  const { change } = useHandlers({
    change(code: string, made: Change) {
      setTaken(undefined);
      form.change(code, made);
    },
  });

  return {
    source: { ...device, value: form.view },
    form: { ...form, change },
    time: {
      span,
      interval,
      earliest: slot.start,
      onChange(picked: Span) {
        setTaken(undefined);
        setChosen({ ...picked, day: slot.day });
      },
    },
    sheet,
    isReading,
    canSend: canChange && !!form.period && !isSameData(form.period, taken) && !device.isRefreshing,
    closeSendModal() {
      sheet.close();
      device.ask();
    },
  };
}
