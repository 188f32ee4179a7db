import { openRoute } from '../../../base/navigationRef';
import { useAppSelector } from '../../../core/store';
import { deviceLogOdm } from '../../../device/settings/features';
import { useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';

/** The header's way to the operation log, for a device that has no menu. Owners get it only in some editions. */
export function useLogButton(device: { sn?: string | null; deviceType?: string } | false) {
  const { t } = useI18nFormat();
  const isOffered = useAppSelector(({ app }) => app.appUserInfo?.roleType !== 'OWNER') || deviceLogOdm;
  useHeaderButton(
    isOffered &&
      device && {
        icon: 'icon_app_device-log_24',
        newIcon: 'icon_app_button_log',
        label: t('diesel.log'),
        onPress: () => openRoute('/screens/paramsController/deviceLog', device),
      },
  );
}
