/// <reference types="expo/types/metro-require" />
import type { RouteProp } from '@react-navigation/native';
import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { PageStyleContext, usePageStyle } from '../../core/session/pageStyle';
import { type Look, LookProvider } from '../../ui/look/look';
import type { GallerySection } from './section';

/**
 * Both parameters are optional. They let a route open the gallery at a certain section and look.
 */
type Params = { gallery?: { section?: string; look?: Look } };

/**
 * Metro resolves this call while bundling, so its arguments must be literals. It takes the .tsx
 * files directly in the folder, without subfolders; a new file there becomes a section without
 * being listed anywhere.
 */
const files = require.context('./sections', false, /\.tsx$/);
// The two looks of a section may stand in files of their own: the same title brings them together.
const byTitle = new Map<string, GallerySection>();
// Later files add to earlier ones: Cards.tsx brings Classic and DarkCards.tsx brings NewLook under
// the title "Cards", which gives one section with both. If two files gave the same look for a
// title, the later one would win.
for (const file of files.keys()) {
  const { default: section } = files(file) as { default: GallerySection };
  byTitle.set(section.title, { ...byTitle.get(section.title), ...section });
}
/**
 * Sorted by title, so the order of the chips does not depend on file names. The gallery needs at
 * least one section, as it falls back to the first.
 */
const sections = [...byTitle.values()].sort((a, b) => a.title.localeCompare(b.title));

/** Every component of both looks with its states: one look at a time, as sizes are made for the whole width of the window. */
export default function Gallery({ route }: { route: RouteProp<Params, 'gallery'> }) {
  // The route's values count only for the first render; after that the chips decide.
  const [title, setTitle] = useState(route.params?.section ?? sections[0].title);
  const [look, setLook] = useState<Look>(route.params?.look ?? 'classic');
  // An unknown title from the route shows the first section, and its chip is marked because the
  // chips compare with this result.
  const section = sections.find((one) => one.title === title) ?? sections[0];
  return (
    <View style={styles.page}>
      <View style={styles.bar}>
        <Chip text={`Look: ${look}`} onPress={() => setLook(look === 'new' ? 'classic' : 'new')} />
        <ScrollView horizontal testID="sections" contentContainerStyle={styles.chips}>
          {sections.map((one) => (
            <Chip key={one.title} text={one.title} isSelected={one === section} onPress={() => setTitle(one.title)} />
          ))}
        </ScrollView>
      </View>
      <Samples key={look + section.title} section={section} look={look} />
    </View>
  );
}

/**
 * Draws one section in one look. The caller's key holds both look and title, so a change of either
 * mounts the samples anew and their state starts over.
 */
function Samples({ section, look }: { section: GallerySection; look: Look }) {
  const style = usePageStyle();
  // Overrides only useNewUI and keeps the rest of the page style. The memo keeps the same object
  // between renders, so readers of the context are not rendered again without need.
  const ownStyle = useMemo(() => ({ ...style, useNewUI: look === 'new' }), [style, look]);
  // A section may lack one look; a short note then stands in its place.
  const Content = look === 'new' ? section.NewLook : section.Classic;
  return (
    <PageStyleContext value={ownStyle}>
      <ScrollView style={look === 'new' ? styles.dark : styles.light} contentContainerStyle={styles.content}>
        <LookProvider look={look}>{Content ? <Content /> : <Text style={styles.none}>Only in the other look</Text>}</LookProvider>
      </ScrollView>
    </PageStyleContext>
  );
}

function Chip({ text, isSelected = false, onPress }: { text: string; isSelected?: boolean; onPress: () => void }) {
  return (
    <TouchableOpacity accessibilityRole="button" onPress={onPress} style={[styles.chip, isSelected && styles.selected]}>
      <Text style={isSelected && styles.selectedText}>{text}</Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: '#ffffff' },
  bar: { flexDirection: 'row', padding: 8, gap: 8 },
  chips: { gap: 8 },
  chip: { paddingHorizontal: 12, paddingVertical: 8, borderRadius: 16, backgroundColor: '#eceef2' },
  selected: { backgroundColor: '#333333' },
  selectedText: { color: '#ffffff' },
  light: { flex: 1, backgroundColor: '#f3f3f3' },
  dark: { flex: 1, backgroundColor: '#16171B' },
  content: { padding: 16 },
  none: { color: '#8a8f98' },
});
