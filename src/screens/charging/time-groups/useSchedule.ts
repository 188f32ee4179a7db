import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { watchSend } from '../../../core/hooks/watchSend';
import { readRelayed } from '../../../device/link/relay/relay';
import type { SettingListItem } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import type { Sending } from '../../params/shared/useSendSteps';
import { type ChargerParams, throughMaster, useCharger } from '../useCharger';
import { scheduleOf, type TimeGroup } from './timeGroups';

const readSchedule = async (sn: string) => scheduleOf((await readRelayed(sn, ['SN'])).values);

/** A charger's time groups, read from and written to its master. */
export function useSchedule(params: ChargerParams | undefined) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const charger = useCharger(params);
  const [sending, setSending] = useState<Sending>();
  const [isReading, run] = useBusy();
  const read = useAnswer(charger.masterSn, { onFocus: true, load: readSchedule, isHeld: () => true });
  const canSend = !charger.isLocked && !!read.value && !read.hasFailed && !isReading && !sending;
  return {
    charger,
    source: throughMaster(charger, read.hasFailed ? { ...read, value: undefined } : read),
    canSend,
    sending,
    /** Both groups share one word for their switches, so a list is made from what the master holds now. */
    send: (listFrom: (groups: readonly TimeGroup[]) => SettingListItem[] | undefined) =>
      canSend &&
      run(async () => {
        const mayGoOn = watchSend(navigation);
        const now = await readSchedule(charger.masterSn);
        if (!mayGoOn()) return;
        if (!now) return toast(t('sendFail'), 'error');
        const settingList = listFrom(now.groups);
        if (settingList) setSending({ sn: charger.masterSn, settingList });
        else read.ask();
      }),
    endSending: () => setSending(undefined),
  };
}

export type ScheduleAccess = ReturnType<typeof useSchedule>;
