import { type ReactNode, useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { cloudTime } from '../../../base/cloudTime';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { AlarmApi, type AlarmRecord } from '../../../core/cloud/alarmApi';
import { MessageApi } from '../../../core/cloud/messageApi';
import { CommonOptionApi } from '../../../core/cloud/stationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { alarmTypeNameKey } from '../../../ui/forms/rules/alarmKinds';
import { Card } from '../../../ui/look/Card';
import { useColors } from '../../../ui/look/colors';
import { Fact } from '../../../ui/look/Fact';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { CopyButton } from '../../../ui/newui/CopyButton';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { KindIcon } from '../parts';
import { AfciClearButton, isOpenArcFault } from '../shared/AfciClearButton';
import { hasDevicePage, openDevice, openStation } from './alarmJumps';

declare module '../../../base/routes' {
  interface RouteParams {
    /** `from` is "getui" after a tap on a push notice; `domChange` is not empty inside a station's or a device's pages. */
    'distributor/warn/detail': { id: AlarmRecord['id']; from?: string; domChange?: string };
  }
}

function useDeviceTypes() {
  const { value, hasFailed, ask } = useAnswer(true, { load: CommonOptionApi.getDeviceType });
  const types = listOf(value);
  return {
    /** Nothing while the list is missing, the code when the list lacks it. */
    nameOf: (code: AlarmRecord['deviceType']) => (types.length ? (types.find(({ key }) => key === code)?.value ?? code) : ''),
    retry: () => hasFailed && ask(),
  };
}

export default function AlarmDetail({ navigation, route }: ScreenProps<'distributor/warn/detail'>) {
  const { t } = useI18nFormat();
  const isNew = useLook() === 'new';
  const { id, from, domChange } = route.params;
  const source = useAnswer(id, { load: (alarmId) => AlarmApi.getWarnDetail({ alarmId }) });
  // Another notice brings its alarm to this very page.
  const shown = useRef(id);
  shown.current = id;
  const deviceTypes = useDeviceTypes();
  const refresh = () => {
    deviceTypes.retry();
    return source.refresh();
  };

  const isPushed = from === 'getui';
  const pushedMessage = isPushed && source.value?.messageId;
  useEffect(() => {
    if (pushedMessage) MessageApi.read([pushedMessage]).catch(() => {}); // the HTTP client has toasted it
  }, [pushedMessage]);
  const isLost = isPushed && source.hasFailed && !source.value;
  useEffect(() => {
    if (isLost && navigation.isFocused()) navigation.goBack();
  }, [isLost, navigation]);

  const footer = source.value && isOpenArcFault(source.value) && <AfciClearButton item={source.value} isDetail />;
  return (
    <Page source={{ ...source, refresh }} footer={footer}>
      {(alarm) => (
        <>
          <Card hasRows>
            {!domChange && <Place text={alarm.stationName} label={t('warn.openStation')} onOpen={() => openStation(navigation, alarm)} />}
            <Place
              text={alarm.deviceSN}
              label={t('warn.openDevice')}
              onOpen={domChange || !hasDevicePage(alarm) ? undefined : () => openDevice(navigation, alarm, () => shown.current === id)}
            />
          </Card>
          <Section title={t('warn.basicInfo')}>
            <Fact label={t('device.deviceType')} value={deviceTypes.nameOf(alarm.deviceType)} />
            <Fact label={t('directConnection.pdf.deviceModelText')} value={alarm.machineType} />
            <Fact
              label={t('warn.warnType')}
              icon={<KindIcon kind={alarm.status} size={16} />}
              value={alarm.status && t(alarmTypeNameKey(alarm.status))}
            />
            <Fact label={t('warn.alarmId')} value={alarm.alarmId} />
            {!isNew && <Fact label={t('warn.alarmName')} value={alarm.alarmName} lines={3} />}
            <Fact
              label={t('warn.alarmStatus')}
              value={alarm.alarmStatus}
              color={alarm.alarmStatusType === 'notRepaired' ? 'danger' : undefined}
            />
            <Fact label={t('warn.beginAlarmTime')} value={cloudTime(alarm.beginAlarmTime, alarm.stationUTC)} lines={2} />
            <Fact label={t('warn.endAlarmTime')} value={cloudTime(alarm.endAlarmTime, alarm.stationUTC)} lines={2} />
          </Section>
          <Section title={t('warn.handDesc')}>
            <Text kind="label">{alarm.handDesc || '--'}</Text>
          </Section>
        </>
      )}
    </Page>
  );
}

function Place({ text, label, onOpen }: { text: string | null | undefined; label: string; onOpen?: () => void }) {
  const colors = useColors();
  return (
    <View style={styles.place}>
      <Text numberOfLines={1} style={styles.placeName}>
        {text || '--'}
      </Text>
      <CopyButton value={text} />
      {onOpen && (
        <Pressable accessibilityRole="button" accessibilityLabel={label} onPress={onOpen} style={styles.arrow}>
          <ChevronRightGlyph size={16} color={colors.hint} />
        </Pressable>
      )}
    </View>
  );
}

/** The new look puts the title above the card. */
function Section({ title, children }: { title: string; children: ReactNode }) {
  if (useLook() === 'classic') return <Card title={title}>{children}</Card>;
  return (
    <>
      <Text kind="title" accessibilityRole="header" style={styles.heading}>
        {title}
      </Text>
      <Card>{children}</Card>
    </>
  );
}

const styles = StyleSheet.create({
  place: { height: 52, flexDirection: 'row', alignItems: 'center', gap: 8 },
  placeName: { flexShrink: 1, fontWeight: 'bold' },
  arrow: { flexGrow: 1, minWidth: 44, height: '100%', alignItems: 'flex-end', justifyContent: 'center' },
  heading: { marginHorizontal: 16, marginTop: 24 },
});
