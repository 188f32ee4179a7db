import { changeConnection } from '../../../device/link/connection';
import { localSendList } from '../../../device/settings/local/localSetting';
import { toRegister } from '../../../device/settings/setting';
import { contextOf, type PageAction, type PageState, pageReducer, viewOf } from './pageState';

const read = {
  ...{ antiRefluxState: 1, upPowerPct: '50.4', compensate: 0, batteryMode: 65537, deviceRole: 0, workMode: 257 },
  ...{ jointProtect: 1, joinStopSOC: '20.0', leaveSOCProtect: 1, leaveStopSOC: '10.0', chargedEndSoc: '90.0' },
  BatteryForceChargeMaxCurrent: null,
};

function run(...actions: PageAction[]): PageState {
  return actions.reduce(pageReducer, { page: 'paramControll', changes: {} });
}
/** As a row reports what is typed. */
function typed(state: PageState, code: string, text: string): PageState {
  const context = contextOf(state);
  const setting = viewOf(state)
    .cards.flatMap(({ settings }) => settings)
    .find(({ key }) => key === code);
  if (!setting) throw new Error(`${code} is not shown.`);
  return pageReducer(state, { type: 'change', code, change: { value: toRegister(setting, text, context), valueName: text } });
}

beforeEach(() => changeConnection({ sn: 'A112407001230037', armVer: 9.1, dspVer: 4.2, deviceRole: 0, antiRefluxState: 1 }));

test('only real changes are sent, and in the units of the device', () => {
  const page = run({ type: 'read', values: read });
  expect(viewOf(page).canSend).toBe(false);
  expect(typed(page, 'upPowerPct', '5').changes).toEqual({});
  const changed = typed(page, 'upPowerPct', '6');
  expect(viewOf(changed).canSend).toBe(true);
  expect(localSendList('paramControll', contextOf(changed))).toMatchObject([{ settingCode: 'upPowerPct', value: 600 }]);
});

test('the battery may go on running low for a plan that was not read', () => {
  const written = (workMode: number) => {
    const page = typed(run({ type: 'read', values: { ...read, workMode } }), 'joinStopSOC', '30');
    return localSendList('paramControll', contextOf(page)).map(({ settingCode }) => settingCode);
  };
  expect([written(257), written(1024)]).toEqual([['joinStopSOC', 'relaxMinSoc'], ['joinStopSOC']]);
});

test('a wrong number holds the others up, an empty register does not', () => {
  const page = run({ type: 'read', values: read });
  expect(viewOf(page).messages.BatteryForceChargeMaxCurrent).toBe('');
  const conflict = typed(typed(page, 'upPowerPct', '6'), 'leaveStopSOC', '60');
  expect(viewOf(conflict)).toMatchObject({ canSend: false, messages: { joinStopSOC: 'directConnection.socConflict' } });
  // Hidden with its switch, the wrong number is gone.
  const hidden = pageReducer(conflict, { type: 'change', code: 'leaveSOCProtect', change: { value: 0 } });
  expect(Object.keys(hidden.changes)).toEqual(['upPowerPct', 'leaveSOCProtect']);
  expect(viewOf(hidden).canSend).toBe(true);
  expect(viewOf(typed(page, 'upPowerPct', '')).canSend).toBe(false);
});

test('what the device refused stays a change, also over the next read', () => {
  const sent = pageReducer(typed(typed(run({ type: 'read', values: read }), 'upPowerPct', '6'), 'chargedEndSoc', '95'), {
    type: 'sent',
    failed: ['upPowerPct'],
  });
  expect(sent.values).toMatchObject({ chargedEndSoc: '95' });
  // Typed while the page reads again.
  const later = pageReducer(typed(sent, 'joinStopSOC', '30'), { type: 'read', values: { ...read, chargedEndSoc: '95.0' } });
  expect(Object.keys(later.changes)).toEqual(['upPowerPct', 'joinStopSOC']);
});

test('what is read again before a write brings followers along, but never over what the user has left on the page', () => {
  const routes = { MPPTConnection: 1, MPPTScanning: 0 };
  const pick = (code: string, value: number): PageAction => ({ type: 'change', code, change: { value } });
  const page = (...actions: PageAction[]) =>
    [{ type: 'read', values: routes } as const, ...actions].reduce(pageReducer, { page: 'featureControll', changes: {} } as PageState);
  const scanned = ({ changes }: PageState) => [1, 2].map((route) => changes[`MPPTScanning${route}`]?.value);
  changeConnection({ sn: 'A112407030143077' });
  const apart = [pick('MPPTScanning1', 1), pick('MPPTConnection', 0), pick('MPPTScanning2', 0)];
  expect(scanned(page(...apart, { type: 'reread', values: { MPPTScanning: 0 } }))).toEqual([1, undefined]);
  // A busy device refuses what it has told before.
  expect(scanned(page(pick('MPPTScanning1', 1), { type: 'reread', values: { MPPTScanning: null } }))).toEqual([1, 1]);
  // Somebody else has connected the inputs in parallel.
  routes.MPPTConnection = 0;
  expect(scanned(page(pick('MPPTScanning1', 1), { type: 'reread', values: { MPPTConnection: 1 } }))).toEqual([1, 1]);
});

test('a short read starts from what was written, and there is nothing to confirm without values', () => {
  const on = pageReducer(run({ type: 'read', values: read }), { type: 'change', code: 'compensate', change: { value: 1 } });
  const sent = pageReducer(on, { type: 'sent', failed: [] });
  const off = pageReducer(sent, { type: 'change', code: 'compensate', change: { value: 0 } });
  expect(pageReducer(off, { type: 'reread', values: {} }).changes).toHaveProperty('compensate.value', 0);
  expect(viewOf(pageReducer(off, { type: 'unread' })).canSend).toBe(false);
});
