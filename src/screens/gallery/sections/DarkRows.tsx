/*
 * Demonstrates list rows of the dark look: touch rows, swipeable cards, pickers and a list of
 * labelled values. Sample data sits in constants outside the component, while the choices a user
 * makes live in its state. Taps on rows and swipe buttons change no data; they only show a toast
 * that names what was pressed.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { toastHost } from '../../../base/toast';
import { Card } from '../../../ui/newui/Card';
import { InfoList } from '../../../ui/newui/InfoList';
import { ParamSelect } from '../../../ui/newui/ParamSelect';
import { PickItem } from '../../../ui/newui/PickItem';
import { StatusItem } from '../../../ui/newui/StatusItem';
import { SwipeableList } from '../../../ui/newui/SwipeableList';
import { TouchRow } from '../../../ui/newui/TouchRow';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { type GallerySection, Sample } from '../section';

const white = { color: '#fff', fontSize: 14 };
const flat = { margin: 0 };
/**
 * Each station has a different status, so StatusItem is drawn in three variants. Rows and action
 * buttons read only name and status from an entry.
 */
const stations = [
  { id: 'a', name: 'House by the lake', status: 'NORMAL' },
  { id: 'b', name: 'Barn', status: 'FAULT' },
  { id: 'c', name: 'Workshop', status: 'STANDBY' },
];
/**
 * Two entries share the unit kW and one has %, so a selection can hold equal or mixed units.
 */
const series = [
  { key: 'pv', header: 'Solar power', unit: 'kW' },
  { key: 'soc', header: 'Battery level', unit: '%' },
  { key: 'grid', header: 'Grid power', unit: 'kW' },
];
const modes = [
  { value: 1, label: 'Self-consumption' },
  { value: 2, label: 'Feed-in' },
];

function NewLook() {
  const [isOn, setOn] = useState(true);
  // Starts as a one-entry array with Solar power, and slice gives it the same element type as
  // series. Both ParamSelects read and write this state, so a choice in one shows in the other.
  // The cast in their onChange is for the compiler alone and checks nothing at run time.
  const [chosen, setChosen] = useState(series.slice(0, 1));
  // Matches the value field of an entry in modes, not its position: 1 is Self-consumption,
  // although that entry has index 0.
  const [mode, setMode] = useState(1);
  // Returns a finished element, not a component, so callers pass the result of the call, even to
  // the prop named Icon.
  const icon = (name: string) => <CustomIcon name={name} size={24} color="#fff" />;
  // Takes two steps: say('Version') runs during render and only returns a handler, and the toast
  // comes when that handler is called. With a single arrow, every render would show the toasts at
  // once. For the second station, the Edit button gets a handler that shows "Edit Barn".
  const say = (text: string) => () => toastHost.show(text);
  // InfoList takes its rows from options and their contents from value, matched by key: sn and
  // power have entries there, while the key 'missing' has none and shows how an absent value
  // looks.
  return (
    <>
      <Sample name="TouchRow">
        <Card style={flat}>
          <TouchRow Icon={icon('icon_app_alarm_32')} title="Messages" number={5} onPress={say('Messages')} />
          <TouchRow title="Version" value="3.2.0" update onPress={say('Version')} borderTop />
          <TouchRow
            title="Push notices"
            showNext={false}
            showSwitch
            showNewUISwitch
            switchTrigger={isOn}
            onSwitchChange={() => setOn(!isOn)}
          />
        </Card>
      </Sample>
      <Sample name="SwipeableList, StatusItem">
        <SwipeableList
          data={stations}
          actionButtons={({ name }) => [
            { icon: icon('icon_app_button_edit'), text: 'Edit', onPress: say(`Edit ${name}`) },
            { icon: icon('icon_app_button_delete'), text: 'Delete', isDanger: true, onPress: say(`Delete ${name}`) },
          ]}
          renderItem={({ name, status }) => (
            <Card style={flat} contentStyle={{ flexDirection: 'row', alignItems: 'center', gap: 10, padding: 28 }}>
              <StatusItem status={status} />
              <Text style={white}>{name}</Text>
            </Card>
          )}
        />
      </Sample>
      <Sample name="ParamSelect, PickItem">
        <ParamSelect options={series} value={chosen} onChange={(list) => setChosen(list as typeof series)} />
        <ParamSelect options={series} value={chosen} onChange={(list) => setChosen(list as typeof series)} isSimple />
        <PickItem title="Work mode" layout="apart" options={modes} value={mode} onValueChange={setMode} />
      </Sample>
      <Sample name="InfoList">
        <InfoList
          title="Inverter"
          titleAlign="left"
          labelStyle={{ color: '#7F8489' }}
          valueStyle={{ color: '#fff' }}
          noSplitLine
          options={[
            { key: 'sn', title: 'Serial number', canCopy: true },
            { key: 'power', title: 'Rated power', unit: 'kW', type: 'inputNumber' },
            { key: 'missing', title: 'A value that is missing' },
          ]}
          value={{ sn: 'HY10K000A24D0042', power: 10.5 }}
        />
      </Sample>
    </>
  );
}

export default { title: 'Rows', NewLook } satisfies GallerySection;
