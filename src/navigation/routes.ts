/*
 * Describes the app's navigation as plain data: rows for single pages, rows for sets of tabs, and
 * five groups that hold them. Small builders fill in the look of a row, so that a row states only
 * what differs from its kind. The constants run once when the module loads and build on each
 * other, so glyphs, tab looks and shared rows must stand above the groups that use them. Literal
 * names survive from the builders through to the end, where the types for screen keys and route
 * names are derived from the same rows.
 */
import type { PageRow, RouteGroup, TabIcons, TabLook } from './rows';
import { drawings } from './tabDrawings';

/*
 * Every route of the app. A row names its screen by the key under which its feature's screens.ts loads it.
 * No title: the page has no header. An empty title: the page sets its own.
 */

/** A row that keeps its names in its type, from which the compiler learns them. */
type Named<Name, Screen> = PageRow & { name: Name; screen: Screen };
/**
 * The type parameters make the compiler infer literals: page('login', 'Login') has the name type
 * 'login', not string. Extra options can replace the title, the look and themed, since the
 * builders spread them after their defaults, but not name and screen, which page writes last. So
 * pair('owner/overview', ..., { themed: false }) keeps the look 'user' and only loses the dark
 * page. To reach the options of a row without a title, pass undefined as the title, because an
 * empty string means something else.
 */
type Builder = <Name extends string, Screen extends string>(
  name: Name,
  screen: Screen,
  title?: string,
  more?: Partial<PageRow>,
) => Named<Name, Screen>;

/** One screen for everybody, on its own background. */
const page: Builder = (name, screen, title, more) => ({ title, look: 'classic', ...more, name, screen });

/** A screen that follows the user's look. In the new look it lies on the dark page. */
const pair: Builder = (name, screen, title, more) => page(name, screen, title, { look: 'user', themed: true, ...more });

/** The same, but the screen draws its page itself. */
const own: Builder = (name, screen, title) => pair(name, screen, title, { themed: false });

/**
 * Makes a page usable as a tab by copying its row and adding the icons; the row passed in stays
 * unchanged. In an icon pair the selected form comes first. newTab is the title, icons and drawing
 * for the new look, and stays undefined for a tab that has none. Wrap withPages in tab and not in
 * reverse, as the icons belong to the tab and not to the pages inside it. Returning Row keeps the
 * literal name.
 */
const tab = <Row extends PageRow>(row: Row, icons: TabIcons, newTab?: TabLook): Row => ({ ...row, icons, newTab });

/** A tab with further pages in a stack of its own. */
const withPages = <Row extends PageRow, Child extends PageRow>(row: Row, ...pages: Child[]): Row & { children: Child[] } => ({
  ...row,
  children: pages,
});

/**
 * Puts pages side by side under one route name. The result has pages but no screen, which is how
 * the types at the end tell it from a page. Spreading Rows in the parameter type makes the
 * compiler infer a tuple, so each page keeps its own literal name. The order of the array is the
 * order of the tabs. The drawer is off unless asked for; the owner's tabs are the ones that ask.
 */
const tabs = <Name extends string, Rows extends PageRow[]>(name: Name, pages: [...Rows], drawer = false) => ({ name, pages, drawer });

/**
 * Icon pairs for the classic tabs, selected form first. The new look takes its selected icon from
 * here for several tabs: newTabs.home becomes 'app-tabbar-owner-selected_28' with
 * 'icon_app_menu_home'. A change to a first entry can therefore show in both looks. With satisfies
 * each entry is checked as a pair while the keys stay known, so a misspelt key fails to compile.
 */
const glyphs = {
  home: ['app-tabbar-owner-selected_28', 'app-tabbar-owner-28'],
  overview: ['app-tabbar-overview-selected-28', 'app-tabbar-overview-28'],
  settings: ['app-tabbar-setting-selected-28', 'app-tabbar-setting-28'],
  service: ['icon_app_service_fill_28', 'icon_app_service_line_28'],
  warning: ['icon_app_distributor-tabbar-warn-selected_28', 'icon_app_distributor-tabbar-warn_28'],
  machine: ['icon_app_station-machine-selected_28', 'icon_app_station-machine_28'],
  realTime: ['icon_app_real-time-selected_28', 'icon_app_real-time_28'],
  history: ['icon_app_history-selected_282', 'icon_app_history_282'],
  base: ['icon_app_base-selected_28', 'icon_app_base_28'],
} satisfies Record<string, TabIcons>;

