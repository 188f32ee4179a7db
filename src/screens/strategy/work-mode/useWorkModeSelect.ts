/*
 * Holds the state behind a page on which a device's work mode is chosen and sent. The modes come
 * from the setting's options for the loaded device, and a pick stays local to the page until
 * `send` opens the sheet with the request. When the sheet closes, `closeSendModal` either returns
 * the choice to the page below or reads the device back and drops the pick.
 */
import { useState } from 'react';
import { returnBelow } from '../../../core/hooks/returnValue';
import type { SendOptions, SendResult } from '../../../device/send/types';
import { settingMap } from '../../../device/settings/catalogue';
import { optionsOf } from '../../../device/settings/setting';
import { WORK_MODE } from '../../../device/settings/workModes';
import { useI18nFormat } from '../../../i18n';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import { type StrategyParams, useCanChange } from '../shared/access';
import { useSheet } from '../shared/useSheet';

export type WorkModeParams = StrategyParams & {
  settingCode?: string;
  isEmsDispatchMode?: boolean;
  /** Such a device chooses time of use on a tab of the page below. */
  isConfigV2Device?: boolean;
};

export function useWorkModeSelect(params: WorkModeParams) {
  const code = params.isEmsDispatchMode ? 'emsDispatchMode' : 'workMode';
  const { settingCode = code, isConfigV2Device } = params;
  const { t } = useI18nFormat();
  const canChange = useCanChange(params.isShare);
  const device = useCloudDevice(params);
  const sheet = useSheet<SendOptions>();
  const [picked, select] = useState<number>();

  const setting = settingMap[code];
  const offered = setting && device.value && optionsOf(setting, device.value);
  const modes = offered?.filter(({ value }) => !(isConfigV2Device && value === WORK_MODE.timeOfUse));
  // NaN while no device value is loaded; NaN equals no mode, so nothing counts as selected then.
  const current = Number(device.value?.values.workMode);
  const selected = modes?.find(({ value }) => value === (picked ?? current));
  // Undefined when the pick equals the device's present mode, which turns off both `canSend` and
  // `send`.
  const choice = selected && selected.value !== current ? { value: selected.value, valueName: t(selected.text) } : undefined;

  return {
    source: { ...device, value: modes },
    selected,
    select,
    sheet,
    canSend: canChange && !!choice && !device.isRefreshing,
    // The order of the spreads matters: a `settingCode` from the params replaces the setting's
    // own.
    send: () => choice && sheet.open({ requestSN: device.target, settingList: [{ ...setting, settingCode, ...choice }] }),
    async closeSendModal({ failedKeyList }: SendResult) {
      sheet.close();
      // The page below reads the device again when it gets the choice.
      if (choice && failedKeyList.length === 0) return returnBelow<'/screens/paramsController/workModel'>({ [settingCode]: choice });
      // Reached when a key failed or there was no choice. The pick is cleared only after this
      // wait; clearing it earlier would show the previously read mode in the meantime.
      await device.readBack();
      select(undefined);
    },
  };
}
