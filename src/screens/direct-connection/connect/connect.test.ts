/*
 * Checks the pure helpers behind direct connection: reading discovery replies, choosing a route
 * from a label, parsing the module's network list and cutting text by width. None of them needs a
 * device or a rendered page.
 */
import { getSinogramLength, sinogramSubstring } from '../../../base/textWidth';
import { readScannedCode } from '../../../device/identity/scannedCode';
import { parseNetworks } from '../options/networks';
import { parseDiscoveryReply, withModule } from './discovery';
import { scanStep } from './scanRoute';

test('only modules with an address of their own are listed, once', () => {
  // Fields are read by position, and each value ends at its second colon, so "Name:ab:cd" gives
  // "ab".
  const module = parseDiscoveryReply('Module:ESP32,Name:ab:cd,Version:1,IP:192.168.1.40');
  expect(module).toEqual({ header: 'ab', key: '192.168.1.40', targetPort: 5743 });
  expect(parseDiscoveryReply('Module:ESP32-LAN,Name:x,V:1,IP:10.0.0.5')?.targetPort).toBe(502);
  // The query itself has no commas and so yields one field instead of four. That keeps the phone's
  // own broadcast from being listed as a module.
  expect(parseDiscoveryReply('Query PV Inverter Module Info?')).toBeUndefined();
  expect(parseDiscoveryReply('a:1,b:2,c:3,d:4,e:5')).toBeUndefined();
  const listed = (...keys: string[]) =>
    keys.reduce((list, key) => withModule(list, { header: '', key, targetPort: 502 }), [] as Parameters<typeof withModule>[0]).length;
  // The same address twice gives one entry, 256 is out of range, and a leading zero is accepted.
  expect([listed('10.0.0.1', '10.0.0.1'), listed('10.0.0.256', ''), listed('10.0.0.05')]).toEqual([1, 0, 1]);
});

test('a scanned label leads to the way in which its device is connected', () => {
  const to = (text: string, isBluetoothOn = true) => scanStep(readScannedCode(text).sn, isBluetoothOn).next;
  expect(to('AB0DEFGHIJK30NOP-123456')).toMatchObject({ params: { sn: 'AB0DEFGHIJK30NOP', secondGen: false } });
  // The part after the separator is not in the serial number. The same label as above leads
  // elsewhere once Bluetooth is off.
  expect(to('AB0DEFGHIJK30NOP,123456', false)).toEqual({ name: '/directConnection/BarcodeConnectWay' });
  expect(to('AB0DEFGHIJK41NOP', false)).toMatchObject({ params: { secondGen: true } });
  expect(to('ABMDEFGHIJKL1NOP')).toMatchObject({ name: '/directConnection/bleConnection' });
  expect(to('0123456789AB')).toEqual({ name: '/directConnection/wifiConnection' });
  expect(scanStep('ABADEFGHIJK30NOP', true)).toEqual({ asksForSn: false, isUnsupported: true });
  expect(scanStep('hello', true)).toEqual({ asksForSn: true });
});

test('networks around the module', () => {
  // "Müller" in UTF-8, between networks whose names are in older letters.
  const reply = Buffer.from('WiFi:1,Lab-Net,72"WiFi:0,Caf\xe9,4,29"WiFi:1,M\xc3\xbcller,72"WiFi:x,,abc"WiFi:1,Lab-Net,5"', 'latin1');
  // In the second entry the last comma splits off the level, so "4" stays in the name. Its byte E9
  // is not valid UTF-8 there, so the raw bytes are kept as hex. Lab-Net occurs twice, with 72 and
  // 5, and is listed once with the stronger level.
  expect(parseNetworks(reply)).toEqual([
    { name: 'Lab-Net', level: 4, isSecured: true },
    { name: 'Café,4', bytes: '436166E92C34', level: 2, isSecured: false },
    { name: 'Müller', level: 4, isSecured: true },
    { name: '--', level: 1, isSecured: false },
  ]);
});

test('texts are cut by the width of their characters', () => {
  // A Chinese character counts as two, so this is 2 + 2 + 1 + 1 + 1. A cut at 5 below keeps two of
  // them, since a third would reach 6.
  expect(getSinogramLength('通用 ab')).toBe(7);
  expect([sinogramSubstring('通用模式', 0, 5), sinogramSubstring('General', 1, 3), sinogramSubstring('ab', 0, 9)]).toEqual([
    '通用',
    'ene',
    'ab',
  ]);
});
