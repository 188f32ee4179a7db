/*
 * Draws a full-size map with a search box and its matches over the top edge, and the locate and
 * confirm buttons over the bottom edge. The chosen place isn't kept here: usePlacePicker owns it,
 * together with the search and the pending confirmation. Taps on the map, a match or a button go
 * to that hook, and its new state comes back as pin, text, list or loading button.
 */
import { useState } from 'react';
import { TouchableOpacity, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import Svg, { Circle, Path } from 'react-native-svg';
import { useI18nFormat } from '../../../i18n';
import { Search } from '../../../ui/classic/Search';
import { Button } from '../../../ui/look/Button';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { MapView } from '../../../ui/map/MapView';
import { CloseGlyph } from '../../../ui/shared/icons/glyphs';
import { Spinner } from '../../../ui/shared/progress/Spinner';
import { GlassButton } from '../GlassButton';
import type { Place } from './geocoding';
import { type PlaceSearch, usePlacePicker } from './usePlacePicker';

type Props = { initial?: Place; onConfirm: (place: Place) => void; onBack: () => void };

/** The map on which a place is picked. The new look has no header, so it brings its own way back. */
export function MapPicker({ initial, onConfirm, onBack }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const isNew = useLook() === 'new';
  // The insets keep the controls clear of the system bars. In the new look a top inset of 59 puts
  // the search row at 71, while one of 20 gives 32 and is raised to 56. The classic look sits
  // below a header and needs only 16.
  const insets = useSafeAreaInsets();
  const { place, search, isConfirming, confirm, tap, choose, locate } = usePlacePicker(initial, onConfirm);
  return (
    <View style={styles.fill}>
      <MapView pin={place} onTap={tap} />
      <View style={[styles.top, { top: isNew ? Math.max(56, insets.top + 12) : 16 }]}>
        <View style={styles.searchRow}>
          {isNew && <GlassButton glyph="back" label={t('base.back')} onPress={onBack} />}
          <SearchBox {...search} />
        </View>
        {search.results.length > 0 && (
          <View style={styles.results}>
            {search.results.map((found) => (
              <TouchableOpacity key={found.id} accessibilityRole="button" onPress={() => choose(found)} style={styles.result}>
                <Text numberOfLines={1}>{found.label}</Text>
              </TouchableOpacity>
            ))}
          </View>
        )}
      </View>
      <View style={[styles.bottom, { bottom: insets.bottom + 20 }]}>
        <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('station.info.location')} onPress={locate} style={styles.locate}>
          <Svg width={24} height={24} viewBox="0 0 24 24" fill="none" stroke="#323232" strokeWidth={1.8} strokeLinecap="round">
            <Circle cx={12} cy={12} r={7} />
            <Path d="M12 2 V5 M12 19 V22 M2 12 H5 M19 12 H22" />
          </Svg>
        </TouchableOpacity>
        <Button title={t('base.affirm')} loading={isConfirming} onPress={confirm} />
      </View>
    </View>
  );
}

function SearchBox({ text, isSearching, type, clear }: PlaceSearch) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const colors = useColors();
  // The first focus turns this on and it stays on while the box is mounted; it makes the dark box
  // more opaque and its text brighter.
  const [isActive, setActive] = useState(false);
  const dark = {
    backgroundColor: isActive ? 'rgba(24, 25, 27, 0.95)' : 'rgba(24, 25, 27, 0.72)',
    textColor: isActive ? colors.text : colors.hint,
    placeholderTextColor: colors.label,
    leftIconColor: colors.label,
    height: 44,
  };
  // The spinner takes the place of the clear button during a request. With no text the double
  // negation yields false, which React renders as nothing, instead of an empty string.
  const end = isSearching ? (
    <Spinner size={18} color={colors.hint} style={styles.end} />
  ) : (
    !!text && (
      <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('base.clear')} hitSlop={12} onPress={clear} style={styles.end}>
        <CloseGlyph size={18} color={colors.hint} />
      </TouchableOpacity>
    )
  );
  // Outside the new look the spread adds nothing, so Search keeps its own colours and height. The
  // hook stands first in the condition and thus runs on every render.
  return <Search {...(useLook() === 'new' && dark)} value={text} onChange={type} onFocus={() => setActive(true)} rightIcon={end} />;
}

const SHADOW = '0 2px 8px rgba(0, 0, 0, 0.18)';

/**
 * Top and bottom lie over the map as wide strips. Their box-none lets touches between the controls
 * fall through to it; otherwise a tap beside a button would set no pin.
 */
const useStyles = lookStyles((colors) => ({
  fill: { flex: 1 },
  top: { position: 'absolute', left: 16, right: 16, gap: 8, pointerEvents: 'box-none' },
  searchRow: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  end: { marginHorizontal: 12 },
  results: { paddingVertical: 4, borderRadius: 8, backgroundColor: colors.card, boxShadow: SHADOW },
  result: { height: 40, justifyContent: 'center', paddingHorizontal: 16 },
  bottom: { position: 'absolute', left: 16, right: 16, gap: 20, pointerEvents: 'box-none' },
  locate: {
    width: 40,
    height: 40,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#fff',
    boxShadow: SHADOW,
  },
}));