/** Tabs as an owner on the new look sees them. */
const newTabs = {
  home: { title: 'base.navHome', icons: [glyphs.home[0], 'icon_app_menu_home'], drawing: drawings.house },
  device: { title: 'device.device', icons: [glyphs.machine[0], 'icon_app_menu_device'], drawing: drawings.bars },
  service: { title: 'service.title', icons: ['icon_app_menu_service', 'icon_app_menu_service'], drawing: drawings.bookmark },
  me: { title: 'MenuMy', icons: [glyphs.settings[0], 'icon_app_menu_me'], drawing: drawings.person },
  warning: { title: 'warn.title', icons: [glyphs.warning[0], 'icon_app_menu_alarm'], drawing: drawings.warning },
  realTime: { title: 'device.realInfo', icons: [glyphs.realTime[0], 'icon_app_menu_realtime'], drawing: drawings.speech },
  history: { title: 'device.historyInfo', icons: [glyphs.history[0], 'icon_app_menu_historical'], drawing: drawings.clock },
  base: { title: 'device.baseInfo', icons: [glyphs.base[0], 'icon_app_menu_basic'], drawing: drawings.card },
  records: { title: 'charger.record', icons: ['icon_app_records_fill', 'icon_app_records_24'], drawing: drawings.sheet },
} satisfies Record<string, TabLook>;

/**
 * These four rows are constants because more than one set of tabs can hold them: this one is in
 * both device and smartDevice. Both sets refer to the same object, so an edit here reaches both.
 * Traced through the builders, it has look 'user', themed true, the classic icons of
 * glyphs.realTime and the new ones of newTabs.realTime.
 */
const realTime = tab(pair('/device/real-time', 'DeviceRealTime', 'device.realInfo'), glyphs.realTime, newTabs.realTime);
/**
 * Also shared by device and smartDevice. The screen DeviceHistory is reached a second way, as the
 * plain page '/charging/history', so a change to that screen has to work with and without a tab
 * bar.
 */
const history = tab(pair('/device/history', 'DeviceHistory', 'device.historyInfo'), glyphs.history, newTabs.history);
/**
 * Only the device tabs use this row; smartDevice has no alarms. The batteryCabinet tabs build a
 * row of their own under the same route name, without a newTab, so a change made here does not
 * carry over to them.
 */
const warning = tab(pair('/device/warning', 'AlarmList', 'warn.title'), glyphs.warning, newTabs.warning);
/**
 * Shared by device and smartDevice, where it is the last tab. A charger has its own base page,
 * '/charging/base', which borrows newTabs.base but loads another screen.
 */
const base = tab(pair('/device/base', 'DeviceBaseInfo', 'device.baseInfo'), glyphs.base, newTabs.base);

/**
 * The name distributor/warn occurs twice on purpose: as a tab marked 'noService' and as a page of
 * its own marked 'service'. The service tab is marked 'service' too, so the alarm list leaves the
 * tab bar when service comes in, yet keeps its route. The two marks must stay opposite, or the
 * name would stand for two rows at once or for none. The tabs are built with page and have no
 * newTab, so they stay classic. roleHome starts at distributor/station inside distributor, so
 * those two names must remain.
 */
const distributor = {
  name: 'DISTRIBUTOR',
  rows: [
    tabs('distributor', [
      tab(page('distributor/overview', 'DistributorOverview', 'base.overviewMonitor'), glyphs.overview),
      tab(page('distributor/station', 'DistributorStationList', 'station.title'), glyphs.home),
      tab(page('distributor/service', 'ServiceTabScreen', 'service.title', { only: 'service' }), glyphs.service),
      tab(page('distributor/warn', 'AlarmList', 'warn.title', { only: 'noService' }), glyphs.warning),
      tab(page('distributor/settings', 'SettingsTabScreen', 'owner.navSettings'), glyphs.settings),
    ]),
    tabs('/distributor/station-Gl', [
      tab(page('/distributor/station/overview', 'StationOverviewWrappedView', 'owner.navOverview'), [
        'icon_app_station-overview-selected_28',
        'icon_app_station-overview_28',
      ]),
      tab(
        withPages(
          page('/distributor/station/devices', 'DistributorStationDevices', 'device.device'),
          page('/station/device/detail', 'DeviceDetailScreen', ''),
        ),
        glyphs.machine,
      ),
      tab(page('/distributor/station/warning', 'AlarmList', 'warn.title'), glyphs.warning),
      tab(page('/distributor/station/detail', 'DistributorStationDetail', 'station.detail'), [
        'icon_app_station-detail-selected_28',
        'icon_app_station-detail_28',
      ]),
    ]),
    page('distributor/station/editTag', 'StationTagEdit', 'tag.edit'),
    page('distributor/warn', 'AlarmList', 'warn.title', { only: 'service' }),
    pair('distributor/warn/detail', 'AlarmDetail', 'warn.alarmDetail'),
    pair('/alarm/shield', 'AlarmShield', 'alarm.shield'),
  ],
} satisfies RouteGroup;

