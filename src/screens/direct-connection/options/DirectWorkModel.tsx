/*
 * Shows the work modes of the connected device as cards and sends the picked one through
 * DirectSendModal. The result is noted before sending starts, so that a user who goes back early
 * still returns it to the page below. After a send without failures the page leaves by itself.
 * After a failed one it reads the setting back from the device and leaves only if the picked mode
 * is held there; otherwise it stays and shows what was read.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { returnBelow } from '../../../core/hooks/returnValue';
import { whenInFront } from '../../../core/hooks/whenInFront';
import type { SendResult } from '../../../device/send/types';
import { getWorkModeList } from '../../../device/settings/deviceOptions';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { localSetting } from '../../../device/settings/local/localSetting';
import type { SettingOption } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity } from '../../../theme/style';
import { Card } from '../../../ui/classic/Card';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { TButton } from '../../../ui/classic/TButton';
import { useFoldedText } from '../../../ui/look/useFoldedText';
import { useSafeBottomHeight } from '../../../ui/newui/useSafeBottomHeight';
import { DirectSendModal } from '../../../ui/send/DirectSendModal';
import { CheckGlyph } from '../../../ui/shared/icons/glyphs';
import { useDeviceRead } from '../useDeviceRead';

declare module '../../../base/routes' {
  interface RouteParams {
    'directConnection/paramSetting/workModel': Params | undefined;
  }
}

type Params = { settingCode?: string; defaultValue?: { value?: number } };

/** Picks the work mode of the connected device and writes it at once. */
export default function DirectWorkModel({ route, navigation }: ScreenProps<'directConnection/paramSetting/workModel'>) {
  const { settingCode = 'workMode', defaultValue } = route.params ?? {};
  const { t } = useI18nFormat();
  const bottom = useSafeBottomHeight();
  const [picked, setPicked] = useState(defaultValue?.value);
  const [isSending, setSending] = useState(false);
  const { isLoading, readDevice } = useDeviceRead({ needsNoAnswer: true });

  // The inner call only fetches the device role, which then goes into the outer call together with
  // the mode that the opening page knew. The modes on offer depend on the resulting device.
  const device = connectedDevice({ workMode: defaultValue?.value, deviceRole: connectedDevice().device?.deviceRole });
  const modes = getWorkModeList(device, { withToU: false });
  // Number(undefined) is NaN, which equals no mode. With nothing picked there is therefore no card
  // checked and the confirm button stays disabled.
  const mode = modes.find(({ value }) => value === Number(picked));
  const valueName = t(mode?.text ?? '');
  // This is what the modal sends. The code and the value come after the spread, so they win over
  // the same fields of the setting's definition.
  const item = { ...localSetting(settingCode, device, 'basicControll'), settingCode, value: mode?.value ?? null, valueName };

  // For what is handed back the page below reads the mode again: also when the user leaves before the device has told which one it holds.
  const sent = useRef<object>(undefined);
  // The value is taken out before returning because the listener below holds up a back action as
  // long as there is one. It also makes a second call harmless: with nothing left to return, it
  // does nothing.
  const leave = () => {
    const value = sent.current;
    sent.current = undefined;
    if (value) returnBelow(value);
  };
  // Without a dependency list the listener is renewed after each render. addListener returns its
  // own unsubscribe function, which serves as the cleanup, so listeners do not pile up.
  useEffect(() =>
    navigation.addListener('beforeRemove', (event) => {
      // Only a plain step back with a result waiting is replaced by leave, which returns the
      // result. Other removals, such as a reset of the navigation, go through untouched.
      if (!sent.current || !['GO_BACK', 'POP'].includes(event.data.action.type)) return;
      event.preventDefault();
      leave();
    }),
  );
  const send = () => {
    // Filled before the modal opens, since the device may take the mode even if the user does not
    // wait for the answer. The setting code is the key under which the page below finds the
    // result.
    sent.current = { [settingCode]: { value: picked, valueName } };
    setSending(true);
  };
  const endSend = async ({ failedKeyList }: SendResult) => {
    setSending(false);
    if (failedKeyList.length > 0) {
      // The device may have taken the mode all the same.
      setPicked(undefined);
      // Here picked is still the mode that was sent, because clearing the state does not change
      // the variable of this call. If 2 was sent and the device holds 2, the write worked after
      // all and the page leaves. A missing answer gives NaN, which differs from each mode, so the
      // page stays.
      const held = Number((await readDevice([settingCode]))?.[settingCode]);
      // Cards can be tapped during the read. If 2 failed, the device reports 5 and the user has
      // meanwhile tapped 3, the tap is kept; without one, 5 becomes the pick.
      if (held !== picked) return setPicked((now) => now ?? held);
    }
    // If the user has gone back in the meantime, leave finds nothing to return and does nothing.
    whenInFront(navigation, leave);
  };

  return (
    <View style={styles.page}>
      <RefreshView hasPullRefresh={false}>
        {modes.map((one) => (
          <ModeCard key={one.value} mode={one} isPicked={one === mode} onPress={() => setPicked(one.value)} />
        ))}
      </RefreshView>
      <TButton
        title={t('base.affirm')}
        disabled={!mode || isLoading}
        onPress={send}
        containerStyle={[styles.button, { marginBottom: bottom }]}
      />
      <DirectSendModal visible={isSending} settingList={[item]} sn={device.sn} close={endSend} />
    </View>
  );
}

/**
 * The arrow that folds the description sits outside the touchable area, so tapping it does not
 * pick the mode. The card keeps no state about the pick; the page tells it through isPicked.
 */
function ModeCard({ mode, isPicked, onPress }: { mode: SettingOption; isPicked: boolean; onPress: () => void }) {
  const { t } = useI18nFormat();
  const { text, arrow } = useFoldedText(t(mode.desc ?? ''), { size: 16, color: '#969696', style: styles.arrow });
  const color = isPicked && { color: AppTheme.buttonColor };
  return (
    <Card containerStyle={[styles.card, isPicked && styles.picked]}>
      <TouchableOpacity
        accessibilityRole="radio"
        accessibilityLabel={t(mode.text)}
        aria-checked={isPicked}
        activeOpacity={0.85}
        onPress={onPress}
      >
        <View style={styles.head}>
          <Text style={[styles.title, color]}>{t(mode.text)}</Text>
          {isPicked && <CheckGlyph size={20} color={AppTheme.buttonColor} />}
        </View>
        <Text style={[styles.text, color]}>{text}</Text>
      </TouchableOpacity>
      {arrow}
    </Card>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.bgColor },
  card: { marginHorizontal: 16, marginTop: 16 },
  picked: { backgroundColor: getColorWithOpacity(AppTheme.buttonColor, 0.1) },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: 16, fontWeight: 'bold', color: '#111111' },
  text: { marginTop: 6, fontSize: 14, lineHeight: 20, color: '#646464' },
  arrow: { alignSelf: 'center', marginTop: 6 },
  button: { marginHorizontal: 16, marginTop: 12 },
});
