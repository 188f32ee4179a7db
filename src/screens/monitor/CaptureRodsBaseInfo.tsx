/*
 * Loads a logger's entries by serial number, has `loggerCards` sort them into cards and draws
 * those inside `ValuesPage`, which gets the whole answer as its source. Staff also get a header
 * button that opens the parameter page with the device's identity from the route.
 */
import { isWexMor } from '../../base/brandFeatures';
import type { ScreenProps } from '../../base/routes';
import { DeviceApi } from '../../core/cloud/deviceApi';
import { useAnswer } from '../../core/hooks/useAnswer';
import { useIsStaff } from '../../core/session/rights';
import { useAppSelector } from '../../core/store';
import { realSnOf } from '../../device/identity/snLayout';
import { useI18nFormat } from '../../i18n';
import { permissionsAction } from '../../ui/shared/rights/permissions';
import { useIsShared } from '../device/shared/useIsShared';
import { loggerCards } from './baseRows';
import { useHeader } from './header';
import { InfoCardView } from './shared/InfoCards';
import { type DeviceParams, plainSn } from './shared/usePageDevice';
import { ValuesPage } from './shared/ValuesPage';

/** A data logger: its status, its network, and the device behind it. */
export default function CaptureRodsBaseInfo({ navigation, route }: ScreenProps<'/station/device/captureRodsBase'>) {
  const { t } = useI18nFormat();
  // `isShare` stays in `more` because the route's value is only an input to `useIsShared`; the
  // hook's result is what gets passed on.
  const { sn: given, deviceName, name, deviceRealSn, id, status, australiaDevice, stationId, ...more }: DeviceParams = route.params ?? {};
  const isShare = useIsShared(stationId, more.isShare);
  const sn = plainSn(given);
  const datePattern = useAppSelector(({ app }) => app.dateType);
  const info = useAnswer(sn, { load: () => DeviceApi.getCaptureRodsInfo({ sn }) });

  const openParameters = () => {
    // The parameter page is opened with the number that `realSnOf` picks from the two, not simply
    // with the one this page loads by. The name prefers `name` here, whereas the header prefers
    // `deviceName`.
    const target = realSnOf({ sn, deviceRealSn });
    const params = { sn: target, status, deviceId: id, deviceName: name ?? deviceName, australiaDevice, isShare };
    navigation.navigate('/screens/paramsController/index', params);
  };
  const button = {
    icon: 'icon_app_slider_24',
    label: t('owner.paramsSetting'),
    action: permissionsAction.device_setting,
    onPress: openParameters,
  };
  // `useIsStaff()` stands first in the condition so that the hook runs on every render; behind
  // `!!sn` it would be skipped for an empty number and break the order of hooks.
  useHeader(deviceName ?? name ?? sn, useIsStaff() && !!sn && button);

  // `loggerCards` returns both cards even for an empty list, so those without rows are dropped.
  // That is what lets `isEmpty` become true.
  const cards = loggerCards(info.value ?? [], { t, datePattern, hidesCheckCode: isWexMor }).filter(({ rows }) => rows.length > 0);
  return (
    <ValuesPage source={info} isEmpty={cards.length === 0}>
      {cards.map((card) => (
        <InfoCardView key={card.key} card={card} />
      ))}
    </ValuesPage>
  );
}
