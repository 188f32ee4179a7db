import { store } from '../../core/store';
import { simpleActions } from '../../core/store/paramsController';
import { type RelayedRead, readRelayed } from '../link/relay/relay';
import { initDeviceMetaInfo, initV3Data } from './deviceRead';

jest.mock('../link/relay/relay', () => ({ readRelayed: jest.fn() }));
const asked = jest.mocked(readRelayed);

const state = () => store.getState().paramsController;
const answers: Record<string, (reply: RelayedRead) => void> = {};
beforeAll(() => {
  asked.mockImplementation(
    (sn) =>
      new Promise((resolve) => {
        answers[sn] = resolve;
      }),
  );
});
const focus = (sn: string) => {
  store.dispatch(simpleActions.setDeviceSN(sn));
  return store.dispatch(initV3Data({ sn }));
};
const [A, B] = ['A114234567841000', 'B114234567841000'];

test('a device’s values are kept as they were read, with what follows from them', async () => {
  const read = focus(A);
  expect(state().v3DataLoading).toBe(true);
  answers[A]({ values: { upPowerPct: 1000, customSwitch: 130 }, registers: { 25101: '03E8' } });
  await read;
  expect(state()).toMatchObject({
    v3DataLoading: false,
    v3DataOrigin: { upPowerPct: 1000, customSwitch: 130 },
    registerV3DataRaw: { 25101: '03E8' },
    armAndDspVer: { arm: 0, dsp: 0 },
    isOldMachine: false,
  });
});

test('a late answer never stands for the device that is now in focus', async () => {
  const late = focus(A);
  const read = focus(B);
  expect(state().v3DataOrigin).toEqual({});
  answers[B]({ values: { workMode: 1 }, registers: {} });
  await read;
  answers[A]({ values: { workMode: 2 }, registers: {} });
  await late;
  expect(state().v3DataOrigin).toMatchObject({ workMode: 1 });

  const left = store.dispatch(initV3Data({ sn: B }));
  store.dispatch(simpleActions.setDeviceSN(''));
  answers[B]({ values: { workMode: 3 }, registers: {} });
  await left;
  expect(state().v3DataOrigin).toMatchObject({ workMode: 1 });
});

test('a read that fails ends, and keeps the values', async () => {
  store.dispatch(simpleActions.setPullRefresh(true));
  const read = focus(B);
  answers[B]({ values: {}, registers: {}, failure: 'silent' });
  await read;
  expect(state()).toMatchObject({ v3DataLoading: false, pullRefresh: false, v3DataOrigin: { workMode: 1 } });
});

test('a re-read of the former device changes nothing, and none of its flags outlive it', async () => {
  asked.mockClear();
  await store.dispatch(initV3Data({ sn: A }));
  expect(asked).not.toHaveBeenCalled();
  expect(state().v3DataOrigin).toMatchObject({ workMode: 1 });

  store.dispatch(simpleActions.setShowSmartLoad(true));
  store.dispatch(simpleActions.setArmAndDspVer({ arm: 9, dsp: 4 }));
  const read = focus(A);
  answers[A]({ values: {}, registers: {}, failure: 'silent' });
  await read;
  expect(state()).toMatchObject({ showSmartLoad: false, armAndDspVer: { arm: 0, dsp: 0 } });
});

test('without the list of models the serial number tells what the device is', async () => {
  jest.spyOn(console, 'log').mockImplementation(() => {});
  store.dispatch(simpleActions.setDeviceMetaData({ phase: 'of another device' }));
  global.fetch = jest.fn().mockRejectedValue(new Error('no'));
  await store.dispatch(initDeviceMetaInfo({ sn: A }));
  expect(state().deviceMetaData).not.toMatchObject({ phase: 'of another device' });
  expect(state().v3DataLoading).toBe(false);
});

test('a read begins with the list of models that has come last; a late one is kept, and not shown', async () => {
  const sn = 'A112407030431057';
  const capacity = () => state().deviceMetaData.capacity;
  const replies: ((table: unknown) => void)[] = [];
  global.fetch = jest.fn().mockResolvedValue({ ok: true, json: () => new Promise((resolve) => replies.push(resolve)) });
  const read = () => store.dispatch(initDeviceMetaInfo({ sn }));
  const [late, next] = [read(), read()];
  const own = capacity();
  await new Promise(process.nextTick);
  replies[0]([{ series: '31', bit15_5: { capacity: 7000 } }]);
  await late;
  expect(capacity()).toBe(own);
  read();
  expect(capacity()).toBe(7000);
  replies[1](null);
  await next;
  expect(capacity()).toBe(7000);
});
