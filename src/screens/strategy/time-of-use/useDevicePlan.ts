import { type Loadable, useAnswer } from '../../../core/hooks/useAnswer';
import { readPlan } from '../../../device/link/relay/timeOfUse';
import type { SettingContext } from '../../../device/settings/types';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import type { StrategyParams } from '../shared/access';
import { decodePlan, type Plan } from './plan';

/** An inverter and the plan that it holds. A push replaces the whole plan, so there is no value until both have been read. */
export function useDevicePlan(params: StrategyParams) {
  const device = useCloudDevice(params);
  const plan = useAnswer(device.sn || undefined, {
    // Another plan ends the draft.
    isHeld: () => true,
    async load(sn) {
      const read = await readPlan(sn);
      return read && decodePlan(read);
    },
  });
  const hasFailed = device.hasFailed || plan.hasFailed;
  const source: Loadable<{ device: SettingContext; plan: Plan }> = {
    value: device.value && plan.value && { device: device.value, plan: plan.value },
    hasFailed,
    isWaiting: !hasFailed && (device.isWaiting || plan.isWaiting),
    isRefreshing: device.isRefreshing || plan.isRefreshing,
    async refresh() {
      await Promise.all([device.refresh(), plan.refresh()]);
    },
  };
  return { source, device, stored: plan.value, setPlan: plan.set };
}
