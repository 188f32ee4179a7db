/*
 * Shows one period as a card and supplies the list settings shared by the screens that list such
 * cards. The caller chooses which fields appear by passing their definitions; the card takes the
 * values from the period itself and the titles and units from its mode.
 */
import { View } from 'react-native';
import { decimalFormatter } from '../../../base/numbers';
import { titleOf, unitOf } from '../../../device/settings/setting';
import { converteWorkMode } from '../../../device/settings/timeOfUseFields';
import type { SettingDefinition } from '../../../device/settings/types';
import { useI18nFormat } from '../../../i18n';
import { lookStyles } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import { Swatch } from './DayBar';
import { spanText } from './dayTime';
import type { ToUPeriodItem } from './plan';

/** A period with its mode, its time and some of its fields. Plain views: a plan can have 96 of them. */
export function PeriodCard({ period, settings }: { period: ToUPeriodItem; settings: readonly SettingDefinition[] }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const { toUWorkMode, fields } = period;
  const mode = converteWorkMode(toUWorkMode);
  // Titles and units are worked out from the mode of this period alone, not from what the device
  // holds at the moment.
  const context = { sn: '', values: { toUWorkMode } };
  // The switch for PV is tested first, so a missing value reads as 'Allow' and not as '--'. For
  // the other fields only null, undefined and an empty text give '--'; a 0 is a real value and
  // appears with its unit.
  const textOf = (setting: SettingDefinition) => {
    const value = fields[setting.key];
    if (setting.key === 'toUPVForbidden') return t(Number(value) ? 'Prohibit' : 'Allow');
    return (value ?? '') === '' ? '--' : decimalFormatter(value) + unitOf(setting, context);
  };
  // The line is left out when no fields are shown, so the card then ends with its heading.
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Swatch color={mode.color} />
        <Text style={[styles.name, styles.bold]}>{t(mode.text)}</Text>
        <Text style={styles.bold}>{spanText(period)}</Text>
      </View>
      {settings.length > 0 && <View style={styles.line} />}
      {settings.map((setting) => (
        <View key={setting.key} style={styles.row}>
          <Text kind="label" style={styles.name}>
            {t(titleOf(setting, context))}
          </Text>
          <Text>{textOf(setting)}</Text>
        </View>
      ))}
    </View>
  );
}

/**
 * Growing and shrinking lets the card fill what a tick box beside it leaves free in a row.
 */
const useStyles = lookStyles((colors, look) => ({
  card: {
    flexGrow: 1,
    flexShrink: 1,
    gap: 8,
    padding: 16,
    borderRadius: look === 'new' ? 12 : 8,
    backgroundColor: look === 'new' ? '#33373D' : colors.card,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  name: { flex: 1 },
  bold: { fontWeight: 'bold' },
  line: {
    marginVertical: 2,
    borderTopWidth: 1,
    ...(look === 'new' ? { borderStyle: 'dashed', borderColor: '#4D5055' } : { borderColor: colors.line }),
  },
}));

/** For a list of such cards: a few screens of them are mounted at a time. */
export const periodListProps = {
  // Ids must be unique within a plan, since they are the keys of the rows.
  keyExtractor: ({ id }: ToUPeriodItem) => String(id),
  initialNumToRender: 5,
  maxToRenderPerBatch: 5,
  windowSize: 7,
  contentContainerStyle: { flexGrow: 1, paddingBottom: 8 },
};
