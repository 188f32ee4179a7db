import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import type { ScreenProps } from '../../../base/routes';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { readWithoutNeverSet } from '../../../device/settings/neverSet';
import { useI18nFormat } from '../../../i18n';
import { LoadingMaskModal } from '../../../ui/classic/LoadingMaskModal';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { Card } from '../../../ui/look/Card';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { useDeviceTab } from '../quit';
import { Unanswered } from '../Unanswered';
import { type ReadValues, useDeviceRead } from '../useDeviceRead';
import { type ReadingTable, readingCards, readingFields } from './readings';

/** What the connected inverter measures, read each time the tab is opened or pulled. */
export default function DirectRealtimeParams({ navigation }: ScreenProps) {
  const { t } = useI18nFormat();
  const [values, setValues] = useState<ReadValues>();
  const { isLoading, silence, readDevice } = useDeviceRead();
  useDeviceTab({ navigation });

  const refresh = useCallback(async () => {
    const answer = await readDevice(readingFields(connectedDevice()));
    if (answer) setValues(readWithoutNeverSet(answer));
  }, [readDevice]);
  useFocusEffect(
    useCallback(() => {
      refresh();
    }, [refresh]),
  );

  return (
    <PageFrame>
      <RefreshView onRefresh={refresh}>
        {!values && silence && <Unanswered silence={silence} onRetry={refresh} />}
        {values &&
          readingCards(connectedDevice(values), t).map(({ title, tables }) => (
            <Card key={title} style={isLoading && styles.hidden}>
              <Text kind="title" accessibilityRole="header" style={styles.title}>
                {title}
              </Text>
              {tables.map((table) => (
                <Table key={table.subtitle ?? ''} {...table} />
              ))}
            </Card>
          ))}
      </RefreshView>
      <LoadingMaskModal visible={isLoading} />
    </PageFrame>
  );
}

function Table({ subtitle, columns, rows }: ReadingTable) {
  const column = columns ? { width: columns.length === 3 ? 64 : 100 } : styles.single;
  return (
    <>
      {!!subtitle && <Text style={styles.subtitle}>{subtitle}</Text>}
      {columns && (
        <View style={[styles.row, styles.head]}>
          {columns.map((name) => (
            <Text key={name} kind="label" style={[styles.cell, column]}>
              {name}
            </Text>
          ))}
        </View>
      )}
      {rows.map(({ label, cells, isText, color }) => (
        <View key={label} style={styles.row}>
          <Text kind="label" style={styles.label}>
            {label}
          </Text>
          {cells.map((value, place) => (
            <Text key={columns?.[place] ?? ''} style={[styles.cell, column, !!color && { color }]}>
              {isText ? value : numberFormatter({ value })}
            </Text>
          ))}
        </View>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  hidden: { opacity: 0 },
  title: { marginBottom: 4, textAlign: 'center' },
  subtitle: { marginTop: 12, fontWeight: 'bold' },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: 7 },
  head: { justifyContent: 'flex-end' },
  label: { flex: 1 },
  cell: { textAlign: 'right', fontVariant: ['tabular-nums'] },
  single: { maxWidth: '55%', marginLeft: 12 },
});
