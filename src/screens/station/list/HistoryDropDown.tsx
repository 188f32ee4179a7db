import { ScrollView, TouchableOpacity, View } from 'react-native';
import { useI18nFormat } from '../../../i18n';
import { keepsFocus } from '../../../ui/forms/inputFocus';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { Text } from '../../../ui/look/Text';
import { CloseGlyph } from '../../../ui/shared/icons/glyphs';
import type { StationNameHistory } from './nameHistory';

/** Floats over what follows it; its parent has to lie above its later siblings. */
export function HistoryDropDown({ history, onPick }: { history: StationNameHistory; onPick: (name: string) => void }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  if (!history.isOpen || !history.names.length) return null;
  return (
    <View style={styles.anchor}>
      <View style={styles.panel} {...keepsFocus}>
        <ScrollView keyboardShouldPersistTaps="always">
          {history.names.map((name) => (
            <View key={name} style={styles.row}>
              <TouchableOpacity accessibilityRole="button" onPress={() => onPick(name)} style={styles.name}>
                <Text numberOfLines={1}>{name}</Text>
              </TouchableOpacity>
              <TouchableOpacity
                accessibilityRole="button"
                accessibilityLabel={`${t('base.del')} ${name}`}
                onPress={() => history.remove(name)}
                style={styles.remove}
              >
                <CloseGlyph size={16} color={colors.hint} />
              </TouchableOpacity>
            </View>
          ))}
        </ScrollView>
      </View>
    </View>
  );
}

const useStyles = lookStyles((colors, look) => ({
  anchor: { zIndex: 1 },
  panel: {
    position: 'absolute',
    left: 16,
    right: 16,
    maxHeight: 150,
    borderRadius: 8,
    backgroundColor: look === 'new' ? '#2B2E35' : colors.card,
    boxShadow: '0 4px 16px rgba(0, 0, 0, 0.18)',
  },
  row: { flexDirection: 'row', height: 42 },
  name: { flex: 1, justifyContent: 'center', paddingLeft: 16 },
  remove: { width: 48, alignItems: 'center', justifyContent: 'center' },
}));
