/*
 * Draws a station's first two tags as chips in one button that opens their editing. Without tags,
 * a dashed "add" chip stands in for them, but just for a user who may control; others see no bar.
 * With tags, such a user sees the bar with its tap disabled.
 */
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { toRgba } from '../../../base/numbers';
import type { StationTag } from '../../../core/cloud/stationRecords';
import { useMayControl } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { CustomIcon } from '../../../ui/shared/icons/icons';

const MOST_SHOWN = 2;

/** The first tags of a station, and the way to edit them. */
export function StationTagBar({ stationTags, onPress }: { stationTags: StationTag[]; onPress: () => void }) {
  const { t } = useI18nFormat();
  const mayEdit = useMayControl();
  const chips = stationTags.length > 0 ? stationTags.slice(0, MOST_SHOWN) : [{ tagId: 'add', tagName: t('tag.add') }];
  // This return has to stay below the hooks, which must run at each render.
  if (!mayEdit && stationTags.length === 0) return null;
  return (
    <TouchableOpacity accessibilityRole="button" hitSlop={8} disabled={!mayEdit} onPress={onPress} style={styles.bar}>
      <CustomIcon name="icon_pc_tags_18" size={16} color={AppTheme.buttonColor} />
      {chips.map(({ tagId, tagName }) => (
        <View key={tagId} style={[styles.chip, stationTags.length > 0 ? styles.tag : styles.add]}>
          <Text numberOfLines={1} style={styles.text}>
            {tagName}
          </Text>
        </View>
      ))}
      {stationTags.length > MOST_SHOWN && <Text style={styles.text}>...</Text>}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  bar: { alignSelf: 'flex-start', flexDirection: 'row', alignItems: 'center', gap: 6, marginVertical: 4 },
  chip: { height: 20, justifyContent: 'center', paddingHorizontal: 6, borderRadius: 4, backgroundColor: 'rgba(255, 255, 255, 0.7)' },
  tag: { maxWidth: 80 },
  add: { borderWidth: 1, borderStyle: 'dashed', borderColor: toRgba(AppTheme.buttonColor, 0.7) },
  text: { fontSize: 10, color: AppTheme.buttonColor },
});
