/*
 * Shows the classic date bar in its normal, disabled, tabless and landscape forms, all starting
 * from today. Only the first bar is wired up: whichever of its callbacks fires, the reported
 * change is stored and printed as JSON in the heading.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Card } from '../../../ui/classic/Card';
import { DatePickerSelect } from '../../../ui/classic/DatePickerSelect';
import { dayText, today } from '../../../ui/shared/dates/calendar';
import type { DateBarChange } from '../../../ui/shared/dates/dateBar';
import { type GallerySection, Sample } from '../section';

function Classic() {
  const now = dayText(today());
  // Undefined until the first callback, which the heading shows as 'untouched'. Each report
  // replaces the last one.
  const [change, setChange] = useState<DateBarChange>();
  // Four events share one setter, so the heading shows what was reported but not which callback
  // delivered it.
  const report = { tabCallback: setChange, previousDayCallback: setChange, nextDayCallback: setChange, pickerConfirmCallback: setChange };
  return (
    <>
      <Sample name={`DatePickerSelect: ${change ? JSON.stringify(change) : 'untouched'}`}>
        <Card>
          <DatePickerSelect defaultDate={now} {...report} />
        </Card>
      </Sample>
      <Sample name="disabled, without tabs">
        <Card>
          <DatePickerSelect defaultDate={now} disabled />
        </Card>
        <Card>
          <DatePickerSelect defaultDate={now} isShowTab={false} />
        </Card>
      </Sample>
      <Sample name="landscape">
        <View style={{ width: 640, padding: 16, backgroundColor: '#ffffff' }}>
          <DatePickerSelect defaultDate={now} isFullScreen />
        </View>
      </Sample>
    </>
  );
}

export default { title: 'Dates', Classic } satisfies GallerySection;
