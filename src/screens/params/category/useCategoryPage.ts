import { useCallback, useMemo, useState } from 'react';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { ROOT_ORG } from '../../../core/options/tables';
import { useRefusal } from '../../../core/session/rights';
import { isCHARGING_STATION } from '../../../device/identity/deviceTypes';
import { readPlan } from '../../../device/link/relay/timeOfUse';
import { toRegisterNumber } from '../../../device/link/units';
import { settingMap } from '../../../device/settings/catalogue';
import { getCanSetToU } from '../../../device/settings/deviceOptions';
import { groupsFor } from '../../../device/settings/groups';
import { sharedRegisterItems } from '../../../device/settings/sharedRegisters';
import { dealToUResultArr } from '../../../device/settings/timeOfUseFields';
import type { Change, SettingContext } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { type DeviceParams, isSet } from '../deviceParams';
import { cloudPage, cloudSendList, questionAbout } from '../shared/cloudPage';
import { type PageView, pageView, type SettingPage, tidy } from '../shared/editCycle';
import { useCloudDevice } from '../shared/useCloudDevice';
import { useEdits } from '../shared/useEdits';
import { useSendSteps } from '../shared/useSendSteps';
import { useViewer } from '../useViewer';

/** These pages write what was picked on them before they hand it back. */
const WRITTEN_THERE = ['workMode', 'emsDispatchMode'];

/** The cycle of a category through the cloud: read, edit, confirm, write, read again. */
export function useCategoryPage(params: DeviceParams) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const refusal = useRefusal();
  const { isOwner, role, orgCode } = useViewer();
  const device = useCloudDevice({ ...params, through: isCHARGING_STATION(params.sn) ? params.dataLoggerFlag : undefined });
  const { categoryKey = '' } = params;
  const category = typeof categoryKey === 'string' ? categoryKey : categoryKey[0];

  const read = device.value;
  const pageOf = useCallback(
    (read: SettingContext) => cloudPage(groupsFor(categoryKey, { ...read, isOwner }), { ...read, category }),
    [categoryKey, category, isOwner],
  );
  const page = useMemo(() => read && pageOf(read), [read, pageOf]);
  const { view, resets, ...edits } = useEdits(`${device.sn} ${categoryKey}`, page);
  const steps = useSendSteps();
  const [isReading, run] = useBusy();
  /** A change that waits for the user's yes. */
  const [asking, setAsking] = useState<{ text: string; code: string; change: Change; isOpen: boolean }>();

  // Only the floors of a battery depend on the plan.
  const hasFloors = !!page?.groups.some(({ title }) => title === 'socProtectSetting');
  const plan = useAnswer(read && hasFloors && getCanSetToU(read) ? device.sn : undefined, {
    onFocus: true,
    load: async (sn) => {
      const groups = (await readPlan(sn))?.groups;
      return { periods: groups && dealToUResultArr(groups) };
    },
  });

  useReturnedValue<Record<string, Change | undefined>>((result) => {
    for (const [code, picked] of Object.entries(result)) {
      if (!settingMap[code] || !picked || (picked.value ?? '') === '') continue;
      if (!WRITTEN_THERE.includes(code)) edits.change(code, picked);
      else {
        // What the tabs had chosen is older than this.
        if (read) edits.change('workMode', { value: toRegisterNumber('workMode', read.values.workMode) });
        device.readBack();
      }
    }
  });

  const isOnline = params.status !== 'OFFLINE';
  const isShare = isSet(params.isShare);
  const canSend = !!view?.canSend && isOnline && !isShare && !device.isRefreshing;

  const handlers = useHandlers({
    change(code: string, change: Change) {
      const text = view && questionAbout(code, change, view.context);
      if (text) setAsking({ text, code, change, isOpen: true });
      else edits.change(code, change);
    },
    answer(isYes: boolean) {
      if (!asking) return;
      if (isYes) edits.change(asking.code, asking.change);
      setAsking({ ...asking, isOpen: false });
    },
    refresh() {
      edits.reset();
      return device.refresh();
    },
    submit() {
      if (!page || !view || !canSend) return;
      if (refusal) return toast(t(refusal));
      const needsPassword = category === 'gridControll' && isSet(params.australiaDevice) && orgCode !== ROOT_ORG;
      const start = (page: SettingPage, { context, canSend }: PageView) =>
        canSend && steps.start(context, cloudSendList(page, context, plan.value?.periods), { sn: device.target, needsPassword });
      if (sharedRegisterItems(view.context).length === 0) return start(page, view);
      run(async () => {
        // Their register is written whole, so it is made from what the device holds now.
        const now = await device.readNow();
        const page = now && pageOf(now);
        if (page) start(page, pageView(page, tidy(page, view.context.changes ?? {})));
      });
    },
    closeSheet() {
      steps.end();
      edits.reset();
      device.readBack();
    },
  });

  return {
    ...handlers,
    source: { ...device, value: view, refresh: handlers.refresh },
    resets,
    steps,
    asking,
    canSend,
    isReading,
    isOwner,
    isOnline,
    isShare,
    isVisitor: role === 'VISITOR',
  };
}
