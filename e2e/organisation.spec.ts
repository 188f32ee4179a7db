/*
 * Walks through the forms for organisations, their accounts and DEX requests, and checks what each
 * save leaves behind in the simulator. The simulator's accounts and organisations are live
 * objects: tests read them after saving, and some change them while a form is open, to play a
 * second person at work. Faults stand for refused, delayed or lost answers. A wait for a visible
 * result or a route comes before the stored data is read, because the save runs in the background
 * of the tap.
 */
import type { Page } from '@playwright/test';
import { homeInverter } from '../simulator/sites';
import { button, choose, field, fillIn, press, reachRoute, tap, tapAgain, tapTab, tapText, text } from './actions';
import { expect, test } from './app';
import { openRoute } from './session';

/**
 * The name must match in full, and where several boxes share it the last one in the page is taken.
 */
const box = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true }).last();
/**
 * Rows are found by e-mail address, so after a changed address has been saved the row must be
 * looked up by the new one.
 */
const accountRow = (page: Page, email: string) => page.getByRole('listitem').filter({ hasText: email });
/**
 * Route parameters for organisation 2, shared by the tests below; one of them spreads it and
 * replaces originOrgInfo.
 */
const own = { orgId: '2', originOrgInfo: { id: '2', code: 'TR58AREA' } };

test('a new branch inherits the platform, survives a refusal and shows in the tree', async ({ app, page }) => {
  await app.open({ account: 'north' });
  await tapTab(page, 'Settings');
  await tapText(page, 'Organisations');
  await choose(page, 'Hamburg Service');
  // The button depends on the chosen organisation: it is absent for Hamburg Service and offered
  // for Sunward North, which then becomes the parent.
  await expect(button(page, 'New organisation')).toBeHidden();
  await choose(page, 'Sunward North');
  await tap(page, 'New organisation');
  // The address is already in use, so the first Complete is refused. Only that field is filled
  // again afterwards, which shows that the form keeps the rest.
  await fillIn(page, {
    Company: 'Kiel Service',
    'Contact person': 'Kim',
    'E-mail address': 'owner@example.com',
    'Detailed address': 'Hafen 1',
  });
  await tap(page, /Country\/Region/);
  await field(page, 'Search').fill('Germ');
  await tap(page, 'Germany');
  await tap(page, 'Complete');
  await expect(text(page, 'This e-mail address is already registered.')).toBeVisible();
  await field(page, 'E-mail address').fill('kiel@example.com');
  await tapAgain(page, 'Complete');
  await expect(page.getByRole('radio', { name: 'Kiel Service' })).toBeVisible();
  // A new organisation is appended, hence the last entry. The parent comes from the one chosen in
  // the tree, and the platform was never entered in the form, so it must have been inherited.
  expect(app.simulator.organisations.at(-1)).toMatchObject({
    parentId: '3',
    platformCode: 'CRV',
    countryCode: 'config.station.country.49',
  });
});

test('after a lost answer the second try makes no second branch', async ({ app, page }) => {
  await app.open({ account: 'installer' });
  await openRoute(page, 'org/new', { parentOrgCode: 'TR58AREA', parentOrgId: '2', platformCode: { text: 'Corvane', value: 'CRV' } });
  await fillIn(page, { Company: 'Kiel', 'Contact person': 'Kim', 'E-mail address': 'kiel@example.com', 'Detailed address': 'Hafen 1' });
  await tap(page, /Country\/Region/);
  await field(page, 'Search').fill('Germ');
  await tap(page, 'Germany');
  // With this kind the simulator carries out the change but the app gets no proper answer, so the
  // form cannot know that the branch exists.
  app.simulator.faults = [{ match: 'POST /app/organization/add', kind: 'half', times: 1 }];
  await tap(page, 'Complete');
  await expect(page.getByText(/The change may have been made/)).toBeVisible();
  // A new address gets past the check for registered addresses. The second try must then fail on
  // the code, which it can only do if the form sends the same code as the first time.
  await field(page, 'E-mail address').fill('kim@example.com');
  await tapAgain(page, 'Complete');
  await expect(text(page, 'This code is taken.')).toBeVisible();
});

