import { StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { directConnect } from '../../../device/link/connection';
import { commonSlaveSettings } from '../../../device/settings/groups';
import type { LocalPage } from '../../../device/settings/local/groups';
import { ROLE } from '../../../device/settings/role';
import type { Card as SettingCard } from '../../../device/settings/setting';
import type { SettingDefinition } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Card } from '../../../ui/classic/Card';
import { LoadingMaskModal } from '../../../ui/classic/LoadingMaskModal';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { TButton } from '../../../ui/classic/TButton';
import { useSafeBottomHeight } from '../../../ui/newui/useSafeBottomHeight';
import { DirectSendModal } from '../../../ui/send/DirectSendModal';
import { SendQuestions } from '../../params/shared/SendQuestions';
import { SettingRows } from '../../params/shared/SettingRow';
import { SocBar } from '../../params/shared/SocBar';
import { Unanswered } from '../Unanswered';
import { CommandRow } from './CommandRow';
import { useParameterPage } from './useParameterPage';

interface Props extends Pick<ScreenProps, 'navigation'> {
  page: LocalPage;
  /** What a slave of a parallel system may still change here; its master sets the rest. */
  slaveMaySet?: readonly string[];
  /** False leaves the other rows of a slave open, to be looked through. */
  locksRows?: boolean;
  /** Nothing can be touched while the page reads. */
  hasMask?: boolean;
}

/** The settings of a device, card by card, and the button that writes what was changed. */
export function ParameterPage({ page, navigation, slaveMaySet = commonSlaveSettings, locksRows = true, hasMask = false }: Props) {
  const { t } = useI18nFormat();
  const bottom = useSafeBottomHeight();
  const cycle = useParameterPage(page);
  const { context, cards, messages, batteryNum, steps } = cycle;
  const { sending } = steps;
  const isSlave = Number(directConnect.deviceRole) === ROLE.slave;

  const row = (setting: SettingDefinition) => (
    <CommandRow
      key={`${setting.key} ${cycle.resets}`}
      setting={setting}
      context={context}
      suffix={batteryNum === 2 ? setting.title_suffix : undefined}
      disabled={cycle.isConfirming || (isSlave && locksRows && !slaveMaySet.includes(setting.key))}
      message={messages[setting.key]}
      navigation={navigation}
      onChange={cycle.change}
    />
  );

  const card = ({ group, settings }: SettingCard) => {
    const channel = batteryNum === 2 && group.title_suffix ? ` ${group.title_suffix}` : '';
    return (
      <Card key={settings[0].key} containerStyle={styles.card} contentStyle={styles.content}>
        {!!group.title && (
          <Text accessibilityRole="header" style={styles.title}>
            {t(group.title) + channel}
          </Text>
        )}
        {group.title === 'socProtectSetting' && <SocBar context={context} channel={channel.endsWith('2') ? '2' : ''} />}
        <SettingRows>{settings.map(row)}</SettingRows>
      </Card>
    );
  };

  return (
    <View style={styles.page}>
      <RefreshView useKeyboardScroll bottomOffset={80} isLoading={cycle.isLoading} onRefresh={cycle.refresh}>
        {cycle.silence ? <Unanswered silence={cycle.silence} onRetry={cycle.refresh} /> : cards.map(card)}
        {cycle.isEmpty && (
          <Card containerStyle={styles.card}>
            <Text style={styles.empty}>{t('base.emptyParams')}</Text>
          </Card>
        )}
      </RefreshView>
      <LoadingMaskModal visible={hasMask && cycle.isLoading} />
      {!cycle.isEmpty && !(isSlave && slaveMaySet.length === 0) && (
        <TButton
          title={t('base.affirm')}
          disabled={!cycle.canSend}
          loading={cycle.isConfirming}
          onPress={cycle.confirm}
          containerStyle={[styles.button, { marginBottom: bottom }]}
        />
      )}
      <SendQuestions steps={steps} />
      <DirectSendModal
        visible={!!sending}
        settingList={sending?.settingList ?? []}
        customSwitchValue={sending?.customSwitchValue}
        batteryNum={batteryNum}
        sn={context.sn}
        close={cycle.closeSheet}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.bgColor },
  card: { marginHorizontal: 16, marginTop: 16 },
  content: { paddingVertical: 4 },
  title: { marginTop: 12, fontSize: 16, fontWeight: 'bold', color: '#111111' },
  empty: { textAlign: 'center', fontSize: 14, color: '#646464' },
  button: { marginHorizontal: 16, marginTop: 12 },
});
