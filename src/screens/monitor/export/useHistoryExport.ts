/*
 * Holds the chosen fields and dates of an export and sends the order. The screen changes them
 * through boxOf and setRange, then calls submit, which checks both before it reaches the cloud.
 */
import { useState } from 'react';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useI18nFormat } from '../../../i18n';
import { useStationToday } from '../../../ui/charts/history/period';
import { useToast } from '../../../ui/look/useToast';
import type { HistoryField, HistoryFieldGroup } from '../shared/historyFields';
import type { DayRange } from './ExportDateRange';
import { tickedKeys, tickOf, toggle } from './selection';

export type ExportParams = { sn: string; otherKeys?: HistoryField[]; otherParamOptions?: HistoryFieldGroup[] };

export function useHistoryExport({ sn, otherKeys = [], otherParamOptions: groups = [] }: ExportParams) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const today = useStationToday();
  // Stays undefined until a range is picked, so the default follows today when that changes
  // between renders.
  const [picked, setRange] = useState<DayRange>();
  const range = picked ?? [today, today];
  // The route's otherKeys are ticked at first; the initialiser runs on the first render only.
  const [ticked, setTicked] = useState(() => otherKeys.map(({ key }) => key));
  const [isOrdered, setOrdered] = useState(false);
  const [isBusy, run] = useBusy();
  const all = groups.flatMap(({ options }) => options);
  // A ticked key that no group lists is neither counted nor sent.
  const typeIds = tickedKeys(ticked, all);
  const [beginDate, endTDate] = range;

  function submit() {
    if (typeIds.length === 0) return toast(t('paramsSelect.minChoose'));
    if (!beginDate || !endTDate) return toast(t('please.Select') + t('start.time.frame'));
    // The note opens only after the request has resolved, so a rejected one leaves isOrdered
    // false.
    run(async () => {
      await DeviceApi.exportParams({ beginDate, endTDate, sn, typeIds });
      setOrdered(true);
    });
  }
  /** What the check box of some fields shows and does. */
  const boxOf = (fields: HistoryField[]) => ({ tick: tickOf(ticked, fields), onPress: () => setTicked((now) => toggle(now, fields)) });
  return {
    groups,
    all,
    count: typeIds.length,
    boxOf,
    today,
    range,
    setRange,
    submit,
    isBusy,
    isOrdered,
    closeNote: () => setOrdered(false),
  };
}
