/*
 * Shows the pressable controls of the dark look side by side, wired to live state so that each
 * kind can be tried. Buttons report to one shared handler, and the heading of the first sample
 * prints the running count. The switches and the two TabButtons share a single flag, half of them
 * reading it inverted, so one tap moves them all. The TabPicker keeps its own state and affects
 * nothing else.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ConfirmButton } from '../../../ui/newui/ConfirmButton';
import { DefaultButton } from '../../../ui/newui/DefaultButton';
import { DeleteButton } from '../../../ui/newui/DeleteButton';
import { SmallCircleButton } from '../../../ui/newui/SmallCircleButton';
import { SwitchButton } from '../../../ui/newui/SwitchButton';
import { TabButton } from '../../../ui/newui/TabButton';
import { TabPicker } from '../../../ui/newui/TabPicker';
import { TButton } from '../../../ui/newui/TButton';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { type GallerySection, Sample } from '../section';

/**
 * The const assertion keeps 'row' and 'wrap' as literal types. Without it they widen to string,
 * and the style prop of View no longer accepts the object.
 */
const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 16 } as const;

function NewLook() {
  // Controls that show !isOn must also invert what they store: when the Opposite switch reports
  // true, setOn gets false, so Opposite turns on and Example turns off. Dropping either negation
  // would leave that switch out of step with its own taps.
  const [isOn, setOn] = useState(true);
  // Stays a number, because the picker's onChange value goes through Number before it is stored.
  const [tab, setTab] = useState(0);
  const [presses, setPresses] = useState(0);
  // The updater form counts from the latest value. Two presses handled before a render take 0 to
  // 2, where presses + 1 would give 1 both times.
  const press = () => setPresses((count) => count + 1);
  return (
    <>
      <Sample name={`TButton, pressed ${presses} times`}>
        <TButton title="Save" onPress={press} />
        <TButton title="With an icon" icon={<CustomIcon name="icon_app_add_24" size={18} color="#fff" />} onPress={press} />
        <TButton title="Loading" loading onPress={press} />
        <TButton title="Disabled" disabled onPress={press} />
        <View style={row}>
          <TButton title="Small" size="small" onPress={press} />
          <TButton title="As wide as its text" autoWidth onPress={press} />
        </View>
        <TButton title="Plain" isGradient={false} onPress={press} />
      </Sample>
      <Sample name="DefaultButton, ConfirmButton, DeleteButton">
        <View style={row}>
          <DefaultButton onPress={press} buttonStyle={{ flex: 1 }} />
          <ConfirmButton onPress={press} buttonStyle={{ flex: 1 }} />
        </View>
        <DeleteButton onPress={press} />
      </Sample>
      <Sample name="SwitchButton, SmallCircleButton">
        <View style={row}>
          <SwitchButton toggled={isOn} onToggle={setOn} accessibilityLabel="Example" />
          <SwitchButton toggled={!isOn} onToggle={(on) => setOn(!on)} accessibilityLabel="Opposite" />
          <SwitchButton size="small" toggled={isOn} onToggle={setOn} accessibilityLabel="Small" />
          <SwitchButton size="small" toggled={!isOn} onToggle={(on) => setOn(!on)} accessibilityLabel="Small opposite" />
          <SwitchButton toggled disabled accessibilityLabel="Disabled" />
          <SmallCircleButton onPress={press} />
        </View>
      </Sample>
      <Sample name="TabPicker, TabButton">
        <TabPicker
          tabList={[{ name: 'Day' }, { name: 'Month' }, { name: 'Year' }, { name: 'Total' }]}
          activeKey={tab}
          onChange={(place) => setTab(Number(place))}
        />
        <View style={row}>
          <TabButton title="Temperature" active={isOn} onPress={() => setOn(!isOn)} />
          <TabButton title="Voltage" active={!isOn} onPress={() => setOn(!isOn)} />
        </View>
      </Sample>
    </>
  );
}

/**
 * The satisfies check tests the object against GallerySection but keeps its exact type. The
 * shorthand makes the function name the property name, so renaming NewLook changes the exported
 * key.
 */
export default { title: 'Buttons', NewLook } satisfies GallerySection;
