import { useEffect } from 'react';
import { selectedStation, userInfo } from '../../../base/records';
import type { StationDetailInfo } from '../../../core/cloud/stationRecords';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { detailRows } from './detailRows';

type Load = (station: { stationId: string }) => Promise<StationDetailInfo | null>;

/** A station's stored record, fetched whenever its page comes to the front, and its rows with their titles translated. */
export function useStationDetail(stationId: string | undefined, load: Load, placeTitle: string) {
  const { t } = useI18nFormat();
  const types = useAppSelector(({ common }) => common.stationTypeList);
  const detail = useAnswer(stationId, { onFocus: true, load: (id) => load({ stationId: id }) });
  const { _id: id, name } = detail.value ?? {};
  useEffect(() => {
    if (id) Object.assign(selectedStation, { id, name: name ?? '' });
  }, [id, name]);
  const rows = detailRows(detail.value ?? {}, types, userInfo.dateType, placeTitle);
  return { detail, rows: rows.map((row) => ({ ...row, key: row.title, title: t(row.title) })) };
}
