/*
 * Holds the shapes that replies about devices are checked against before a page sees them. Small
 * shapes are built into larger ones: `item` serves the lists of labelled values, `device` both the
 * plain lists and the station tree. `item` and `node` contain themselves, so replies may be nested
 * to any depth. A constant has to stand above those that use it directly.
 */
import { entries, figure, list, named, number, record, type Shape, single, text, texts } from './shape';

/**
 * `contents` refers to `item` through a function because the constant has no value yet while its
 * own definition runs; passing it directly would throw. The `Shape` annotation is needed too, as
 * TypeScript cannot infer a type from a definition that refers to itself.
 */
const item: Shape = record({
  order: number,
  label: text,
  value: figure,
  unit: text,
  tag: text,
  instruction: text,
  field: text,
  groupName: text,
  extra: record(() => record({ deviceSn: text, stationId: figure, deviceName: text })),
  contents: list((one) => item(one)),
});

export const realTimeShape = list(item);
/** A group of labelled values whose list is called `value`. */
export const sectionShape = record({ value: entries(item) });
export const loggerShape = entries(item);

/**
 * The menus build on each other: a list of fields, groups of such lists, and a record around the
 * groups. Charger calls use the first two, inverter calls the third, so a change here reaches all
 * of them.
 */
export const fieldsShape = entries(record({ value: text, label: text, unit: text }));
export const fieldGroupsShape = entries(record({ fieldName: text, fields: fieldsShape }));
export const fieldMenuShape = record({ professShowFields: fieldGroupsShape });

/** The port's own record. */
export const portsShape = record(() =>
  record({ port: text, allowedTypes: entries(text), currentDeviceType: text, needSendCommand: single }),
);
export const generatorShape = record({
  ...{ updateTime: text, stationUTC: text },
  dgGroupLabelList: list(record({ list: entries(texts({ value: figure })) })),
});
/**
 * The ending of the name decides: `powerShowFields` is read as a unit with its list, `groupName`
 * as text.
 */
export const generatorMenuShape = record((name) =>
  name.endsWith('ShowFields') ? record({ unit: text, labelList: entries(texts()) }) : text,
);

/**
 * Gives each name the shape `number`: `amounts('a', 'b')` is `{ a: number, b: number }`.
 */
const amounts = (...names: string[]) => Object.fromEntries(names.map((name) => [name, number]));
export const chargerShape = texts(
  amounts('minimumChargingPower', 'ratedChargingPower', 'cpCurrentCharge', 'cpCurrentChargeTime', 'cpChargerOutputPTotal'),
);
export const chargerPeriodsShape = entries(
  record({ ...amounts('timeArrayId', 'chargingModeSelection'), timeEnable: single, startTime: text, endTime: text }),
);
/**
 * The keys of `weekChargeData` are left open; only its values are checked.
 */
export const chargesShape = record({ chargeCap: figure, chargeCapUnit: text, chargeCount: figure, weekChargeData: record(() => figure) });

const communicationDevice = record(named('sn deviceSn deviceId deviceName deviceType machineType status stationId', text));
/** A device of a list. What is neither text nor figure passes: one that was found is sent back with all that the cloud told of it. */
const device: Shape = record({
  ...named('deviceId deviceName sn status deviceRole deviceType meterType currentPUnit todayGeUnit firmVersion accessPort', text),
  ...named('dieselMasterSn deviceRealSn machineType port appearance smartLoadMasterSn deviceListType tag deviceImg', text),
  ...named('soc currentP todayGe ratedPower realtimePower geToday', figure),
  communicationDeviceInfo: communicationDevice,
});
export const deviceListShape = entries(device);
export const subDevicesShape = record({ content: deviceListShape });
/**
 * `connectedDevices` are nodes again, looked up through a function for the same reason as in
 * `item`.
 */
const node: Shape = record({
  ...{ communicationDeviceInfo: communicationDevice, deviceData: device, deviceListType: text },
  connectedDevices: entries((one) => node(one)),
});
export const deviceTreeShape = entries(node);
