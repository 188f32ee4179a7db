import { useNavigation } from '@react-navigation/native';
import { openRoute } from '../../../base/navigationRef';
import type { RouteName } from '../../../base/routes';
import { paramsApi } from '../../../core/cloud/paramsApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useAppSelector } from '../../../core/store';
import { isParamConfigV2 } from '../../../device/settings/features';
import { currentValue } from '../../../device/settings/rules/evaluate';
import { shownText } from '../../../device/settings/setting';
import type { SettingContext, SettingDefinition, SettingRoute } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { useToast } from '../../../ui/look/useToast';
import { useMayTest } from '../../commissioning/shared/useMayTest';
import { type DeviceParams, isSet } from '../deviceParams';

const flags: Record<string, boolean | undefined> = { true: true, false: false };

function splitRoute(route: SettingRoute): [name: RouteName, query: object] {
  const [name, query = ''] = route.split('?');
  const pairs = query.split('&').map((pair) => pair.split('='));
  return [name as RouteName, Object.fromEntries(pairs.filter(([key]) => key).map(([key, value]) => [key, flags[value] ?? value]))];
}

/** Opens the page behind a row. */
export function useOpenSetting(params: DeviceParams, context: SettingContext | undefined) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const navigation = useNavigation();
  const locale = useAppSelector(({ app }) => app.locale);
  const [, run] = useBusy();

  const isShare = isSet(params.isShare);
  const mayTest = useMayTest(params.sn ?? '', isShare);

  const openAutoTest = (route: RouteName, deviceSn: string) =>
    run(async () => {
      const check = await paramsApi.preCheck({ deviceSn });
      if (!check || !navigation.isFocused()) return;
      if (check.isChecked || (check.deviceStatusAllow && params.status !== 'OFFLINE')) openRoute(route, { locale, ...params, isShare });
      else toast(t('directConnection.autoTest.deviceStatusNotAllow'));
    });

  return useHandlers({
    open(setting: SettingDefinition) {
      if (!setting.route || !context) return;
      const { sn, values, changes = {} } = context;
      const [name, query] = splitRoute(setting.route);
      if (setting.key === 'autoTest') return mayTest() ? openAutoTest(name, sn) : undefined;
      if (setting.type !== 'page') return openRoute(name, { ...params, isShare });
      openRoute(name, {
        settingCode: setting.key,
        defaultValue: { value: currentValue(context, setting.key), valueName: shownText(setting, context) },
        sn,
        v3Data: { ...values, ...Object.fromEntries(Object.keys(changes).map((code) => [code, currentValue(context, code)])) },
        isShare,
        isConfigV2Device: isParamConfigV2(sn),
        ...query,
      });
    },
  }).open;
}