test('an account gets two stations, then loses one and becomes a visitor', async ({ app, page }) => {
  // A function rather than a value, because the account does not exist yet and has to be looked up
  // afresh after each save.
  const kim = () => app.simulator.accounts.find(({ userName }) => userName === 'Kim');
  await app.open({ account: 'installer' });
  // The form asks for the roles itself.
  app.simulator.faults.push({ match: 'GET */account/type', kind: 'refuse', times: 1 });
  await openRoute(page, 'org/detail', own);
  await tap(page, 'New account');
  await fillIn(page, { 'Account name': 'Kim', 'E-mail address': 'kim@example.com' });
  await tap(page, /Role/);
  await tapText(page, 'Staff');
  await tap(page, 'Complete');
  await expect(text(page, 'Choose what the account is responsible for')).toBeVisible();
  await tap(page, /Responsible for/);
  // An organisation is picked first so that the later switch to stations has something to drop:
  // the count starts at 0, and the saved account has empty orgRanges beside its two stations.
  await press(box(page, 'Sunward North'));
  await tap(page, /Responsible for/);
  await choose(page, 'Stations');
  await expect(text(page, 'Total 0 item(s)')).toBeVisible();
  await tap(page, 'Expand Sunward Solar');
  for (const name of ['Home', 'Farm']) await press(box(page, name));
  await tap(page, 'Yes');
  await expect(text(page, 'Stations (2)')).toBeVisible();
  await tapAgain(page, 'Complete');
  await expect(accountRow(page, 'kim@example.com')).toContainText('Staff');
  expect(kim()).toMatchObject({ siteIds: ['1001', '1002'], jurisdiction: { orgRanges: [] } });

  await tap(accountRow(page, 'kim@example.com'), 'Edit account');
  await field(page, 'E-mail address').fill('kim.lee@example.com');
  await tap(page, /Role/);
  await tapText(page, 'Visitor');
  await tap(page, /Responsible for/);
  await tap(page, 'Expand Sunward Solar');
  // The box is still ticked from the first save, so this press removes Farm. One station of the
  // organisation remains, which turns the parent box to mixed and leaves only 1001 stored.
  await press(box(page, 'Farm'));
  await expect(box(page, 'Sunward Solar')).toHaveAttribute('aria-checked', 'mixed');
  await tap(page, 'Yes');
  await tap(page, 'Complete');
  await expect(accountRow(page, 'kim.lee@example.com')).toContainText('Visitor');
  expect(kim()?.siteIds).toEqual(['1001']);
});

test('who corrects a name gives back no rights and no place that others have taken meanwhile', async ({ app, page }) => {
  const { accounts, organisations } = app.simulator;
  // This is the simulator's own record, not a copy: changing it below acts like another person's
  // save, and the final check reads the same object.
  const colleague = accounts.find(({ userName }) => userName === 'Readonly');
  const branch = organisations.find(({ id }) => id === '5');
  await app.open({ account: 'platform' });
  await openRoute(page, 'org/detail', { ...own, originOrgInfo: { id: '1' } });
  await tap(accountRow(page, 'readonly@example.com'), 'Edit account');
  // The form is already open with the old role and scope. Only the name is corrected, so saving
  // must leave these newer values alone.
  Object.assign(colleague ?? {}, { roleType: 'VISITOR', siteIds: [], jurisdiction: { orgRanges: ['5'], stations: [] } });
  await fillIn(page, { 'Account name': 'Robin' });
  await tap(page, 'Complete');
  await expect(accountRow(page, 'readonly@example.com')).toContainText('Visitor');
  expect(colleague).toMatchObject({ userName: 'Robin', roleType: 'VISITOR', jurisdiction: { orgRanges: ['5'] } });

  await openRoute(page, 'org/detail', { orgId: '5', originOrgInfo: { id: '1' } });
  await tap(page, 'Edit organisation');
  // The same situation for an organisation: it moves under 6 while its form is open, and a new
  // contact person must not move it back.
  Object.assign(branch ?? {}, { parentId: '6' });
  await fillIn(page, { 'Contact person': 'Kim' });
  await tap(page, 'Complete');
  await reachRoute(page, 'org/detail');
  expect(branch).toMatchObject({ contact: 'Kim', parentId: '6' });
});

