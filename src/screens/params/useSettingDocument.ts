import dayjs from 'dayjs';
import { useState } from 'react';
import { isWexMor } from '../../base/brandFeatures';
import { base64Encoded } from '../../base/config';
import { userInfo } from '../../base/records';
import { appPageAddress } from '../../core/cloud/appPage';
import { paramsApi } from '../../core/cloud/paramsApi';
import { useBusy } from '../../core/hooks/useBusy';
import { useIsOld } from '../../core/hooks/useIsOld';
import { usePolling } from '../../core/hooks/usePolling';
import { useAppSelector } from '../../core/store';
import { openLink } from '../../platform/system';
import { AppTheme } from '../../theme';
import { useLook } from '../../ui/look/look';
import { checkedSn } from './shared/useCloudDevice';

const GIVE_UP_MS = 60_000;

/** The maker's page of a device's settings. Opening it makes the cloud store a PDF, for which this waits. */
export function useSettingDocument(sn: string, brandSn: string | undefined) {
  const isNew = useLook() === 'new';
  const language = useAppSelector(({ app }) => app.locale) || 'en';
  /** Where the file was found. After midnight the date would lead elsewhere. */
  const [folder, setFolder] = useState<string>();
  const [attempt, setAttempt] = useState(1);
  const hasFailed = useIsOld(attempt, GIVE_UP_MS) && !folder;
  const [isOpening, run] = useBusy();

  usePolling(
    async () => {
      const today = `${dayjs().format('YYYY/MM/DD')}/setting/${language}`;
      if (await paramsApi.isExistFile(`${today}/SN_${sn}.pdf`)) setFolder(today);
    },
    1000,
    !folder && !hasFailed && sn,
  );

  const uri = appPageAddress({
    type: 'setting',
    sn,
    locale: language,
    dateFormatStr: userInfo.dateType || 'YYYY/MM/DD',
    odmColor: base64Encoded(AppTheme.buttonColor),
    loading: '0',
    ...(isNew && { newUI: 'true' }),
  });

  return {
    uri,
    isReady: !!folder,
    hasFailed,
    /** Each attempt opens the page anew. */
    attempt,
    retry: () => setAttempt(attempt + 1),
    isOpening,
    download: () =>
      run(async () => {
        const host = await paramsApi.getExportLink(sn);
        if (!host) return;
        const fileSn = (isWexMor && !isNew && checkedSn(brandSn)) || sn;
        // A store on this machine, as the simulator's, has no certificate.
        const scheme = /^(127\.0\.0\.1|localhost)(:\d+)?$/.test(host) ? 'http' : 'https';
        if (!(await openLink(`${scheme}://${host}/${folder}/SN_${fileSn}.pdf`))) console.log('The phone cannot open the document.');
      }),
  };
}
