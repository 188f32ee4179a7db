import type { StationEnergyPercentage } from '../../../core/cloud/stationRecords';

export type EnergyRingItem = {
  name: string;
  /** A help text, for names that need one. */
  desc?: string;
  color: string;
  /** Share in percent, as the cloud writes it; absent while it is not known. */
  percent?: string | number;
  value: string | number;
};
/** Texts are keys. */
export type EnergyRing = { title: string; consumption: string | number; consumptionUnit: string | number; options: EnergyRingItem[] };

const COLORS = {
  classic: { selfUse: '#676CC4', export: '#8B507E', import: '#D2625F', selfConsumption: '#674DA1' },
  new: { selfUse: '#008ADD', export: '#7EFFF0', import: '#730289', selfConsumption: '#674DA1' },
};

/** Where the generated energy went, and where the consumed energy came from. */
export function buildPercentageData(reply: StationEnergyPercentage | undefined, look: keyof typeof COLORS): [EnergyRing, EnergyRing] {
  const colors = COLORS[look];
  const figure = (field: keyof StationEnergyPercentage) => reply?.[field] ?? '--';
  const share = (field: keyof StationEnergyPercentage) => reply?.[field] ?? undefined;
  return [
    {
      title: 'overView.geElectricity',
      consumption: figure('elecGeStr'),
      consumptionUnit: figure('elecGeUnit'),
      options: [
        {
          name: 'overView.selfUse',
          desc: 'overView.selfUseDesc',
          color: colors.selfUse,
          percent: share('selfConsumedPre'),
          value: figure('selfConsumedStr'),
        },
        { name: 'overView.exportEnergy', color: colors.export, percent: share('exportEnergyPre'), value: figure('exportEnergyStr') },
      ],
    },
    {
      title: 'overView.useElectricity',
      consumption: figure('elecUseStr'),
      consumptionUnit: figure('elecUseUnit'),
      options: [
        { name: 'overView.importEnergy', color: colors.import, percent: share('importEnergyPre'), value: figure('importEnergyStr') },
        {
          name: 'overView.selfConsumption',
          desc: 'overView.selfConsumptionDesc',
          color: colors.selfConsumption,
          percent: share('selfConsumptionPre'),
          value: figure('selfConsumptionStr'),
        },
      ],
    },
  ];
}

/** The ring's arcs, clockwise from the top, as parts of the whole circle. Parts that are no numbers count as nothing. */
export function arcsOf(options: readonly Pick<EnergyRingItem, 'color' | 'percent'>[]) {
  const shares = options.map(({ percent }) => Math.max(0, Number(percent ?? 0)) || 0);
  const sum = shares.reduce((total, share) => total + share, 0);
  let start = 0;
  return options.flatMap(({ color }, index) => {
    if (!shares[index]) return [];
    const arc = { color, start, length: shares[index] / sum };
    start += arc.length;
    return [arc];
  });
}