test('a right that others take away meanwhile stays taken when another one is given', async ({ app, page }) => {
  const colleague = app.simulator.accounts.find(({ userName }) => userName === 'Visitor');
  // Called once before the form opens and once while it is open, to take organisation 5 away
  // behind the form's back.
  const covers = (orgRanges: string[]) => Object.assign(colleague ?? {}, { jurisdiction: { orgRanges, stations: [] } });
  covers(['3', '5']);
  await app.open({ account: 'installer' });
  await openRoute(page, 'org/detail', own);
  await tap(accountRow(page, 'visitor@example.com'), 'Edit account');
  await tap(page, /Responsible for/);
  covers(['3']);
  await press(box(page, 'Sunward Solar'));
  await tap(page, 'Yes');
  await expect(text(page, /\(3\)$/)).toBeVisible();
  await tap(page, 'Complete');
  await reachRoute(page, 'org/detail');
  // The form loaded 3 and 5 and added 2, so it shows three. Meanwhile 5 was withdrawn, so saving
  // must yield 3 and 2: the stored list plus what was added here, not the list the form shows.
  expect(colleague?.jurisdiction).toEqual({ orgRanges: ['3', '2'], stations: [] });
});

test('a role that was given without an answer can be taken back', async ({ app, page }) => {
  const colleague = app.simulator.accounts.find(({ userName }) => userName === 'Visitor');
  await app.open({ account: 'installer' });
  await openRoute(page, 'org/detail', own);
  await tap(accountRow(page, 'visitor@example.com'), 'Edit account');
  app.simulator.faults = [{ match: 'POST */account/*/edit', kind: 'half', times: 1 }];
  await tap(page, /Role/);
  await tapText(page, 'Administrator');
  await tap(page, 'Complete');
  await expect(page.getByText(/The change may have been made/)).toBeVisible();
  // The role was stored although the answer was lost.
  expect(colleague?.roleType).toBe('ADMIN');
  await tap(page, /Role/);
  // Visitor is also the role the form started with. A form that sent only differences from its
  // first state would find nothing to change and leave the account an administrator.
  await tapText(page, 'Visitor');
  await tap(page, /Responsible for/);
  await press(box(page, 'Sunward Solar'));
  await tap(page, 'Yes');
  await tapAgain(page, 'Complete');
  await reachRoute(page, 'org/detail');
  expect(colleague?.roleType).toBe('VISITOR');
});

test('an odd address is one path segment, and a double tap deletes once', async ({ app, page }) => {
  // Slash, question mark, hash, plus and a percent sequence each change the meaning of a URL
  // unless they are encoded, and the percent sequence also shows a decoding done twice.
  const email = 'a+b/c?d#e%41@x.org';
  // Object.assign returns the simulator's own account, so odd.password later shows what the reset
  // stored. The starting password differs from the expected one, so the check cannot pass without
  // a reset.
  const odd = Object.assign(app.simulator.accounts.find(({ account }) => account.startsWith('visitor')) ?? {}, {
    account: email,
    password: 'x',
  });
  await app.open({ account: 'installer' });
  await openRoute(page, 'org/detail', own);
  await tap(accountRow(page, email), 'Reset password');
  await tap(page, 'Yes');
  await expect(text(page, 'Reset')).toBeVisible();
  expect(odd.password).toBe('Solar123');

  // The delay keeps the first deletion under way while the second click of the double click
  // arrives.
  app.simulator.faults.push({ match: 'GET */delete', kind: 'delay', ms: 300 });
  await tap(accountRow(page, email), 'Delete account');
  await button(page, 'Delete').dblclick();
  await expect(accountRow(page, email)).toBeHidden();
  expect(app.simulator.requests.filter(({ path }) => path.endsWith('/delete'))).toHaveLength(1);
});

