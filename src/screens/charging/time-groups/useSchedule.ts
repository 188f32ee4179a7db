import { useState } from 'react';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { readRelayed } from '../../../device/link/relay/relay';
import type { SettingListItem } from '../../../device/settings/types';
import type { Sending } from '../../params/shared/useSendSteps';
import { type ChargerParams, throughMaster, useCharger } from '../useCharger';
import { scheduleOf } from './timeGroups';

/** A charger's time groups, read from and written to its master. */
export function useSchedule(params: ChargerParams | undefined) {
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
    endSending: () => setSending(undefined),
  };
}

export type ScheduleAccess = ReturnType<typeof useSchedule>;
