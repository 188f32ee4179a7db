/*
 * Opens the classic toasts and dialogs from buttons and shows the loading indicators in place. One
 * string names the open dialog; the buttons set it, the dialogs compare against it, and every
 * answer clears it. Toasts are called directly and leave that string alone. The loading window is
 * closed by a CloseLater that exists only while it is open.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { ConfirmModal } from '../../../ui/classic/ConfirmModal';
import { FormModal } from '../../../ui/classic/FormModal';
import { LoadingIndicator } from '../../../ui/classic/LoadingIndicator';
import { LoadingMaskModal } from '../../../ui/classic/LoadingMaskModal';
import { Mask } from '../../../ui/classic/Mask';
import { RemindModal } from '../../../ui/classic/RemindModal';
import { TButton } from '../../../ui/classic/TButton';
import { showToast } from '../../../ui/classic/Toast';
import { TouchInput } from '../../../ui/classic/TouchInput';
import { CloseLater, type GallerySection, Sample } from '../section';

const text = 'The inverter stops feeding in as soon as the battery is full.';

function Classic() {
  // Holds the name of the open dialog, or an empty string for none, so two different dialogs
  // cannot be open together.
  const [open, setOpen] = useState('');
  const close = () => setOpen('');
  // The name is title, key and stored value in one, so the strings in the list below must equal
  // those the dialogs compare with. The key is needed because map builds the buttons. The index
  // that map also passes is ignored.
  const opener = (name: string) => <TButton key={name} title={name} isBorder onPress={() => setOpen(name)} preQuickClick={false} />;
  // Confirm and cancel both just close. The delete variant puts its title after the spread and so
  // replaces the one given here, but keeps the content about three minutes.
  const question = { title: 'Restart the inverter?', content: 'It takes about three minutes.', confirm: close, cancel: close };
  // FormModal serves two buttons: endsWith('orm') fits both 'Form' and 'Busy form', whose F
  // differs in case, and no other name in the list. A new name with that ending would open the
  // form as well. Only 'Busy form' also sets disabled.
  return (
    <>
      <Sample name="Toast">
        <TButton title="Toast" isBorder onPress={() => showToast('The settings are on the device')} />
        <TButton title="Toast with a mark" isBorder onPress={() => showToast({ title: 'Saved', type: 'success' })} />
        <TButton title="Toast of an error" isBorder onPress={() => showToast({ title: 'The device does not answer', type: 'error' })} />
      </Sample>
      <Sample name="Dialogs">
        {['Notice', 'Question', 'Sensitive question', 'Question with buttons', 'Form', 'Busy form', 'Loading window'].map(opener)}
      </Sample>
      <Sample name="LoadingIndicator, LoadingMaskModal, Mask">
        <LoadingIndicator />
        <View style={{ height: 90 }}>
          <Text>{text}</Text>
          <LoadingMaskModal maskStyle={{}} isMaskPop loadColor={[1, 1, 1, 1]} />
        </View>
        <View style={{ height: 160 }}>
          <Mask netInfoError />
        </View>
      </Sample>
      <RemindModal visible={open === 'Notice'} title="Export limit" content={text} onBackdropPress={close} />
      <ConfirmModal visible={open === 'Question'} {...question} />
      <ConfirmModal visible={open === 'Sensitive question'} {...question} title="Delete this station?" isSensitive showCloseSvg />
      <ConfirmModal visible={open === 'Question with buttons'} {...question} isButtonStyle />
      <FormModal
        visible={open.endsWith('orm')}
        title="Password"
        onOK={close}
        onCancel={close}
        onBackdropPress={close}
        disabled={open === 'Busy form'}
      >
        <TouchInput title="Parameter password" />
      </FormModal>
      <LoadingMaskModal visible={open === 'Loading window'} isMaskPop loadColor={[1, 1, 1, 1]} showText text="Loading..." />
      {open === 'Loading window' && <CloseLater onTime={close} />}
    </>
  );
}

export default { title: 'Dialogs', Classic } satisfies GallerySection;
