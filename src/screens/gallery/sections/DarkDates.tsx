/*
 * Puts the date controls of the dark look on one page around a single day text. DateSelect writes
 * that day, and the two DatePickerSelect samples take it as their default. The two pop-up pickers
 * depend on a second state that names which of them is visible, and their callbacks only close
 * them.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Card } from '../../../ui/newui/Card';
import { DatePickerSelect } from '../../../ui/newui/DatePickerSelect';
import { DateSelect } from '../../../ui/newui/DateSelect';
import { DateTimePicker } from '../../../ui/newui/DateTimePicker';
import { DefaultButton } from '../../../ui/newui/DefaultButton';
import { ScrollPicker } from '../../../ui/newui/ScrollPicker';
import { dayText, today } from '../../../ui/shared/dates/calendar';
import { type GallerySection, Sample } from '../section';

const flat = { margin: 0 };

function NewLook() {
  // The initial value counts on the first render only, so this day stays until DateSelect changes
  // it. The limits rightDisabledDate and maxDate call today() again on every render and can
  // therefore move on after midnight while date does not.
  const [date, setDate] = useState(dayText(today()));
  // Holds 'time', 'wheel' or an empty string for none. With one string instead of two flags, both
  // pickers can never be visible together.
  const [open, setOpen] = useState('');
  return (
    <>
      <Sample name="DatePickerSelect">
        <Card style={flat} contentStyle={{ padding: 16 }}>
          <DatePickerSelect defaultDate={date} rightDisabledDate={dayText(today())} />
        </Card>
      </Sample>
      <Sample name="landscape">
        <View style={{ width: 640 }}>
          <DatePickerSelect defaultDate={date} isFullScreen />
        </View>
      </Sample>
      <Sample name="DateSelect">
        <DateSelect value={date} onChange={setDate} format="DD.MM.YYYY" />
      </Sample>
      <Sample name="Pickers">
        <DefaultButton title="Date and time" height={44} preQuickClick={false} onPress={() => setOpen('time')} />
        <DefaultButton title="One wheel" height={44} preQuickClick={false} onPress={() => setOpen('wheel')} />
      </Sample>
      <DateTimePicker visible={open === 'time'} format="YYYY-MM-DD HH:mm" maxDate={dayText(today())} onBackdropPress={() => setOpen('')} />
      <ScrollPicker
        visible={open === 'wheel'}
        options={['1 hour', '2 hours', '3 hours', '4 hours', '5 hours', '6 hours']}
        index={2}
        onChange={() => setOpen('')}
        onCancel={() => setOpen('')}
      />
    </>
  );
}

export default { title: 'Dates', NewLook } satisfies GallerySection;
