import { calcShouldShowBleToast, isDirectRoute, mayShowAssistant } from './routeRules';

test.each([
  ['directConnection/home', true, true, false],
  ['directConnection/login', true, false, false],
  ['/directConnection/bleConnection', true, false, false],
  ['/directConnection/bleForceUpgrade', false, true, false],
  ['/common/wifiList', false, true, false],
  ['login', false, false, false],
  ['owner/overview', false, false, true],
])('%s: direct page %s, lost-link dialog %s, assistant %s', (name, direct, dialog, assistant) => {
  expect([isDirectRoute(name), calcShouldShowBleToast(name), mayShowAssistant(name)]).toEqual([direct, dialog, assistant]);
});
