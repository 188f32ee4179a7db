import { useNavigation } from '@react-navigation/native';
import { useCallback, useMemo, useState } from 'react';
import { useReturnedValue } from '../../../core/hooks/returnValue';
import { useBusy } from '../../../core/hooks/useBusy';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { watchSend } from '../../../core/hooks/watchSend';
import { ROOT_ORG } from '../../../core/options/tables';
import { useRefusal } from '../../../core/session/rights';
import { isCHARGING_STATION } from '../../../device/identity/deviceTypes';
import { readPlan } from '../../../device/link/relay/timeOfUse';
import { toRegisterNumber } from '../../../device/link/units';
import type { SendResult } from '../../../device/send/types';
import { settingMap } from '../../../device/settings/catalogue';
import { getCanSetToU } from '../../../device/settings/deviceOptions';
import { groupsFor } from '../../../device/settings/groups';
import { dealToUResultArr } from '../../../device/settings/timeOfUseFields';
import { changesFloor } from '../../../device/settings/transfer';
import type { Change, Changes, SettingContext } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { type DeviceParams, isSet } from '../deviceParams';
import { cloudPage, cloudSendList, questionAbout } from '../shared/cloudPage';
import { lacksRow, pageView, remade, type SettingPage } from '../shared/editCycle';
import { listFor, noteResult, withUnconfirmed } from '../shared/unconfirmed';
import { useCloudDevice } from '../shared/useCloudDevice';
import { useEdits } from '../shared/useEdits';
import { useSendSteps } from '../shared/useSendSteps';
import { useViewer } from '../useViewer';

/** These pages write what was picked on them before they hand it back. */
const WRITTEN_THERE = ['workMode', 'emsDispatchMode'];

/** What the user would have been asked about a change, had the device been then as it is now. */
const newQuestions = (now: SettingContext, before: SettingContext) =>
  Object.entries(now.changes ?? {}).flatMap(([code, change]) => {
    const question = change && questionAbout(code, change, now);
    return question && question !== questionAbout(code, change, before) ? [question] : [];
  });

/** Only the floors of a battery depend on the time-of-use plan, also one that is left to confirm. */
const needsPlan = (page: SettingPage, changes: Changes, device: SettingContext) =>
  changesFloor(listFor(page, changes, () => []).context) && getCanSetToU(device);

/** The cycle of a category through the cloud: read, edit, confirm, write, read again. */
export function useCategoryPage(params: DeviceParams) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const refusal = useRefusal();
  const { isOwner, role, orgCode } = useViewer();
  const device = useCloudDevice({ ...params, through: isCHARGING_STATION(params.sn) ? params.dataLoggerFlag : undefined });
  const { categoryKey = '' } = params;
  const category = typeof categoryKey === 'string' ? categoryKey : categoryKey[0];

  const read = device.value;
  const pageKey = `${device.target} ${categoryKey}`;
  const pageOf = useCallback(
    (read: SettingContext) => withUnconfirmed(pageKey, cloudPage(groupsFor(categoryKey, { ...read, isOwner }), { ...read, category })),
    [pageKey, categoryKey, category, isOwner],
  );
  const page = useMemo(() => read && pageOf(read), [read, pageOf]);
  const { view, resets, ...edits } = useEdits(`${device.sn} ${categoryKey}`, page);
  const steps = useSendSteps();
  const [isReading, run] = useBusy();
  /** A change that waits for the user's yes. */
  const [asking, setAsking] = useState<{ text: string; code: string; change: Change; isOpen: boolean }>();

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
    async refresh() {
      if (isReading) return;
      edits.reset();
      await device.refresh();
    },
    submit() {
      if (!read || !page || !view || !canSend) return;
      if (refusal) return toast(t(refusal));
      const needsPassword = category === 'gridControll' && isSet(params.australiaDevice) && orgCode !== ROOT_ORG;
      run(async () => {
        const mayGoOn = watchSend(navigation);
        const planOnItsWay = needsPlan(page, view.context.changes ?? {}, read) ? readPlan(device.sn) : undefined;
        // Others may have changed what goes along with these changes, or forbids them.
        const now = await device.readNow();
        if (!now) return;
        const latest = pageOf(now);
        const sent = pageView(latest, remade(latest, page, view.context.changes ?? {}));
        if (!sent.canSend || lacksRow(sent, view)) return toast(t('paramsSetting.changedMeanwhile'), 'error');
        const changes = sent.context.changes ?? {};
        const plan = needsPlan(latest, changes, now) ? (await (planOnItsWay ?? readPlan(device.sn)))?.groups : undefined;
        if (!mayGoOn()) return;
        const { context, list } = listFor(latest, changes, (context) => cloudSendList(latest, context, plan && dealToUResultArr(plan)));
        steps.start(context, list, { sn: device.target, needsPassword, questions: newQuestions(context, view.context) });
      });
    },
    closeSheet(result: SendResult) {
      noteResult(pageKey, steps.sending, result);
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
