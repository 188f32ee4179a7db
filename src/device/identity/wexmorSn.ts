/**
 * The Wexmor edition numbers its devices in a form of its own: prefix, year (2 digits), month (1-9, A-C), day (1-9, A-V)
 * and a running number of 4 hexadecimal digits.
 */
export const WEXMOR_PREFIX = { storage50K: 'PW050KA', storage125K: 'PW0125A', dataLogger: 'PW0LANA' };

export const WEXMOR_LOGGER_MODEL = 'PWL-COM-1';

const form = (...prefixes: string[]) => new RegExp(`^(${prefixes.join('|')})[0-9]{2}[1-9A-C][1-9A-V][0-9A-F]{4}$`);
const STORAGE = form(WEXMOR_PREFIX.storage50K, WEXMOR_PREFIX.storage125K);
const DATA_LOGGER = form(WEXMOR_PREFIX.dataLogger);

export const validtorWexStorageSn = (sn: string) => STORAGE.test(sn);
export const validtorWexSmartCollectorSn = (sn: string) => DATA_LOGGER.test(sn);
export const validtorWexSn = (sn: string) => validtorWexStorageSn(sn) || validtorWexSmartCollectorSn(sn);
