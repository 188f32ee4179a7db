import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { numberFormatter } from '../../../base/numbers';
import type { BatteryPackRecord } from '../../../core/cloud/batteryCabinetApi';
import { useI18nFormat } from '../../../i18n';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { fieldOf, numbered } from '../sections';
import { Housing, LIT, PAINTS } from './Housing';
import { type Build, PICTURE, packSlot } from './slots';

type Props = { build: Build; packs: BatteryPackRecord[]; selected: number; onSelect: (place: number) => void };

/** The packs in their housing. Those that it has no place for stand in a row above it. */
export function PackPicture({ build, packs, selected, onSelect }: Props) {
  const { t } = useI18nFormat();
  const paint = PAINTS[useLook()];
  const marks = packs.map((pack, place) => ({ pack, place, slot: packSlot(build, packs.length, place) }));
  const draw = ({ pack, place, slot }: (typeof marks)[number]) => {
    const isOn = place === selected;
    const ink = { color: isOn ? '#10302C' : paint.ink };
    return (
      <TouchableOpacity
        key={place}
        accessibilityRole="radio"
        accessibilityLabel={`${t('BatteryCabinet.BatteryPack')} ${numbered(place + 1)}`}
        aria-checked={isOn}
        onPress={() => onSelect(place)}
        style={[
          styles.pack,
          slot ? [styles.placed, slot] : styles.spare,
          { backgroundColor: isOn ? LIT : paint.pack, borderColor: paint.edge },
        ]}
      >
        {build === 'stack' && slot ? (
          <>
            <Text
              numberOfLines={1}
              style={[styles.name, ink]}
            >{`${t('directConnection.quickSetting.battery')} ${numbered(place + 1)}`}</Text>
            <Text kind="hint" style={ink}>{`SOC ${numberFormatter({ value: fieldOf(pack.device_realInfo, 'SOC') })}%`}</Text>
          </>
        ) : (
          <>
            <View style={styles.badge}>
              <Text kind="hint" style={styles.number}>
                {place + 1}
              </Text>
            </View>
            <View style={[styles.vent, { borderColor: isOn ? '#4E9C94' : paint.vent }]} />
          </>
        )}
      </TouchableOpacity>
    );
  };
  return (
    <View style={styles.middle}>
      <View style={styles.spares}>{marks.filter(({ slot }) => !slot).map(draw)}</View>
      <View style={PICTURE}>
        <Housing build={build} count={packs.length} />
        {marks.filter(({ slot }) => slot).map(draw)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { alignItems: 'center', paddingTop: 4 },
  pack: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 8, borderRadius: 4, borderWidth: 1 },
  placed: { position: 'absolute' },
  spare: { width: 64, height: 36 },
  spares: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8, margin: 4 },
  name: { flex: 1, fontSize: 13, fontWeight: '600' },
  badge: { minWidth: 20, height: 20, borderRadius: 10, alignItems: 'center', justifyContent: 'center', backgroundColor: '#FFFFFF' },
  number: { color: '#111111' },
  vent: { flex: 1, height: 10, borderTopWidth: 2, borderBottomWidth: 2 },
});
