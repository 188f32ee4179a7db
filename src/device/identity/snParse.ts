import { isWexMor } from '../../base/brandFeatures';
import { getElement, UNKNOWN_MODEL } from './modelTable';
import { brandCodeOf, charsAt, powerCodeOf, type SerialNumber, seriesOf } from './snLayout';
import { WEXMOR_LOGGER_MODEL, WEXMOR_PREFIX } from './wexmorSn';

/** The numbers are stored and compared by the cloud and the screens. */
export enum InverterTypeEnum {
  GRID_INVERTER = 0,
  STORAGE_INVERTER = 1,
  SMART_DEVICE_COLLECTOR = 2,
  SMART_DEVICE_METER = 3,
  CHARGING_STATION = 4,
  CAPTURE_RODS = 5,
  SMART_DEVICE = 6,
  SMART_DEVICE_RMM = 7,
  BATTERY = 8,
  UNKNOWN = 9,
}

/** What a serial number says about its device. A field that it does not tell is left out. */
export interface SNInvergerInfo {
  productType?: InverterTypeEnum;
  /** The model as it is reported to the cloud. */
  parentBrand?: string;
  /** The model as it is shown. */
  subBrand?: string;
  brand?: string;
  /** Phases, routes, power range and kind of inverter in words. */
  type?: string;
  /** Rated power, such as "10.00kW"; "--" when it is unknown. */
  standardPower?: string;
  /** Number of AC phases. */
  xiang?: number;
  /** Number of PV (MPPT) routes. */
  lu?: number;
}

const COUNTING_WORDS: Record<string, number> = { 单: 1, 双: 2, 三: 3, 四: 4, '4': 4, 六: 6, '6': 6, 十: 10 };

/** Keyed by the characters 1, 8 and 12. */
const METER_MODELS: Record<string, string> = {
  A01: 'TBQ-MA(1P)',
  A02: 'TBQ-MA(2P)',
  A03: 'TBQ-MA(3P)',
  A13: 'TBQ-5A(3P)',
  Z01: 'QW-MA(1P)',
  Z02: 'QW-MA(2P)',
  Z03: 'QW-MA(3P)',
  Z13: 'QW-5A(3P)',
};

/** Keyed by the characters 8, 12 and 15. */
const LOGGER_MODELS: Record<string, string> = {
  '000': 'TBW-1000',
  '001': 'TBW-1000(4G-CN)',
  '002': 'TBW-1000(4G-EU)',
  '003': 'TBW-1000(4G-AU)',
  '10A': 'J7PC',
  '10B': 'J7PC-RUDEV',
  '100': 'J7PC-4G-EU',
  '101': 'J7PC-4G-CN',
  '102': 'J7PC-4G-LA',
};
const COLLECTOR_MODEL = 'TBW-100';

/** Keyed by the size letter of the cabinet. */
const CABINET_MODELS: Record<string, string> = {
  A: 'Y4NK-S64K-C',
  B: 'Y4NK-S80K-C',
  C: 'Y4NK-S96K-C',
  D: 'Y4NK-S112K-C',
  E: 'Y4NK-S160K-C',
  F: 'Y4NK-S176K-C',
  G: 'Y4NK-S192K-C',
  H: 'Y4NK-S208K-C',
  J: 'Y4NK-S225K-C',
  K: 'Y4NK-S241K-C',
  L: 'Y4NK-S257K-C',
};
export const isCabinetSize = (letter: unknown): letter is string => typeof letter === 'string' && Object.hasOwn(CABINET_MODELS, letter);

const wexmorStorage = (model: string, lu: number): SNInvergerInfo => ({
  productType: InverterTypeEnum.STORAGE_INVERTER,
  brand: 'Wexmor',
  parentBrand: model,
  subBrand: model,
  standardPower: ratedPower(model),
  xiang: 3,
  lu,
});

/** The devices of the Wexmor edition, by the prefix of their serial number. */
const WEXMOR_DEVICES: Record<string, SNInvergerInfo> = {
  [WEXMOR_PREFIX.storage50K]: wexmorStorage('PWF-50K', 4),
  [WEXMOR_PREFIX.storage125K]: wexmorStorage('PWF-125K', 6),
  [WEXMOR_PREFIX.dataLogger]: { productType: InverterTypeEnum.SMART_DEVICE_COLLECTOR, parentBrand: WEXMOR_LOGGER_MODEL },
};

