import { memo } from 'react';
import { Pressable, View } from 'react-native';
import type { SharedValue } from 'react-native-reanimated';
import { newDeviceList_ODM } from '../../../base/brandFeatures';
import { openRoute } from '../../../base/navigationRef';
import { useRights } from '../../../core/session/rights';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { Card } from '../../../ui/newui/Card';
import { SwipeableCard } from '../../../ui/newui/SwipeableList';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ACTION_LABELS, ACTION_RIGHTS, cardActionsOf } from '../card/cardRules';
import { TapArea } from '../card/TapArea';
import { DeviceCard } from '../shared/DeviceCard';
import type { DeviceListRecord } from '../shared/deviceRecord';
import { openDevicePage } from '../shared/openDevicePage';
import type { ListEntry } from './listRules';
import type { DeviceActions, Station } from './useDeviceActions';

type Props = Station & {
  entry: ListEntry;
  actions: DeviceActions;
  showsLogger: boolean;
  showsConnected: boolean;
  /** The entry that is swiped open. */
  openKey: SharedValue<string | number | null>;
};

const ICONS = {
  classic: { settings: 'icon_app_slider_24', edit: 'bianji', swap: 'icon_app_button_replace', delete: 'icon_app_delete_24' },
  new: {
    settings: 'icon_app_button_configure',
    edit: 'icon_app_button_edit',
    swap: 'icon_app_button_replace',
    delete: 'icon_app_button_delete',
  },
};

/** A device with its logger above and its connected devices below. Its actions stand in a row, or in the new look behind a swipe. */
export const DeviceEntry = memo(function DeviceEntry({ entry, actions, showsLogger, showsConnected, openKey, ...station }: Props) {
  const { t } = useI18nFormat();
  const [look, colors, styles] = [useLook(), useColors(), useStyles()];
  const roleType = useAppSelector(({ app }) => app.appUserInfo?.roleType);
  const rightTo = useRights();
  const { key, record, logger, connected } = entry;
  const { stationId, isShare, isOwner } = station;

  const offered = cardActionsOf(record, { ...station, roleType }).filter(
    (action) => rightTo(ACTION_RIGHTS[action]) !== 'deny' && (action !== 'settings' || newDeviceList_ODM || !isOwner),
  );
  const buttons = offered.map((id) => ({
    id,
    text: t(ACTION_LABELS[id]),
    icon: <CustomIcon name={ICONS[look][id]} size={22} color={look === 'new' && id === 'delete' ? colors.text : colors.label} />,
    isDanger: id === 'delete',
    onPress: actions[id],
  }));

  const header = showsLogger && logger && <LoggerHeader logger={logger} {...station} />;
  const card = (
    <DeviceCard
      data={record}
      stationId={stationId}
      isShare={isShare}
      collectorSn={logger?.sn}
      enableWifiQuickAccess
      onSlider={offered.includes('settings') ? actions.settings : undefined}
      style={look === 'classic' && buttons.length > 0 && styles.aboveActions}
    />
  );
  const footer = showsConnected && connected > 0 && <ConnectedFooter entry={entry} {...station} />;

  if (look === 'new')
    return (
      // The list recycles its rows: another device must not inherit an open swipe.
      <SwipeableCard key={key} id={key} item={record} buttons={buttons} activeId={openKey}>
        <Card style={styles.newCard} contentStyle={styles.newContent}>
          {header}
          {card}
          {footer}
        </Card>
      </SwipeableCard>
    );
  return (
    <View role="group" accessibilityLabel={record.name ?? undefined} style={newDeviceList_ODM && styles.card}>
      {header}
      {card}
      {buttons.length > 0 && (
        <View style={styles.actions}>
          {buttons.map(({ id, text, icon, onPress }) => (
            <Pressable key={id} accessibilityRole="button" accessibilityLabel={text} onPress={() => onPress(record)} style={styles.action}>
              {icon}
            </Pressable>
          ))}
        </View>
      )}
      {footer}
    </View>
  );
});

const LOGGER_COLORS: Record<string, string | undefined> = { NORMAL: '#0AB697', FAULT: '#E42E31', STANDBY: '#FF9500' };

function LoggerHeader({ logger, stationId, isShare }: Station & { logger: DeviceListRecord }) {
  const styles = useStyles();
  const isNew = useLook() === 'new';
  const color = LOGGER_COLORS[logger.status ?? ''] ?? '#7F8489';
  return (
    <TapArea accessibilityRole="link" onPress={() => openDevicePage(logger, { stationId, isShare })} style={styles.logger}>
      <Text kind="hint" color="accent" style={isNew && [styles.badge, { color, backgroundColor: `${color}1F` }]}>
        {logger.machineType || '--'}
      </Text>
      <Text kind="hint" color={isNew ? 'label' : 'accent'}>
        {logger.sn || '--'}
      </Text>
    </TapArea>
  );
}

function ConnectedFooter({ entry: { record, connected }, ...station }: Station & { entry: ListEntry }) {
  const { t } = useI18nFormat();
  const [colors, styles] = [useColors(), useStyles()];
  const open = () => openRoute('/station/device/detail', { ...station, sn: record.sn ?? '', records: record.connectedDevices });
  return (
    <TapArea accessibilityRole="button" onPress={open} style={styles.footer}>
      <Text kind="label" style={styles.footerText}>
        {t('connected.devices')}
      </Text>
      <Text kind="hint" color="text" style={[styles.badge, styles.count]}>
        {connected}
      </Text>
      <View style={styles.arrow}>
        <CustomIcon name="app-arrow-next" size={14} color={colors.hint} />
      </View>
    </TapArea>
  );
}

const useStyles = lookStyles((colors, look) => {
  const line = look === 'new' ? colors.fill : colors.line;
  return {
    card: { marginHorizontal: 16, marginBottom: 12, borderRadius: 12, backgroundColor: colors.card },
    newCard: { margin: 0, marginHorizontal: 16 },
    newContent: { padding: 0 },
    aboveActions: { paddingBottom: 0 },
    actions: { flexDirection: 'row', justifyContent: 'flex-end', paddingHorizontal: 6 },
    action: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    logger: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      height: 42,
      marginHorizontal: 16,
      borderBottomWidth: 1,
      borderColor: line,
    },
    badge: { paddingHorizontal: 7, paddingVertical: 1, borderRadius: 6, overflow: 'hidden' },
    footer: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: 8,
      minHeight: 46,
      marginHorizontal: 16,
      borderTopWidth: 1,
      borderColor: line,
    },
    footerText: { flexShrink: 1 },
    count: { borderRadius: 10, backgroundColor: colors.fill },
    arrow: { marginLeft: 'auto', padding: 5, borderRadius: 12, backgroundColor: look === 'new' ? colors.fill : 'transparent' },
  };
});
