import { directConnect } from '../../../core/base/records';
import { validate } from '../setting';
import { connectedDevice } from './connectedDevice';
import { localCards, localFields, localSetting } from './localSetting';

beforeEach(() => {
  Object.assign(directConnect, {
    sn: 'A110000000043001',
    armVer: 9.1,
    dspVer: 1.2,
    deviceRole: 0,
    firmwareVersion: 0x09010000,
    internalFirmwareVersion: 0x0a140000,
  });
});
it('x', () => {
  const read = {
    deviceRole: 0,
    safetySetting: 12,
    workMode: 257,
    batteryConnectionMethod: 0,
    batteryMode: 196609,
    batteryMode2: 196609,
    batterySettingSync: 0,
    jointProtect: 1,
    joinStopSOC: '20.0',
    leaveSOCProtect: 1,
    leaveStopSOC: '10.0',
    chargedEndSoc: '100.0',
    jointProtect2: 1,
    leaveSOCProtect2: 1,
  };
  const device = connectedDevice(read);
  console.log(
    localCards('basicControll', device).map(({ settings }) => settings.map(({ key }) => key)),
    localFields('basicControll', device),
    localFields('powerControll', device),
    localFields('paramControll', device),
    localFields('featureControll', device),
    localFields('protection', device),
  );
  const s = localSetting('joinStopSOC', device, 'basicControll')!;
  console.log(s, validate(s, '5', device), localSetting('BatteryForceChargeMaxCurrent', device, 'basicControll')?.range?.text);
});
