/*
 * Follows an owner through one evening: reading the battery, browsing the inverter's history,
 * planning an hour of charging and watching it happen. The steps build on each other and share one
 * simulator, whose clock moves when the test sets it. What the page should show is computed with
 * `flowAt` from the same simulated world, so page and simulator are compared directly.
 */
import type { Page } from '@playwright/test';
import { flowAt } from '../../simulator/world';
import { backTo, button, choose, fillIn, press, reachRoute, tap, tapAgain, tapTab, tapText, text, tick } from '../actions';
import { expect, test } from '../app';
import { expectChartOf, pickMode } from '../steps';

const STRATEGY = '/screens/paramsController/systemStrategy';
const PLAN = '/screens/paramsController/toUManager';

/**
 * The drawing of the house has its values in its accessible name, so one pattern can check them
 * together.
 */
const house = (page: Page, values: RegExp) => page.getByRole('img', { name: values });

test("an owner's evening, in the new look", async ({ app, page }) => {
  test.slow();
  const { simulator } = app;
  // Ten past nine in Munich.
  simulator.reset({ time: '2026-06-15T19:10:00Z' });
  // Computed anew on each call, while `before` keeps the state at the start for comparison.
  const flow = () => flowAt(simulator.sites[0], simulator.now());
  const before = flow();
  await app.open({ look: 'new', homeStyle: 'residence' });

  await test.step('sees the battery supply the house', async () => {
    await expect(
      house(page, new RegExp(`Battery ${Math.round(before.soc)}% Discharging ${(before.loadWatts / 1000).toFixed(2)} kW`)),
    ).toBeVisible();
    await expect(text(page, 'Self-consumption')).toBeVisible();
  });

  await test.step("looks at the inverter's day, and the one before", async () => {
    await tapTab(page, 'Devices');
    await press(page.getByRole('link', { name: /Inverter/ }));
    await tapTab(page, 'Historical info');
    await expect(text(page, 'Export >')).toBeVisible();
    await expectChartOf(page, '15.06.2026');
    await press(page.getByRole('button', { name: 'Previous' }).first());
    await expectChartOf(page, '14.06.2026');
    await backTo(page, 'owner/device_stack');
  });

  await test.step('has the battery charged from nine to ten', async () => {
    await tapTab(page, 'Home');
    await tapText(page, 'System strategy');
    await expect(page.getByRole('radio', { name: 'Self-consumption' })).toBeChecked();
    await choose(page, 'Time of use');
    await tap(page, 'Confirm');
    await tap(page, 'Yes');
    await tap(page, 'Period Settings');
    await tap(page, 'Add');
    await tap(page, 'Time range');
    // The turn of the wheel is repeated until the last half hour is on view, as one turn may not
    // get there. The short timeout ends a failed attempt quickly.
    await expect(async () => {
      await page.mouse.move(180, 400);
      await page.mouse.wheel(0, 3000);
      await expect(text(page, '23:30-23:59')).toBeInViewport({ timeout: 1000 });
    }).toPass();
    // Two neighbouring half hours have to merge into the one period 21:00-22:00 on the plan page.
    await tick(page, '21:00-21:30');
    await tick(page, '21:30-22:00');
    await tap(page, 'Confirm');
    await pickMode(page, 'Battery charging');
    await fillIn(page, { 'Charging power': '3', 'Grid charging end SOC': '100', 'Feed in Grid': '0' });
    await tapAgain(page, 'Confirm');
    await reachRoute(page, PLAN);
    await expect(button(page, '21:00-22:00')).toBeVisible();
    // So far the plan exists in the app alone, so the simulated battery must not have changed.
    expect(flow()).toEqual(before);

    await tapAgain(page, 'Confirm');
    // Looked up inside the dialog, because the page has a "Confirm" of its own.
    await tap(page.getByRole('dialog'), 'Confirm');
    await expect(page.getByText('have not reached the inverter')).toHaveCount(0);
    await backTo(page, STRATEGY, 'owner/overview_stack');
  });

  await test.step('the battery follows, until the period ends', async () => {
    await expect(house(page, /From the grid.*Charging 3\.00 kW/)).toBeVisible();
    await expect(text(page, 'Time of use')).toBeVisible();
    // Charging counts as negative: the 3 kW typed above become -3000 W.
    expect(flow().batteryWatts).toBe(-3000);

    // 22:10 in Munich, ten minutes after the period's end. Some fifty minutes at 3 kW have raised
    // the charge, and the battery supplies the house again.
    simulator.setTime('2026-06-15T20:10:00Z');
    expect(flow().soc).toBeGreaterThan(before.soc + 10);
    await expect(house(page, new RegExp(`Battery ${Math.round(flow().soc)}% Discharging`))).toBeVisible();
  });
});
