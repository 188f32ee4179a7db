import { isWexMor } from '../../base/brandFeatures';
import { validtorWexSn } from './wexmorSn';

export { validtorWexSmartCollectorSn, validtorWexSn, validtorWexStorageSn } from './wexmorSn';

// Checks of what a user types or scans. Most answer whether the text is valid; the capacities and `isOnlyNumeric`
// answer whether it is NOT, and the price gives the message.

type Typed = string | number | null | undefined;
const matches = (pattern: RegExp) => (text: Typed) => pattern.test(String(text ?? ''));

const isGeneralSn = matches(/^[0-9A-Z]{16}$/);
export const isValidSN = (sn: Typed) => (isWexMor ? validtorWexSn(String(sn ?? '')) : isGeneralSn(sn));

/** The code printed beside the serial number. */
export const isValidCheckCode = matches(/^\d{6}$/);
/** The code sent by e-mail. */
export const isVerifyCode = matches(/^\d{6}$/);

const WORD = '[^\\s@"<>()\\[\\]\\\\.,;:]+';
const EMAIL = new RegExp(`^(${WORD}(\\.${WORD})*|".+")@(\\[\\d{1,3}(\\.\\d{1,3}){3}\\]|([A-Za-z\\d-]+\\.)+[A-Za-z]{2,})$`);
export const isEmail = matches(EMAIL);

const hasAccountCharacters = matches(/^[A-Za-z\d~!@#$%^&*?+=,\-.]{6,18}$/);
/** An account password: 6 to 18 characters of at least three of the kinds small letter, capital, digit and symbol. */
export const isValidPwd = (text: Typed) =>
  hasAccountCharacters(text) && [/[a-z]/, /[A-Z]/, /\d/, /[^A-Za-z\d]/].filter((kind) => kind.test(String(text))).length >= 3;

/** The password of a device login. */
export const isValidPwdDirectLogin = matches(/^(?=.*[a-z])(?=.*[A-Z])(?=.*\d)[A-Za-z\d]{8}$/);

const BYTE = '(1\\d\\d|2[0-4]\\d|25[0-5]|\\d{1,2})';
export const isValidIP = matches(new RegExp(`^${BYTE}(\\.${BYTE}){3}$`));

/** True for a positive number with a bare point or more than three decimals. */
export const isOnlyNumeric = matches(/^([1-9]\d*\.(\d{4,})?|0\.\d{4,})$/);

/** True when a plant cannot have this capacity: above 0, up to 1000000, three decimals. */
export const isValidCapacity = (text: Typed) => !matches(/^([1-9]\d{0,5}(\.\d{1,3})?|0\.(?!0+$)\d{1,3}|1000000)$/)(text);

/** The same for a battery, where 0 and leading zeros are taken. */
export const isValidBatteryCapacity = (text: Typed) => !matches(/^(\d{1,6}(\.\d{1,3})?|1000000)$/)(text);

/** The message when this is no price: above 0, six digits, four decimals. */
export const isValidkWhPrice = <Message extends string>(text: Typed, message: Message) =>
  matches(/^([1-9]\d{0,5}(\.\d{0,4})?|0\.(?!0+$)\d{1,4})$/)(text) ? '' : message;
