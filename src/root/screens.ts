import { provideScreens, type ScreenTable } from '../navigation/screens';
import { aiAssistantScreens } from '../screens/ai-assistant/screens';
import { alarmsMessagesScreens } from '../screens/alarms-messages/screens';
import { batteryCabinetScreens } from '../screens/battery-cabinet/screens';
import { chargingScreens } from '../screens/charging/screens';
import { commissioningScreens } from '../screens/commissioning/screens';
import { deviceScreens } from '../screens/device/screens';
import { dieselScreens } from '../screens/diesel/screens';
import { directConnectionScreens } from '../screens/direct-connection/screens';
import { firmwareScreens } from '../screens/firmware/screens';
import { forecastingScreens } from '../screens/forecasting/screens';
import { loggerNetworkScreens } from '../screens/logger-network/screens';
import { loginScreens } from '../screens/login/screens';
import { monitorScreens } from '../screens/monitor/screens';
import { organisationScreens } from '../screens/organisation/screens';
import { overviewScreens } from '../screens/overview/screens';
import { paramsScreens } from '../screens/params/screens';
import { settingsServiceScreens } from '../screens/settings-service/screens';
import { stationScreens } from '../screens/station/screens';
import { strategyScreens } from '../screens/strategy/screens';
import { valuePagesScreens } from '../screens/value-pages/screens';
import { Loading } from './Loading';

/** The screens of all features, by the keys that the route table calls them. A route without its screen does not compile. */
export const screens: ScreenTable = {
  Loading: async () => ({ default: Loading }),
  ServiceMaintenanceScreen: () => import('./ServerError'),
  SendModalProvider: () => import('../ui/send/SendModalProvider'),
  BleLinkLostDialog: () => import('../ui/send/BleLinkLostDialog'),
  ...loginScreens,
  ...directConnectionScreens,
  ...paramsScreens,
  ...overviewScreens,
  ...stationScreens,
  ...deviceScreens,
  ...monitorScreens,
  ...strategyScreens,
  ...firmwareScreens,
  ...loggerNetworkScreens,
  ...batteryCabinetScreens,
  ...chargingScreens,
  ...dieselScreens,
  ...alarmsMessagesScreens,
  ...commissioningScreens,
  ...aiAssistantScreens,
  ...forecastingScreens,
  ...organisationScreens,
  ...settingsServiceScreens,
  ...valuePagesScreens,
};

provideScreens(screens);
