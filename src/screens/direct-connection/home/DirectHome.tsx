import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { isTBQDirectDevice } from '../../../device/identity/directDevice';
import { charsAt } from '../../../device/identity/snLayout';
import { directConnect } from '../../../device/link/connection';
import { connectedDevice } from '../../../device/settings/local/connectedDevice';
import { readWithoutNeverSet } from '../../../device/settings/neverSet';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { InfoList } from '../../../ui/classic/InfoList';
import { LoadingMaskModal } from '../../../ui/classic/LoadingMaskModal';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { useDeviceTab } from '../quit';
import { isLoggerItself, keepSessionFacts } from '../session';
import { Unanswered } from '../Unanswered';
import { type ReadValues, useDeviceRead } from '../useDeviceRead';
import { DirectTopology } from './DirectTopology';
import { batteryCount, energyModuleFields, energyModuleRows, inverterFields, inverterRows, moduleFields, moduleRows } from './facts';
import { flowFields, flowSources, powerDataOf, type TopologyPowerData } from './powerFlow';

declare module '../../../base/routes' {
  interface RouteParams {
    'directConnection/home': { from?: string } | undefined;
  }
}

const isInverter = (sn: string) => ['0', '1'].includes(charsAt(sn, 3));

/** What the page reads of the device in use. */
function fieldsToRead(): string[] {
  if (isTBQDirectDevice(directConnect.sn)) return energyModuleFields;
  if (!isInverter(directConnect.sn)) return [];
  const device = connectedDevice();
  const sources = flowSources(device, directConnect.antiRefluxState);
  return [...inverterFields(device), ...(sources ? flowFields(sources) : []), ...moduleFields];
}

/** A refused register says nothing new. */
const answered = (values: ReadValues) => Object.fromEntries(Object.entries(values).filter(([, value]) => value !== null && value !== ''));

/** The connected device: its energy flow, and what it is. */
export default function DirectHome({ navigation, route }: ScreenProps<'directConnection/home'>) {
  const { t } = useI18nFormat();
  const { sn } = directConnect;
  const [known, setKnown] = useState<ReadValues>({});
  const [powerData, setPowerData] = useState<TopologyPowerData>();
  const { isLoading, silence, readDevice } = useDeviceRead();
  useDeviceTab({ navigation });

  const refresh = useCallback(async () => {
    const read = await readDevice(fieldsToRead());
    // Lines that go on moving would say that the numbers are of now.
    if (!read) return setPowerData(undefined);
    const values = readWithoutNeverSet(read);
    setKnown((before) => ({ ...before, ...answered(values) }));
    const device = connectedDevice(values);
    keepSessionFacts(device.sn, values);
    const sources = flowSources(device, directConnect.antiRefluxState);
    setPowerData(sources && powerDataOf(values, sources, device));
  }, [readDevice]);

  useFocusEffect(
    useCallback(() => {
      refresh();
      // Without the card, nothing moves behind another page.
      return () => setPowerData(undefined);
    }, [refresh]),
  );

  const isEnergyModule = isTBQDirectDevice(sn);
  const device = connectedDevice(known);
  const showsModule = route.params?.from !== 'wifi' && !isLoggerItself(sn);
  return (
    <View style={styles.page}>
      <RefreshView onRefresh={refresh}>
        {powerData && <DirectTopology powerData={powerData} />}
        {silence && !powerData && <Unanswered silence={silence} onRetry={refresh} />}
        {isEnergyModule ? (
          <View style={styles.card}>
            <InfoList title={t('device.smartMeter')} options={energyModuleRows(known, t)} />
          </View>
        ) : (
          <>
            {isInverter(sn) && (
              <View style={styles.card}>
                <InfoList title={t('device.inverter')} options={inverterRows(device, t)} batteryNum={batteryCount(device)} />
              </View>
            )}
            {showsModule && (
              <View style={styles.card}>
                <InfoList title={t('realtime.rmd.RMD')} options={moduleRows(known, t)} />
              </View>
            )}
          </>
        )}
      </RefreshView>
      <LoadingMaskModal visible={isLoading} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: AppTheme.bgColor },
  card: { marginHorizontal: 16, marginTop: 16 },
});
