/*
 * Charts the running parameters of one device, with a picker for the fields. Three loads work
 * together: the default fields, the menu of all fields, and the chart, which can start only once
 * the defaults or a choice supply keys. The hook folds their loading and failure states into one
 * history object, so the chart card needs to know of one source only.
 */
import { useMemo, useState } from 'react';
import { navigate } from '../../../base/navigationRef';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { FieldPicker } from '../../../ui/charts/history/controls';
import { HistoryCard } from '../../../ui/charts/history/HistoryCard';
import { DAYS_ONLY } from '../../../ui/charts/history/period';
import { useHistory } from '../../../ui/charts/history/useHistory';
import type { FieldSource } from './historyFields';

type Props = { sn: string; source: FieldSource; today?: string };

function useRunningParams({ sn, source, today }: Props) {
  const defaults = useAnswer(sn, { load: source.defaults });
  const menu = useAnswer(sn, { load: source.menu });
  const [chosen, choose] = useState<string[]>();
  // Undefined means not known yet, an empty list means there are none. `??` keeps the two apart:
  // the first waits for the defaults, the second hides the section.
  const keys = chosen ?? defaults.value;
  // Keeps the same object while the keys are the same, so that a plain render doesn't look like
  // new rules.
  const rules = useMemo(() => ({ fields: keys }), [keys]);
  const history = useHistory(!!keys?.length && { sn, keys }, {
    load: (subject, { date }) => source.chart(subject.sn, date, subject.keys),
    periods: DAYS_ONLY,
    rules,
    today,
  });
  const groups = menu.value ?? [];
  // The menu is fetched again only after a failure. Opening the picker and refreshing the chart
  // both call this.
  const mendMenu = () => void (menu.hasFailed && menu.refresh());
  // Until there are fields, what the chart waits for is the default ones.
  const { hasFailed, isRefreshing, isWaiting } = defaults;
  // While a failed load of the defaults is being retried, it counts as loading and not as failed.
  const awaited = keys ? history : { ...defaults, isLoading: isWaiting || isRefreshing, hasFailed: hasFailed && !isRefreshing };
  const refresh = () => {
    mendMenu();
    return awaited.refresh();
  };
  // Keys are matched with the menu's options, and a key without a match is left out. Until the
  // menu arrives `fields` is therefore empty, although the chart already runs on `keys`.
  return {
    history: { ...history, isLoading: awaited.isLoading, hasFailed: awaited.hasFailed, refresh },
    hasNoFields: keys?.length === 0,
    groups,
    fields: (keys ?? []).flatMap((key) => groups.flatMap(({ options }) => options).find((one) => one.key === key) ?? []),
    choose,
    mendMenu,
  };
}

/** The running parameters of one device through one day. Give it the serial number as its key: the choice of fields is the device's. */
export function RunningParamsSection(props: Props) {
  const { t } = useI18nFormat();
  const { history, hasNoFields, groups, fields, choose, mendMenu } = useRunningParams(props);
  if (hasNoFields) return null;
  const toExport = () => navigate('/station/device/history-export', { sn: props.sn, otherKeys: fields, otherParamOptions: groups });
  return (
    <HistoryCard
      title={t('inverter.other_info')}
      history={history}
      picker={<FieldPicker groups={groups} value={fields} onChange={choose} onOpen={mendMenu} />}
      onExport={props.source.canExport && groups.length > 0 ? toExport : undefined}
    />
  );
}
