/*
 * Lays out one pressable entry per series, with a coloured dot and a label, and keeps no state
 * itself: a press reports the series name to toggleLegend, and the new state comes back in
 * legendItems. Label turns an item into its text, adding a role badge when the series belongs to a
 * device with a role. The entries wrap freely or sit in a low scrolling box, depending on
 * isFullScreen.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { SocBadge } from './SocBadge';
import type { LegendItem } from './series';
import { getSocLegendPartsByKey, type SocLegendProps } from './socNames';

type Props = {
  legendItems: LegendItem[];
  toggleLegend: (name: string) => void;
  /** In a box of at most two lines that scrolls. */
  isFullScreen?: boolean;
  enableSocBadge?: boolean;
  legendProps?: SocLegendProps | null;
};

/** The legend of the dark charts: a press hides or shows a series. */
export function CustomLegend({ legendItems, toggleLegend, isFullScreen = true, enableSocBadge = false, legendProps }: Props) {
  // An inactive entry loses its dot and fades to half opacity but stays pressable, so that its
  // series can be shown again.
  const entries = legendItems.map((item, place) => (
    <TouchableOpacity
      // biome-ignore lint/suspicious/noArrayIndexKey: two series may have the same name
      key={place}
      accessibilityRole="checkbox"
      aria-checked={item.active}
      activeOpacity={0.7}
      onPress={() => toggleLegend(item.name)}
      style={[styles.entry, !item.active && styles.inactive]}
    >
      <View style={styles.ring}>
        <LinearGradient colors={['#303133', '#3f4144']} style={styles.disc}>
          {item.active && <View style={[styles.dot, { backgroundColor: item.color }]} />}
        </LinearGradient>
      </View>
      <Label item={item} legendProps={enableSocBadge ? legendProps : undefined} />
    </TouchableOpacity>
  ));
  // The scrolling box is at most 60 high, and its flexGrow of 0 stops the ScrollView from taking
  // up free height.
  if (!isFullScreen) return <View style={styles.entries}>{entries}</View>;
  return (
    <ScrollView style={styles.box} contentContainerStyle={[styles.entries, styles.boxed]} showsVerticalScrollIndicator>
      {entries}
    </ScrollView>
  );
}

/**
 * The part of the name before the first comma is looked up, so "a,b" asks for "a"; a missing or
 * empty part falls back to the label. With no device found the item's label is shown, and a device
 * without a role reads SOC_ and its name.
 */
function Label({ item, legendProps }: { item: LegendItem; legendProps?: SocLegendProps | null }) {
  const device = getSocLegendPartsByKey(item.name?.split(',')[0] || item.label, legendProps);
  const text = [styles.text, !item.active && styles.inactiveText];
  if (!device?.role) {
    return (
      <Text numberOfLines={1} style={[text, styles.shrinking]}>
        {device ? `SOC_${device.name}` : item.label}
      </Text>
    );
  }
  return (
    <>
      <Text style={text}>{'SOC_ '}</Text>
      <SocBadge role={device.role} />
      <Text numberOfLines={1} style={[text, styles.shrinking]}>
        {device.name}
      </Text>
    </>
  );
}

const styles = StyleSheet.create({
  entries: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 12 },
  box: { maxHeight: 60, flexGrow: 0 },
  boxed: { paddingBottom: 20 },
  entry: { flexDirection: 'row', alignItems: 'center', margin: 6, maxWidth: '100%' },
  inactive: { opacity: 0.5 },
  ring: { width: 14, height: 14, borderRadius: 7, borderWidth: 1, borderColor: '#3F4144', marginRight: 6, overflow: 'hidden' },
  disc: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  dot: { width: 8, height: 8, borderRadius: 4 },
  text: { color: '#fff', fontSize: 12 },
  inactiveText: { color: '#bbb' },
  shrinking: { flexShrink: 1 },
});
