import { useState } from 'react';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { readRelayed } from '../../../device/link/relay/relay';
import type { SettingListItem } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import type { SendResult } from '../../../ui/send/types';
import type { Sending } from '../../params/shared/useSendSteps';
import { type ChargerParams, throughMaster, useCharger } from '../useCharger';
import { scheduleOf } from './timeGroups';

/** A charger's time groups, read from and written to its master. */
export function useSchedule(params: ChargerParams | undefined) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const charger = useCharger(params);
  const [sending, setSending] = useState<Sending>();
  const [isStale, setStale] = useState(false);
  const read = useAnswer(charger.masterSn, {
    onFocus: true,
    async load(sn) {
      setStale(true);
      const { values } = await readRelayed(sn, ['SN']);
      setStale(false);
      return scheduleOf(values);
    },
  });
  // Both groups share one word, so only a fresh read may be built on.
  const canSend = !charger.isLocked && !!read.value && !read.hasFailed && !isStale && !sending;
  return {
    charger,
    source: throughMaster(charger, read.hasFailed ? { ...read, value: undefined } : read),
    canSend,
    sending,
    send: (settingList: SettingListItem[]) => canSend && setSending({ sn: charger.masterSn, settingList }),
    endSending({ resultMap }: SendResult) {
      // An edit has no row for the enable word: all its rows can succeed while the group stays off.
      const hasRow = sending?.settingList.some(({ dontSend }) => dontSend);
      if (!hasRow && resultMap.cpchargeenable === 0) toast(t('operate.fail'), 'error');
      setSending(undefined);
    },
  };
}

export type ScheduleAccess = ReturnType<typeof useSchedule>;
