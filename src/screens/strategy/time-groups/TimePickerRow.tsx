import { useState } from 'react';
import { timeText } from '../../../device/settings/timeGroupModel';
import { timeToRegister } from '../../../device/settings/timeGroups';
import { DateTimePicker as ClassicPicker } from '../../../ui/forms/classic/DateTimePicker';
import { useLook } from '../../../ui/look/look';
import { DateTimePicker as NewPicker } from '../../../ui/newui/DateTimePicker';
import { ValueRow } from '../shared/ValueRow';
import { END_TIME, START_TIME, wheelTime } from './groupRules';

type Word = number | null;

/** A time of day as its register holds it, picked on wheels. */
function TimePickerRow({ title, word, onChange }: { title: string; word: Word; onChange: (word: Word) => void }) {
  const [isOpen, setOpen] = useState(false);
  const picker = {
    visible: isOpen,
    format: 'HH:mm',
    defaultTime: wheelTime(word),
    confirm: ({ value }: { value: string[] }) => onChange(timeToRegister(value.join(':'))),
    onBackdropPress: () => setOpen(false),
  };
  return (
    <>
      <ValueRow title={title} text={timeText(word)} required onPress={() => setOpen(true)} />
      {useLook() === 'new' ? <NewPicker {...picker} header={title} itemHeight={56} /> : <ClassicPicker {...picker} itemHeight={48} />}
    </>
  );
}

export type Times = { start: Word; end: Word };

export const TimeRows = ({ times, onChange }: { times: Times; onChange: (times: Partial<Times>) => void }) => (
  <>
    <TimePickerRow title={START_TIME} word={times.start} onChange={(start) => onChange({ start })} />
    <TimePickerRow title={END_TIME} word={times.end} onChange={(end) => onChange({ end })} />
  </>
);
