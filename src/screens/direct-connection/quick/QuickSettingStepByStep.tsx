import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { currentValue } from '../../../device/settings/rules/evaluate';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity } from '../../../theme/style';
import { Card } from '../../../ui/classic/Card';
import { LoadingMaskModal } from '../../../ui/classic/LoadingMaskModal';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { TButton } from '../../../ui/classic/TButton';
import { useSafeBottomHeight } from '../../../ui/newui/useSafeBottomHeight';
import { SettingRows } from '../../params/shared/SettingRow';
import { OptionList } from '../options/OptionList';
import { CommandRow } from '../params/CommandRow';
import { Unanswered } from '../Unanswered';
import { hasSecondBattery, stepTitles } from './steps';
import { useQuickSetting } from './useQuickSetting';

/** The setting behind a step that is one long list. */
const lists: Partial<Record<string, string>> = { safetySetting: 'safetySetting', batterySelect: 'batteryMode' };

const FAINT = getColorWithOpacity(AppTheme.buttonColor, 0.4);

/** Sets up a new device in a few steps: grid code, limits, battery, work mode. */
export default function QuickSettingStepByStep({ navigation }: ScreenProps) {
  const { t } = useI18nFormat();
  const bottom = useSafeBottomHeight();
  const setUp = useQuickSetting({ navigation });
  const { steps, step, index, isLast, isLocked, context, cards, messages } = setUp;

  const canGoBack = index > 0 && !isLocked;

  const skip = useRef(setUp.skip);
  skip.current = setUp.skip;
  useLayoutEffect(() => {
    navigation.setOptions({
      title: t(stepTitles[step]),
      // In the middle a long title would run into the button.
      headerTitleAlign: 'left',
      headerRight: () =>
        !isLast && (
          <TouchableOpacity
            accessibilityRole="button"
            hitSlop={12}
            disabled={isLocked}
            onPress={() => skip.current()}
            style={[styles.skip, isLocked && styles.locked]}
          >
            <Text style={styles.skipText}>{t('base.skip')}</Text>
          </TouchableOpacity>
        ),
    });
  }, [navigation, t, step, isLast, isLocked]);

  const content = () => {
    if (setUp.silence) return <Unanswered silence={setUp.silence} onRetry={setUp.refresh} />;
    const list = cards.length === 0 ? lists[step] : undefined;
    if (list) {
      return (
        <OptionList
          key={list}
          settingCode={list}
          chosen={currentValue(context, list)}
          onPick={({ value, text }) => !isLocked && setUp.change(list, { value, valueName: text })}
          onRefresh={setUp.refresh}
        />
      );
    }
    const showsSuffix = step === 'batterySelect' && hasSecondBattery(context);
    return (
      <RefreshView useKeyboardScroll bottomOffset={80} onRefresh={setUp.refresh}>
        {cards.map((settings) => (
          <Card key={settings[0].key} containerStyle={styles.card} contentStyle={styles.content}>
            <SettingRows>
              {settings.map((setting) => (
                <CommandRow
                  key={`${setting.key} ${setUp.resets}`}
                  setting={setting}
                  context={context}
                  suffix={showsSuffix ? setting.title_suffix : undefined}
                  disabled={isLocked}
                  message={messages[setting.key]}
                  navigation={navigation}
                  onChange={setUp.change}
                />
              ))}
            </SettingRows>
          </Card>
        ))}
      </RefreshView>
    );
  };

  return (
    <View style={styles.page}>
      <View accessibilityRole="progressbar" aria-valuemin={1} aria-valuemax={steps.length} aria-valuenow={index + 1} style={styles.bars}>
        {steps.map((one, position) => (
          <View key={one} style={[styles.bar, position <= index && styles.done]} />
        ))}
      </View>
      <View style={styles.fill}>{content()}</View>
      <View style={[styles.footer, { paddingBottom: bottom }]}>
        <TButton
          isBorder
          title={t('directConnection.quickSetting.back')}
          disabled={!canGoBack}
          disabledColor="transparent"
          disabledTitleStyle={FAINT}
          buttonStyle={!canGoBack && styles.faint}
          onPress={setUp.back}
          containerStyle={styles.button}
        />
        <TButton
          title={t(isLast ? 'base.finish' : 'base.next')}
          loading={setUp.isSending}
          disabled={!setUp.canGoOn}
          onPress={setUp.forward}
          containerStyle={styles.button}
        />
      </View>
      <LoadingMaskModal visible={setUp.isLoading} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.bgColor },
  fill: { flex: 1 },
  skip: { marginRight: 16 },
  locked: { opacity: 0.4 },
  skipText: { fontSize: 14, color: '#fff' },
  bars: { flexDirection: 'row', gap: 8, marginHorizontal: 16, marginTop: 16 },
  bar: { flex: 1, height: 4, borderRadius: 2, backgroundColor: getColorWithOpacity(AppTheme.grayIconColor, 0.6) },
  done: { backgroundColor: AppTheme.buttonColor },
  card: { marginHorizontal: 16, marginTop: 16 },
  content: { paddingVertical: 4 },
  footer: { flexDirection: 'row', gap: 12, paddingHorizontal: 16, paddingTop: 12 },
  button: { flex: 1 },
  faint: { borderColor: FAINT },
});
