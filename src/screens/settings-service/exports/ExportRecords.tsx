/*
 * Lists the export records page by page under a filter for name and date, and carries out the
 * actions of their cards. A changed filter goes into `usePagedList` as a new query. Retry and
 * delete call the cloud and then ask the list again, while open hands the file's link to the
 * system. Deleting takes two steps, because the record first waits in `doomed` for the user's
 * consent.
 */
import { useState } from 'react';
import { deleteDownload, downloadList, downloadRetry, type ExportRecord } from '../../../core/cloud/serviceApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { usePagedList } from '../../../core/hooks/usePagedList';
import { useI18nFormat } from '../../../i18n';
import { openLink } from '../../../platform/system';
import { FilterPanelLegacy } from '../../../ui/forms/classic/FilterPanelLegacy';
import type { FilterValues } from '../../../ui/forms/rules/filterValues';
import { Confirm } from '../../../ui/look/Confirm';
import { Empty } from '../../../ui/look/Empty';
import { PagedList } from '../../../ui/look/PagedList';
import { useToast } from '../../../ui/look/useToast';
import { ExportRecordCard } from './ExportRecordCard';
import type { ExportAction } from './exportRules';

async function loadPage(filter: { reportName: string; createDate: string }, pageNo: number, pageSize: number) {
  const reply = await downloadList({ ...filter, pageNo, pageSize });
  // An empty reply is passed on as it is, since it has no fields to read.
  return reply && { items: reply.content, pageCount: reply.totalPageCount };
}

/** The files that the user has ordered from the cloud. */
export default function ExportRecords() {
  const { t } = useI18nFormat();
  const toast = useToast();
  const [filter, setFilter] = useState<FilterValues>({});
  // An unset filter is sent as an empty string; without the `??`, `String` would turn it into the
  // word "undefined".
  const list = usePagedList(
    { reportName: String(filter.search ?? ''), createDate: String(filter.dateTime ?? '') },
    { load: loadPage, keyOf: ({ _id }) => _id },
  );
  // The record waiting for consent; the dialog is visible exactly while this is set.
  const [doomed, setDoomed] = useState<ExportRecord>();
  const [isBusy, run] = useBusy();

  const actions: Record<ExportAction, (record: ExportRecord) => void> = {
    retry: ({ _id }) =>
      run(async () => {
        // The reload is awaited too, so the busy state lasts until the list has answered.
        await downloadRetry(_id ?? '');
        await list.ask();
      }),
    async open({ reportUrl }) {
      // A record without a link fails the first test and never reaches `openLink`. Both failures
      // end in the same message.
      if (!reportUrl || !(await openLink(reportUrl))) toast(t('export.noFile'));
    },
    delete: setDoomed,
  };
  const remove = () => {
    // Closes the dialog at once. The code below still sees the record, because `doomed` is the
    // constant of this render and doesn't change with the state.
    setDoomed(undefined);
    run(async () => {
      // If this fails, neither the success message nor the reload follows.
      await deleteDownload(doomed?._id ?? '');
      toast(t('base.deleteSuccess'), 'success');
      list.ask();
    });
  };

  const header = (
    <FilterPanelLegacy
      placeholder={t('export.exportName')}
      options={[{ key: 'dateTime', title: t('warn.dateTime'), use: 'single-date' }]}
      value={filter}
      onChange={setFilter}
    />
  );
  return (
    <>
      <PagedList
        list={list}
        header={header}
        empty={<Empty text={t('base.toBottom')} />}
        renderItem={(record) => <ExportRecordCard item={record} onAction={(action) => actions[action](record)} />}
      />
      <Confirm visible={!!doomed} title={t('base.tip')} disabled={isBusy} onConfirm={remove} onCancel={() => setDoomed(undefined)}>
        {t('overView.deleteProfitSettingConfirm')}
      </Confirm>
    </>
  );
}
