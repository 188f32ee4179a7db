/*
 * Declares one static tree of menu nodes and derives two things from it. The entry list is worked
 * out on each call from a device context and the kind of viewer, while the cards behind the pages
 * are worked out once at load, for owners and for installers. A node's id joins the two: it is the
 * key of the entry and the key under which its cards are found. Visibility affects the entry list
 * alone, so the card tables also hold pages that a given device never lists. Rules in
 * `prejudgement` are carried along as data and not evaluated here.
 */
import type { RouteName } from '../../../base/routes';
import {
  CTCheckRoute,
  hasAcMenu,
  hasBatteryMaintenanceFun,
  hasBatteryParamsFun,
  hasCTAdaptive,
  hasDeveloperDebug,
  hasGridParamsV2,
} from '../features';
import { type GridSection, gridParamsV2Map } from '../rows/gridParams';
import { is, type PrejudgementRule, series } from '../rules/conditions';
import { hasBattery, hasBattery2, isStorage, notSlave } from '../shownWhen';
import type { SettingContext, SettingGroup } from '../types';
import { type CategoryItem, inCards } from './menuItems';

// The parameter menu of the newest series: one tree of pages, their cards, and who sees them.

type Visible = (context: SettingContext, isOwner: boolean) => boolean;

/**
 * `options` is left out because `configFor` fills it from one of the two lists below. Without
 * `ownerFields`, owners get the same fields as installers; an empty `ownerFields` hides the whole
 * card's content from them.
 */
interface MenuV2Group extends Omit<SettingGroup, 'options'> {
  fields: readonly string[];
  /** What owners see in place of the fields. */
  ownerFields?: readonly string[];
}

/**
 * Shared by both levels of the tree. It has no `children` of its own, so the tree ends at the
 * second level, and the code below flattens exactly that one level.
 */
interface MenuV2Node {
  /**
   * Has to be unique across both levels: the card tables are built with `Object.fromEntries`,
   * where a later node with the same id would replace the cards of an earlier one.
   */
  id: string;
  titleKey: string;
  /**
   * A node without this is shown to every viewer on every device, unless `menuListV2` drops it as
   * empty.
   */
  visible?: Visible;
  /** Page that a tap opens; without one it is the page of the node's cards. */
  route?: RouteName | ((context: SettingContext, isOwner: boolean) => RouteName | false);
  /**
   * The cards of the node's own page. A node that merely holds children or opens a route has none
   * and gets no entry in the card tables.
   */
  groups?: readonly MenuV2Group[];
}

interface MenuV2TopNode extends MenuV2Node {
  icon: string;
  /** Card of the menu, from 1 on. */
  groupIndex: number;
  /**
   * Pages listed below this entry. If all of them are hidden for a viewer, the entry disappears as
   * well.
   */
  children?: readonly MenuV2Node[];
}

/**
 * Field codes are given as one string, separated by exactly one space: a doubled space or an empty
 * string would produce an empty code, since `''.split(' ')` is `['']`. `more` is spread last and
 * may therefore replace the heading or the fields.
 */
const card = (cardTopTitle: string, fields: string, more?: Partial<MenuV2Group>): MenuV2Group => ({
  cardTopTitle,
  fields: fields.split(' '),
  ...more,
});
/**
 * Not usable for "owners see nothing", because an empty string still yields one (empty) code. Such
 * a card passes `ownerFields: []` directly.
 */
const forOwners = (fields: string) => ({ ownerFields: fields.split(' ') });

const forInstallers: Visible = (_context, isOwner) => !isOwner;

/**
 * Both cards carry the same title, so the suffix is what tells the two batteries' cards apart. The
 * remaining arguments are collected into the card's rules.
 */
const socCard = (title_suffix: '#1' | '#2', fields: string, ...prejudgement: PrejudgementRule[]): MenuV2Group =>
  card('socProtectSetting', fields, { title: 'socProtectSetting', title_suffix, prejudgement });

/**
 * Rules shared by the port cards: series 45 is not in the list, and the device must also pass
 * `isStorage`. Cards that need more, such as `notSlave`, spread this into a new array and leave
 * the shared one unchanged.
 */
