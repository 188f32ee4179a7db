import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { hasGoneSilent } from '../../../base/values';
import { AlarmFilterApi, type AlarmFilterEntry } from '../../../core/cloud/alarmApi';
import { useDraft } from '../../../core/hooks/useDraft';
import { useMayControl } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { useColors } from '../../../ui/look/colors';
import { FailedLine } from '../../../ui/look/Empty';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { useDeviceFacts } from '../../device/shared/useDeviceFacts';
import { CodeBadge, KindIcon, TickBox } from '../parts';

declare module '../../../base/routes' {
  interface RouteParams {
    '/alarm/shield': { sn: string; isShare?: boolean };
  }
}

type Shield = { entries: (AlarmFilterEntry & { alarmId: string })[]; muted: Record<string, boolean> };

async function load(sn: string, before?: Shield): Promise<Shield | undefined> {
  const reply = await AlarmFilterApi.queryAlarmFilter(sn);
  if (hasGoneSilent({ errors: reply?.errors }, before?.muted)) return undefined;
  const entries = listOf(reply?.errors ?? before?.entries).flatMap(({ alarmId, ...entry }) => (alarmId ? [{ ...entry, alarmId }] : []));
  return { entries, muted: Object.fromEntries(entries.map(({ alarmId, hide }) => [alarmId, !!hide])) };
}

export default function AlarmShield({ navigation, route: { params } }: ScreenProps<'/alarm/shield'>) {
  const { t } = useI18nFormat();
  const colors = useColors();
  const draft = useDraft(params.sn, {
    load,
    parts: ['muted'],
    async save({ muted }, sn) {
      const ids = Object.keys(muted);
      if (ids.length > 0) await AlarmFilterApi.editAlarmFilter({ sn, errorIds: ids.filter((alarmId) => muted[alarmId]) });
    },
    onSaved: () => navigation.isFocused() && navigation.goBack(),
  });
  // A link opens a device's pages without saying whether its station is shared.
  const facts = useDeviceFacts(params.isShare === undefined ? params.sn : undefined);
  const mayControl = useMayControl();
  const [isExpanded, setExpanded] = useState(true);

  const footer = (
    <View style={styles.buttons}>
      <Button kind="secondary" title={t('base.cancelTxt')} onPress={navigation.goBack} style={styles.fill} />
      <Button
        title={t('base.okTxt')}
        disabled={!mayControl || (params.isShare ?? facts.isShare)}
        loading={draft.isSaving}
        onPress={draft.save}
        style={styles.fill}
      />
    </View>
  );
  return (
    <Page source={draft} footer={footer}>
      {({ entries, muted }) => {
        const hasAll = entries.every(({ alarmId }) => muted[alarmId]);
        const checkAll = () => draft.change({ muted: Object.fromEntries(entries.map(({ alarmId }) => [alarmId, !hasAll])) });
        return (
          <>
            {facts.answer.hasFailed && <FailedLine onRetry={facts.answer.refresh} />}
            <Card hasRows>
              <View style={styles.row}>
                <Pressable
                  accessibilityRole="button"
                  aria-expanded={isExpanded}
                  onPress={() => setExpanded(!isExpanded)}
                  style={[styles.row, styles.fill]}
                >
                  <KindIcon kind="ERROR" />
                  <Text kind="title">Error</Text>
                  <CustomIcon name={isExpanded ? 'icon_app_arrow-down_16' : 'icon_app_arrow-up_16'} size={16} color={colors.text} />
                </Pressable>
                <Pressable
                  accessibilityRole="checkbox"
                  accessibilityLabel={t('base.checkAll')}
                  aria-checked={hasAll}
                  hitSlop={16}
                  onPress={checkAll}
                >
                  <TickBox isOn={hasAll} isFilled />
                </Pressable>
              </View>
              {isExpanded &&
                entries.map(({ alarmId, alarmName }) => (
                  <Pressable
                    key={alarmId}
                    accessibilityRole="checkbox"
                    aria-checked={muted[alarmId]}
                    onPress={() => draft.change({ muted: { ...muted, [alarmId]: !muted[alarmId] } })}
                    style={styles.row}
                  >
                    <View style={[styles.row, styles.fill]}>
                      <Text style={styles.name}>{alarmName}</Text>
                      <CodeBadge code={alarmId} />
                    </View>
                    <TickBox isOn={muted[alarmId]} />
                  </Pressable>
                ))}
            </Card>
          </>
        );
      }}
    </Page>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  buttons: { flexDirection: 'row', gap: 12 },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flexShrink: 1 },
});
