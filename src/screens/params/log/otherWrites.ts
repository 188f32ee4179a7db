/*
 * Turns a logged register write into a title and a readable value for registers written by pages
 * of their own. otherWrite finds the register's name by its address, splits off a trailing period
 * number and looks the rest up in a table. An entry there pairs a translation key with a function
 * from the register's word to text. Without an entry the answer is undefined, so a caller must be
 * ready for that.
 */
import { numberToAddress } from '../../../device/link/ipAddress';
import { getRegisterByAddress } from '../../../device/link/registers/table';
import { ON_OFF } from '../../../device/settings/builders';
import { chargeModes, chargeTypes } from '../../../device/settings/chargePeriods';
import { formaTime, readTimePair, switchesOf } from '../../../device/settings/timeGroups';
import type { SettingOption } from '../../../device/settings/types';
import { i18nFormat as t } from '../../../i18n';

type Written = [title: string, value: (word: number) => string];

/**
 * Makes a formatter from an option list. A word that matches no option yields an empty key, and
 * otherWrite falls back to the raw value when the text comes out empty.
 */
const among = (options: readonly SettingOption[]) => (word: number) => t(options.find(({ value }) => value === word)?.text ?? '');
const onOff = among(ON_OFF);
const time = (word: number) => formaTime(readTimePair(word));
/** The numbers of the periods that are on. */
const periodsOn = (mask: number) =>
  [...switchesOf(mask).toString(2)]
    .reverse()
    .flatMap((bit, index) => (bit === '1' ? index + 1 : []))
    .join(', ') || onOff(0);
const start: Written = ['directConnection.quickSetting.startTime', time];
const end: Written = ['directConnection.quickSetting.endTime', time];
/**
 * The bits are read from the low end, so a mask that switchesOf leaves at 6, binary 110, shows as
 * "2, 3". With no bit set, the ON_OFF text for 0 stands in.
 */
const periods: Written = ['timeGroupTitle', periodsOn];

/** What pages of their own write, by the names of the registers; those of a period end in its number. */
const names: Record<string, Written | undefined> = {
  AFCIFunc: ['afci.func', onOff],
  economicTimeGroupEnable: ['directConnection.quickSetting.chargeManager', onOff],
  ...{ startTime: start, TimeGroupStartTime: start, cpchargestarttime: start },
  ...{ endTime: end, TimeGroupEndTime: end, cpchargeendtime: end },
  chargeType: ['directConnection.chargeManager.chargeSelect', among(chargeTypes)],
  chargeModeType: ['directConnection.chargeManager.chargeModeSelect', among(chargeModes)],
  chargePowerLimit: ['directConnection.chargeManager.powerLimit', (share) => `${share}%`],
  TimeGroupEnableSwitch: periods,
  cpchargeenable: periods,
  cprunmode: [
    'chanrgingMode',
    among([
      { value: 2, text: 'charging.fastEcoMode' },
      { value: 3, text: 'charging.green' },
    ]),
  ],
  CaptureRodsDHCP: ['DHCP', onOff],
  CaptureRodsIP: ['realtime.rmd.addressIP', numberToAddress],
  CaptureRodsSubnetMask: ['captureRods.subnetMask', numberToAddress],
  CaptureRodsGateway: ['captureRods.defaultGateway', numberToAddress],
  CaptureRodsDNS: ['captureRods.DNSServer', numberToAddress],
};

/** A register that no setting names, in words; nothing for one that only the device understands. */
export function otherWrite(address: string, value: string) {
  // "startTime2" splits into "startTime" and "2". An unknown address, or a name with digits before
  // its end, leaves the stem empty and so finds no entry.
  const [, stem = '', number = ''] = /^(\D+)(\d*)$/.exec(getRegisterByAddress(address)?.name ?? '') ?? [];
  const written = names[stem];
  if (!written) return undefined;
  const [title, inWords] = written;
  const period = number && `${t('timeGroupTitle')}${number}: `;
  // An empty value is kept as it is, since Number('') would be 0 and read like a real setting.
  return { title: (period + t(title)).trim(), value: (value !== '' && inWords(Number(value))) || value };
}
