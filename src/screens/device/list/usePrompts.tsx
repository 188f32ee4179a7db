import { useFocusEffect, useNavigation } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { openRoute } from '../../../base/navigationRef';
import { markNoReminder } from '../../../base/reminders';
import { reportError } from '../../../base/reportError';
import type { RouteName } from '../../../base/routes';
import { isBug } from '../../../core/hooks/unexpected';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useI18nFormat } from '../../../i18n';
import { Confirm } from '../../../ui/look/Confirm';
import { Text } from '../../../ui/look/Text';
import { Tick } from '../Tick';
import type { Check, Prompt } from './prompts';

const OFFERS = { DIESEL_GENERATOR: 'station.dg.add.tip', SMART_LOAD: 'station.smartload.add.tip' };

/**
 * The questions of a device list, one at a time. `detect` runs checks in turn until one has something to ask. It does nothing while a
 * question is open, and a newer run or leaving the page ends it.
 */
export function usePrompts(stationId: string, from: string, onAnswered: () => void) {
  const { t } = useI18nFormat();
  const navigation = useNavigation();
  const [prompt, setPrompt] = useState<Prompt>();
  const [isSilenced, setSilenced] = useState(false);
  const runs = useRef(0);
  /** The checks that the open question has kept from running. */
  const remaining = useRef<Check[]>([]);
  /** Since the user came, or pulled the list: it also loads when the phone is taken up again. */
  const asked = useRef(new Set<Prompt['kind']>());

  const run = async (checks: Check[]) => {
    const own = ++runs.current;
    try {
      for (const [index, check] of checks.entries()) {
        const found = await check(stationId);
        if (own !== runs.current || !navigation.isFocused()) return;
        remaining.current = checks.slice(index + 1);
        if (!found || asked.current.has(found.kind)) continue;
        asked.current.add(found.kind);
        return setPrompt(found);
      }
    } catch (error) {
      if (isBug(error)) reportError(error);
    }
  };
  const { detect } = useHandlers({ detect: (checks: Check[]) => void (prompt || run(checks)) });
  useFocusEffect(
    useCallback(() => {
      asked.current.clear();
      return () => setPrompt(undefined);
    }, []),
  );

  const close = () => setPrompt(undefined);
  const leaveFor = (route: RouteName, params: object) => {
    close();
    openRoute(route, { ...params, stationId });
  };
  const rememberTick = () => {
    if (isSilenced) markNoReminder(stationId);
    setSilenced(false);
  };

  const offer = prompt && 'device' in prompt ? prompt : undefined;
  const dialogs = (
    <>
      <Confirm
        visible={prompt?.kind === 'firmware'}
        kind="notice"
        title={t('base.tip')}
        confirmText={t('confirm')}
        onConfirm={() =>
          prompt?.kind === 'firmware' &&
          leaveFor('/screens/paramsController/firmwareUpdateForKVR_25_50k', { updateKVXInfo: prompt.info, routeName: from })
        }
        onCancel={close}
      >
        {t('firmware.updateKVRTip')}
      </Confirm>
      {Object.entries(OFFERS).map(([kind, text]) => (
        <Confirm
          key={kind}
          visible={offer?.kind === kind}
          title={t('base.tip')}
          onConfirm={() =>
            leaveFor('/station/device/addDg', {
              ...offer?.device,
              sn: offer?.device.dataLoggerFlag,
              deviceType: kind,
              type: 'edit',
              isReported: true,
            })
          }
          onCancel={() => {
            setPrompt(offer?.next);
            if (!offer?.next) onAnswered();
          }}
        >
          {t(text)}
        </Confirm>
      ))}
      <Confirm
        visible={prompt?.kind === 'missingLogger'}
        title={t('base.tip')}
        cancelText={t('base.notNow')}
        confirmText={t('device.add')}
        onConfirm={() => {
          rememberTick();
          leaveFor('/station/device/scanDeviceByReqest', { from });
        }}
        onCancel={() => {
          rememberTick();
          close();
          run(remaining.current);
        }}
      >
        <View style={styles.reminder}>
          <Text>{t('device.checkTip')}</Text>
          <Pressable
            accessibilityRole="checkbox"
            aria-checked={isSilenced}
            hitSlop={8}
            onPress={() => setSilenced(!isSilenced)}
            style={styles.silence}
          >
            <Tick isOn={isSilenced} />
            <Text kind="label">{t('noMind')}</Text>
          </Pressable>
        </View>
      </Confirm>
    </>
  );
  return { detect, askAgain: () => asked.current.clear(), dialogs };
}

const styles = StyleSheet.create({
  reminder: { gap: 12 },
  silence: { flexDirection: 'row', alignItems: 'center', gap: 8 },
});
