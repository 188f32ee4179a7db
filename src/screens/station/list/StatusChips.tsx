import { ScrollView, StyleSheet, TouchableOpacity } from 'react-native';
import type { StationCounts, StationSearch } from '../../../core/cloud/stationRecords';
import { getStationStatusMap } from '../../../core/options/tables';
import { useI18nFormat } from '../../../i18n';
import { Text } from '../../../ui/look/Text';

type Status = StationSearch['status'];

const COUNTED: Record<Status, keyof StationCounts> = {
  ALL: 'allNum',
  ONLINE: 'normalNum',
  PARTIALLY_OFFLINE: 'partiallyOfflineNum',
  FAULT: 'faultNum',
  OFFLINE: 'offlineNum',
};

/** How many stations are in each state; one of them is the list's filter. */
export function StatusChips({ chosen, counts, onChoose }: { chosen: Status; counts: StationCounts; onChoose: (status: Status) => void }) {
  const { t } = useI18nFormat();
  return (
    <ScrollView horizontal accessibilityRole="radiogroup" showsHorizontalScrollIndicator={false} contentContainerStyle={styles.row}>
      {Object.values(getStationStatusMap()).map(({ translateKey, color, bgColor, ...row }) => {
        const status = row.status as Status;
        const isChosen = status === chosen;
        return (
          <TouchableOpacity
            key={status}
            accessibilityRole="radio"
            aria-checked={isChosen}
            onPress={() => onChoose(status)}
            style={[styles.chip, isChosen && { borderColor: color, backgroundColor: bgColor }]}
          >
            <Text kind="title" style={{ color }}>
              {counts[COUNTED[status]] ?? 0}
            </Text>
            <Text kind="hint" numberOfLines={1} color={isChosen ? 'text' : 'hint'}>
              {t(translateKey)}
            </Text>
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
}

const GREY = '#F6F6F6';

const styles = StyleSheet.create({
  row: { flexGrow: 1, gap: 6, paddingHorizontal: 16, paddingBottom: 10 },
  chip: {
    flexGrow: 1,
    minWidth: 52,
    alignItems: 'center',
    paddingHorizontal: 7,
    paddingVertical: 5,
    borderRadius: 8,
    borderWidth: 1,
    borderColor: GREY,
    backgroundColor: GREY,
  },
});
