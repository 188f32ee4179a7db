import { navigate, navigationRef, openRoute } from '../../../base/navigationRef';
import type { RouteName } from '../../../base/routes';
import { useBusy } from '../../../core/hooks/useBusy';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { rightTo } from '../../../core/session/rights';
import { store } from '../../../core/store';
import { isOwner as selectIsOwner } from '../../../core/store/app';
import { realSnOf } from '../../../device/identity/snLayout';
import { readRelayed } from '../../../device/link/relay/relay';
import { i18nFormat } from '../../../i18n';
import { openLink } from '../../../platform/system';
import { useToast } from '../../../ui/look/useToast';
import { fetchDeviceFacts } from '../../device/shared/deviceFacts';
import { openDevicePage } from '../../device/shared/openDevicePage';
import { type AnswerLink, DEVICE_PAGES, type DeviceLink } from './answerLink';
import { settingsPageFor } from './settingsPage';

const currentPage = () => navigationRef.getCurrentRoute()?.key;

/** Looks the device up in the user's own stations, and gives what opens its page with the rights and facts found there, if any. */
async function prepareDevicePage(link: DeviceLink): Promise<(() => void) | undefined> {
  const { app, user } = store.getState();
  const isOwner = selectIsOwner(app);
  const kind = DEVICE_PAGES[link.page];
  const onPort = link.page === 'DGDetail' || kind === 'generatorSettings' ? 'DIESEL_GENERATOR' : undefined;
  const { record, stationId, isShare } = await fetchDeviceFacts({ sn: link.sn, onPort, isOwner, selectedId: user.ownerSelectStation.id });
  if (!record?.sn) return undefined;
  if (kind === 'values') return () => openDevicePage({ ...record, name: link.name ?? record.name }, { stationId, isShare });
  if (kind === 'chargerSettings') {
    return record.deviceType === 'CHARGING_STATION' ? () => navigate('/charging/advanceSetting', { sn: link.sn, isShare }) : undefined;
  }

  const sn = realSnOf(record) ?? '';
  const { status, ratedPower, deviceId, deviceName } = record;
  const open = (route: RouteName, page?: object) => () =>
    openRoute(route, { sn, status, ratedPower, deviceId, deviceName, isShare, ...page });
  if (kind === 'generatorSettings') return open('/screens/paramsController/diesel');

  // Which categories a device has depends on what it holds.
  const values = kind === 'category' ? (await readRelayed(sn, ['SN'])).values : {};
  const { route, ...page } = settingsPageFor(link, { sn, values }, isOwner);
  return open(route, page);
}

/** Opens the links of an answer, one at a time. The function keeps its identity. */
export function useAnswerLinks() {
  const toast = useToast();
  const [, run] = useBusy();

  const follow = async (link: AnswerLink) => {
    if (link.kind === 'outside') return openLink(link.url);
    if (link.kind === 'alarm') return navigate('distributor/warn/detail', { id: link.id });
    // A link opens the same settings as the device's own button, and takes the same right.
    if (DEVICE_PAGES[link.page] !== 'values' && rightTo(store.getState(), 'device_setting') === 'deny')
      return toast(i18nFormat('permission.disable'));
    const tappedOn = currentPage();
    const openPage = await prepareDevicePage(link);
    if (currentPage() !== tappedOn) return;
    if (openPage) openPage();
    else toast(i18nFormat('aiBot.unknownDevice'));
  };
  return useHandlers({ open: (link: AnswerLink) => run(() => follow(link)) }).open;
}
