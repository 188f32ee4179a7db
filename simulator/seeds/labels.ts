/*
 * Seed devices that belong to no station yet, plus the few of them that report under every
 * station. Serials used more than once are made first, so that a `parent` is exactly the `sn` of
 * the device it hangs on. `reporting` then picks entries of `labels` by position and shares the
 * same objects with it.
 */
import { type SiteDevice, serial } from '../sites';

/** A device that is wired up and belongs to no station yet. `behind` is what the cloud discovers through it. */
export type Label = SiteDevice & { code?: string; behind?: SiteDevice[]; needsFirmware?: boolean };

/**
 * `serial` joins its parts around fixed text: this one becomes A112407090130037.
 */
const garage = serial('1', '0', '901', '30', '3');
const cellular = serial('1', '0', '903', '41', '2');
const cabinet = serial('B', '0', '909', '21', '2');
/**
 * Sets no `code`; an entry that needs one spreads the result and adds it, as '906' does.
 */
const logger = (number: string, power: string, parent: string): Label => ({
  sn: serial('L', '1', number, '00', power),
  kind: 'CAPTURE_RODS',
  name: 'Data logger',
  model: 'J7PC',
  watts: 0,
  parent,
});

/**
 * The order matters, because `reporting` takes indexes 1, 3 and 6: the cellular inverter, meter
 * '905' and charger '908'. Add new entries at the end, or those picks shift.
 */
export const labels: Label[] = [
  {
    sn: garage,
    code: '123456',
    kind: 'STORAGE_INVERTER',
    name: 'Hybrid',
    model: 'CVH-10K-T',
    watts: 10_000,
    behind: [
      { sn: serial('M', '0', '902', '31', '0'), kind: 'SMART_DEVICE_METER', name: 'Meter', model: 'TBQ-MA(3P)', watts: 0, parent: garage },
    ],
  },
  {
    sn: cellular,
    code: '234567',
    kind: 'STORAGE_INVERTER',
    name: 'Hybrid',
    model: 'CVH-10K-S',
    watts: 10_000,
    settings: { CommunicationModule: 5 },
  },
  { sn: serial('0', '0', '904', '12', '8'), code: '345678', kind: 'GRID_INVERTER', name: 'Inverter', model: 'CVT-15K', watts: 15_000 },
  { sn: serial('M', '0', '905', '31', '0'), code: '456789', kind: 'SMART_DEVICE_METER', name: 'Meter', model: 'TBQ-MA(3P)', watts: 0 },
  { ...logger('906', 'A', garage), code: '567890' },
  { sn: serial('L', '0', '907', '00', '1'), code: '678901', kind: 'SMART_DEVICE_COLLECTOR', name: 'Collector', model: 'TBQ-DC', watts: 0 },
  {
    sn: serial('A', '0', '908', '10', '1'),
    kind: 'CHARGING_STATION',
    name: 'Charger',
    model: 'EV-11K',
    watts: 11_000,
    needsFirmware: true,
  },
  {
    sn: cabinet,
    kind: 'BATTERY',
    name: 'Cabinet',
    model: 'CVB-60',
    watts: 25_000,
    settings: { BatteryCabinetY4NKSN: cabinet, BatteryCabinetBESS: 'C' },
  },
  { sn: serial('B', '0', '910', '21', '3'), kind: 'BATTERY', name: 'Cabinet', model: 'CVB-257', watts: 50_000 },
  { sn: serial('1', '0', '913', '20', '1'), kind: 'STORAGE_INVERTER', name: 'Balcony', model: 'U7PK', watts: 800 },
  logger('911', 'B', cellular),
  logger('912', 'A', cabinet),
];

/** What reports under every station until somebody adds it. */
export const reporting = [labels[1], labels[3], labels[6]];
