import { useState } from 'react';
import { Config } from '../../../base/config';
import { useToast } from '../../../ui/look/useToast';
import type { SendOptions, SendResult } from '../../../ui/send/types';
import { type StrategyParams, useCanChange } from '../shared/access';
import { useSheet } from '../shared/useSheet';
import { addTip, FEW_GROUPS, groupCount, type Plan, planSendList, splitTimeRange, type ToUPeriodItem } from '../time-of-use/plan';
import { useDevicePlan } from '../time-of-use/useDevicePlan';
import { usePeriodForm } from '../time-of-use/usePeriodForm';
import { currentSlot, slotLength } from './instantTimes';

export type InstantControlParams = StrategyParams & {
  /** The granularity of the station's prices: "MINUTE_15" or "MINUTE_60". */
  dynamicInterval?: string;
};

const GENERAL_MODE = { toUWorkMode: 1025, fields: {} };

/** Forces one period into the plan that intelligent mode keeps on the inverter. */
export function useInstantControl(params: InstantControlParams) {
  const toast = useToast();
  const canChange = useCanChange(params.isShare);
  const { source, device, setPlan } = useDevicePlan(params);
  const sheet = useSheet<SendOptions>();
  const interval = slotLength(params.dynamicInterval);
  const [slot] = useState(() => currentSlot(new Date(), interval));
  const [span, setSpan] = useState(slot);
  const [pushed, setPushed] = useState<{ period: ToUPeriodItem; plan: Plan; isTaken?: boolean }>();

  const push = (period: ToUPeriodItem) => {
    if (!source.value || !canChange) return;
    const periods = splitTimeRange(source.value.plan.periods, period);
    const count = interval === 15 ? groupCount(source.value.device, Config.HEADER_KEY) : FEW_GROUPS;
    const settingList = planSendList(periods, source.value.device, { count, planIds: [1], midnight: '24:00' });
    if (!settingList) return toast(addTip(count));
    setPushed({ period, plan: { periods, interval } });
    sheet.open({ requestSN: device.target, isToUTimeRange: true, forDynamic: true, interval, settingList });
  };
  const form = usePeriodForm({ device: source.value?.device, opening: GENERAL_MODE, span, save: push });
  const isOnDevice = !!pushed?.isTaken && JSON.stringify(pushed.period) === JSON.stringify(form.period);

  return {
    source: { ...source, value: form.view },
    form,
    time: { span, interval, earliest: slot.start, onChange: setSpan },
    sheet,
    canSend: canChange && !!form.period && !isOnDevice && !source.isRefreshing,
    closeSendModal({ isPlanTaken }: SendResult) {
      sheet.close();
      device.ask();
      if (!pushed || !isPlanTaken) return;
      setPlan(pushed.plan);
      setPushed({ ...pushed, isTaken: true });
    },
  };
}
