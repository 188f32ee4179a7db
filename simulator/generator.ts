import type { Site, SiteDevice } from './sites';

export const generatorOn = (site: Site, { sn }: SiteDevice) =>
  site.devices.find(({ kind, parent }) => kind === 'DIESEL_GENERATOR' && parent === sn);

/** What its inverter holds for a generator that is connected: on a transfer switch, started by the first output when the battery is low. */
export const generatorSettings = (site: Site, inverter: SiteDevice) =>
  generatorOn(site, inverter) && {
    DieselSelectionOfAccessMethod: 2,
    DieselControlModel: 2,
    DieselStartDelay: 60,
    DieselStopDelay: 120,
    Do1Value: 3,
  };

/** The inverter's registers about a generator that gives `watts`. Energies are in kWh. */
export function generatorValues(generator: SiteDevice, watts: number, today: number, total: number): Record<string, number> {
  const running = watts > 0 ? 1 : 0;
  const usualKW = (generator.watts * 0.3) / 1000;
  const phases = ['L1', 'L2', 'L3'].flatMap((phase, index) => [
    [`DieselPhaseV${phase}`, 230 * running],
    [`DieselPhaseA${phase}`, watts / 3 / 230],
    [`DieselApparentPower${phase}`, watts / 3000],
    [`DieselLineV${phase}L${((index + 1) % 3) + 1}`, 398.4 * running],
  ]);
  return {
    ...Object.fromEntries(phases),
    DieselRuntimeStatus: running,
    DieselFrequency: 50 * running,
    DieselTotalPF: running,
    DieselTotalActivePower: watts / 1000,
    DieselEday: today,
    DieselEtotal: total,
    DieselDaliyRuntime: Math.round(today / usualKW),
    DieselAccumulatedRuntime: Math.round(total / usualKW),
  };
}
