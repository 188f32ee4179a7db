import type { Simulator } from '../simulator/simulator';
import { followsPrices } from '../simulator/strategy';
import { button, choose, fillIn, tap, tapAgain, tapText, text } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';

const sn = 'A112407001230037';
const time = '2026-06-15T08:00:00Z';
const posted = ({ requests }: Simulator, name: string) =>
  requests.filter(({ path, method }) => method === 'POST' && path === `/dynamic_elec_price/${name}/${sn}`).map(({ body }) => body);

for (const look of ['classic', 'new'] as const) {
  test(`from a device that was never set up to a running strategy (${look})`, async ({ page, app }) => {
    const { simulator } = app;
    simulator.reset({ time });
    await page.clock.install({ time });
    await app.open({ look });
    await openRoute(page, '/screens/paramsController/IntelligentMode/StepByStep', { sn, showAllStep: false });
    await tap(page, 'Price source');
    await tapText(page, 'NordPool');
    await tap(page, 'Country/Region');
    await choose(page, 'Sweden');
    await tap(page, 'Bidding zone');
    await choose(page, 'SE3');
    await tap(page, 'Next');
    await fillIn(page, { 'Handling fee': '0,05' });
    await tapAgain(page, 'Next');
    await fillIn(page, { 'Feed in Grid': '4' });
    await tapAgain(page, 'Save');
    await expect(text(page, 'Battery charging')).toBeVisible();
    expect(posted(simulator, 'user_settings')).toMatchObject([
      {
        source: 'NORDPOOL',
        biddingZone: 'SE3',
        handlingFee: '0.05',
        distributionFee: '0.80',
        taxRate: '25.00',
        exportLimit: true,
        powerToGrid: '4',
      },
    ]);

    await tapAgain(page, 'Run');
    await tapAgain(page, look === 'new' ? 'Yes' : 'Confirm');
    await expect(button(page, 'Run')).toHaveCount(0);
    expect(followsPrices(simulator.sites[0], { sn }, simulator.now())).toBe(true);
    await tapText(page, 'Tomorrow');
    await expect(text(page, 'No prices for this day')).toBeVisible();
  });

  test(`thresholds are saved with the levels as they were, and pushed (${look})`, async ({ page, app }) => {
    const { simulator } = app;
    simulator.reset({ time });
    simulator.sites[0].intelligentMode = true;
    await page.clock.install({ time });
    await app.open({ look });
    await openRoute(page, '/screens/paramsController/dynamicTime', { sn });
    await tap(page, 'More');
    await tap(page, 'Advanced settings');
    await expect(button(page, 'Save')).toBeDisabled();
    await tap(page, 'Trigger');
    await choose(page, 'Percentage');
    await tap(page, 'Confirm');
    await fillIn(page, { 'High price · Above': '15' });
    await tapAgain(page, 'Save');
    await expect(text(page, 'Strategy update')).toBeVisible();
    await tapAgain(page, look === 'new' ? 'Yes' : 'Confirm');
    await expect(text(page, 'Tomorrow')).toBeVisible();
    const highPriceWorkModel = { 53076: '0406', 53077: '00001388', 53079: '001E', 53080: '00C8', 53084: '0000' };
    expect(posted(simulator, 'user_advanced_settings')).toMatchObject([
      { ctrlType: 'PERCENTAGE', abovePercentage: 15, belowPercentage: 14, highPriceWorkModel },
    ]);
  });
}
