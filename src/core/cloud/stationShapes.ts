import { entries, figure, list, number, record, type Shape, single, text, texts } from './shape';

const POWER = /Power(Generation)?$/;
const WRITTEN = /(Str|Unit)$/;

const within =
  (least: number, most: number): Shape =>
  (value) => {
    const read = number(value);
    return typeof read === 'number' && read >= least && read <= most ? read : null;
  };
/** No station has a gigawatt, even counted in watts. */
const power = within(-1e9, 1e9);

const LIVE_FIELDS: Record<string, Shape | undefined> = {
  status: text,
  stationDate: (value) => (typeof value === 'string' ? value : null),
  country: text,
  soc: within(0, 100),
  co2Reduction: figure,
  treeEquals: figure,
  coalReduction: figure,
  updateTimeProps: record({ updateTime: figure, timeZone: text }),
  weatherInfoPCList: list(record({ weatherIcon: text, weather: text, weatherUnit: text })),
  singleEnergyInverterProps: record({ sn: text, status: text, ratedPower: number }),
  batteryCard: record(() => figure),
};

export const liveShape = record((name) => (POWER.test(name) ? power : WRITTEN.test(name) ? text : LIVE_FIELDS[name]));

/** Totals and statistics. */
export const figuresShape = record(() => (value) => (typeof value === 'boolean' ? value : figure(value)));

export const chartShape = record({
  legend: list(text),
  legendDesc: list(text),
  unit: list(text),
  data: list(list(record({ value: figure }))),
  xaxis: list(text),
  xaxisDesc: list(text),
  utcArr: list(text),
  legendProps: record(() => record({ deviceRole: text, deviceName: text })),
  toUModeArrayList: list(record({ modeCode: text, timeArray: list(text) })),
});

const textsAnd = (others: RegExp, shape?: Shape) => record((name) => (others.test(name) ? shape : text));

export const stationListShape = entries(
  textsAnd(/^(is[A-Z]|(currentPower|capacity|todayGe)$)/, (value) => (typeof value === 'boolean' ? value : figure(value))),
);
export const searchShape = record({
  pageVO: record({ content: stationListShape, totalPageCount: number }),
  stationStatus: record(() => number),
});

const DETAIL_NUMBERS = /^(lat|lon|installedCapacity|batteryCapacity|eleValence|elePrice)$/;
export const detailShape = record((name) =>
  DETAIL_NUMBERS.test(name) ? number : name === 'isShared' || name === 'stationInComeVOList' ? undefined : text,
);
export const sharesShape = entries(textsAnd(/^createTime$/, figure));
export const tagsShape = record({ content: entries(record({ id: text, name: text })) });
export const devicesShape = record(() => entries(record({ sn: text, deviceName: text, dieselMasterSn: text, meterType: text })));
export const priceSourcesShape = record(() => list(record({ countryKey: text })));

export const upgradesShape = record({ deviceList: entries(texts()), firmwareDesc: entries(texts()) });
export const forecastInfoShape = record({
  ...{ deviceAllowed: single, deviceDataAllowed: single, userForecastCreateTime: figure },
  profileCard: record(() => figure),
  stationInfoOverview: liveShape,
});
export const revenueShape = record((name) => (name === 'echartResp' ? chartShape : figure));

/** What the inverter does at a price: register address to hex. */
const workModel = texts();
export const advancedPricesShape = record({
  ...{ ctrlType: text, unit: text, autoExportLimit: single, highPriceCounts: number, lowPriceCounts: number, sourceScala: number },
  ...{ abovePrice: figure, belowPrice: figure, abovePercentage: figure, belowPercentage: figure },
  ...{ highPriceWorkModel: workModel, normalPriceWorkModel: workModel, lowPriceWorkModel: workModel },
});
export const pricesShape = record({
  ...{ using: single, hasCfg: single, online: single, sourceScala: number },
  ...{ source: text, timeIntervalType: text, countryId: text, countryName: text, biddingZone: text, unit: text },
  ...{ handlingFee: figure, distributionFee: figure, taxRate: figure },
  supportInterval: entries(text),
  advancedDynamicSetting: advancedPricesShape,
});
export const strategyShape = record({
  ...{ maxPrice: figure, minPrice: figure, profileUnit: text },
  points: entries(texts({ order: number, standardPrice: number, actualImportPrice: figure, actualExportPrice: figure, workModel })),
});
export const priceZonesShape = entries(texts({ biddingZone: entries(text), sourceScala: number }));
