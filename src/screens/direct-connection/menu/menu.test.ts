import { changeConnection, directConnect } from '../../../device/link/connection';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { menuFor } from './menu';

const session = { deviceRole: 0, armVer: 9.1, dspVer: 5, httpLogin: false, isTcp: false, userRole: 'DISTRIBUTOR' };

/** The pages that the menu leads to, without their common beginnings. */
function pages(sn: string, more: Partial<typeof session> = {}, values: object = {}) {
  changeConnection({ ...session, sn, ...more });
  const rows = menuFor(directConnect.userRole, connectedDevice({ ...values }), () => {}).flatMap(({ cardList }) => cardList);
  return rows.map(({ route, key }) => [route?.split('/').pop(), key].filter(Boolean).join(' '));
}

const sn = (machine: string) => `A1124070121${machine}017`;

test('an installer and an owner before the same device', () => {
  expect(pages(sn('43'))).toEqual([
    ...['stepByStep', 'netSetting', 'basicControll basicControll', 'basicControll communication', 'powerControll', 'gridControll'],
    ...['featureControll', 'deviceControll', 'basicControll customSwitch', 'dgRealTimeInfo', ''],
  ]);
  expect(pages(sn('43'), { userRole: 'OWNER' })).toEqual(['ownerControll', 'netSetting', 'dgRealTimeInfo', '']);
});

test('the link and the module decide about the network pages', () => {
  const owner = { userRole: 'OWNER' };
  expect(pages(sn('43'), { ...owner, isTcp: true })).toContain('wifiSetting');
  const module = (inner: number) => ({ ModuleFirmwareVersionMain: 23, ModuleFirmwareVersionInner: inner });
  expect(pages(sn('43'), owner, module(32))).toContain('captureRodsLanSetting');
  expect(pages(sn('43'), owner, module(31))).not.toContain('captureRodsLanSetting');
  const withSim = { CommunicationModule: 5 };
  expect(pages(sn('43'), {}, withSim)).toContain('apnSetting APNName');
  expect(pages(sn('43'), owner, withSim)).toEqual(['ownerControll', 'dgRealTimeInfo', '']);
  expect(pages(sn('43'), { ...owner, httpLogin: true })).toEqual(['ownerControll', 'dgRealTimeInfo']);
});

test('generators, slaves and energy modules', () => {
  const hasGenerator = (machine: string, dspVer: number) => pages(sn(machine), { dspVer }).includes('dgRealTimeInfo');
  expect([hasGenerator('30', 3.49), hasGenerator('30', 3.5)]).toEqual([false, true]);
  const hardware = (HardwareVersion1: number) => pages(sn('41'), {}, { HardwareVersion1 }).includes('dgRealTimeInfo');
  expect([hardware(0x0101), hardware(0x0102)]).toEqual([true, false]);
  expect(pages(sn('43'), { deviceRole: 1 })).not.toContain('stepByStep');
  expect(pages('A1M2407010431007')).toEqual(['netSetting']);
});
