/*
 * Shows the rows of the classic look: touch rows with a badge, a value or a switch, then a select,
 * an input with a check, and a list of read-only values. The switch and the e-mail text live in
 * local state, so they react as on a real page. Other presses lead nowhere.
 */
import { useState } from 'react';
import { Card } from '../../../ui/classic/Card';
import { InfoList } from '../../../ui/classic/InfoList';
import { TouchInput } from '../../../ui/classic/TouchInput';
import { TouchRow } from '../../../ui/classic/TouchRow';
import { TouchSelect } from '../../../ui/classic/TouchSelect';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { type GallerySection, Sample } from '../section';

/**
 * The values passed below cover just the first three keys, so 'batteryCommState2' and 'missing'
 * reach InfoList without a value. The two battery rows share one title and are told apart by key.
 */
const rows = [
  { key: 'sn', title: 'Serial number', isShown: true, canCopy: true },
  { key: 'power', title: 'Rated power', isShown: true, unit: 'kW', type: 'inputNumber' },
  { key: 'batteryCommState', title: 'Battery communication', isShown: true },
  { key: 'batteryCommState2', title: 'Battery communication', isShown: true },
  { key: 'missing', title: 'A value that is missing', isShown: true },
];

function Classic() {
  // The switch handler takes no argument: it flips the value of the current render instead of
  // reading a new one from the row.
  const [isOn, setOn] = useState(false);
  // `verify` below looks for nothing but an @. So 'anna@' is accepted with an empty message, and
  // deleting the @ brings the error.
  const [mail, setMail] = useState('anna@');
  const press = () => {};
  return (
    <>
      <Sample name="TouchRow">
        <Card contentStyle={{ paddingVertical: 0 }}>
          <TouchRow
            Icon={<CustomIcon name="icon_app_alarm_32" size={24} color="#646464" style={{ marginRight: 8 }} />}
            title="Messages"
            number="99+"
            onPress={press}
            borderBottom
          />
          <TouchRow title="Language" value="English" onPress={press} borderBottom showRequire />
          <TouchRow title="Push notices" showNext={false} showSwitch switchTrigger={isOn} onSwitchChange={() => setOn(!isOn)} />
        </Card>
      </Sample>
      <Sample name="TouchSelect, TouchInput">
        <Card contentStyle={{ paddingVertical: 0 }}>
          <TouchSelect title="Time zone" value="(UTC+01:00) Berlin" showRequire onPress={press} borderBottom />
          <TouchInput
            title="E-mail"
            showRequire
            value={mail}
            onTextChange={setMail}
            verify={(text) => (text.includes('@') ? '' : 'That is not an address')}
          />
        </Card>
      </Sample>
      <Sample name="InfoList">
        <InfoList
          title="Inverter"
          options={rows}
          batteryNum={2}
          value={{ sn: 'HY10K000A24D0042', power: 10.5, batteryCommState: 'Normal' }}
        />
      </Sample>
    </>
  );
}

export default { title: 'Rows', Classic } satisfies GallerySection;
