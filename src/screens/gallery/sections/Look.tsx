/*
 * Puts the components of the look folder on one screen: cards and rows, buttons with their dialog,
 * and the states for loading, empty and failed. The same component is exported for both looks, so
 * differences between them come from the components and not from this sample. The presses have no
 * effect beyond a toast, the switch or the dialog.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Loading } from '../../../ui/look/Busy';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { Empty, Failed } from '../../../ui/look/Empty';
import { Row, SwitchRow } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { type GallerySection, Sample } from '../section';

function LookKit() {
  const toast = useToast();
  const [isOn, setOn] = useState(true);
  // Undefined means that no dialog is open. This one state drives both `visible` and `kind`, so
  // three buttons share a single Confirm: 'Remove' sets 'delete', `!!asked` becomes true and the
  // dialog takes that kind.
  const [asked, setAsked] = useState<'question' | 'delete' | 'notice'>();
  // Confirming and cancelling both end here, and the kind is cleared in the same step as the
  // visibility.
  const close = () => setAsked(undefined);
  return (
    <>
      <Sample name="Card, Row, SwitchRow, Text">
        <Card title="Battery" hasRows>
          <Row title="Cycles" value={0} hasLine />
          <Row title="Alarms" badge={3} onPress={() => toast('Saved', 'success')} hasLine />
          <SwitchRow title="Charge from the grid" description="While the price is low" value={isOn} onChange={setOn} />
        </Card>
        <Card>
          <Text>Body</Text>
          <Text kind="label">Label</Text>
          <Text kind="hint">Hint</Text>
          <Text color="danger">Danger</Text>
        </Card>
      </Sample>
      <Sample name="Button, Confirm">
        <View style={{ gap: 12 }}>
          <Button title="Question" onPress={() => setAsked('question')} />
          <Button kind="secondary" title="Notice" onPress={() => setAsked('notice')} />
          <Button kind="danger" title="Remove" onPress={() => setAsked('delete')} />
          <Button kind="secondary" title="Disabled" disabled />
        </View>
        <Confirm visible={!!asked} kind={asked} title="Station" onConfirm={close} onCancel={close}>
          This concerns all of its devices.
        </Confirm>
      </Sample>
      <Sample name="Loading, Empty, Failed">
        <Loading />
        <Empty />
        <Failed onRetry={() => toast('Again')} />
      </Sample>
    </>
  );
}

export default { title: 'Look', Classic: LookKit, NewLook: LookKit } satisfies GallerySection;