test('a branch moves, but not under itself, and is gone from the tree once deleted', async ({ app, page }) => {
  await app.open({ account: 'platform' });
  await openRoute(page, 'org/management');
  await field(page, 'Company, e-mail or code').fill('south');
  await tap(page, /Sunward South/);
  await tap(page, 'Edit organisation');
  await field(page, 'Company').fill('Polar South');
  await tap(page, /Parent organisation/);
  // The branch matches this search itself, yet it must not be offered as its own parent.
  await field(page, 'Company, e-mail or code').fill('south');
  await expect(text(page, 'No data')).toBeVisible();
  // Search also works by code, and here it finds the new parent, organisation 6.
  await field(page, 'Company, e-mail or code').fill('ORG00006');
  await tap(page, /Polar Energy/);
  await tap(page, /Platform/);
  await tap(page, 'Yorvel');
  await tap(page, 'Complete');
  await expect(text(page, 'Organisation saved')).toBeVisible();
  await reachRoute(page, 'org/detail');
  await expect(text(page, 'Polar Energy')).toBeVisible();
  expect(app.simulator.organisations.find(({ id }) => id === '5')).toMatchObject({
    name: 'Polar South',
    parentId: '6',
    platformCode: 'YRV',
  });

  await tap(page, 'Edit organisation');
  await tap(page, 'Delete organisation');
  await tap(page, 'Delete');
  await reachRoute(page, 'org/management');
  await expect(page.getByRole('radio', { name: 'Polar Energy' })).toBeVisible();
  // The branch was the only child, so its former parent no longer has anything to expand. The
  // radio is awaited first, because a missing button proves nothing before the tree is drawn.
  await expect(button(page, 'Expand Polar Energy')).toBeHidden();
  const paths = app.simulator.requests.map(({ path }) => path);
  // From the deletion onwards the deleted organisation must not be requested again, although its
  // detail page lay beneath the form.
  expect(paths.slice(paths.indexOf('/app/organization/delete'))).not.toContain('/app/organization/5');
});

test('a DEX request needs a valid form, keeps it when refused, and is listed', async ({ app, page }) => {
  await app.open({ account: 'australia' });
  await tapTab(page, 'Settings');
  await tapText(page, 'Dex Nomination');
  await tap(page, 'New request');
  await fillIn(page, { SN: 'A1', NMI: '4102' });
  await expect(text(page, 'This is not a valid serial number')).toBeVisible();
  await expect(button(page, 'Submit')).toBeDisabled();
  // Only the serial number is replaced; the NMI from the first attempt stays in the form.
  await field(page, 'SN').fill(homeInverter);
  app.simulator.faults.push({ match: 'POST /dex/nomination/request', kind: 'refuse', times: 1 });
  await tap(page, 'Submit');
  await expect(page.getByRole('dialog').getByText('The server refuses this.')).toBeVisible();
  // No field is filled again after the refusal, so this submission succeeds only if the form kept
  // its values.
  await tapAgain(page, 'Submit');
  await expect(button(page, new RegExp(`${homeInverter}.*In progress`))).toBeVisible();
});

test('the demo account sees an organisation of its own', async ({ app, page }) => {
  await app.open({ account: 'demo' });
  await tapTab(page, 'Settings');
  await tap(page, 'Organisations');
  // The organisation is already selected on arrival, so Details can follow without a choice in the
  // tree.
  await expect(page.getByRole('radio', { name: 'Demo Solar' })).toBeChecked();
  await tap(page, 'Details');
  await expect(text(page, 'Alex Weber')).toBeVisible();
});
