import { entries, figure, list, number, record, type Shape, text } from './shape';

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
export const loggerShape = entries(item);

export const fieldsShape = entries(record({ value: text, label: text, unit: text }));
export const fieldGroupsShape = entries(record({ fieldName: text, fields: fieldsShape }));
export const fieldMenuShape = record({ professShowFields: fieldGroupsShape });
