/*
 * Feeds the real-time page: it fetches the values of a device and, for those that have them, its
 * sub-devices, and turns the values into cards on each render. The same groups serve the cards,
 * the test for emptiness and the battery lists, so these can't disagree. The capacity dialog must
 * be set up before the cards, because its `showBatCapIcon` decides which batteries may be
 * corrected. Taps on rows come back through `openAid`, which navigates or opens one of two notes.
 */
import { useState } from 'react';
import { listOf } from '../../../base/lists';
import type { Navigation } from '../../../base/routes';
import { DeviceApi } from '../../../core/cloud/deviceApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useAppSelector } from '../../../core/store';
import { hasTwoBatteries } from '../../../device/identity/deviceTypes';
import { realSnOf } from '../../../device/identity/snLayout';
import { i18nFormat, useI18nFormat } from '../../../i18n';
import { useLook } from '../../../ui/look/look';
import { batteryList } from '../shared/batteryLists';
import type { Aid } from '../shared/infoRows';
import { hasAnyValue, readReply } from '../shared/realTimeReply';
import { useBatCapModal } from '../shared/useBatCapModal';
import type { DeviceParams } from '../shared/usePageDevice';
import { hasSubDevices } from './deviceFacts';
import { selectCards } from './selectCards';

/** The live values of a device as cards, the devices below it, and where its rows lead. */
export function useRealTime({ sn, deviceRealSn, meterType }: DeviceParams & { sn: string }, navigation: Navigation) {
  // For a new render when the language changes.
  useI18nFormat();
  const look = useLook();
  const datePattern = useAppSelector(({ app }) => app.dateType);
  const [isCalibrationTold, setCalibrationTold] = useState(false);
  const values = useAnswer(sn, { onFocus: true, load: () => DeviceApi.getInverterDetailInfo({ sn }) });
  // Two serial numbers are in play: requests and the test for sub-devices use `sn`, while battery
  // count, PV and string layout are judged by `realSn`.
  const realSn = realSnOf({ sn, deviceRealSn });
  const showsSubDevices = hasSubDevices(sn, meterType);
  const subDevices = useAnswer(showsSubDevices && sn, { load: async () => listOf((await DeviceApi.getSubDevices(sn))?.content) });
  // One refresh covers both fetches and ends when both have ended. The capacity dialog gets the
  // same function.
  const refresh = async () => {
    await Promise.all([values.refresh(), subDevices.refresh()]);
  };
  const capacity = useBatCapModal({ sn, navigation, onRefresh: refresh, hasDoubleBattery: hasTwoBatteries(realSn) });
  // Until the first answer the list is empty, so the card builder and `hasAnyValue` run without a
  // special case.
  const groups = values.value ?? [];

  return {
    ...selectCards(sn, groups, { look, t: i18nFormat, datePattern, mayCorrect: capacity.showBatCapIcon }, realSn),
    // The cards name their time: the last values stay when a return finds no network.
    source: { ...values, hasFailed: values.hasFailed && !values.value, refresh },
    isEmpty: !hasAnyValue(groups),
    subDevices: showsSubDevices ? subDevices : undefined,
    capacity,
    calibration: { visible: isCalibrationTold, onClose: () => setCalibrationTold(false) },
    // The last branch takes the remaining kind, calibration. A new kind of aid would land there
    // too unless it gets its own branch.
    openAid(aid: Aid) {
      if (aid.kind === 'subStatus') navigation.navigate('/device/subStatus', aid.item);
      else if (aid.kind === 'capacity') capacity.handleOpenModal(aid.sn, aid.number);
      else setCalibrationTold(true);
    },
    // The lists are worked out at the press, from the groups of the latest render. A battery whose
    // group is missing from the reply gives an empty list.
    openBatteries() {
      const reply = readReply(groups);
      const lists = { batteryList_125k: batteryList(reply, 'First'), batteryList_125k2: batteryList(reply, 'Second') };
      navigation.navigate('/station/device/real-time/batteryInfoList', { ...lists, groupName: reply.group(6).groupName, sn });
    },
  };
}