const secondGeneration = [series('40', '41', '42', '43', '44', '46'), isStorage];

/** A page of grid-code settings; each card is a section under its heading. */
const gridPage = (id: string, titleKey: string, sections: readonly (readonly [GridSection, string])[]): MenuV2Node => ({
  id: `gridParamsV2-${id}`,
  titleKey,
  groups: sections.map(([section, cardTopTitle]) => ({ cardTopTitle, fields: gridParamsV2Map[section] })),
});
/**
 * For sections whose key doubles as their heading. `as const` keeps each result a pair; without it
 * the type widens to an array, which `gridPage` does not accept. The result can be spread between
 * pairs written by hand.
 */
const headedByKey = (...sections: GridSection[]) => sections.map((section) => [section, section] as const);

/**
 * The order matters: filtering and flattening keep it, so entries reach `inCards` in the order
 * written here. `groupIndex` goes along with each entry as its `group`.
 */
const menuV2: readonly MenuV2TopNode[] = [
  {
    id: 'workMode',
    titleKey: 'inverter.workMode',
    icon: 'icon_app_workmode',
    groupIndex: 1,
    groups: [
      card('', 'workMode toUManager', { tab: 'workModeTab' }),
      card('paramsControll.powerControl', 'antiRefluxState upPowerPct upPowerPct2 controlModel', {
        ...forOwners('antiRefluxState upPowerPct upPowerPct2'),
      }),
      card('directConnection.demandControlMode', 'DemandControlMode GridChargingSettings BackupPowerSOC MaxPeakPower'),
    ],
  },
  {
    id: 'acSetting',
    titleKey: 'config.station.menu.AC',
    icon: 'icon_app_AC',
    groupIndex: 1,
    visible: hasAcMenu,
    groups: [
      card(
        '',
        'safetySetting autoTest compensate powerFromGrid MaxOutputPower maxACPower antiRefluxMode antiRefluxSelect thirdPowerMonitorSelect ctRate allowSwitch connectionUnbalanceOut delay OffGridVoltageSet GridPhaseSequence',
        forOwners('compensate powerFromGrid'),
      ),
    ],
  },
  {
    id: 'batteryParams',
    titleKey: 'config.station.menu.batteryParams',
    icon: 'icon_app_parameter_battery_24',
    groupIndex: 1,
    visible: hasBatteryParamsFun,
    groups: [
      card(
        '',
        'batteryConnectionMethod batteryMode batterySettingSync batteryMode2 BatteryGridChargingPowerLimit BatteryForceChargeMaxCurrent BatteryChargingPowerControl BatteryDischargePowerControl',
        forOwners('BatteryGridChargingPowerLimit BatteryForceChargeMaxCurrent BatteryChargingPowerControl BatteryDischargePowerControl'),
      ),
      socCard('#1', 'chargedEndSoc joinStopSOC leaveStopSOC', isStorage, hasBattery),
      socCard(
        '#2',
        'chargedEndSoc2 joinStopSOC2 leaveStopSOC2',
        hasBattery,
        isStorage,
        is('batteryConnectionMethod', 0),
        is('batterySettingSync', 0),
        hasBattery2,
      ),
    ],
  },
  {
    id: 'pvSetting',
    titleKey: 'config.station.menu.PV',
    icon: 'icon_app_PV',
    groupIndex: 1,
    visible: forInstallers,
    groups: [card('config.station.device.MPPT', 'MPPTConnection MPPTScanning', { ownerFields: [] })],
  },
  {
    id: 'portConfig',
    titleKey: 'device.portSetting',
    icon: 'icon_app_port',
    groupIndex: 2,
    visible: forInstallers,
    groups: [
      card('device.DIPort', 'DIPortSetting RCRMode Switch_14a', { prejudgement: secondGeneration }),
      card('device.DOPort', 'Do1Value Do2Value', {
        prejudgement: [...secondGeneration, notSlave],
        cardImgTop: 'ports',
        imgDesc: 'device.portDiagram',
        groupTips: 'paramSetting.do.edit.tip',
      }),
      card('device.gen', 'genPortFuncConfig', { prejudgement: [...secondGeneration, notSlave] }),
    ],
  },
  {
    id: 'communicationSetting',
    titleKey: 'directConnection.communication.params',
    icon: 'icon_app_parameter_communication_24',
    groupIndex: 2,
    visible: forInstallers,
    groups: [card('RS-485', 'modbusAddress baudRate')],
  },
  {
    id: 'gridControll',
    titleKey: 'directConnection.settingPage.gridParameter',
    icon: 'icon_app_grid',
    groupIndex: 2,
    visible: hasGridParamsV2,
    children: [
      gridPage('connect-protect', 'directConnection.gridControl.protection', [
        ['gridParamsV2.protection.overUnderVoltage', 'gridParamsV2.protection.overUnderVoltage.title'],
        ['gridParamsV2.protection.overUnderFrequency', 'gridParamsV2.protection.overUnderFrequency.title'],
        ['gridParamsV2.protection.overvoltage.10min', 'gridParamsV2.protection.overvoltage.10min.title'],
        ['gridParamsV2.protection.rocof', 'gridParamsV2.protection.rocof.title'],
      ]),
      gridPage('connect-grid', 'gridParamsV2.gridConnection.parameters.title', [
        ...headedByKey('gridParamsV2.gridConnection.startupRampRate'),
        ['ReconnectionLimitEnable2', ''],
        ['normallyOnGrid', 'normallyOnGridTitle'],
        ['faultReconnect', 'faultReconnectTitle'],
      ]),
      gridPage(
        'connect-power-curve',
        'gridParamsV2.activePowerCurve.title',
        headedByKey(
          'gridParamsV2.connection.acOutputPowerRamp',
          'directConnection.gridControl.voltagePU',
          'gridParamsV2.activePowerCurve.overfrequencyDeratingAcLimitCurve',
          'gridParamsV2.activePowerCurve.underfrequencyLoadingAcLimitCurve',
          'gridParamsV2.activePowerCurve.overfrequencyDeratingBatteryDispatchCurve',
          'gridParamsV2.activePowerCurve.underfrequencyLoadingBatteryDispatchCurve',
        ),
      ),
      gridPage('connect-protect3', 'gridParamsV2.voltageRideThrough.title', [
        ...headedByKey('LowThrough'),
        ['gridParamsV2.voltageRideThrough.hvrt', 'gridParamsV2.voltageRideThrough.hvrt.title'],
      ]),
      gridPage('connect-protect4', 'directConnection.gridControl.controller', [['directConnection.gridControl.controller', '']]),
    ],
  },
  {
    id: 'featureControll',
    titleKey: 'paramsControll.featureParameter',
    icon: 'icon_app_parameter_feature_24',
    groupIndex: 2,
    visible: forInstallers,
    groups: [
      card('directConnection.inverterRoleSetting.deviceRole', 'deviceRole OffGridParallelNumber OffGridParallelAddress'),
      card('EMS.Setting', 'commsWatchDog commsWatchDogDelay EMSFallbackMode'),
      card('On/Off-grid.Settings', 'backUpDelay selfCheck backupBox outputDelay outputDelayTime parallel'),
      card('self.defined.mode', 'inverterLanguage quickSwitch EmergencyStop balancing GFCI activeIsland'),
    ],
  },
  {
    id: 'maintenance',
    titleKey: 'config.station.menu.TestingAndMaintenanc',
    icon: 'icon_app_maintain',
    groupIndex: 3,
    children: [
      {
        id: 'watch-test',
        titleKey: 'directConnection.settingPage.ctCheck',
        // `CTCheckRoute` answers with a route or with false, and the same function decides both
        // visibility and target. Were the entry shown on false, `routeOf` would leave out the
        // route and the entry would pass for a page of cards, which this node does not have.
        visible: (context, isOwner) => CTCheckRoute(context, isOwner) !== false,
        route: CTCheckRoute,
      },
      {
        id: 'ct-adaptive',
        titleKey: 'paramsControll.ctAdaptive',
        visible: hasCTAdaptive,
        route: '/screens/paramsController/ctAdaptive',
      },
      { id: 'setting', titleKey: 'directConnection.settingPage.maintenance', route: '/screens/paramsController/deviceMaintain' },
      {
        id: 'batteryMaintenance',
        titleKey: 'battery.maintenance',
        visible: hasBatteryMaintenanceFun,
        route: '/screens/paramsController/batteryMaintenance',
      },
      {
        id: 'developerDebug',
        titleKey: 'config.station.menu.DeveloperDebug',
        visible: hasDeveloperDebug,
        groups: [
          card(
            '',
            'emsDispatchMode powerDispatchMode totalPowerDispatch phaseAPowerDispatch phaseBPowerDispatch phaseCPowerDispatch batteryPowerDispatch',
          ),
        ],
      },
    ],
  },
  {
    id: 'deviceLog',
    titleKey: 'deviceLog',
    icon: 'icon_app_parameter_log_24',
    groupIndex: 4,
    route: '/screens/paramsController/deviceLog',
  },
];

