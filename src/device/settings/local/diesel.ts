import { choices, pick } from '../builders';
import { series } from '../rules/conditions';
import { asNumber } from '../rules/judge';
import type { DeviceValues, SettingDefinition } from '../types';

/** The digital output that starts the generator, on the second generation. */
export const dieselAccessPort: SettingDefinition = pick(
  'dieselAccessPort',
  null,
  'device.port.choose',
  choices([0, 'paramsSetting.switchOff'], [1, 'device.DOPort1'], [2, 'device.DOPort2']),
  { prejudgement: [series('40', '41', '42', '43', '44', '46')] },
);

const OUTPUTS = ['Do1Value', 'Do2Value'];
const SMART_LOAD = 2;
const GENERATOR = 3;

/** The output that starts the generator: 1, 2, or 0 for none. */
export const accessPortOf = (values: DeviceValues) => OUTPUTS.findIndex((code) => asNumber(values[code]) === GENERATOR) + 1;

/** What is written for a choice of this output. One that drives a smart load keeps it. */
export const accessPortValues = (port: number, values: DeviceValues): Record<string, number> =>
  Object.fromEntries(
    OUTPUTS.map((code, index) => [code, port === index + 1 ? GENERATOR : 0] as const).filter(
      ([code]) => asNumber(values[code]) !== SMART_LOAD,
    ),
  );