/**
 * The home and device tabs hold a stack, and openOwnerTab relies on it: it addresses owner/device
 * and then owner/device_stack one level deeper. Taking withPages away from either tab would leave
 * that inner address without a target. Both home pages load StationOverview with themed false,
 * since that screen draws its own page; overview_main has no title and so no header.
 * '/station/device/detail' is also a page of the distributor's device tab, but classic there,
 * while here it follows the user's look. roleHome opens owner/overview unless it is given another
 * tab.
 */
const owner = {
  name: 'OWNER',
  rows: [
    tabs(
      'owner',
      [
        tab(
          withPages(
            pair('owner/overview', 'StationOverview', 'base.navHome', { themed: false }),
            pair('overview_main', 'StationOverview', undefined, { themed: false }),
          ),
          glyphs.home,
          newTabs.home,
        ),
        tab(
          withPages(pair('owner/device', 'OwnerDeviceScreen', 'device.device'), pair('/station/device/detail', 'DeviceDetailScreen', '')),
          glyphs.machine,
          newTabs.device,
        ),
        tab(pair('owner/service', 'ServiceTabScreen', 'service.title', { only: 'service' }), glyphs.service, newTabs.service),
        tab(own('owner/settings', 'SettingsTabScreen', 'owner.navSettings'), glyphs.settings, newTabs.me),
      ],
      true,
    ),
    page('owner/device/setting', 'OwnerDeviceSetting', 'owner.paramsSetting'),
    pair('owner/station/manage', 'StationManage', 'owner.paramsSetting'),
  ],
} satisfies RouteGroup;

/**
 * A row stands for a route, not for a screen, so one screen can have several rows that differ in
 * look. CountrySelect follows the user at '/common/region' but is fixed to the new look at
 * '/login/region'; Language follows the user at 'login/language' and is classic at
 * '/common/language'. Several sign-in pages take the look 'edition' instead. A tab may also borrow
 * another tab's new look: '/charging/home' is titled 'base.navHome' in classic and, through
 * newTabs.realTime, 'device.realInfo' in new. Names are compared as whole strings, so
 * '/charging/warn' and '/charging/warning' are two routes with two screens.
 */
