/*
 * Edits one period of a plan and hands the full new list of periods back to the screen below. The
 * time lives in this screen, because another screen picks it and returns it; mode and fields live
 * in usePeriodForm, which gets that time and calls save with the finished period. Deleting skips
 * the form and hands back the other periods.
 */
import { useState } from 'react';
import type { RouteResults, ScreenProps } from '../../../base/routes';
import { returnBelow, useReturnedValue } from '../../../core/hooks/returnValue';
import { useI18nFormat } from '../../../i18n';
import { useHeaderAction } from '../../../navigation/useHeaderAction';
import { usePageTitle } from '../../../navigation/usePageTitle';
import { Button } from '../../../ui/look/Button';
import { Page } from '../../../ui/look/Page';
import { useToast } from '../../../ui/look/useToast';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import { type StrategyParams, useCanChange } from '../shared/access';
import { ValueRow } from '../shared/ValueRow';
import { type Span, spanText } from './dayTime';
import { LowSocQuestion, PeriodFields } from './PeriodFields';
import { NO_PLAN, type Plan, type ToUPeriodItem, withPeriod } from './plan';
import { usePeriodForm } from './usePeriodForm';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/toUManager/edit': (StrategyParams & { plan?: Plan; curItem?: ToUPeriodItem }) | undefined;
  }
  // The result is the whole list and not just the edited period, so the receiver can replace its
  // periods in one step.
  interface RouteResults {
    '/screens/paramsController/toUManager/edit': Pick<Plan, 'periods'>;
  }
}

const handBack = returnBelow<'/screens/paramsController/toUManager/edit'>;

/** Adds a period to the draft of a plan, or changes or deletes one. Nothing is sent from here. */
export default function ToUPeriodEdit({ route, navigation }: ScreenProps<'/screens/paramsController/toUManager/edit'>) {
  // What remains after plan and curItem are the parameters that identify the device and its
  // sharing.
  const { plan = NO_PLAN, curItem, ...params } = route.params ?? {};
  const { t } = useI18nFormat();
  const toast = useToast();
  const canChange = useCanChange(params.isShare);
  const device = useCloudDevice(params);
  // The edited period is left out so that it does not block its own time in the picker. For a new
  // period nothing is left out.
  const others = plan.periods.filter(({ id }) => id !== curItem?.id);

  const [span, setSpan] = useState<Span | undefined>(curItem);
  // The picker can return undefined when no slot is selected; the row then asks for a time again.
  useReturnedValue<RouteResults['/screens/paramsController/toUManager/timeRange']>(({ timeRange }) => setSpan(timeRange));
  const pickSpan = () =>
    navigation.navigate('/screens/paramsController/toUManager/timeRange', { timeRange: span, interval: plan.interval, others });

  // A new period opens without a mode and with no fields. On saving, the id is written last: an
  // edited period keeps its id, and a new one goes to withPeriod with an undefined id.
  const form = usePeriodForm({
    device: device.value,
    opening: curItem ?? { fields: {} },
    span,
    save: (period) => handBack({ periods: withPeriod(plan.periods, { ...period, id: curItem?.id }) }),
  });

  // The action exists only for an existing period. It stays visible without permission and then
  // explains itself with a toast.
  useHeaderAction(!!curItem && 'delete', () => (canChange ? handBack({ periods: others }) : toast(t('permission.disable'))));
  usePageTitle(curItem && 'toU.editPeriod');

  const timeRow = <ValueRow title="start.time.frame" text={span ? spanText(span) : t('base.pleaseSelect')} onPress={pickSpan} />;
  // The page waits for the view of the form, not just for the device. The button needs both a
  // complete period and the permission to change.
  return (
    <>
      <Page
        source={{ ...device, value: form.view }}
        hasFields
        footer={<Button title={t('base.affirm')} disabled={!form.period || !canChange} onPress={form.confirm} />}
      >
        {(view) => <PeriodFields view={view} timeRow={timeRow} onChange={form.change} />}
      </Page>
      <LowSocQuestion {...form.question} />
    </>
  );
}
