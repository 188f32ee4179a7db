import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { type FirmwareCheck, paramsApi } from '../../../core/cloud/paramsApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useAppSelector } from '../../../core/store';
import { i18nFormat } from '../../../i18n';
import { Empty } from '../../../ui/look/Empty';
import { Page } from '../../../ui/look/Page';
import { useToast } from '../../../ui/look/useToast';
import { useNoBackArrow } from '../useNoWayBack';
import type { Origin } from './FirmwareUpdating';
import { notesOfParts, taskIdOf } from './rules';
import { ReleaseNotes, Versions } from './sections';
import { UpgradeFooter } from './UpgradeFooter';

declare module '../../../base/routes' {
  interface RouteParams {
    '/screens/paramsController/firmwareUpdate': {
      sn: string;
      routeName?: Origin;
      /** Neither "not now" nor a back arrow. */
      hideNoUpgrade?: boolean;
      /** The second offer that the cloud keeps for a device, with calls of its own. */
      isColumnNameFirmware?: boolean;
    };
  }
}

const LATEST = 'directConnection.quickSetting.alreadyTheLatestVersion';
const hasNothing = (check: FirmwareCheck) => listOf(check.firmwareReqs).length === 0;

/** What the cloud has for one device, and the start of its upgrade. */
export default function FirmwareUpdate({ navigation, route }: ScreenProps<'/screens/paramsController/firmwareUpdate'>) {
  const { sn, routeName = null, hideNoUpgrade = false, isColumnNameFirmware = false } = route.params ?? {};
  const locale = useAppSelector(({ app }) => app.locale) ?? 'en';
  const toast = useToast();
  const isFocused = useIsFocused();
  const check = useAnswer(sn && { sn, isColumnNameFirmware }, {
    onFocus: true,
    load: async (device) =>
      (await (isColumnNameFirmware ? paramsApi.getHasColumnNameFirmware : paramsApi.getFirmwareVersion)(device)) ?? {},
  });
  useNoBackArrow(hideNoUpgrade);

  const isLatest = !!check.value && hasNothing(check.value);
  useEffect(() => {
    if (!isLatest || !isFocused) return;
    toast(i18nFormat(LATEST));
    const timer = setTimeout(navigation.goBack, 100);
    return () => clearTimeout(timer);
  }, [isLatest, isFocused, toast, navigation]);

  async function submit() {
    const reply = await (isColumnNameFirmware
      ? paramsApi.createColumnNameFirmware({ sn })
      : paramsApi.submitFirmware({ ...check.value, deviceSN: sn }));
    if (navigation.isFocused())
      navigation.navigate('/screens/paramsController/firmwareUpdating', { taskId: taskIdOf(reply), routeName, sn });
  }

  const footer = !isLatest && <UpgradeFooter key={sn} sn={sn} submit={submit} onNotNow={hideNoUpgrade ? undefined : navigation.goBack} />;
  return (
    <Page source={check} isEmpty={hasNothing} empty={<Empty text={i18nFormat(LATEST)} />} footer={footer}>
      {(offer) => (
        <>
          <Versions isFirst current={offer.beforeVersion} latest={offer.afterVersion} />
          <ReleaseNotes notes={notesOfParts(locale, offer)} />
        </>
      )}
    </Page>
  );
}