const common = {
  name: 'COMMON',
  rows: [
    // Signing in
    page('login', 'Login', undefined, { look: 'edition', gestureEnabled: false }),
    page('partnerActivation', 'PartnerActivationScreen'),
    page('login/forgetPwd', 'ForgetPwd', 'login.forgetPwd', { look: 'edition' }),
    page('login/register/selectSite', 'SelectSite', 'login.signUp', { look: 'edition' }),
    pair('login/language', 'Language', 'base.language'),
    page('login/siteSelect', 'LoginSiteSelect', 'login.siteSelect'),
    page('login/register', 'Register', 'login.signUp', { look: 'edition' }),
    pair('systemBoot', 'SystemBoot'),
    page('loading', 'Loading'),
    // Settings
    pair('/setting/mine', 'MineScreen', 'setting.accountSetting'),
    pair('/setting/mine/username', 'ChangeUsernameScreen', 'setting.username'),
    pair('/setting/mine/password', 'ChangePasswordScreen', 'setting.editPwd'),
    pair('/setting/mine/email', 'ChangeEmailScreen', 'setting.updateEmail'),
    pair('/setting/mine/account', 'AccountSecurityScreen', 'notice.accountsafe'),
    pair('/setting/mine/custom', 'CustomSettingScreen', 'account.common'),
    pair('/setting/mine/logoff', 'AccountLogoff', 'setting.accountLogoff'),
    pair('/setting/more', 'SettingMoreScreen', 'setting.more'),
    pair('/setting/lab', 'AISettingScreen', 'Aibot.lab'),
    page('/setting/lab/aiBot', 'AiBot', 'Ai.Assistant', { look: 'new' }),
    page('/setting/lab/disclaimer', 'Disclaimer', 'Statement', { look: 'new' }),
    pair('/setting/share', 'ShareAppScreen', 'setting.shareApp'),
    pair('/setting/feedback', 'FeedbackScreen', 'setting.feedback'),
    own('/service/warranty', 'Warranty', 'service.warrantyCheck'),
    page('/login/terms', 'TermsPage', 'setting.terms'),
    page('/login/privacyPolicy', 'PrivacyPolicyPage', 'setting.privacyPolicy'),
    page('/setting/help-center', 'HelpCenterScreen', 'setting.help'),
    page('/setting/export-record', 'ExportRecords', 'export.records'),
    page('html-view', 'HtmlViewScreen', ''),
    page('/setting/dex-nomination', 'DexNominationScreen', 'Dex Nomination'),
    // Organisations
    page('org/management', 'OrgManagementScreen', 'setting.orgManager'),
    page('org/detail', 'OrgDetailScreen', 'orgDetail.name'),
    page('org/company/info/edit', 'OrgInfoEditScreen', 'orgDetail.editInfo'),
    page('org/new', 'OrgCreateScreen', 'newOrg.name'),
    page('account/new', 'OrgAccountEditScreen', 'account.new'),
    page('/common/settings/jurisdiction', 'JurisdictionScreen', 'newOrg.jurisdiction'),
    // Pickers
    own('/common/station-address', 'AddressSelect', 'overView.siteAddress'),
    own('/common/region', 'CountrySelect', 'overView.country'),
    page('/login/region', 'CountrySelect', 'overView.country', { look: 'new' }),
    pair('/common/AIModeRegionOrTimeZone', 'PriceRegionSelect', 'overView.country'),
    page('/common/organize', 'OrganizationPickerScreen', 'overView.org'),
    pair('/common/time-zone', 'TimeZoneSelect', 'overView.timeZone'),
    pair('/common/wifiList', 'WiFiList', 'WiFi'),
    pair('/common/currency', 'CurrencySelect', 'overView.currency'),
    page('/common/profitSet', 'ProfitSet', 'overView.profitSetting'),
    page('/common/profitSet/edit', 'ProfitSetEdit', 'overView.profitSetting'),
    page('/common/language', 'Language', 'base.language'),
    pair('/common/cabinetAppearance', 'CabinetAppearance', 'BatteryCabinet.BatteryTypeSelection'),
    page('/common/option', 'StationCommonOption', ''),
    // Stations and their devices
    tabs('device', [realTime, history, warning, base]),
    tabs('smartDevice', [realTime, history, base]),
    tabs('batteryCabinet', [
      tab(pair('/batteryCabinet/overview', 'BatteryCabinetOverview', 'owner.navOverview'), glyphs.overview),
      tab(pair('/batteryCabinet/BatteryMajorChartView', 'BatteryMajorChartView', 'device.historyInfo'), glyphs.history),
      tab(pair('/device/warning', 'AlarmList', 'warn.title'), glyphs.warning),
    ]),
    tabs('deviceDg', [
      tab(pair('/deviceDg/real-time-dg', 'DieselRealTime', 'device.realInfo'), glyphs.realTime, newTabs.realTime),
      tab(pair('/deviceDg/history-dg', 'DieselHistory', 'device.historyInfo'), glyphs.history, newTabs.history),
    ]),
    pair('/station/device/real-time/batteryInfoList', 'BatteryInfoList', 'inverter.batteryBasicInfo'),
    pair('/station/device/selectDeviceType', 'SelectDeviceType', 'device.thirdPartyDevices'),
    page('/station/device/scanDeviceByReqest', 'ScanDeviceByReqest', 'device.scanDevice'),
    own('/station/device/scanDevice', 'ScanDeviceScreen', 'device.barCodeScanner'),
    pair('/station/device/add', 'AddDevice', 'overView.addEquipment'),
    page('/station/device/replaceDetail', 'ReplaceDetailScreen', 'device.deviceReplace'),
    pair('/station/device/addDg', 'AddThirdPartyDevice', 'overView.addEquipment'),
    pair('/station/device/scanCaptureRods', 'ScanCaptureRods', 'overView.addEquipment'),
    pair('/station/device/communicationMethod', 'CommunicationMethod', 'captureRods.communicationMethod'),
    pair('/station/device/captureRodsWiFiSetting', 'WifiSetting', 'WiFi'),
    pair('/station/device/captureRodsLanSetting', 'LanSetting', 'LAN'),
    pair('/station/device/internetConfiguration', 'InternetConfiguration', 'captureRods.internetConfiguration'),
    pair('/station/device/addCaptureRods', 'AddCaptureRods', 'overView.addEquipment'),
    pair('/station/device/captureRodsBase', 'CaptureRodsBaseInfo', 'overView.addEquipment'),
    own('/station/device/barCodeScanner', 'BarCodeScanner', 'device.barCodeScanner'),
    own('/station/device/batteryBarCodeScanner', 'BatteryBarCodeScanner', 'device.barCodeScanner'),
    page('/station/device/swap', 'DeviceSwapScreen', 'device.deviceReplace'),
    pair('/station/device/edit', 'EditDeviceScreen', 'device.deviceEdit'),
    pair('/station/device/addList', 'AddSuccessEquipList', 'overView.addEquipment'),
    pair('/station/device/editDeviceName', 'EditDeviceName', 'overView.addEquipment'),
    page('/station/device/history-export', 'HistoryExport', 'export.item'),
    pair('/station/create', 'StationCreate', 'overView.addSite'),
    pair('/station/edit', 'StationEdit', 'overView.editSite'),
    pair('/station/success', 'SiteAddSuccess', 'base.createdSuccess'),
    own('/station/detail', 'StationDetailScreen', 'station.detail'),
    pair('/station/share', 'StationShare', 'setting.share'),
    pair('/station/overview/InstantManualControl', 'InstantManualControl', 'AImode.InstantManualControl'),
    tabs('charging', [
      tab(
        pair('/charging/home', 'ChargerHome', 'base.navHome'),
        ['icon_app_station-overview-selected_24', 'icon_app_station-overview_24'],
        newTabs.realTime,
      ),
      tab(
        pair('/charging/device', 'ChargeRecordTab', 'charger.record'),
        ['icon_app_records_fill', 'icon_app_records_line'],
        newTabs.records,
      ),
      tab(pair('/charging/warning', 'AlarmList', 'warn.title'), glyphs.warning, newTabs.warning),
      tab(pair('/charging/base', 'ChargerBaseInfo', 'device.baseInfo'), ['icon_app_base-selected_24', 'icon_app_base_24'], newTabs.base),
    ]),
    pair('/charging/timecontrol', 'ChargingTimeControl', 'charging.schedule.setting'),
    page('/charging/warn', 'ChargerAlarmList', 'warn.title'),
    page('/charging/modedes', 'ChargingModeDescription', 'charging.mode.des'),
    page('/charging/timecontrollEdit', 'ChargingTimeSchedule', 'charging.schedule.setting'),
    pair('/charging/advanceSetting', 'CharingAdvanceSetting', 'directConnection.params.advanced'),
    pair('/batteryCabinet/batterPack/detail', 'BatteryPackDetail', ''),
    pair('/batteryCabinet/batterPack/overview', 'BatteryPackOverview', ''),
    pair('/charging/history', 'DeviceHistory', 'device.historyInfo'),
    // Messages
    pair('message/center', 'MessageCenter', 'message.center'),
    pair('message/list', 'MessageList', ''),
    pair('message/setting', 'MoreSetting', 'message.setting'),
    pair('message/setting/alarm', 'MessageAlarmSetting', 'message.push.set'),
    pair('message/setting/notice', 'MessageNoticeSetting', 'message.push.set'),
  ],
} satisfies RouteGroup;

