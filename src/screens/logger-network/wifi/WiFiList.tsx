/*
 * Lists the scanned networks below the recent one, with a search that filters the scanned ones
 * only. In the new look a tap opens the password sheet, and its confirmation goes to
 * `useNetworkWrite`; in the classic look a tap returns the network to the page below. The row for
 * another network opens the sheet in both looks, so the classic look can write from here too. What
 * the sheet asks for and whether it is visible are separate states, which lets it hide without
 * losing its text.
 */
import { useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { returnBelow } from '../../../core/hooks/returnValue';
import type { NetworkName } from '../../../device/link/networkName';
import { useI18nFormat } from '../../../i18n';
import { getColorWithOpacity } from '../../../theme/style';
import { RefreshView } from '../../../ui/classic/RefreshView';
import { Search as ClassicSearch } from '../../../ui/classic/Search';
import { Search as NewSearch } from '../../../ui/forms/newui/Search';
import { Loading } from '../../../ui/look/Busy';
import { Card } from '../../../ui/look/Card';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Text } from '../../../ui/look/Text';
import { WifiSignal } from '../../../ui/shared/icons/WifiSignal';
import { SetupLater } from '../parts';
import { Waiting } from '../shared/Waiting';
import { useNetworkWrite } from '../useNetworkWrite';
import { NetworkSheet } from './NetworkSheet';
import { matching } from './networks';
import type { WifiNetwork } from './recentWifi';
import { useWifiList } from './useWifiList';

/** The networks that the logger sees. The classic look hands the pick back to its form; the new one asks for the password here. */
export default function WiFiList({ navigation, route }: ScreenProps<'/common/wifiList'>) {
  const params = route.params ?? {};
  const { t } = useI18nFormat();
  const colors = useColors();
  const isNew = useLook() === 'new';
  const { networks, recent, isRefreshing, refresh } = useWifiList(params, isNew);
  const { isWriting, writeWifi } = useNetworkWrite(params);
  const [search, setSearch] = useState('');
  /** What was typed stays after a failed write; a new `turn` starts with empty fields. */
  const [asked, setAsked] = useState<{ network: Partial<WifiNetwork>; turn: number }>({ network: {}, turn: 0 });
  // Kept apart from `asked`, so that the sheet can be hidden during a write and still stay mounted
  // with its fields.
  const [isAsking, setAsking] = useState(false);

  const ask = (network: Partial<WifiNetwork>) => {
    // The sheet has `turn` as its key. After a failed write to "Lab-Net", a tap on "Lab-Net"
    // leaves the turn at, say, 1, and the typed password is still there; a tap on "Home" makes it
    // 2 and mounts a sheet for "Home". Rows are compared by name alone, so two routers with one
    // name count as the same network. The first tap on the row for another network keeps turn 0,
    // because both names are undefined.
    if (network.name !== asked.network.name) setAsked({ network, turn: asked.turn + 1 });
    setAsking(true);
  };
  const cancel = () => {
    setAsking(false);
    // The network stays the same but the turn rises, so the typed text is dropped at once and the
    // next opening starts from the network's own values.
    setAsked({ ...asked, turn: asked.turn + 1 });
  };
  // The recent network may bring its password along, which then fills the field. In the classic
  // look a tap counts only while the page has focus, so a second tap on the way back returns
  // nothing.
  const pick = (network: NetworkName & { password?: string }) => {
    if (isNew) ask(network);
    else if (navigation.isFocused()) returnBelow<'/common/wifiList'>(network);
  };

  const box = { value: search, onChange: setSearch, placeholder: t('base.search') };
  // The recent row has no signal icon until a list has arrived. After that it takes the level of
  // the first scanned network with its name, or 1 bar when the scan does not contain it. Scanned
  // rows drop `level` before `pick`, so the signal strength does not travel on with the network.
  return (
    <>
      <PageFrame
        header={
          <View style={plain.search}>
            {isNew ? <NewSearch {...box} clearable /> : <ClassicSearch {...box} backgroundColor={colors.card} />}
          </View>
        }
        footer={isNew && <SetupLater params={params} />}
      >
        <RefreshView hasPullRefresh isLoading={isRefreshing} onRefresh={refresh} contentContainerStyle={plain.content}>
          {recent && (
            <>
              <Heading text={t('WIFI.recent')} />
              <Card style={plain.card} contentStyle={plain.rows}>
                <NetworkRow
                  name={recent.name}
                  level={networks && (networks.find(({ name }) => name === recent.name)?.level ?? 1)}
                  onPress={() => pick(recent)}
                />
              </Card>
            </>
          )}
          <Heading text={t('WIFI.available')} />
          <Card style={plain.card} contentStyle={plain.rows}>
            {!networks && <Loading />}
            {matching(networks ?? [], search).map(({ level, ...network }, index) => (
              <NetworkRow
                // biome-ignore lint/suspicious/noArrayIndexKey: several routers may have one name
                key={index}
                hasLine
                name={network.name}
                level={level}
                isChosen={!isNew && network.name === params.CaptureRodsWifiName}
                onPress={() => pick(network)}
              />
            ))}
            <NetworkRow isLink name={t('Common.Other')} onPress={() => ask({})} />
          </Card>
          {!isNew && !!networks?.length && (
            <Text kind="hint" style={plain.end}>
              {t('base.bottom')}
            </Text>
          )}
        </RefreshView>
      </PageFrame>
      <Waiting visible={isWriting} />
      <NetworkSheet
        key={asked.turn}
        visible={isAsking}
        network={asked.network}
        onCancel={cancel}
        onConfirm={(network) => {
          // Hides the sheet without raising `turn`: if the write fails, the same row opens it
          // again with the typed password.
          setAsking(false);
          // Not awaited: `isWriting` covers the page meanwhile, and the hook itself toasts a
          // failure or leads on.
          writeWifi(network);
        }}
      />
    </>
  );
}

