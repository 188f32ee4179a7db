/*
 * Looks up a warranty by serial number on one screen that shows either a search form or the
 * result. The screen owns the single useWarrantyCheck state and passes it down: the form writes
 * the number and starts the check, and once resultData is set the panel is rendered instead. The
 * header arrow and the back key share one handler, which first clears a result and lets the screen
 * be left only when there is none. The notice about a pending sync is separate from both and can
 * lie over the form.
 */
import { useHeaderHeight } from '@react-navigation/elements';
import { useFocusEffect } from '@react-navigation/native';
import { LinearGradient } from 'expo-linear-gradient';
import { useCallback, useLayoutEffect } from 'react';
import { StyleSheet, TextInput, TouchableOpacity, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ScreenProps } from '../../../base/routes';
import type { WarrantyResult } from '../../../core/cloud/serviceApi';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useI18nFormat } from '../../../i18n';
import { onBack } from '../../../platform/back';
import { FormScroll } from '../../../platform/keyboard';
import { IconButton } from '../../../ui/classic/IconButton';
import { TButton } from '../../../ui/classic/TButton';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { lookColors } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import { InfoGlyph } from '../../../ui/shared/icons/glyphs';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { usePressGuard } from '../../../ui/shared/press/pressGuard';
import { WarrantyFooter, WarrantyInfoRows, WarrantyStatusBadge } from './result';
import { useWarrantyCheck, type WarrantyCheck } from './useWarrantyCheck';
import { WarrantyIntro } from './WarrantyIntro';

/**
 * The classic colours are taken once at module level because the style sheet below is also built
 * at load time, where no hook can be called.
 */
const colors = lookColors.classic;

/**
 * Holds no state of its own. The check is passed in from the screen, since this form is unmounted
 * while a result is shown and a second useWarrantyCheck here would not share that result. The
 * keyboard's search key and the button both call check.onCheck, which tests canCheck itself, so
 * the key cannot get past a disabled button.
 */
function LegacySearchForm({ check }: { check: WarrantyCheck }) {
  const { t } = useI18nFormat();
  return (
    <View style={styles.form}>
      <WarrantyIntro title={t('service.warranty.legacyTitle')} size={100} />
      <View style={styles.field}>
        <CustomIcon name="icon_app_search" size={20} color={colors.hint} />
        <TextInput
          value={check.sn}
          onChangeText={check.onSnChange}
          onSubmitEditing={check.onCheck}
          placeholder={t('enter.sn')}
          placeholderTextColor={colors.placeholder}
          autoCapitalize="characters"
          autoCorrect={false}
          returnKeyType="search"
          style={styles.input}
        />
        <IconButton icon="icon_app_scan_24" label="base.scan" onPress={check.scan} />
      </View>
      {!!check.snError && (
        <Text kind="hint" color="danger" role="alert" style={styles.error}>
          {t(check.snError)}
        </Text>
      )}
      <TButton
        title={t('search')}
        disabled={!check.canCheck}
        loading={check.loading}
        preQuickClick={false}
        onPress={check.onCheck}
        containerStyle={styles.button}
      />
    </View>
  );
}

/**
 * The bottom padding keeps 16 above the system inset but is at least 32: an inset of 34 gives 50,
 * an inset of 0 gives 32.
 */
function LegacyResultPanel({ record }: { record: WarrantyResult }) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={[styles.result, { paddingBottom: Math.max(bottom + 16, 32) }]}>
      <WarrantyStatusBadge record={record} />
      <Card hasRows>
        <WarrantyInfoRows record={record} />
      </Card>
      <View style={styles.footer}>
        <InfoGlyph size={16} color={colors.hint} />
        <WarrantyFooter style={styles.fill} />
      </View>
    </View>
  );
}

/**
 * Each press goes through the guard before it reaches onPress, so the handler is not called
 * directly by the touchable.
 */
function DarkArrow({ onPress }: { onPress: () => void }) {
  const { t } = useI18nFormat();
  const guard = usePressGuard();
  return (
    <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.back')} onPress={() => guard(onPress)} style={styles.arrow}>
      <CustomIcon name="icon_app_arrow-back_24" size={24} color={colors.text} />
    </TouchableOpacity>
  );
}

/** The result takes the form's place; the arrow and the back key lead from it to an empty form. */
export default function WarrantyLegacy({ navigation }: ScreenProps<'/service/warranty'>) {
  const { t } = useI18nFormat();
  const headerHeight = useHeaderHeight();
  const check = useWarrantyCheck();
  // Returns true when there was a result to leave. The second read of check.resultData still sees
  // the value of this render, because backToForm only schedules the state change; that is why the
  // answer is right even after the clearing call.
  const { leaveResult } = useHandlers({
    leaveResult() {
      if (check.resultData) check.backToForm();
      return !!check.resultData;
    },
  });
  // The back handler is registered only while the screen has focus, and what onBack returns serves
  // as the cleanup on blur. Without useCallback the effect would be run again on each render.
  useFocusEffect(useCallback(() => onBack(leaveResult), [leaveResult]));
  // A layout effect sets the header before the screen is painted, so the default header does not
  // show first.
  useLayoutEffect(() => {
    navigation.setOptions({
      headerTransparent: true,
      // A transparent header lies over the content and takes no room in the layout, which is why
      // the gradient below is padded by headerHeight.
      headerBackground: () => null,
      headerTintColor: colors.text,
      // If leaveResult returns true the press is used up and goBack is skipped; with the form
      // showing it returns false and the screen is left.
      headerLeft: () => <DarkArrow onPress={() => leaveResult() || navigation.goBack()} />,
    });
  }, [navigation, leaveResult]);

  // With taps set to "handled", the search and scan buttons react to the first tap while the
  // keyboard is open, instead of that tap just closing it.
  return (
    <LinearGradient colors={['#D5E2FA', colors.page]} locations={[0, 0.6]} style={[styles.fill, { paddingTop: headerHeight }]}>
      <FormScroll keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        {check.resultData ? <LegacyResultPanel record={check.resultData} /> : <LegacySearchForm check={check} />}
      </FormScroll>
      <Confirm
        kind="notice"
        visible={check.syncModalVisible}
        title={t('warn.alarmTypeInfo')}
        confirmText={t('base.okTxt')}
        onCancel={check.closeSync}
      >
        {t('service.warranty.syncPending')}
      </Confirm>
    </LinearGradient>
  );
}

/**
 * The content and the result both grow to fill the scroll area, so the footer's automatic top
 * margin can push it to the bottom when the rows are short. The input needs minWidth 0 to shrink
 * beside the two icons.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { flexGrow: 1 },
  arrow: { paddingHorizontal: 16, paddingVertical: 10 },
  form: { paddingHorizontal: 24 },
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: 14,
    paddingRight: 4,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: colors.accent,
    backgroundColor: colors.card,
  },
  input: { flex: 1, minWidth: 0, height: 50, padding: 0, fontSize: 16, color: colors.text },
  error: { marginTop: 8 },
  button: { marginTop: 24 },
  result: { flexGrow: 1, gap: 8, paddingTop: 20 },
  footer: { flexDirection: 'row', gap: 6, marginTop: 'auto', paddingTop: 16, paddingHorizontal: 24 },
});
