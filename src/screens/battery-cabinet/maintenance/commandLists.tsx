import { TouchableOpacity, View } from 'react-native';
import type { BATTERY_MAINTENANCE_ACTION_OPTIONS } from '../../../device/settings/deviceOptions';
import { useI18nFormat } from '../../../i18n';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { ControlRow } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { RowsCard } from '../RowsCard';

export type Command = (typeof BATTERY_MAINTENANCE_ACTION_OPTIONS)[number];

type Extras = { icon?: string; iconNewUI: string; isClear?: boolean; connectedWithNext?: boolean };

const CLEAR = { iconNewUI: 'icon_app_maintenance_Clearalarm_20', isClear: true };
const RELAY = { icon: 'icon_app_closing_24', iconNewUI: 'icon_app_maintenance_Closingrelay_20' };
const BATTERY_ACTION_EXTRAS: Record<string, Extras> = {
  wakeUp: { icon: 'icon_app_Battery-reawaken_24', iconNewUI: 'icon_app_maintenance_Batteryreawaken_20' },
  clearSnChangeWarn: CLEAR,
  clearVoltageChangeAlarm: CLEAR,
  closeChargingRelay: { ...RELAY, connectedWithNext: true },
  closeDischargingRelay: RELAY,
};

type Props = { commands: Command[]; isDimmed: boolean; onPress: (command: Command) => void };

/** One card of rows. A row that clears something reacts on its button only. */
export function CommandCard({ commands, onPress }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  const row = (command: Command, place: number) => {
    const { icon, isClear } = BATTERY_ACTION_EXTRAS[command.key];
    const title = t(command.title);
    const hasLine = place < commands.length - 1;
    const press = { accessibilityRole: 'button', accessibilityLabel: title, onPress: () => onPress(command) } as const;
    return isClear ? (
      <ControlRow key={command.key} title={title} hasLine={hasLine}>
        <TouchableOpacity {...press} hitSlop={10} style={styles.clear}>
          <Text kind="hint" color="accent">
            {t('base.clearTxt')}
          </Text>
        </TouchableOpacity>
      </ControlRow>
    ) : (
      <TouchableOpacity key={command.key} {...press} style={[styles.row, hasLine && styles.line]}>
        {!!icon && <CustomIcon name={icon} size={24} color={colors.accent} />}
        <Text style={styles.title}>{title}</Text>
      </TouchableOpacity>
    );
  };
  return <RowsCard>{commands.map(row)}</RowsCard>;
}

const isJoined = (command?: Command) => !!command && !!BATTERY_ACTION_EXTRAS[command.key].connectedWithNext;

/** A card for each command; the two relays share one. */
export function CommandCardsNew({ commands, isDimmed, onPress }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const row = (command: Command) => (
    <TouchableOpacity key={command.key} accessibilityRole="button" accessibilityLabel={t(command.title)} onPress={() => onPress(command)}>
      <ControlRow title={t(command.title)} hasLine={isJoined(command)}>
        <View style={[styles.disc, isDimmed && styles.dimmed]}>
          <CustomIcon name={BATTERY_ACTION_EXTRAS[command.key].iconNewUI} size={20} color="#FFFFFF" />
        </View>
      </ControlRow>
    </TouchableOpacity>
  );
  return commands.map(
    (command, place) =>
      !isJoined(commands[place - 1]) && (
        <RowsCard key={command.key}>{commands.slice(place, place + (isJoined(command) ? 2 : 1)).map(row)}</RowsCard>
      ),
  );
}

const useStyles = lookStyles((colors) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 10, minHeight: 52, paddingVertical: 10 },
  line: { borderBottomWidth: 1, borderColor: colors.line },
  title: { flex: 1 },
  clear: { paddingHorizontal: 14, paddingVertical: 4, borderRadius: 14, borderWidth: 1, borderColor: colors.accent },
  disc: { width: 36, height: 36, borderRadius: 18, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.accent },
  dimmed: { opacity: 0.4 },
}));
