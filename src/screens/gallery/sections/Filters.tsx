/*
 * Exercises the filter panels and option pickers in both looks with the same sample data. Each
 * look keeps its own applied filters and chosen options, and prints them in headings and labels so
 * that the result of a choice can be read at once. The constants feed several components: the
 * alarm levels serve as filter options and, reshaped, as panel options.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { FilterPanelLegacy } from '../../../ui/forms/classic/FilterPanelLegacy';
import { SelectPanel } from '../../../ui/forms/classic/SelectPanel';
import { FilterPanelNew } from '../../../ui/forms/newui/FilterPanelNew';
import { ListPicker } from '../../../ui/forms/newui/ListPicker';
import { Picker } from '../../../ui/forms/newui/Picker';
import { getStatusIcon, getStatusIconColor } from '../../../ui/forms/rules/alarmKinds';
import type { FilterOption, FilterValues } from '../../../ui/forms/rules/filterValues';
import type { PanelOption } from '../../../ui/forms/rules/optionPanel';
import { type GallerySection, Sample } from '../section';

/**
 * Icon and colour are looked up from the same value the filter stores, so the three cannot drift
 * apart when a level is added.
 */
const level = (value: string, text: string) => ({ value, text, icon: getStatusIcon(value), iconColor: getStatusIconColor(value) });
const levels = [level('ERROR', 'Fault'), level('WARNING', 'Warning'), level('INFO', 'Information')];

/**
 * Both looks use this list. The use field names the kind of input, and the two choice kinds bring
 * their own options while the text and date kinds have none.
 */
const filters: FilterOption[] = [
  { key: 'name', title: 'Alarm name', use: 'normal-input' },
  { key: 'dateTime', title: 'Period', use: 'range-date' },
  { key: 'alarmType', title: 'Level', use: 'multi-wide-checkbox', options: levels },
  {
    key: 'state',
    title: 'State',
    use: 'checkbox',
    options: [
      { value: 1, text: 'Open' },
      { value: 2, text: 'Closed' },
    ],
  },
];
/**
 * Kept apart from filters because only the classic panel gets it, appended through a new array
 * that leaves the shared list as it is. The options are nested: each group has a text value and
 * holds numbered entries, and the numbers run on from 1 to 4 across the groups without repeating.
 */
const tags: FilterOption = {
  key: 'tags',
  title: 'Devices',
  use: 'multi-check',
  options: [
    {
      value: 'inverter',
      text: 'Inverters',
      options: [
        { value: 1, text: 'Hybrid' },
        { value: 2, text: 'Grid' },
        { value: 3, text: 'Micro' },
      ],
    },
    { value: 'logger', text: 'Data loggers', options: [{ value: 4, text: 'Wi-Fi' }] },
  ],
};

/**
 * Holds three units against the maxUnit of 2 set on the pickers. PV power and House use one unit
 * together, adding Battery voltage makes two, and SOC_1 would bring in a third.
 */
const series: PanelOption[] = [
  { key: 'pv', header: 'PV power', unit: 'kW' },
  { key: 'load', header: 'House', unit: 'kW' },
  { key: 'voltage', header: 'Battery voltage', unit: 'V' },
  { key: 'SOC_1', header: 'SOC_1', unit: '%' },
  { key: 'SOC_2', header: 'SOC_2', unit: '%' },
];
/**
 * Keyed by the key of a series entry, so SOC_1 and SOC_2 must be spelled as they are there. The
 * other series have no entry. Only the new ListPicker receives this map.
 */
const devices = {
  SOC_1: { deviceRole: 'DEVICE_ROLE_P_MASTER', deviceName: 'Cellar' },
  SOC_2: { deviceRole: 'DEVICE_ROLE_P_FOLLOWER', deviceName: 'Garage with a rather long name <left>' },
};
/**
 * Recasts the levels for SelectPanel, where the label is called header and icon is a plain flag.
 * The first becomes key and value 'ERROR' with the header 'Fault'.
 */
const alarms: PanelOption[] = levels.map(({ value, text }) => ({ key: value, value, header: text, icon: true }));

/**
 * An empty list joins to an empty string, which is falsy, so the label reads 'nothing'. PV power
 * and House together give "PV power, House".
 */
const names = (list: PanelOption[]) => list.map(({ header }) => header).join(', ') || 'nothing';

function Classic() {
  const [applied, setApplied] = useState<FilterValues>({});
  // Begins with one entry because the panel asks for a minCount of 1; an empty start would already
  // be below it.
  const [chosen, setChosen] = useState<PanelOption[]>([series[0]]);
  // May start empty, as its panel sets no minCount. It is an array even though maxCount is 1,
  // since the panel hands over a list either way.
  const [one, setOne] = useState<PanelOption[]>([]);
  return (
    <>
      <Sample name={`Applied: ${JSON.stringify(applied)}`}>
        <FilterPanelLegacy options={[...filters, tags]} value={applied} onChange={setApplied} showClear canScan />
      </Sample>
      <Sample name="Option panels">
        <SelectPanel title="Values" options={series} value={chosen} maxUnit={2} minCount={1} isReset onChange={setChosen}>
          <Text>{`Several, two units: ${names(chosen)}`}</Text>
        </SelectPanel>
        <SelectPanel title="Level" options={alarms} value={one} maxCount={1} layout="single" showHeaderBtn={false} onChange={setOne}>
          <Text>{`One: ${names(one)}`}</Text>
        </SelectPanel>
      </Sample>
    </>
  );
}

/**
 * State here is separate from the classic look, so filters applied in one do not show up in the
 * other.
 */
function NewLook() {
  const [applied, setApplied] = useState<FilterValues>({});
  const [chosen, setChosen] = useState<PanelOption[]>([series[0]]);
  const [isOpen, setOpen] = useState(false);
  const white = { color: '#fff' };
  // The Picker is opened by its label and closed by a press on the backdrop; no chosen value is
  // stored. Its columns mix plain strings with an object that adds an id, a description and a
  // disabled flag.
  return (
    <>
      <Sample name={`Applied: ${JSON.stringify(applied)}`}>
        <FilterPanelNew options={filters} value={applied} onChange={setApplied} showClear />
      </Sample>
      <Sample name="Option panels">
        <ListPicker title="Values" options={series} value={chosen} maxUnit={2} minCount={1} legendProps={devices} onChange={setChosen}>
          <Text style={white}>{`Several, two units: ${names(chosen)}`}</Text>
        </ListPicker>
        <View>
          <Text style={white} onPress={() => setOpen(true)}>
            Picker
          </Text>
          <Picker
            visible={isOpen}
            title="Work mode"
            columns={['workMode.feedIn', 'Mode A', { name: 'Mode B', id: 3, desc: 'Needs a battery', disabled: true }]}
            onBackdropPress={() => setOpen(false)}
          />
        </View>
      </Sample>
    </>
  );
}

export default { title: 'Filters', Classic, NewLook } satisfies GallerySection;
