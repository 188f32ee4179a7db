/*
 * Draws a grid of all glyphs named in custom.json, each above its name, so a name added to the
 * JSON appears without a change here. The two looks differ in colour alone: dark grey for Classic,
 * white for NewLook.
 */
import { ScrollView, Text, View } from 'react-native';
import glyphs from '../../../assets/icons/made/custom.json';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import type { GallerySection } from '../section';

const Icons = ({ color }: { color: string }) => (
  <ScrollView contentContainerStyle={{ flexDirection: 'row', flexWrap: 'wrap', gap: 8 }}>
    {Object.keys(glyphs).map((name) => (
      <View key={name} style={{ width: 76, alignItems: 'center', gap: 4 }}>
        <CustomIcon name={name} size={28} color={color} />
        <Text numberOfLines={2} style={{ fontSize: 8, color }}>
          {name}
        </Text>
      </View>
    ))}
  </ScrollView>
);

const Classic = () => <Icons color="#323232" />;
const NewLook = () => <Icons color="#ffffff" />;

export default { title: 'Icons', Classic, NewLook } satisfies GallerySection;