/**
 * Pages for a direct connection to a device. They are classic except bleForceUpgrade, which
 * follows the user's look. A leading slash is part of a name and says nothing about nesting, so
 * 'directConnection/login' and '/directConnection/userLogin' must be written exactly so when
 * navigating; nesting comes from tabs and withPages alone. WifiSetting and LanSetting also serve
 * rows of the common group, where they follow the user's look, so they have to work in both. The
 * two rows with gestureEnabled false have no title either, which leaves the user neither a header
 * nor a back gesture.
 */
const directApp = {
  name: 'DIRECT-APP',
  rows: [
    page('directConnection/login', 'ConnectWay', 'direct.connect.device'),
    page('directConnection/login_http', 'DirectLoginHttp'),
    tabs('directConnection', [
      tab(page('directConnection/home', 'DirectHome', 'base.navHome'), glyphs.overview),
      tab(page('directConnection/params', 'DirectRealtimeParams', 'base.params'), ['icon_app_params-selected_28', 'icon_app_params_28']),
      tab(page('directConnection/setting', 'DirectSettingMenu', 'owner.navSettings'), glyphs.settings),
    ]),
    page('directConnection/apnSetting', 'ApnList', ''),
    page('directConnection/dgRealTimeInfo', 'DgRealTimeInfo', 'device.realInfo'),
    page('directConnection/dgSetting', 'DgSetting', 'paramsControll.parameterSetting'),
    page('directConnection/quickSetting', 'LocalFirmwareUpgrade', 'directConnection.settingPage.quickSetting'),
    page('directConnection/firmwareUpdate', 'FirmwareUpgradeTestBench', 'directConnection.settingPage.quickSetting'),
    page('directConnection/quickSetting/stepByStep', 'QuickSettingStepByStep', ''),
    page('directConnection/paramSetting/basicControll', 'BasicControll', 'directConnection.params.basicParams'),
    page('directConnection/paramSetting/powerControll', 'PowerControll', 'directConnection.settingPage.powerControl'),
    page('directConnection/paramSetting/gridControll', 'GridControll', 'directConnection.settingPage.gridParameter'),
    page('directConnection/paramSetting/featureControll', 'FeatureControll', 'directConnection.settingPage.featureParameter'),
    page('directConnection/paramSetting/pageList', 'LocalOptionList', ''),
    page('directConnection/paramSetting/workModel', 'DirectWorkModel', 'inverter.workMode'),
    page('directConnection/paramSetting/deviceControll', 'DeviceControll', 'directConnection.settingPage.maintenance'),
    page('directConnection/paramSetting/ownerControll', 'OwnerControll', 'directConnection.params.basicParams'),
    page('directConnection/wifiSetting', 'DirectWifiSetting', 'directConnection.settingPage.WiFiSetting'),
    page('directConnection/netSetting', 'DirectNetSetting', 'captureRods.internetConfiguration'),
    page('directConnection/netSetting/progress', 'SettingProgress', 'captureRods.internetConfiguration'),
    page('directConnection/chargeManager', 'ChargeManagerList', 'directConnection.quickSetting.chargeManager'),
    page('directConnection/chargeManager/edit', 'ChargeManagerEdit', 'directConnection.quickSetting.chargeManager'),
    page('/directConnection/batterySelect', 'BatterySelect', 'inverter.batteryMode'),
    page('/directConnection/bleConnection', 'BleConnection', 'direct.connect.device'),
    page('/directConnection/bleConnectionSearch', 'BleConnectionSearch', 'direct.connect.device'),
    page('/directConnection/userLogin', 'DirectUserLogin', 'login.loginRole'),
    page('/directConnection/wifiConnection', 'WifiConnection', 'direct.connect.device'),
    page('/directConnection/captureRodsWiFiSetting', 'WifiSetting', 'WiFi'),
    page('/directConnection/captureRodsLanSetting', 'LanSetting', 'LAN'),
    page('/directConnection/ConnectionWayTips', 'ConnectionWayTips', 'device.connection.wizard'),
    page('/directConnection/BarcodeConnectWay', 'BarcodeConnectWay', 'device.connection.wizard'),
    page('/directConnection/scanDeviceForFilter', 'QrCode', 'device.barCodeScanner'),
    pair('/directConnection/bleForceUpgrade', 'BleForceUpgrade', undefined, { gestureEnabled: false }),
    page('/directConnection/forgetPwd', 'DirectForgetPwd', 'login.forgetPwd'),
    page('/directConnection/forceUpdatePwd', 'UpdatePWD', undefined, { gestureEnabled: false }),
  ],
} satisfies RouteGroup;

