import { InverterTypeEnum, SNParseUtil } from './snParse';

/** An energy module: a meter that answers a direct connection by itself, with fewer pages and registers than an inverter. */
export const isTBQDirectDevice = (sn: string | null | undefined): boolean =>
  !!sn && SNParseUtil.parse(sn).productType === InverterTypeEnum.SMART_DEVICE_METER;
