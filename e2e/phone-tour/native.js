// The phone's native modules, replaced at the libraries' edge: all of src/platform runs as on a phone. `outside` is that of outside.ts.

jest.mock('../../src/platform/build', () => {
  // Read when the app first requires the module, and again after each module reset, so a restarted
  // app gets the edition and address of the scene then in force.
  const { edition, scene } = global.outside;
  return { build: require('../../config/build').buildOf(edition, require('../../config/development').development(scene.url)) };
});

// Expo makes this the global fetch too, at every start.
jest.mock('expo/src/winter/fetch', () => ({ fetch: (...given) => global.outside.fetch(...given) }));

jest.mock('@react-native-community/netinfo', () => {
  // Worked out on each call, as the scene and with it the phone's address can change.
  const state = () => ({ type: 'wifi', isConnected: true, details: { ipAddress: global.outside.scene.phone.ip } });
  return {
    configure() {},
    fetch: async () => state(),
    addEventListener(changed) {
      // A listener hears the state once, during the call that adds it. The connection never
      // changes afterwards, so there is nothing to unsubscribe from.
      changed(state());
      return () => {};
    },
  };
});

jest.mock('react-native-permissions', () => {
  // Scenes name a permission by its last part: android.permission.CAMERA is looked up as CAMERA.
  // One that the scene leaves out counts as granted. Requesting gives the same answer as checking.
  const check = async (name) => global.outside.scene.phone.permissions[name.split('.').at(-1)] ?? 'granted';
  const checkNotifications = async () => ({ status: await check('POST_NOTIFICATIONS') });
  return { check, request: check, checkNotifications, requestNotifications: checkNotifications };
});

jest.mock('react-native-tcp-socket', () => {
  const { NativeModules, DeviceEventEmitter } = require('react-native');
  // Finds the bridge's socket by the id that the library gave to its connection.
  const lines = new Map();
  const close = (id) => lines.get(id).close();
  NativeModules.TcpSockets = {
    addListener() {},
    removeListeners() {},
    connect(id, host, port) {
      const line = global.outside.bridge(`tcp?host=${host}&port=${port}`);
      lines.set(id, line);
      // The bridge's first text message says that the connection stands, and binary messages are
      // the device's bytes. The bytes go on as base64, the form in which they cross to JavaScript.
      line.on('message', (data, isBinary) =>
        DeviceEventEmitter.emit(isBinary ? 'data' : 'connect', { id, data: data.toString('base64'), connection: {} }),
      );
      line.on('close', () => DeviceEventEmitter.emit('close', { id }));
    },
    write(id, base64, msgId) {
      lines.get(id).send(Buffer.from(base64, 'base64'));
      // Reported as soon as the bytes are handed over, without waiting for the device.
      DeviceEventEmitter.emit('written', { id, msgId });
    },
    end: close,
    destroy: close,
  };
  // The library's own JavaScript runs on top of the native module set above, which therefore has
  // to be in place before this loads it.
  return jest.requireActual('react-native-tcp-socket');
});

jest.mock('react-native-udp', () => {
  const { NativeModules, DeviceEventEmitter } = require('react-native');
  const lines = new Map();
  NativeModules.UdpSockets = {
    createSocket: (id) => lines.set(id, global.outside.bridge('udp')),
    bind(id, port, address, _options, bound) {
      // Bound only once the bridge is open, as a socket that is still connecting cannot send. The
      // open event comes once, so bind has to follow createSocket promptly.
      lines.get(id).on('open', () => bound(null, { address, port }));
      lines.get(id).on('message', (text) => {
        const { from, bytes } = JSON.parse(text);
        // Here the id is part of the event's name, unlike TCP, where it travels in the event.
        DeviceEventEmitter.emit(`udp-${id}-data`, { data: Buffer.from(bytes).toString('base64'), address: from });
      });
    },
    setBroadcast: (_id, _isOn, done) => done(),
    send(id, base64, port, host, done) {
      // JSON cannot hold raw bytes, so they travel as a list of numbers: base64 AQI= becomes
      // [1,2].
      lines.get(id).send(JSON.stringify({ host, port, bytes: [...Buffer.from(base64, 'base64')] }));
      done();
    },
    close(id, done) {
      lines.get(id).close();
      done();
    },
  };
  return jest.requireActual('react-native-udp');
});

