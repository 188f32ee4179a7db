import { useState } from 'react';
import { timeText } from '../../../device/settings/timeGroupModel';
import { timeToRegister } from '../../../device/settings/timeGroups';
import { DateTimePicker as ClassicPicker } from '../../../ui/forms/classic/DateTimePicker';
import { useLook } from '../../../ui/look/look';
import { DateTimePicker as NewPicker } from '../../../ui/newui/DateTimePicker';
import { ValueRow } from '../shared/ValueRow';
import { END_TIME, START_TIME, wheelTime } from './groupRules';

type Word = number | null;

type Props = { title: string; word: Word; isLocked?: boolean; onChange: (word: Word) => void };

/** A time of day as its register holds it, picked on wheels. */
function TimePickerRow({ title, word, isLocked, onChange }: Props) {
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
      <ValueRow title={title} text={timeText(word)} required onPress={() => setOpen(!isLocked)} />
      {useLook() === 'new' ? <NewPicker {...picker} header={title} itemHeight={56} /> : <ClassicPicker {...picker} itemHeight={48} />}
    </>
  );
}

export type Times = { start: Word; end: Word };

type RowsProps = { times: Times; isLocked?: boolean; onChange: (times: Partial<Times>) => void };

export const TimeRows = ({ times, isLocked, onChange }: RowsProps) => (
  <>
    <TimePickerRow title={START_TIME} word={times.start} isLocked={isLocked} onChange={(start) => onChange({ start })} />
    <TimePickerRow title={END_TIME} word={times.end} isLocked={isLocked} onChange={(end) => onChange({ end })} />
  </>
);
