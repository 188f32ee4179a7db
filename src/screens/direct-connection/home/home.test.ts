import {
  getTBQCommunicationModule,
  normalizeRegisterSn,
  versionConverse,
  versionConverseHigherTBQ,
} from '../../../device/identity/communicationModule';
import { changeConnection } from '../../../device/link/connection';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { inverterRows, moduleRows } from './facts';
import { flowSources, powerDataOf } from './powerFlow';
import { chargeBarWidth, directionOf, layoutOf, layouts, spokenOf } from './topology';

const connect = (sn: string, role = 0, antiRefluxState = 1) => {
  changeConnection({ sn, deviceRole: role, antiRefluxState, armVer: 9.1, dspVer: 4, isTcp: false, userRole: 'OWNER' });
  return connectedDevice();
};
const hybrid = 'A110000000043001';
const gridInverter = 'A102407010212087';

const flowOf = (sn: string, values: object, role = 0, antiRefluxState = 1) => {
  const device = connect(sn, role, antiRefluxState);
  const sources = flowSources(device, antiRefluxState);
  const data = sources && powerDataOf(values as Record<string, unknown>, sources, device);
  return (
    data && {
      ...Object.fromEntries(data.showNodeArr.map((kind) => [kind, [data[kind]?.viewData, directionOf(data, kind)]])),
      soc: data.soc,
    }
  );
};

test('the flow of a battery inverter, with the load worked out', () => {
  const values = { PpvInput: '3.21', PmeterTotal: '-0.42', Battery_P: '-1.50', Battery_P2: '0.00', SOC: 65, SOC0: 72, batteryMode: 65537 };
  expect(flowOf(hybrid, values)).toEqual({
    pvNode: ['3.21kW', 'toCenter'],
    meterNode: ['0.42kW', 'toCenter'],
    loadNode: ['2.13kW', 'toSide'],
    batteryNode: ['1.50kW', 'toSide'],
    soc: 72,
  });
  // In binary numbers 0.1 + 0.2 - 0.3 is not 0.
  const balanced = flowOf(hybrid, { PpvInput: '0.10', Battery_P: '0.20', PmeterTotal: '0.30', batteryMode: 196608, SOC: 0 });
  expect(balanced).toMatchObject({ loadNode: ['0.00kW', 'stop'], soc: 0 });
  expect(balanced).not.toHaveProperty('batteryNode');
  expect(flowOf(hybrid, { PpvInput: null, PmeterTotal: '0.30', Battery_P: '1.00' })).toMatchObject({
    pvNode: ['--kW', 'stop'],
    loadNode: ['--kW', 'stop'],
  });
});

test('the flow of other devices', () => {
  expect(flowOf(hybrid, {}, 1)).toBeUndefined();
  expect(flowOf(hybrid, { PpvInput_host: '5.00', Battery_P_host: '1.00', PmeterTotal: '2.00' }, 2)).toMatchObject({
    loadNode: ['4.00kW', 'toSide'],
  });
  const feedsIn = { Pac: '2.00', PmeterTotal: '1.20' };
  expect(flowOf(gridInverter, feedsIn, 0, 1)).toMatchObject({ loadNode: ['0.80kW', 'toSide'] });
  expect(flowOf(gridInverter, feedsIn, 0, 0)).toMatchObject({ pvNode: ['2.00kW', 'toCenter'], meterNode: ['1.20kW', 'toSide'] });
  expect(flowOf(gridInverter, { Pac: '2.00', PmeterTotal: '-0.50' }, 0, 0)).toMatchObject({ meterNode: ['--kW', 'toSide'] });
  expect(flowOf(gridInverter, { Pac: '0.00', PmeterTotal: '-0.50' }, 0, 0)).toMatchObject({ meterNode: ['0.50kW', 'stop'] });
});

test('a screen reader is told name, way and power', () => {
  const data = {
    showNodeArr: [],
    soc: 72.4,
    meterNode: { viewData: '0.42kW', originData: -1 },
    batteryNode: { viewData: '1.50kW', originData: -1 },
  };
  const spoken = (kind: 'meterNode' | 'batteryNode' | 'pvNode') => spokenOf(data, kind, (key) => key.split('.').pop() ?? '');
  expect([spoken('meterNode'), spoken('batteryNode'), spoken('pvNode')]).toEqual([
    'Grid importTooltip 0.42kW',
    'BATTERY 72% charging 1.50kW',
    'PV',
  ]);
});

test('the layout follows the kinds of node', () => {
  expect(layoutOf(['pvNode', 'meterNode'])).toBe(layouts.SecondNodesTopology);
  expect(layoutOf(['pvNode', 'meterNode', 'batteryNode', 'chargePipeNode'])).toBe(layouts.FourNodesTopology);
  expect(layoutOf(['pvNode', 'meterNode', 'loadNode', 'batteryNode', 'thirdNode'])).toBe(layouts.FiveNodesTopology);
  expect(layoutOf(['pvNode', 'meterNode', 'loadNode', 'thirdNode'])).toBeUndefined();
  expect([0, 3, 50, 100, null].map(chargeBarWidth)).toEqual([0, 0.9, 9, 18, 14.4].map((width) => expect.closeTo(width)));
});

test('what the cards say of a device and its module', () => {
  connect(hybrid);
  const module = {
    ModuleFirmwareVersionMain: 23,
    ModuleFirmwareVersionInner: 32,
    CommunicationModule: 2,
    BleMac: 0x000ac400010f,
    RSSI: -120,
  };
  const device = connectedDevice({ ...module, InverterIP: 0xc0a8010a, workMode: 770, safetySetting: 12, batteryCommState: 0x10000 });
  const shown = (rows: { key?: string; value?: unknown }[]) => Object.fromEntries(rows.map(({ key, value }) => [key, value]));
  expect(shown(inverterRows(device, (key) => key))).toMatchObject({
    inverterIp: '192.168.1.10',
    workMode: '40171',
    safetySetting: 'VDE4105',
    batteryCommState: 'device.normal',
  });
  expect(shown(moduleRows(module, (key) => key))).toMatchObject({ BleMac: '00:0a:c4:00:01:0f', ModuleFirmwareVersion: 'V1.23.32' });
  changeConnection({ isTcp: true });
  expect(shown(inverterRows(device, (key) => key))).not.toHaveProperty('inverterIp');
});

test('words of the communication module', () => {
  expect([0x0305, 0, 0x0102].map(getTBQCommunicationModule)).toEqual(['4G-PLC', '/-/', 'WIFI-RS485']);
  expect([versionConverse(3, 12), versionConverseHigherTBQ(0x0a0b, 0x0102)]).toEqual(['V1.03.12', 'V1-1102-1001']);
  expect(normalizeRegisterSn('A110000000043001\0\0 ')).toBe('A110000000043001');
});
