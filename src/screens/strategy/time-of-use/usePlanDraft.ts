import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { Config } from '../../../base/config';
import type { RouteResults } from '../../../base/routes';
import { isSameData } from '../../../base/values';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useBusy } from '../../../core/hooks/useBusy';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { readPlan } from '../../../device/link/relay/timeOfUse';
import type { SendItem, SendOptions } from '../../../device/send/types';
import { isParamConfigV2 } from '../../../device/settings/features';
import { WORK_MODE } from '../../../device/settings/workModes';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { type StrategyParams, useCanChange } from '../shared/access';
import { useSheet } from '../shared/useSheet';
import { decodePlan, FEW_GROUPS, groupCount, type Plan, planSendList, type ToUPeriodItem } from './plan';
import { useDevicePlan } from './useDevicePlan';

export type ToUManagerParams = StrategyParams & {
  /** Shows the plan and offers nothing. */
  submitDisabled?: boolean;
};

/** The one draft of a plan. The pages above the manager get it handed and give the periods back; only the manager sends. */
export function usePlanDraft(params: ToUManagerParams) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const canChange = useCanChange(params.isShare);
  const { source, device, stored, setPlan } = useDevicePlan(params);
  const sheet = useSheet<SendOptions>();
  const { sn } = device;

  // A draft belongs to the read that it began with: another read, or another device, ends it.
  const [held, setHeld] = useState<{ of: Plan; draft: Plan }>();
  const draft = held && held.of === stored ? held.draft : undefined;
  const plan = draft ?? stored;
  /** The last one that was sent. The cloud tells one verdict for all of them. */
  const sent = useRef<Plan>(undefined);
  const isKnown = useRef(true);
  const [isReading, run] = useBusy();
  const edit = (change: Partial<Plan>) => stored && plan && setHeld({ of: stored, draft: { ...plan, ...change } });
  useReturnedValue<RouteResults['/screens/paramsController/toUManager/edit']>(({ periods }) => edit({ periods }));

  const count = device.value ? groupCount(device.value, Config.HEADER_KEY) : FEW_GROUPS;
  const size = plan?.periods.length ?? 0;
  const isOffered = !!source.value && !params.submitDisabled;
  const canSend = isOffered && canChange && !!draft && size > 0 && size <= count && !source.isRefreshing;
  const refuse = () => toast(t('permission.disable'));
  const openEditor = (curItem?: ToUPeriodItem) => {
    const { isShare, ratedPower } = params;
    if (plan) navigation.navigate('/screens/paramsController/toUManager/edit', { sn, isShare, ratedPower, plan, curItem });
  };

  const handlers = useHandlers({
    setInterval: (interval: number) => edit({ interval }),
    add: () => (canChange ? openEditor() : refuse()),
    open: openEditor,
    manage() {
      if (!canChange) refuse();
      else if (plan) navigation.navigate('/screens/paramsController/toUManager/list', { periods: plan.periods });
    },
    submitToUPlan: () =>
      run(async () => {
        // What goes along with a plan depends on the inverter's floors, which others may have changed.
        const context = canSend ? await device.readNow() : undefined;
        const list = draft && context && planSendList(draft.periods, context, { count, planIds: [1, 2], midnight: '23:59' });
        if (!list) return;
        // The newest series enters the mode with its plan; the others offer this page only once they are in it.
        const entersMode = isParamConfigV2(sn) && Number(context.values.workMode) !== WORK_MODE.timeOfUse;
        const valueName = t('config.station.device.workMode.tou');
        const mode: SendItem[] = entersMode ? [{ settingCode: 'workMode', type: 'workMode', value: WORK_MODE.timeOfUse, valueName }] : [];
        isKnown.current = false;
        const onVerdict = (isTaken: boolean) => {
          isKnown.current = true;
          if (!isTaken || sent.current !== draft) return;
          setPlan(draft);
          // What was edited since is still unsent.
          setHeld((now) => (now && now.draft !== draft ? { ...now, of: draft } : undefined));
        };
        sent.current = draft;
        sheet.open({
          requestSN: device.target,
          isToUTimeRange: true,
          interval: draft.interval,
          settingList: [...mode, ...list],
          onVerdict,
        });
      }),
    async closeSendModal() {
      sheet.close();
      // Nobody knows whether the inverter follows the plan: it is asked, and what was edited stays.
      const now = isKnown.current ? undefined : await readPlan(sn);
      if (now) {
        const read = decodePlan(now);
        setPlan(read);
        setHeld((held) => held && (isSameData(held.draft, read) ? undefined : { ...held, of: read }));
      }
      // The settings that went before the plan may have been written either way.
      device.ask();
    },
  });

  return {
    ...handlers,
    source: { ...source, value: source.value && plan && { device: source.value.device, plan } },
    sheet,
    count,
    isOffered: isOffered && !isReading,
    isReading,
    /** The last period was deleted, and an empty plan cannot be sent. */
    isEmptied: !!draft && size === 0 && !!stored?.periods.length,
    isUnsent: !!draft && (size > 0 || !!stored?.periods.length),
    canAdd: isOffered && !isReading && size < count,
    canSend,
  };
}

export type PlanDraft = ReturnType<typeof usePlanDraft>;