jest.mock('react-native-ble-manager', () => {
  const { DeviceEventEmitter } = require('react-native');
  // hear and tell are the two ends of the same named event. hear returns the subscription, which
  // the caller can remove.
  const hear = (event) => (heard) => DeviceEventEmitter.addListener(`ble-${event}`, heard);
  const tell = (event, value) => DeviceEventEmitter.emit(`ble-${event}`, value);
  const nothing = async () => {};
  const links = new Map();
  const write = async (id, _service, _characteristic, bytes) => links.get(id).send(Buffer.from(bytes));
  let scan;
  const manager = {
    start: nothing,
    enableBluetooth: nothing,
    retrieveServices: nothing,
    startNotification: nothing,
    checkState: async () => global.outside.scene.phone.bluetooth,
    requestMTU: async (_id, mtu) => mtu,
    onDidUpdateState: hear('state'),
    onDiscoverPeripheral: hear('found'),
    onDidUpdateValueForCharacteristic: hear('value'),
    onDisconnectPeripheral: hear('gone'),
    async scan() {
      // on returns the socket itself, so stopScan can close it.
      scan = global.outside.bridge('ble/scan').on('message', (text) => tell('found', JSON.parse(text)));
    },
    stopScan: async () => scan?.close(),
    connect: (peripheral) =>
      new Promise((connected, failed) => {
        const link = global.outside.bridge(`ble/connect?id=${peripheral}`);
        links.set(peripheral, link);
        // Text from the bridge means that the link stands and settles the promise. Binary messages
        // are values that the device sends.
        link.on('message', (data, isBinary) => (isBinary ? tell('value', { peripheral, value: [...data] }) : connected()));
        // Before the link stands, this makes connect fail. Afterwards the promise is settled and
        // failed does nothing, so only the gone event tells of the loss.
        link.on('close', () => {
          failed('Device disconnected');
          tell('gone', { peripheral });
        });
      }),
    // Closing leads to the close handler above, so a wanted disconnect is announced as well.
    disconnect: async (id) => links.get(id)?.close(),
    write,
    writeWithoutResponse: write,
  };
  return { __esModule: true, default: manager, BleScanMode: { LowLatency: 2 } };
});

jest.mock('react-native-webview', () => {
  const { Component, createElement } = require('react');
  // Renders a bare element with the props it was given and loads no page. The empty methods let
  // the app call them through a ref.
  class WebView extends Component {
    postMessage() {}
    injectJavaScript() {}
    render() {
      return createElement('RNCWebView', this.props);
    }
  }
  return { WebView };
});

// Nothing is laid out here. Without sizes a list would render no row, and a bubble would never open.
jest.mock('@shopify/flash-list/dist/recyclerview/utils/measureLayout', () => {
  // Gives a function that ignores what it is asked to measure. With 700 for the list and 16 for a
  // row, about 44 rows fit.
  const box = (height) => () => ({ x: 0, y: 0, width: 375, height });
  return {
    ...jest.requireActual('@shopify/flash-list/dist/recyclerview/utils/measureLayout'),
    measureParentSize: box(700),
    measureFirstChildLayout: box(700),
    // Low rows, so that a list renders no fewer of them than in the browser.
    measureItemLayout: box(16),
  };
});
jest.mock('@react-native/jest-preset/jest/MockNativeMethods', () => ({
  __esModule: true,
  default: {
    ...jest.requireActual('@react-native/jest-preset/jest/MockNativeMethods').default,
    // Both describe the same box, 100 by 40 at 16, 200. measure gives its place in the window
    // last, measureInWindow first.
    measure: (measured) => measured(0, 0, 100, 40, 16, 200),
    measureInWindow: (measured) => measured(16, 200, 100, 40),
  },
}));