/**
 * Many names here look like file paths, but they are only route names: moving a screen's file does
 * not call for a new name, while a new name breaks each call that navigates to the old one.
 * IntelligentModeBasicSetting has two routes, StepByStep and BasicSetting, both with an empty
 * title because the screen sets it. CloudOptionList and the LocalOptionList of the direct group
 * both sit under a name ending in pageList, and the prefix keeps them apart. The firmware tabs are
 * classic and have no newTab.
 */
const everyRole = {
  name: 'EVERY-ROLE',
  rows: [
    page('develop/developPage', 'DevelopPage', '开发测试页面'),
    page('develop/bleUpgradeTest', 'BleUpgradeTest', '蓝牙升级测试'),
    pair('/screens/paramsController/index', 'ParameterIndex', 'owner.paramsSetting'),
    pair('/screens/paramsController/paramsCategories', 'ParamsCategories', 'owner.paramsSetting'),
    pair('/screens/paramsController/paramsSubCategories', 'ParamsSubCategories', 'owner.paramsSetting'),
    page('/screens/paramsController/pageList', 'CloudOptionList', 'owner.paramsSetting'),
    pair('/screens/paramsController/workModel', 'WorkModelSelect', 'inverter.workMode'),
    pair('/screens/paramsController/systemStrategy', 'SystemStrategy', 'station.systemStrategy'),
    pair('/screens/paramsController/dynamicTime', 'TimeLineChart', 'intelligent.mode'),
    pair('/screens/paramsController/ctAdaptive', 'CtAdaptive', 'paramsControll.ctAdaptive'),
    page('/screens/paramsController/ctCheck', 'CtCheck', 'directConnection.settingPage.ctCheck'),
    page('/screens/paramsController/ctCheckAuto', 'CtCheckAuto', 'directConnection.settingPage.ctCheck'),
    page('/screens/paramsController/meterDetecResult', 'MeterDetecResult', 'directConnection.settingPage.ctCheck'),
    pair('/screens/paramsController/chargeManager/list', 'ChargeTimeGroupList', 'directConnection.quickSetting.chargeManager'),
    pair('/screens/paramsController/chargeManager/edit', 'ChargeTimeGroupEdit', 'directConnection.quickSetting.chargeManager'),
    pair('/screens/paramsController/toUManager', 'ToUManager', 'directConnection.quickSetting.chargeManager'),
    pair('/screens/paramsController/toUManager/edit', 'ToUPeriodEdit', 'toU.addPeriod'),
    pair('/screens/paramsController/toUManager/timeRange', 'ToUTimeRangeSelect', 'start.time.frame'),
    pair('/screens/paramsController/toUManager/list', 'ToUPeriodManage', 'directConnection.quickSetting.chargeManager'),
    pair('/screens/paramsController/loadManageTimeControll', 'LoadManageTimeGroups', 'TimingControll'),
    pair('/screens/paramsController/loadManageTimeControll/edit', 'LoadManageTimeGroupEdit', 'TimingControll'),
    page('/screens/paramsController/autoTest', 'AutoTest', 'directConnection.autoTest.autoTestText'),
    pair('/screens/paramsController/diesel', 'DieselParamsSetting', 'owner.paramsSetting'),
    pair('/screens/paramsController/accessMethod', 'DieselAccessMethod', 'diesel.accessMethod'),
    pair('/screens/paramsController/batteryConnectionMethod', 'BatteryConnectionMethodPicker', 'inverter.batteryConnectionMethod'),
    pair('/screens/paramsController/exportSettingDoc', 'ExportSettingDoc', 'device.setting.modalTitle'),
    pair('/screens/paramsController/deviceMaintain', 'DeviceMaintainComponent', 'directConnection.settingPage.maintenance'),
    pair('/screens/paramsController/batteryMaintenance', 'BatteryMaintenance', 'battery.maintenance'),
    pair('/screens/paramsController/deviceLog', 'DeviceLog', 'deviceLog'),
    pair('/screens/paramsController/deviceLog/detail', 'DeviceLogDetail', 'deviceLog'),
    page('/screens/paramsController/AFCI', 'AFCI', 'afci.params'),
    page('/screens/paramsController/AFCITest', 'AfciTest', 'afci.test'),
    pair('/screens/paramsController/firmwareUpdate', 'FirmwareUpdate', 'device.upgrade'),
    pair('/screens/paramsController/firmwareUpdateForKVR_25_50k', 'FirmwareUpdateForKVR_25_50k', 'device.upgrade'),
    pair('/screens/paramsController/socAdjustment', 'AdjustmentTypeComponent', 'device.socReset'),
    pair('/screens/paramsController/batteryCapcity', 'EditBatteryCapacity', 'battery.batteryCapacityMaintenance'),
    pair('/screens/paramsController/firmwareUpdating', 'FirmwareUpdating', 'device.upgrade'),
    pair('/screens/paramsController/IntelligentMode/StepByStep', 'IntelligentModeBasicSetting', ''),
    pair('/screens/paramsController/IntelligentMode/BasicSetting', 'IntelligentModeBasicSetting', ''),
    pair('/screens/paramsController/IntelligentMode/EletricPriceInstruct', 'EletricPriceInstruct', 'AIMode.eletricPriceInstruct'),
    pair('/screens/paramsController/IntelligentMode/AdvancedExtraCharge', 'AdvancedExtraCharge', 'AIMode.extraCharge'),
    pair('/screens/paramsController/IntelligentMode/PowerGridExplain', 'PowerGridExplain', 'AIMode.powerFromGrid'),
    pair('RevenueDetail', 'RevenueDetail', 'statistics.station.PV_INCOME'),
    pair('/forecasting', 'AIForecastingDetail', 'AIForecasting.generation'),
    pair('/forecasting/disclaimers', 'AIForecastingDisclaimer', 'Statement'),
    pair('/screens/paramsController/IntelligentMode/AdvancedSetting', 'AdvancedSettings', 'directConnection.params.advanced'),
    pair('/screens/paramsController/IntelligentMode/AdvancedSetting/Strategy', 'Strategy', 'strategy.trigger.configuration'),
    pair('/screens/paramsController/IntelligentMode/AdvancedSetting/InputPrice', 'InputPrice', 'AIMode.HighPrice'),
    pair('/screens/paramsController/IntelligentMode/ErrorLog', 'ErrorLog', 'logText'),
    pair('/screens/paramsController/IntelligentMode/ErrorLog/Detail', 'LogDetail', 'logDetails'),
    tabs('firmware', [
      tab(page('/firmware/firmwareList', 'FirmwareList', 'device.upgrade'), ['icon_app_firmware-selected_28', 'icon_app_firmware_28']),
      tab(page('/firmware/history', 'FirmwareHistory', 'upgrade.record'), [
        'icon_app_upgrade-records-selected_28',
        'icon_app_upgrade-records_28',
      ]),
    ]),
    page('/screens/common/settings/upgrade/FirmwareRecord', 'FirmwareRecord', 'upgrade.detail'),
    page('/screens/serverError', 'ServiceMaintenanceScreen'),
    pair('/device/subStatus', 'DeviceSubStatus', 'SubStatus'),
    own('/common/guide/home-style', 'ScrollViewSwipe'),
    pair('/setting/appearance', 'AppearanceScreen', 'setting.appearance'),
    pair('/message/system/info', 'NoticeSystemInfo', 'detail.page'),
    pair('/setting/appearance/homeStyle', 'HomeStyle', 'setting.homepageStyle'),
    pair('/charging/record/list', 'ChargeRecordListView', 'charger.record'),
    pair('/device/port/choose', 'PortChoose', 'device.port.choose'),
  ],
} satisfies RouteGroup;

