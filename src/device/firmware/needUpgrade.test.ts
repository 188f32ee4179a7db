import { apiRequest } from '../../core/cloud/http';
import { checkNeedUpgrade } from './needUpgrade';
import { getVersionCommon } from './versionText';

jest.mock('../../core/cloud/http', () => ({ apiRequest: jest.fn() }));
const cloud = jest.mocked(apiRequest);

const device = {
  ...{ SN: 'A112407001230037', firmwareVersion: 0x09040006, internalFirmwareVersion: 0x0f050000 },
  ...{ DeviceSN: 'A1L24071012000A7', protocolVersion: 1, ModuleFirmwareVersionMain: 23, ModuleFirmwareVersionInner: 5 },
};
const offer = (name: string) => ({ firmwareUrl: `/${name}.bin`, firmwareType: 'MIX' });

beforeEach(() => cloud.mockReset().mockResolvedValue(null));

test('old modules and devices of the second manufacturer are not asked about', async () => {
  const unasked = [
    { ...device, ModuleFirmwareVersionMain: 20 },
    { ...device, protocolVersion: 0, ModuleFirmwareVersionMain: 3 },
    { ...device, SN: '5112407001230007' },
  ];
  expect(await Promise.all(unasked.map(checkNeedUpgrade))).toEqual([false, false, false]);
  expect(cloud).not.toHaveBeenCalled();
});

test('the module comes first, and a failure is no "up to date"', async () => {
  expect(await checkNeedUpgrade(device)).toBe(false);
  expect(cloud.mock.calls[1][0].data).toMatchObject({ sn: device.DeviceSN, firmwareVersion: 23, inverterSn: device.SN });
  cloud.mockResolvedValueOnce(offer('inverter'));
  expect(await checkNeedUpgrade(device)).toEqual({ firmwareType: 'STORAGE_INVERTER', firmwareInfo: offer('inverter') });
  cloud.mockResolvedValueOnce(offer('inverter')).mockResolvedValueOnce(offer('module'));
  expect(await checkNeedUpgrade(device)).toMatchObject({ firmwareType: 'SMART_DEVICE_COLLECTOR' });
  cloud.mockResolvedValueOnce(offer('inverter')).mockRejectedValueOnce(new Error('offline'));
  expect(await checkNeedUpgrade(device)).toBe('error');
});

test('nothing is asked about a version that is unknown', async () => {
  cloud.mockResolvedValue(offer('any'));
  const unknown = { firmwareVersion: null, ModuleFirmwareVersionInner: null };
  expect(await checkNeedUpgrade({ ...device, ...unknown })).toBe(false);
  // Nor may an unknown module, which passes the file on, be an old one.
  expect(await checkNeedUpgrade({ ...device, ModuleFirmwareVersionMain: null })).toBe(false);
  expect(await checkNeedUpgrade({ ...device, ModuleFirmwareVersionMain: 0xffff })).toBe(false);
  expect(await checkNeedUpgrade({ ...device, firmwareVersion: 0xffffffff, ModuleFirmwareVersionInner: null })).toBe(false);
  expect(cloud).not.toHaveBeenCalled();
});

test('a device without a serial number is not asked about, nor named for its module', async () => {
  expect(await checkNeedUpgrade({ ...device, SN: '0'.repeat(16), DeviceSN: `${device.DeviceSN}\0` })).toBe(false);
  expect(cloud.mock.calls.map(([{ data }]) => data)).toEqual([{ sn: device.DeviceSN, firmwareVersion: 23, internalFirmwareVersion: 5 }]);
  cloud.mockClear();
  expect(await checkNeedUpgrade({ ...device, SN: '\0'.repeat(16), DeviceSN: '\xff'.repeat(16) })).toBe(false);
  expect(cloud).not.toHaveBeenCalled();
});

test('versions as they are printed', () => {
  const versions = { firmwareVersion: 0x03070000, internalFirmwareVersion: 0x0f050000 };
  expect(getVersionCommon(versions, 'STORAGE_INVERTER')).toBe('V1-0315-0705');
  expect(getVersionCommon({ ModuleFirmwareVersionMain: 21, ModuleFirmwareVersionInner: 3 }, 'SMART_DEVICE_COLLECTOR')).toBe('V1.21.03');
});
