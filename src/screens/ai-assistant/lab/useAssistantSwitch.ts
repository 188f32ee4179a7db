import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { StorageUtils } from '../../../base/storage';
import { UserSettingApi } from '../../../core/cloud/accountApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { store, useAppSelector } from '../../../core/store';
import { simpleActions } from '../../../core/store/app';
import { getUserDetail } from '../../../core/store/user';

/** Lets the user see the switch move before the chat covers it. */
const CHAT_OPENS_AFTER = 200;

async function save(enableAIAgent: boolean) {
  await UserSettingApi.editAiAgentConfig(enableAIAgent);
  // The cloud has taken it: switch and floating entry follow, also when the user's record cannot be fetched now.
  const detail = { ...store.getState().app.appUserInfo, enableAIAgent };
  store.dispatch(simpleActions.setAppUserInfo(detail));
  await StorageUtils.add('userDetail', detail);
  await store.dispatch(getUserDetail()).catch(() => {});
}

/** Switching on asks for agreement first; switching off does not. */
export function useAssistantSwitch() {
  const navigation = useNavigation();
  const isOn = useAppSelector(({ app }) => app.appUserInfo.enableAIAgent === true);
  const [isAsking, setAsking] = useState(false);
  const [isBusy, run] = useBusy();
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  return {
    isOn,
    isBusy,
    showsAgreement: isAsking,
    toggle: (on: boolean) => (on ? setAsking(true) : run(() => save(false))),
    agree: () =>
      run(async () => {
        await save(true);
        setAsking(false);
        timer.current = setTimeout(() => navigation.isFocused() && navigation.navigate('/setting/lab/aiBot'), CHAT_OPENS_AFTER);
      }),
    reject: () => setAsking(false),
  };
}