/**
 * Left without a type annotation, so that the compiler keeps the literal names of all five groups.
 * A new group must be added to this list; otherwise its routes are absent from the exported data
 * and its names and screen keys from the types below.
 */
const groups = [distributor, owner, common, directApp, everyRole];
/**
 * The same array under a wider type, not a copy. Importers work with the general RouteGroup shape,
 * while the types below read the literal names from groups.
 */
export const routeGroups: RouteGroup[] = groups;

/**
 * Opens nested rows into one union. A conditional type runs once for each member of a union, so a
 * set of tabs yields itself and its pages, and a page with children yields itself and those
 * children, down to rows that hold nothing further. The row itself is kept because it is a route
 * too: the tabs called owner give 'owner', then 'owner/device', then '/station/device/detail'.
 */
type Flat<Row> = Row extends { pages: (infer Page)[] } | { children: (infer Page)[] } ? Row | Flat<Page> : Row;
/**
 * Each row of each group at any depth. Indexing with number turns the arrays into unions of their
 * elements. A name that occurs in several rows, such as '/device/warning', counts once when the
 * names are read from it.
 */
type AnyRow = Flat<(typeof groups)[number]['rows'][number]>;

/** The keys under which the features load their screens. */
export type ScreenKey = Extract<AnyRow, PageRow>['screen'];

/**
 * Adds to the interface RouteTable of base/routes by declaration merging, so that module can know
 * the route names without importing this one. It exists for the compiler only and leaves nothing
 * at run time. The imports at the top matter here: they make this file a module, and only in a
 * module does this block extend an existing one.
 */
declare module '../base/routes' {
  // Gives the table one key for each route, tab sets included; the value true carries no
  // information. This works only while the names are literals. A single row whose name is typed as
  // plain string would widen the whole union to string, and then a misspelt route name would
  // compile.
  interface RouteTable extends Record<AnyRow['name'], true> {}
}
