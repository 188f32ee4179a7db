import { DeviceEventEmitter, NativeModules } from 'react-native';

function load(client?: object): typeof import('.') {
  NativeModules.GetuiModule = client;
  jest.resetModules();
  jest.doMock('react-native', () => ({ DeviceEventEmitter, NativeModules }));
  return require('.');
}

test('a build without the client has no id, and runs', async () => {
  const push = load();
  push.init();
  push.onNotice(() => {})();
  expect(await push.clientId()).toBe('');
});

test('the id is empty until the service has given one, and only notices are passed on', async () => {
  const ids = [null, 'cid-1'];
  const push = load({ clientId: (answer: (id?: string | null) => void) => answer(ids.shift()) });
  expect([await push.clientId(), await push.clientId()]).toEqual(['', 'cid-1']);

  const heard = jest.fn();
  push.onNotice(heard);
  for (const event of [{ type: 'cmd' }, { type: 'notificationArrived', payload: null }, { type: 'notificationClicked', payload: '{}' }])
    DeviceEventEmitter.emit('receiveRemoteNotification', event);
  expect(heard.mock.calls.flat()).toEqual([
    { type: 'notificationReceived', payload: '' },
    { type: 'notificationClicked', payload: '{}' },
  ]);
});
