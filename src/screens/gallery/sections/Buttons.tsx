/*
 * Shows the classic buttons, switches and touchable views in their states. One counter and one
 * switch value serve the whole page, so a press has a visible effect without any outside data.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Switch } from '../../../ui/classic/Switch';
import { TButton } from '../../../ui/classic/TButton';
import { TouchText } from '../../../ui/classic/TouchText';
import { TouchView } from '../../../ui/classic/TouchView';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { type GallerySection, Sample } from '../section';

function Classic() {
  // Both switches read this one value, the second one inverted. Flipping either moves both, and
  // they always show opposite positions.
  const [isOn, setOn] = useState(true);
  const [presses, setPresses] = useState(0);
  // Counts from the latest state, so quick presses in a row are not lost. The number appears in
  // the first sample's name, also for presses on the touchable views further down.
  const press = () => setPresses((count) => count + 1);
  return (
    <>
      <Sample name={`TButton, pressed ${presses} times`}>
        <TButton title="Save" onPress={press} />
        <TButton title="With an icon" icon={<CustomIcon name="icon_app_add_24" size={18} color="#fff" />} onPress={press} />
        <TButton title="Outline" isBorder onPress={press} />
        <TButton title="Gradient" isGradient onPress={press} />
        <TButton title="Disabled" disabled onPress={press} />
        <TButton title="Loading" loading onPress={press} />
      </Sample>
      <Sample name="Switch">
        <View style={{ flexDirection: 'row', gap: 16 }}>
          <Switch value={isOn} onSwitchChange={() => setOn(!isOn)} accessibilityLabel="Example" />
          <Switch value={!isOn} onSwitchChange={() => setOn(!isOn)} accessibilityLabel="Opposite" />
        </View>
      </Sample>
      <Sample name="TouchView, TouchText">
        <TouchView onPress={press} style={{ padding: 12, backgroundColor: '#ffffff' }}>
          <Text>Any content</Text>
        </TouchView>
        <TouchText text="A line of text" color="#676CC4" size={14} onPress={press} />
      </Sample>
    </>
  );
}

/**
 * There is no NewLook here, so the gallery shows its note in the dark look.
 */
export default { title: 'Buttons', Classic } satisfies GallerySection;
