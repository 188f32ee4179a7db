/*
 * Lets the user choose a network for the module in three ways: from the scanned list, from a row
 * that repeats the present network, or by typing one in a dialog. useNetworks supplies the scan
 * results and the loading state, and OptionRows draws them. All three ways end in onPick, but only
 * a typed network comes with a password and the isComplete flag.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Path, Rect } from 'react-native-svg';
import { StorageUtils } from '../../../base/storage';
import { idOf, type NetworkName } from '../../../device/link/networkName';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/classic/Card';
import { WifiSignal } from '../../../ui/shared/icons/WifiSignal';
import type { ScannedNetwork } from './networks';
import { OptionRow, OptionRows } from './OptionRows';
import { OtherNetworkDialog } from './OtherNetworkDialog';
import { useNetworks } from './useNetworks';

export type ChosenNetwork = NetworkName & {
  password?: string;
  /** Typed with its password, so there is nothing left to ask. */
  isComplete?: boolean;
};

interface Props {
  chosen: unknown;
  /** The network that the module is set to. */
  current: NetworkName;
  onPick: (network: ChosenNetwork) => void;
}

/**
 * The lock is drawn only for a secured network; the bars appear either way.
 */
const NetworkIcon = ({ level, isSecured }: Pick<ScannedNetwork, 'level' | 'isSecured'>) => (
  <View style={styles.icon}>
    {isSecured && (
      <Svg width={12} height={14} viewBox="0 0 12 14" fill="none" aria-hidden>
        <Rect x={1} y={6} width={10} height={7} rx={1.5} fill="#969696" />
        <Path d="M3.5 6 V4 A2.5 2.5 0 0 1 8.5 4 V6" stroke="#969696" strokeWidth={1.4} />
      </Svg>
    )}
    <WifiSignal bars={level} />
  </View>
);

/** The network that the communication module is to join. */
export function WifiChooser({ chosen, current, onPick }: Props) {
  const { t } = useI18nFormat();
  const { networks, isScanning, scan } = useNetworks();
  const [hasRecent, setHasRecent] = useState(false);
  const [isTyping, setTyping] = useState(false);
  // Read once, when the chooser appears. Only whether something is stored matters here; the row
  // itself shows the present network and not the stored entry.
  useEffect(() => {
    StorageUtils.get('wlanWifiRecent').then((recent) => setHasRecent(!!recent));
  }, []);

  // Undefined as long as the scan has not found the present network. Its row is then shown without
  // lock and bars but can still be tapped.
  const seen = networks.find((network) => idOf(network) === idOf(current));
  // The row for the present network is a shortcut and not the choice itself, hence isChosen is
  // false. As part of the header it stays visible during a search.
  const header = (
    <>
      {hasRecent && !!current.name && (
        <>
          <Text style={styles.heading}>{t('WIFI.recent')}</Text>
          <Card containerStyle={styles.card} contentStyle={styles.rows}>
            <OptionRow
              option={{ text: current.name, icon: seen && <NetworkIcon {...seen} /> }}
              isChosen={false}
              onPress={() => onPick(current)}
            />
          </Card>
        </>
      )}
      <Text style={styles.heading}>{t('WIFI.available')}</Text>
    </>
  );
  // Two different comparisons meet in this list: chosen is matched against the network ids, marked
  // against the names. The present network is therefore highlighted by its name even when another
  // row is the chosen one.
  return (
    <>
      <OptionRows
        options={networks.map((network) => ({ value: idOf(network), text: network.name, icon: <NetworkIcon {...network} /> }))}
        chosen={chosen}
        marked={current.name}
        onPick={({ value }) => {
          // An option carries only the id and the name, so the scanned network is looked up again
          // for its bytes. Signal level and security are left out of what is handed on.
          const picked = networks.find((network) => idOf(network) === value);
          if (picked) onPick({ name: picked.name, bytes: picked.bytes });
        }}
        header={header}
        footer={<OptionRow option={{ text: t('Common.Other') }} onPress={() => setTyping(true)} />}
        isLoading={isScanning}
        onRefresh={scan}
      />
      <OtherNetworkDialog
        visible={isTyping}
        onCancel={() => setTyping(false)}
        onConfirm={(typedName, typedPassword) => {
          // The dialog is shown as long as isTyping is set, so it has to be closed here. The typed
          // name has no bytes from a scan to go with it.
          setTyping(false);
          onPick({ name: typedName, password: typedPassword, isComplete: true });
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  icon: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  heading: { marginHorizontal: 16, marginTop: 16, fontSize: 14, color: '#646464' },
  card: { marginHorizontal: 16, marginTop: 8 },
  rows: { padding: 0, overflow: 'hidden' },
});
