/*
 * Shows the chosen station as a chip and opens a choice of the user's stations. Both come from the
 * chat store and a pick goes back through selectStation, so the chip changes when the store does
 * and holds no copy.
 */
import { StyleSheet, useWindowDimensions } from 'react-native';
import { toastHost } from '../../../base/toast';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { Text } from '../../../ui/look/Text';
import { PickItem } from '../../../ui/newui/PickItem';
import { ChevronRightGlyph } from '../../../ui/shared/icons/glyphs';
import { selectStation } from '../chat/chat';
import { choiceOf } from '../chat/records';
import { useChat } from '../chat/state';

/** The station that questions are about. */
export function ChatStationPicker() {
  const { t } = useI18nFormat();
  const { width } = useWindowDimensions();
  // Mapped outside the selector: inside, it would return a new array each time and look like a
  // change.
  const options = useChat((chat) => chat.userStations).map(choiceOf);
  const chosen = useChat((chat) => chat.selectedStation);
  // Runs on a press, before picking; with no stations it says so and returns false.
  const hasChoice = () => {
    if (!options.length) toastHost.show(t('no_plant_selected'));
    return options.length > 0;
  };
  return (
    <PickItem
      title="station.title"
      options={options}
      value={chosen?.value}
      pressBefore={hasChoice}
      onValueChange={(value, { label }) => selectStation({ label: String(label), value })}
      style={styles.chip}
    >
      <Text kind="hint" color="success" numberOfLines={1} style={{ maxWidth: width / 2 - 80 }}>
        {chosen?.label ?? t('station.title')}
      </Text>
      <ChevronRightGlyph size={14} color={AppTheme.newSuccessColor} style={styles.down} />
    </PickItem>
  );
}

/**
 * The glyph points right; the quarter turn makes it point down.
 */
const styles = StyleSheet.create({
  chip: {
    alignSelf: 'flex-start',
    gap: 4,
    paddingHorizontal: 12,
    paddingVertical: 6,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'rgba(10, 182, 151, 0.2)',
    backgroundColor: 'rgba(10, 182, 151, 0.12)',
  },
  down: { transform: [{ rotate: '90deg' }] },
});