function getWexSNInfo(prefix: string): SNInvergerInfo | undefined {
  return Object.hasOwn(WEXMOR_DEVICES, prefix) ? WEXMOR_DEVICES[prefix] : undefined;
}

const parseHan = (word: string) => COUNTING_WORDS[word] ?? 0;
const getSmartDeviceType = (key: string) => METER_MODELS[key] ?? '';
const getCollectType = (key: string) => LOGGER_MODELS[key] ?? '';

/** The power in the second part of a model name: "CVH-10K-T2" is a machine of 10.00kW. */
function ratedPower(model: string): string | undefined {
  const power = /^\s*(\d+(?:\.\d+)?)\s*(?:K|kW)/.exec(model.split('-')[1] ?? '');
  return power ? `${Number(power[1]).toFixed(2)}kW` : undefined;
}

function readInverter(sn: string): SNInvergerInfo {
  const series = seriesOf(sn);
  const powerCode = powerCodeOf(sn);
  const model = getElement(series, powerCode, charsAt(sn, 1), charsAt(sn, 14));
  return {
    brand: model.brand,
    subBrand: model.subBrand,
    // This brand's model names are not reported to the cloud.
    parentBrand: brandCodeOf(sn) === '9D' && !['--', UNKNOWN_MODEL].includes(model.brand) ? '--' : model.parentBrand,
    type: model.type,
    standardPower: ratedPower(model.parentBrand) ?? ratedPower(getElement(series, powerCode, 'A', '0').parentBrand) ?? '--',
    xiang: parseHan(model.type[0]),
    lu: parseHan(model.type[2]),
  };
}

const isCollectorFamily = (sn: string) => ['1', '5'].includes(charsAt(sn, 1));
const isCabinet = (sn: string) => seriesOf(sn) === '21' && ['2', '3'].includes(powerCodeOf(sn));

function readLogger(sn: string): SNInvergerInfo {
  if (isCollectorFamily(sn)) return { productType: InverterTypeEnum.SMART_DEVICE_COLLECTOR, parentBrand: COLLECTOR_MODEL };
  const kinds: Record<string, InverterTypeEnum> = { '00': InverterTypeEnum.SMART_DEVICE_COLLECTOR, '10': InverterTypeEnum.CAPTURE_RODS };
  return { productType: kinds[charsAt(sn, 8, 12)], parentBrand: getCollectType(charsAt(sn, 8, 12, 15)) };
}

function readCabinet(bessSn: SerialNumber): SNInvergerInfo {
  const size = powerCodeOf(bessSn);
  return { productType: InverterTypeEnum.BATTERY, parentBrand: size ? CABINET_MODELS[size] : 'Y4NK' };
}

/**
 * Reads a serial number, also out of a text such as "X9-<serial number>-77".
 * The size of a battery cabinet stands in its second number only.
 */
function parse(text: SerialNumber, bessSn?: SerialNumber): SNInvergerInfo {
  if (!text) return {};
  const sn = text.includes('-') ? text.split('-')[1] : text;
  const wexmor = isWexMor ? getWexSNInfo(sn.slice(0, 7)) : undefined;
  if (wexmor) return { ...wexmor };
  switch (charsAt(sn, 3)) {
    case '0':
      return { productType: InverterTypeEnum.GRID_INVERTER, ...readInverter(sn) };
    case '1':
      return { productType: InverterTypeEnum.STORAGE_INVERTER, ...readInverter(sn) };
    case 'L':
      return readLogger(sn);
    case 'M':
      if (charsAt(sn, 13) !== '1') return {};
      return { productType: InverterTypeEnum.SMART_DEVICE_METER, parentBrand: getSmartDeviceType(charsAt(sn, 1, 8, 12)) };
    case 'A':
      return { productType: InverterTypeEnum.CHARGING_STATION };
    case 'B':
      return isCabinet(sn) ? readCabinet(bessSn) : {};
    default:
      return {};
  }
}

export const SNParseUtil = { parse, parseHan, getSmartDeviceType, getCollectType, getWexSNInfo };