const Heading = ({ text }: { text: string }) => (
  <Text kind="label" accessibilityRole="header" style={plain.heading}>
    {text}
  </Text>
);

/**
 * Without `level` no signal icon is drawn, as for the link row. Level 0 would still draw one,
 * since only undefined is tested.
 */
type RowProps = { name: string; level?: number; isChosen?: boolean; isLink?: boolean; hasLine?: boolean; onPress: () => void };

function NetworkRow({ name, level, isChosen, isLink, hasLine, onPress }: RowProps) {
  const styles = useStyles();
  const { line } = useColors();
  return (
    <TouchableOpacity
      accessibilityRole="button"
      accessibilityLabel={name}
      onPress={onPress}
      style={[styles.row, hasLine && styles.line, isChosen && styles.chosen]}
    >
      <Text color={isLink ? 'accent' : 'text'} numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      {level !== undefined && <WifiSignal bars={level} restColor={line} />}
    </TouchableOpacity>
  );
}

/**
 * These styles depend on neither look nor colours, so they are created once. The rows have no
 * padding, which lets their lines and the tint of the chosen row reach the edges of the card.
 */
const plain = StyleSheet.create({
  search: { margin: 16, marginBottom: 0 },
  content: { paddingBottom: 24 },
  heading: { margin: 16, marginBottom: 0 },
  card: { marginTop: 8 },
  end: { marginTop: 12, textAlign: 'center' },
  rows: { padding: 0, overflow: 'hidden' },
});

/**
 * A row is 58 high in the new look and 52 otherwise. The chosen row is tinted with the accent
 * colour at an opacity of 0.1, so its name stays readable.
 */
const useStyles = lookStyles((colors, look) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: look === 'new' ? 58 : 52, paddingHorizontal: 16 },
  line: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  chosen: { backgroundColor: getColorWithOpacity(colors.accent, 0.1) },
  name: { flex: 1 },
}));