/**
 * An empty array is truthy, so `ownerFields: []` wins over `fields` and gives an owner nothing;
 * only a missing list falls back. For `pvSetting` an owner gets `[]` and an installer gets
 * `MPPTConnection` and `MPPTScanning`.
 */
const fieldsFor = ({ fields, ownerFields }: MenuV2Group, isOwner: boolean) => (isOwner && ownerFields) || fields;

/** The menu for a device and a viewer: its cards, each a list of entries. */
export function menuListV2(context: SettingContext, isOwner: boolean): CategoryItem[][] {
  const isShown = ({ visible }: MenuV2Node) => !visible || visible(context, isOwner);
  // Returns an object to spread, so an entry without a target has no `route` key at all. A route
  // function that answers false ends up the same as a node that declares no route.
  const routeOf = ({ route }: MenuV2Node) => {
    const name = typeof route === 'function' ? route(context, isOwner) : route;
    return name ? { route: name } : {};
  };
  const items = menuV2.filter(isShown).flatMap((node): CategoryItem[] => {
    // Stays undefined for a node that declares no children, but becomes an empty array when all of
    // them are hidden. The next line and the spread further down depend on that difference.
    const children = node.children?.filter(isShown);
    // Two ways to be empty: every child is hidden, or no card has a field for this viewer. A node
    // with neither children nor groups, such as `deviceLog`, gives undefined here and stays. Card
    // rules are not consulted, so an entry can remain although its cards' rules fail.
    const isEmpty = children?.length === 0 || node.groups?.every((group) => fieldsFor(group, isOwner).length === 0);
    if (isEmpty) return [];
    return [
      {
        key: node.id,
        name: node.titleKey,
        icon: node.icon,
        group: node.groupIndex,
        ...routeOf(node),
        ...(children && {
          children: children.map((child) => ({ key: child.id, name: child.titleKey, icon: '', group: 1, ...routeOf(child) })),
        }),
      },
    ];
  });
  return inCards(items);
}

/**
 * Flattens parents and children into one table, so a child page is found by its own id without its
 * parent's.
 */
const configFor = (isOwner: boolean): Record<string, SettingGroup[]> =>
  Object.fromEntries(
    menuV2
      .flatMap((node): readonly MenuV2Node[] => [node, ...(node.children ?? [])])
      .flatMap(({ id, groups }) => {
        // Leaves nodes without cards out of the table, so looking up `maintenance` or `deviceLog`
        // gives undefined and not an empty list.
        if (!groups) return [];
        // Takes the two field lists off and keeps the rest of the card (headings, tab, rules), so
        // that `options` is the one list that remains.
        const cards = groups.map(({ fields, ownerFields, ...group }) => ({
          ...group,
          options: fieldsFor({ fields, ownerFields }, isOwner),
        }));
        return [[id, cards] as const];
      }),
  );
/**
 * Runs while the module loads, so it has to stand below the tree and `fieldsFor`. Callers get
 * these very objects and not copies: changing a returned card would change it for every later
 * caller.
 */
const configs = { owner: configFor(true), installer: configFor(false) };

/** The cards of every page of the menu, by its id. */
export const getGroupConfigV2 = (isOwner: boolean) => (isOwner ? configs.owner : configs.installer);
