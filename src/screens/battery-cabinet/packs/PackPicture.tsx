/*
 * Draws the housing for a build and lays a pressable mark or pin over it for each pack that has a
 * place there. Packs and selection go by their index in the list; only the position on the picture
 * goes through the plan or the chips. A stack takes its own branch with pins, and the other builds
 * share the one with marks. Both branches end in the row of spare packs.
 */
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { BatteryPackRecord } from '../../../core/cloud/batteryCabinetApi';
import { useI18nFormat } from '../../../i18n';
import { useLook } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { fieldOf, numbered } from '../sections';
import { Housing, LIT, PAINTS, Stack } from './Housing';
import { Pin } from './Pin';
import { type Box, type Build, chipsOf, PLANS, packSlot, STACK_FRAME } from './slots';

type Props = {
  build: Build;
  packs: BatteryPackRecord[];
  /** The number of packs in the device's record. */
  declared?: number;
  /**
   * An index from 0 into `packs`, not a slot; the labels add 1.
   */
  selected: number;
  onSelect: (place: number) => void;
};

/** The packs in their housing. Those that it has no place for stand in a row below it. */
export function PackPicture({ build, packs, declared, selected, onSelect }: Props) {
  const look = useLook();
  const places = packs.map((_, place) => place);
  const choice = (place: number) => ({ place, isSelected: place === selected, onPress: () => onSelect(place) });
  // Starts at the first pack without a place and is empty when there is none. Nine packs in a
  // cabinet of seven slots leave the marks 8 and 9 here.
  const spares = (from: number) => (
    <View style={styles.spares}>
      {places.slice(from).map((place) => (
        <Mark key={place} {...choice(place)} />
      ))}
    </View>
  );

  if (build === 'stack') {
    // The declared number may differ from the packs received. Four declared and three received
    // draw four modules with three pins; two declared and three received leave the third pack to
    // the spares.
    const chips = chipsOf(declared, packs.length);
    return (
      <View style={styles.middle}>
        <View style={STACK_FRAME}>
          <Stack chips={chips} paint={PAINTS[look]} />
          {places.slice(0, chips.length).map((place) => (
            <Pin key={place} {...choice(place)} chip={chips[place]} soc={fieldOf(packs[place].device_realInfo, 'SOC')} />
          ))}
        </View>
        {spares(chips.length)}
      </View>
    );
  }
  // The stack has returned by now, which narrows `build` to the keys of the plans. Cutting the
  // list to the number of slots keeps what `packSlot` returns in range. Of ten packs in the
  // largest build, places 5 to 9 take slots 11 to 15, and the last ends level with the first pack.
  const plan = PLANS[look][build];
  return (
    <View style={styles.middle}>
      <View style={[plan.frame, build === 'rack' && styles.lower]}>
        <Housing build={build} plan={plan} paint={PAINTS[look]} />
        {places.slice(0, plan.slots.length).map((place) => (
          <Mark key={place} {...choice(place)} slot={plan.slots[packSlot(build, packs.length, place)]} badge={build === 'rack' ? 22 : 18} />
        ))}
      </View>
      {spares(plan.slots.length)}
    </View>
  );
}

type MarkProps = { place: number; isSelected: boolean; onPress: () => void; slot?: Box; badge?: number };

/** A pack with its number; without a slot, the number alone. */
function Mark({ place, isSelected, onPress, slot, badge = 32 }: MarkProps) {
  const { t } = useI18nFormat();
  const look = useLook();
  const { pack, edge, vent } = PAINTS[look];
  const face = isSelected
    ? { backgroundColor: look === 'new' ? '#2C5753' : '#CDEBE7', borderColor: LIT }
    : { backgroundColor: pack, borderColor: edge };
  // A slot has the keys of a style and so positions and sizes the mark directly. Without one there
  // is no style at all, and the badge takes its turn in the row.
  return (
    <TouchableOpacity
      accessibilityRole="radio"
      accessibilityLabel={`${t('BatteryCabinet.BatteryPack')} ${numbered(place + 1)}`}
      aria-checked={isSelected}
      activeOpacity={0.85}
      onPress={onPress}
      style={slot && [styles.pack, slot, face]}
    >
      <View style={[styles.badge, { width: badge, height: badge, backgroundColor: isSelected ? LIT : '#FFFFFF' }]}>
        <Text kind="hint" style={isSelected ? styles.chosen : styles.number}>
          {place + 1}
        </Text>
      </View>
      {slot && <View style={[styles.vent, { borderColor: isSelected ? LIT : vent }]} />}
    </TouchableOpacity>
  );
}

/**
 * The badge's radius is half of its largest size, 32, so the smaller ones of 18 and 22 come out
 * round as well.
 */
const styles = StyleSheet.create({
  middle: { minHeight: 460, alignItems: 'center' },
  lower: { marginTop: 80, marginBottom: -12 },
  pack: { position: 'absolute', flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 9, borderRadius: 4, borderWidth: 1 },
  spares: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 12, marginHorizontal: 16 },
  badge: { borderRadius: 16, alignItems: 'center', justifyContent: 'center' },
  number: { color: '#111111' },
  chosen: { color: '#FFFFFF', fontWeight: 'bold' },
  vent: { flex: 1, height: 10, borderTopWidth: 2, borderBottomWidth: 2 },
});
