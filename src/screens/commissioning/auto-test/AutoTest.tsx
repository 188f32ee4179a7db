import { useState } from 'react';
import { base64Encoded } from '../../../base/config';
import { userInfo } from '../../../base/records';
import type { ScreenProps } from '../../../base/routes';
import { appPageAddress } from '../../../core/cloud/appPage';
import { CommissioningTestApi } from '../../../core/cloud/commissioningApi';
import { paramsApi } from '../../../core/cloud/paramsApi';
import { useRefusal } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { DocumentFrame } from '../../../platform/document';
import { openLink } from '../../../platform/system';
import { AppTheme } from '../../../theme';
import { Empty } from '../../../ui/look/Empty';
import { useToast } from '../../../ui/look/useToast';
import { checkedSn } from '../../params/shared/useCloudDevice';
import { useRun } from '../useRun';

const CHECKS = 60;
const isWebAddress = (url: string) => /^https?:\/\//i.test(url);

const pageAddress = (sn: string, locale: string) =>
  appPageAddress({
    v: String(Date.now()).slice(-8),
    type: 'autotest',
    sn,
    locale,
    color: base64Encoded(AppTheme.buttonColor),
    timeFormart: userInfo.dateType || 'YYYY/MM/DD',
  });

export default function AutoTest({ route }: ScreenProps<'/screens/paramsController/autoTest'>) {
  const { t, i18n } = useI18nFormat();
  const toast = useToast();
  const params: { sn?: string; locale?: string; isShare?: boolean } = route.params ?? {};
  const refusal = useRefusal(params.isShare);
  const sn = checkedSn(params.sn);
  const locale = params.locale || i18n.language;
  const [uri] = useState(() => pageAddress(sn, locale));
  const run = useRun(sn);

  const onDownload = () =>
    run.start(async ({ wait, sleep }) => {
      const { result } = await wait(CommissioningTestApi.checkStatus({ deviceSn: sn }));
      if (result === '-1') toast(t('directConnection.autoTest.checkWarn'));
      if (result === '1') toast(t('directConnection.autoTest.checking'));
      if (result !== '2') return;
      const link = await wait(CommissioningTestApi.getAutoTestExportLink({ sn, local: locale }));
      for (let count = 0; count < CHECKS && isWebAddress(link); count++) {
        await sleep(1000);
        if (await wait(paramsApi.isExistFile(link))) return openLink(link);
      }
    });
  useHeaderButton(!!sn && !refusal && { icon: 'icon_app_download_24', label: t('autoTest.report'), onPress: onDownload });

  // Opening the document runs the test.
  if (refusal) return <Empty text={t(refusal)} />;
  return <DocumentFrame uri={uri} showsLoading admits={({ url }) => isWebAddress(url) || url.startsWith('about:')} />;
}
