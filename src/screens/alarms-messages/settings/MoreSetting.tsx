import { useEffect, useState } from 'react';
import { AppState, Pressable, StyleSheet } from 'react-native';
import { showAppPush_ODM } from '../../../base/brandFeatures';
import type { ScreenProps } from '../../../base/routes';
import { MessageApi } from '../../../core/cloud/messageApi';
import { useDraft } from '../../../core/hooks/useDraft';
import { checkFn, handReslult } from '../../../core/phone/permissions';
import { useI18nFormat } from '../../../i18n';
import { openAppSettings } from '../../../platform/system';
import { AppTheme } from '../../../theme';
import { getColorWithOpacity } from '../../../theme/style';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { ControlRow, SwitchRow } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';

const links = [
  { title: 'message.alarm', description: 'message.warn.tip', route: 'message/setting/alarm' },
  { title: 'message.notice', description: 'message.notice.tip', route: 'message/setting/notice' },
] as const;

type Switch = { pushMessage: boolean };

async function load(_: unknown, before?: Switch): Promise<Switch | undefined> {
  const stored = await MessageApi.queryMessageSwitch();
  return stored || !before?.pushMessage ? { pushMessage: !!stored?.pushMessage } : undefined;
}

export default function MoreSetting({ navigation }: ScreenProps<'message/setting'>) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const isNew = useLook() === 'new';
  const draft = useDraft<Switch>(true, {
    load,
    async save(form) {
      await MessageApi.editMessageSwitch(form);
    },
    onSaved: () => toast(t('setting.success')),
  });
  // The classic look saves every tap. What the cloud has refused must not look switched.
  const flip = (pushMessage: boolean) => (isNew ? draft.change({ pushMessage }) : draft.save({ pushMessage }).then(draft.reset));

  return (
    <Page
      source={draft}
      header={showAppPush_ODM && <NotificationHint />}
      footer={isNew && <Button title={t('base.finish')} loading={draft.isSaving} onPress={draft.save} />}
    >
      {({ pushMessage }) => (
        <>
          <Card hasRows>
            <SwitchRow title={t('message.push')} value={pushMessage} disabled={draft.isSaving} onChange={flip} />
          </Card>
          {pushMessage &&
            links.map(({ title, description, route }) => (
              <Card key={route} hasRows onPress={() => navigation.navigate(route)}>
                <ControlRow title={t(title)} description={t(description)}>
                  <ChevronRightGlyph size={16} color={AppTheme.grayIconColor} />
                </ControlRow>
              </Card>
            ))}
        </>
      )}
    </Page>
  );
}

/** Shows while the phone keeps the app from posting notifications. It never asks for the permission. */
function NotificationHint() {
  const { t } = useI18nFormat();
  const [isAllowed, setAllowed] = useState(false);
  useEffect(() => {
    const check = async () => {
      const result = await handReslult(await checkFn('notify'), 'notify', true);
      if (result !== undefined) setAllowed(result === 1);
    };
    check();
    const listener = AppState.addEventListener('change', (state) => state === 'active' && check());
    return () => listener.remove();
  }, []);
  if (isAllowed) return null;
  return (
    <Pressable accessibilityRole="button" onPress={openAppSettings} style={styles.hint}>
      <Text kind="hint" color="warning" style={styles.fill}>
        {t('message.open')}
      </Text>
      <ChevronRightGlyph size={16} color={AppTheme.warningColor} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  hint: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: getColorWithOpacity(AppTheme.warningColor, 0.12),
  },
});
