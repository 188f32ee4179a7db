/*
 * Opens each of the classic pickers from a button and shows what it returns. The `open` state
 * holds the title of the picker on show and `chosen` the last choice as JSON. A press sets `open`,
 * the picker compares it with its own title, and its callback goes through `take` or
 * `takeAndClose`. Timepicker stands apart: it sits in the page and reports its time directly.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { BottomPop } from '../../../ui/classic/BottomPop';
import { BottomSheetPlus } from '../../../ui/classic/BottomSheetPlus';
import { Card } from '../../../ui/classic/Card';
import { DatePicker } from '../../../ui/classic/DatePicker';
import { DateTimeWheel } from '../../../ui/classic/DateTimeWheel';
import { MultiPicker } from '../../../ui/classic/MultiPicker';
import { Picker } from '../../../ui/classic/Picker';
import { ScrollPicker } from '../../../ui/classic/ScrollPicker';
import { SinglePick } from '../../../ui/classic/SinglePick';
import { TButton } from '../../../ui/classic/TButton';
import { Timepicker } from '../../../ui/classic/Timepicker';
import { type GallerySection, Sample } from '../section';

const modes = [
  { name: 'Self-consumption', id: 1, desc: 'The house first, then the battery' },
  { name: 'Feed-in', id: 2, desc: 'The grid before the battery' },
  { name: 'Back-up', id: 3, desc: 'Needs a battery', disabled: true },
];
/**
 * Indexes into this list count from zero: `index={2}` of ScrollPicker is '3 hours', and `[1, 1]`
 * of MultiPicker is '2 hours' with 'discharge'.
 */
const hours = ['1 hour', '2 hours', '3 hours', '4 hours', '5 hours', '6 hours'];
/**
 * SinglePick is given its value as an object with just the key, so `{ key: 2 }` stands for
 * 'International'. That entry also shows a choice without a `desc`.
 */
const regions = [
  { key: 1, header: 'Europe', desc: 'Frankfurt' },
  { key: 2, header: 'International' },
];
const actions = [
  { id: 1, name: 'Rename' },
  { id: 2, name: 'Delete', color: '#DA4E51' },
];
/**
 * These are button titles and identifiers at once. A title changed here must change at its picker
 * below too, or the button opens nothing.
 */
const names = ['Option list', 'Wheels', 'One wheel', 'Single choice', 'Actions', 'Panel', 'Date', 'Date and time'];

function Classic() {
  // The empty string matches none of `names`, so it means that all are closed. With one string for
  // all pickers, no two can be open together.
  const [open, setOpen] = useState('');
  const [chosen, setChosen] = useState('nothing yet');
  const close = () => setOpen('');
  // Bundles the props for the pickers that close through `onBackdropPress`. Those that report
  // closing as `onCancel` or `onClose` get `visible` written out instead.
  const sheet = (name: string) => ({ visible: open === name, onBackdropPress: close });
  const take = (choice: unknown) => setChosen(JSON.stringify(choice));
  // For the pickers that do not ask to be closed after a choice.
  const takeAndClose = (choice: unknown) => {
    take(choice);
    close();
  };
  return (
    <>
      <Sample name={`Chosen: ${chosen}`}>
        {names.map((name) => (
          <TButton key={name} title={name} isBorder preQuickClick={false} onPress={() => setOpen(name)} />
        ))}
      </Sample>
      <Sample name="Timepicker">
        <Card>
          <Timepicker initialHours={8} initialMinutes={30} hideSeconds onDurationChange={(time) => setChosen(JSON.stringify(time))} />
        </Card>
      </Sample>
      <Picker
        {...sheet('Option list')}
        title="Work mode"
        columns={modes}
        defaultIndex={1}
        itemHeight={73}
        disabledItemToast="This mode needs a battery"
        confirm={take}
      />
      <MultiPicker {...sheet('Wheels')} columns={[hours, ['charge', 'discharge']]} defaultIndex={[1, 1]} confirm={take} />
      <ScrollPicker visible={open === 'One wheel'} options={hours} index={2} onChange={takeAndClose} onCancel={close} />
      <SinglePick
        visible={open === 'Single choice'}
        title="Server"
        options={regions}
        value={{ key: 2 }}
        handleSelect={takeAndClose}
        onClose={close}
      />
      <BottomSheetPlus {...sheet('Actions')} menuList={actions} menuOnClick={take} />
      <BottomPop visible={open === 'Panel'} onClose={close}>
        <Text style={{ padding: 24 }}>Any content</Text>
      </BottomPop>
      <DatePicker {...sheet('Date')} format="DD.MM.YYYY" confirm={take} />
      <DateTimeWheel {...sheet('Date and time')} format="YYYY-MM-DD HH:mm" confirm={take} />
    </>
  );
}

export default { title: 'Pickers', Classic } satisfies GallerySection;
