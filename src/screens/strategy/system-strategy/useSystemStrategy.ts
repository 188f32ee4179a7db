import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { openRoute } from '../../../base/navigationRef';
import { hasGoneSilent } from '../../../base/values';
import { tellEmptyReply, withinOneRequest } from '../../../core/cloud/http';
import { StationApi } from '../../../core/cloud/stationApi';
import { type Answer, useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { watchSend } from '../../../core/hooks/watchSend';
import { useMayControl } from '../../../core/session/rights';
import type { SendOptions } from '../../../device/send/types';
import { settingMap } from '../../../device/settings/catalogue';
import { useI18nFormat } from '../../../i18n';
import { useLook } from '../../../ui/look/look';
import { useCloudDevice } from '../../params/shared/useCloudDevice';
import type { StrategyParams } from '../shared/access';
import { useSheet } from '../shared/useSheet';
import { handleDefaultValue, STRATEGY, strategiesFor } from './strategies';

export type SystemStrategyParams = StrategyParams & { settingCode?: string; status?: string | null; routeName?: string };

type IntelligentMode = { isDynamic: boolean; needsSetUp: boolean };

/** Whether prices control the inverter. What the reply leaves out is off, unless it says nothing about an inverter that followed them `before`. */
async function readIntelligentMode(sn: string, before?: IntelligentMode): Promise<IntelligentMode | null> {
  const setting = await StationApi.GetDynamicChargeSetting(sn);
  if (hasGoneSilent({ using: setting?.using, hasCfg: setting?.hasCfg }, { on: before?.isDynamic })) return null;
  return { isDynamic: !!setting?.using, needsSetUp: !!setting && !setting.hasCfg };
}

export function useSystemStrategy(params: SystemStrategyParams) {
  const { isShare = false, settingCode = 'workMode' } = params;
  const { t } = useI18nFormat();
  const navigation = useNavigation();
  const isNew = useLook() === 'new';
  const mayControl = useMayControl();
  const device = useCloudDevice(params);
  const intelligent: Answer<IntelligentMode> = useAnswer(device.sn || undefined, {
    onFocus: true,
    load: (sn) => readIntelligentMode(sn, intelligent.value),
  });
  const sheet = useSheet<SendOptions>();
  const [isBusy, run] = useBusy();
  const [isAsking, setAsking] = useState(false);

  const mode = intelligent.value ?? { isDynamic: false, needsSetUp: false };
  const { isDynamic, needsSetUp } = mode;
  const workMode = device.value?.values.workMode;
  const cards = strategiesFor(workMode);
  const current = handleDefaultValue(workMode, isDynamic);
  // A choice lasts as long as the state that it was made in.
  const stateOf = (isOn: boolean) => `${device.sn} ${isOn}`;
  const state = stateOf(isDynamic);
  const [picked, setPicked] = useState<{ value: number; state: string }>();
  const selected =
    cards.find(({ value }) => picked?.state === state && value === picked.value) ??
    cards.find(({ value }) => value === current) ??
    cards[0];
  // In the new look the intelligent card is a link, which leaves no choice behind.
  useFocusEffect(useCallback(() => void (isNew && setPicked(undefined)), [isNew]));

  // Until the first answer prices count as off; a confirmation asks anyway.
  const isLoaded = !!device.value && !intelligent.isWaiting;
  const canConfirm = selected.value !== current && mayControl && !isShare && !isBusy;
  const mayOpenIntelligent = mayControl && !(needsSetUp && isShare);

  const openIntelligent = ({ isDynamic, needsSetUp } = mode) =>
    needsSetUp
      ? openRoute('/screens/paramsController/IntelligentMode/StepByStep', { ...params, isDynamic, showAllStep: false, isShare })
      : openRoute('/screens/paramsController/dynamicTime', { ...params, isDynamic, isShare });

  const send = async () => {
    const mayGoOn = watchSend(navigation);
    // First, or the cloud would push its next plan over the choice.
    await StationApi.SetDynamicFlag(device.sn, 0);
    if (!mayGoOn()) return;
    const item = { ...settingMap[settingCode], settingCode, value: selected.value, valueName: t(selected.text) };
    sheet.open({ requestSN: device.target, settingList: [{ ...item, title: t('station.systemStrategy') }] });
  };
  const sendCmd = () => {
    setAsking(false);
    if (canConfirm) run(send);
  };

  return {
    source: {
      value: isLoaded ? cards : undefined,
      hasFailed: device.hasFailed,
      isWaiting: !device.hasFailed && (device.isWaiting || intelligent.isWaiting),
      isRefreshing: device.isRefreshing,
      async refresh() {
        await Promise.all([device.refresh(), intelligent.refresh()]);
      },
    },
    selected,
    isDynamic,
    isBusy,
    isAsking,
    canConfirm,
    maySelect: (isNew ? mayOpenIntelligent : mayControl) && !isBusy,
    mayOpenIntelligent,
    mayOpenPlan: mayControl,
    runsPlan: current === STRATEGY.timeOfUse,
    sheet,
    select(value: number) {
      setPicked({ value, state });
      if (isNew && value === STRATEGY.intelligent) openIntelligent();
    },
    confirm: () =>
      run(async () => {
        const mayGoOn = selected.value === STRATEGY.intelligent ? navigation.isFocused : watchSend(navigation);
        // Another phone may have started the mode since.
        const now = await withinOneRequest(readIntelligentMode(device.sn, intelligent.value));
        if (!now) return tellEmptyReply();
        if (!mayGoOn()) return;
        intelligent.set(now);
        setPicked({ value: selected.value, state: stateOf(now.isDynamic) });
        if (selected.value === STRATEGY.intelligent) openIntelligent(now);
        else if (now.isDynamic) setAsking(true);
        else await send();
      }),
    sendCmd,
    stopAsking: () => setAsking(false),
    /** Whatever the outcome, the page then shows what device and cloud say. */
    closeSendModal() {
      sheet.close();
      run(async () => {
        await Promise.all([device.readBack(), intelligent.ask()]);
        setPicked(undefined);
      });
    },
    openIntelligent: () => openIntelligent(),
    openPlan: () => navigation.navigate('/screens/paramsController/toUManager', { sn: device.sn, ratedPower: params.ratedPower, isShare }),
  };
}
