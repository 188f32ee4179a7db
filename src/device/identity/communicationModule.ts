// What the registers of a device's communication module say. An energy module packs two numbers into one register.

export const getHighByte = (word: unknown) => (Number(word) >> 8) & 0xff;
export const getLowByte = (word: unknown) => Number(word) & 0xff;

const buses: Record<number, string | undefined> = { 1: 'RS485', 2: 'CAN', 3: 'PLC' };
const links: Record<number, string | undefined> = { 1: 'N/A', 2: 'WIFI', 3: 'GPRS', 4: 'LAN', 5: '4G' };

/** How an energy module talks to the network and to its device, such as "WIFI-RS485". */
export const getTBQCommunicationModule = (word: unknown) => `${links[getLowByte(word)] ?? '/'}-${buses[getHighByte(word)] ?? '/'}`;

export type CommunicationLabel = 'WIFI' | 'LAN' | '4G' | '--';
const labels: Record<number, CommunicationLabel | undefined> = { 2: 'WIFI', 3: '4G', 4: 'LAN', 5: '4G' };

export const getCommunicationMode = (word: unknown): CommunicationLabel => labels[getLowByte(word)] ?? '--';
export const parseCommunicationMode = (word: unknown) => (getCommunicationMode(word) === '4G' ? '4G' : 'Non-4G');

const twoDigits = (...numbers: number[]) => numbers.map((number) => String(number).padStart(2, '0')).join('');

export const versionConverse = (main: unknown, inner: unknown) => `V1.${twoDigits(Number(main))}.${twoDigits(Number(inner))}`;

/** The same for an energy module with newer firmware. */
export const versionConverseHigherTBQ = (main: unknown, inner: unknown) =>
  `V1-${twoDigits(getLowByte(main), getLowByte(inner))}-${twoDigits(getHighByte(main), getHighByte(inner))}`;

/** Main and inner version as one number: 23 and 32 are 2332. */
export const moduleVersionNumber = (main: unknown, inner: unknown) => (Number(main) || 0) * 100 + (Number(inner) || 0);

/** A text that was never written: nothing but FF bytes. */
export const isNeverWritten = (text: unknown) => /^\xff+$/.test(String(text ?? ''));

/** Text registers are filled up with NUL characters. */
export const registerText = (text: unknown) => (isNeverWritten(text) ? '' : String(text ?? '').replaceAll('\0', ''));

/** After a change of its main board a device may have no serial number: then the register can hold zeros for digits, too. */
export const normalizeRegisterSn = (text: unknown) => registerText(text).trim().replace(/^0+$/, '');
