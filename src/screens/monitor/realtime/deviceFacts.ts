import { hasTwoBatteries, isGen2AC, isGridInverter, isSecondDevice, isStorageInverter } from '../../../device/identity/deviceTypes';
import { seriesOf } from '../../../device/identity/snLayout';
import { InverterTypeEnum, SNParseUtil } from '../../../device/identity/snParse';
import type { Look } from '../../../ui/look/look';
import { NO_BATTERY } from '../shared/batteryLists';
import type { Translate } from '../shared/infoRows';
import { contentsOf, type RealTimeReply } from '../shared/realTimeReply';

export type CardView = {
  look: Look;
  t: Translate;
  datePattern: string;
  /** Whether this user may correct the capacity of that battery. */
  mayCorrect: (batterySn: string) => boolean;
};

/** What decides which cards and rows a device has: its serial numbers, and what the newest reply says. */
export function factsOf(sn: string, realSn: string, reply: RealTimeReply) {
  const { productType, xiang, lu } = SNParseUtil.parse(sn);
  const [isGrid, isStorage] = [isGridInverter(sn), isStorageInverter(sn)];
  const role = isStorage && reply.item(2, 20).value;
  return {
    isGrid,
    isStorage,
    isGeneric: productType === InverterTypeEnum.SMART_DEVICE_METER || productType === InverterTypeEnum.SMART_DEVICE_COLLECTOR,
    hasPv: !isGen2AC(realSn),
    hasTwoBatteries: hasTwoBatteries(realSn),
    hasThreeStrings: seriesOf(realSn) === '43',
    isSecondMaker: isSecondDevice(sn),
    // For a model that the app does not know, the reply tells.
    phases: xiang || contentsOf(reply.item(4, 1)).length,
    routes: lu || contentsOf(reply.item(5, 0)).length,
    limitsExport: (isGrid || isStorage) && String(reply.flag('ANTI')) === '1',
    isFollower: role === 'DEVICE_ROLE_P_FOLLOWER',
    isMaster: role === 'DEVICE_ROLE_P_MASTER',
    hasNoBattery: isStorage && reply.item(6, 420).value === NO_BATTERY,
    isOffGrid: isStorage && reply.flag('WORK_MODEL') === 'OFF_GRID_MODE',
  };
}

/** All that a card is made from. */
export type Device = ReturnType<typeof factsOf> & RealTimeReply & CardView;

export function hasSubDevices(sn: string, meterType?: string | null) {
  const { productType } = SNParseUtil.parse(sn);
  if (productType === InverterTypeEnum.SMART_DEVICE_METER) return meterType === 'onlineMeter';
  return productType === InverterTypeEnum.SMART_DEVICE_COLLECTOR;
}
