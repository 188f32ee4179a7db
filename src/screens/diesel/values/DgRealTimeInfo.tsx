import { cloudTime } from '../../../base/cloudTime';
import type { ScreenProps } from '../../../base/routes';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { directConnect } from '../../../device/link/connection';
import { read } from '../../../device/link/protocol';
import { useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { Page } from '../../../ui/look/Page';
import { GeneratorValues } from './GeneratorValues';
import { liveFields, onSiteValues } from './onSiteValues';

async function getDgRealInfo() {
  const { values, failure } = await read(liveFields);
  if (failure && !Object.keys(values).length) throw failure;
  return { values, at: Date.now() };
}

export default function DgRealTimeInfo({ navigation }: ScreenProps<'directConnection/dgRealTimeInfo'>) {
  const { t } = useI18nFormat();
  const { sn } = directConnect;
  const source = useAnswer(sn, { load: getDgRealInfo, onFocus: true });
  const openSettings = () => navigation.navigate('directConnection/dgSetting');
  useHeaderButton({ icon: 'icon_app_button_configure', label: t('paramsControll.parameterSetting'), onPress: openSettings });
  return <Page source={source}>{({ values, at }) => <GeneratorValues sn={sn} updated={cloudTime(at)} {...onSiteValues(values)} />}</Page>;
}
