/*
 * Opens every kind of dark sheet, dialog and toast from buttons on one page. A single string names
 * the open window: a button stores its name, each window compares itself with that name, and
 * closing stores an empty string. Toasts bypass this state and go straight to toastHost. The
 * loading window has no button of its own to close it, so a CloseLater mounted beside it does
 * that.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { toastHost } from '../../../base/toast';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { ConfirmModal } from '../../../ui/newui/ConfirmModal';
import { ConfirmModalBottom } from '../../../ui/newui/ConfirmModalBottom';
import { CopyButton } from '../../../ui/newui/CopyButton';
import { DefaultButton } from '../../../ui/newui/DefaultButton';
import { DelayedLoadingMask } from '../../../ui/newui/DelayedLoadingMask';
import { DeleteModal } from '../../../ui/newui/DeleteModal';
import { InfoModal } from '../../../ui/newui/InfoModal';
import { Input } from '../../../ui/newui/Input';
import { Loader } from '../../../ui/newui/Loader';
import { Loading } from '../../../ui/newui/Loading';
import { MaskLoading } from '../../../ui/newui/MaskLoading';
import { MessageDialog } from '../../../ui/newui/MessageDialog';
import { MessagePressable } from '../../../ui/newui/MessagePressable';
import { InfoOptions } from '../../../ui/newui/toastRenderers';
import { BottomDrawer } from '../../../ui/shared/overlays/BottomDrawer';
import { CloseLater, type GallerySection, Sample } from '../section';

const content = 'The inverter stops feeding in as soon as the battery is full.';
/**
 * Each name serves as button title, React key and the value compared with open. It must therefore
 * be unique and match the comparison below letter for letter, or its button opens nothing. Drawer
 * and Side panel lead to the same BottomDrawer, the latter with fullScreen set. 'Loading window'
 * is absent here because its button stands in the loading sample.
 */
const sheets = [
  'Question',
  'Sensitive',
  'Deletion',
  'Notice',
  'Forced',
  'Sheet',
  'Busy sheet',
  'Landscape',
  'Drawer',
  'Side panel',
  'Dialog',
];
const white = { color: '#fff' };

function NewLook() {
  // An empty string means that nothing is open. Since one value names the window, opening another
  // replaces the first.
  const [open, setOpen] = useState('');
  // Lives here and not in the sheet, so a typed name is still there when the sheet opens again.
  // Cancel does not restore the earlier name, because both answers only close.
  const [text, setText] = useState('Barn');
  const close = () => setOpen('');
  // Shared props for the question-like windows. Props written after the spread win, which is how
  // DeleteModal gets its own header. An explicit undefined wins too: content={undefined} on the
  // name sheet removes the shared text and leaves only the children.
  const question = { header: 'Restart the inverter?', content, onCancel: close, onConfirm: close };
  const warn = () => {
    // The handler below reads id before this statement has finished, which works because it runs
    // on a later press, after show has returned. Calling it from within show would throw, since
    // the constant has no value yet.
    const id = toastHost.show('The connection to the device is lost', {
      type: 'warn_can_close',
      duration: 0,
      placement: 'top',
      // Every call of warn has its own id, so with two warnings on screen a press hides the one it
      // belongs to.
      onPress: () => toastHost.hide(id),
    });
  };
  // The windows stay in the tree and are told through visible whether to show. CloseLater is
  // different: it is mounted only while the loading window is open, so each opening gets a fresh
  // one, and it goes away once close has cleared the state. MessageDialog clears the state through
  // onExited, not through a cancel handler.
  return (
    <>
      <Sample name="Sheets and dialogs">
        {sheets.map((name) => (
          <DefaultButton key={name} title={name} height={44} preQuickClick={false} onPress={() => setOpen(name)} />
        ))}
      </Sample>
      <Sample name="Toasts">
        <DefaultButton title="Toast" height={44} onPress={() => toastHost.show('The settings are on the device')} />
        <DefaultButton title="Information" height={44} onPress={() => toastHost.show('', InfoOptions('Prices come at 14:00'))} />
        <DefaultButton title="Warning" height={44} onPress={warn} />
      </Sample>
      <Sample name="Loading, MaskLoading, Loader">
        <Loading />
        <View style={{ height: 90 }}>
          <MaskLoading maskStyle={{}} />
        </View>
        <View style={{ height: 120 }}>
          <Loader />
        </View>
        <DefaultButton title="Loading window" height={44} preQuickClick={false} onPress={() => setOpen('Loading window')} />
      </Sample>
      <Sample name="MessagePressable">
        <MessagePressable message={content} hideCancel>
          <Text style={white}>What does this mean?</Text>
        </MessagePressable>
      </Sample>

      <ConfirmModal visible={open === 'Question'} {...question} />
      <ConfirmModal visible={open === 'Sensitive'} {...question} isSensitive />
      <DeleteModal visible={open === 'Deletion'} {...question} header="Delete this station?" />
      <InfoModal visible={open === 'Notice'} {...question} header="Export limit" />
      <ConfirmModal visible={open === 'Forced'} {...question} type="force" />
      <ConfirmModalBottom visible={open === 'Sheet'} {...question} header="Name" content={undefined} closable enableScroll>
        <Input value={text} onChange={setText} placeholder="Name of the station" />
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <Text style={white}>HY10K000A24D0042</Text>
          <CopyButton value="HY10K000A24D0042" />
        </View>
      </ConfirmModalBottom>
      <BottomModal visible={open === 'Busy sheet'} header="Reading the device" onCancel={close} loading>
        <View style={{ height: 220 }} />
      </BottomModal>
      <ConfirmModalBottom visible={open === 'Landscape'} {...question} fullScreen />
      <BottomDrawer visible={open === 'Drawer' || open === 'Side panel'} fullScreen={open === 'Side panel'} onBackdropPress={close}>
        <Text style={{ padding: 32 }}>{content}</Text>
      </BottomDrawer>
      <MessageDialog visible={open === 'Dialog'} title="Restart" message={content} onExited={close} />
      <DelayedLoadingMask visible={open === 'Loading window'} isMaskPop showText text="Loading..." />
      {open === 'Loading window' && <CloseLater onTime={close} />}
    </>
  );
}

export default { title: 'Dialogs', NewLook } satisfies GallerySection;
