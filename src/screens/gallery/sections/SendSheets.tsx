/*
 * Tries the ways of sending settings to a device: `sendCommand` for the cloud, and DirectSendModal
 * over Bluetooth or Wi-Fi. Both send the same `settingList` to the same serial number, so their
 * results can be compared. For a direct send, a link is chosen first with one of the connect
 * buttons; reading and sending then use it. NewLook offers the cloud part alone.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { connectAndBound, scanDevices, showBleToast, stopScan } from '../../../device/link/ble';
import { changeConnection } from '../../../device/link/connection';
import { directLink } from '../../../device/link/direct';
import { closeTcp, host } from '../../../device/link/tcp';
import type { SendItem, SendResult } from '../../../device/send/types';
import { settingMap } from '../../../device/settings/catalogue';
import { TButton } from '../../../ui/classic/TButton';
import { BleLinkLostDialog } from '../../../ui/send/BleLinkLostDialog';
import { DirectSendModal } from '../../../ui/send/DirectSendModal';
import { sendCommand } from '../../../ui/send/sendCommand';
import { type GallerySection, Sample } from '../section';

// The first device of the simulator.
const requestSN = 'A112407001230037';

/**
 * The catalogue entry is spread first, so the code, value and name given here win over fields of
 * the same name in it.
 */
const changed = (code: string, value: number, valueName: string): SendItem => ({
  ...settingMap[code],
  settingCode: code,
  value,
  valueName,
});
/**
 * `value` is the raw integer and `valueName` the text for it: 250 goes with '25.0' and 900 with
 * '9.00'. For the switch the name is a translation key.
 */
const settingList = [
  changed('joinStopSOC', 250, '25.0'),
  changed('GFCI', 1, 'directConnection.index.open'),
  changed('maxACPower', 900, '9.00'),
];
const GFCI_ON = 0x00200020;

/**
 * Only undefined, the state before a first send, reads 'Nothing sent yet'. Null counts as a result
 * and is printed as 'null'.
 */
const resultText = (result: SendResult | null | undefined) => (result === undefined ? 'Nothing sent yet' : JSON.stringify(result));

function Cloud({ useNewUI }: { useNewUI: boolean }) {
  const [result, setResult] = useState<SendResult | null>();
  const send = async () => setResult(await sendCommand({ settingList, requestSN, customSwitchValue: GFCI_ON, useNewUI }));
  const color = useNewUI ? '#fff' : '#323232';
  return (
    <Sample name="sendCommand">
      <TButton title="Send through the cloud" onPress={send} />
      <Text style={{ color }}>{resultText(result)}</Text>
    </Sample>
  );
}

function Direct() {
  const [visible, setVisible] = useState(false);
  const [result, setResult] = useState<SendResult>();
  const [link, setLink] = useState('not connected');
  const overBluetooth = () =>
    scanDevices((add) => {
      // The scan reports through a function that extends a list. Applied to an empty one it yields
      // the devices of this report alone, of which the first is looked at.
      const [device] = add([]);
      // An empty report or another device leaves the scan running. The match stops it, and the
      // connection is switched to that device before connecting begins.
      if (device?.name !== requestSN) return;
      stopScan();
      changeConnection({ isTcp: false, device });
      connectAndBound(
        device,
        () => setLink('Bluetooth'),
        (reason) => setLink(reason),
        true,
      );
    });
  const overWifi = () => {
    closeTcp();
    // `host` is a shared object that is changed in place, because an import cannot be reassigned.
    // The old TCP link is closed before the address changes.
    Object.assign(host, { host: '10.10.100.254', port: 5743 });
    changeConnection({ isTcp: true });
    setLink('Wi-Fi');
  };
  // The link is asked for on each press, so a change of connection in between is taken into
  // account.
  const readSn = async () => setLink(JSON.stringify(await directLink().read(['SN', 'workMode'])));
  return (
    <Sample name="DirectSendModal, BleLinkLostDialog">
      <TButton title="Connect over Bluetooth" onPress={overBluetooth} />
      <TButton title="Connect over Wi-Fi" onPress={overWifi} />
      <TButton title="Read" onPress={readSn} />
      <TButton title="Send to the device" onPress={() => setVisible(true)} />
      <TButton title="Lose the link" onPress={showBleToast} />
      <Text>{link}</Text>
      <Text>{resultText(result)}</Text>
      <DirectSendModal
        visible={visible}
        settingList={settingList}
        customSwitchValue={GFCI_ON}
        sn={requestSN}
        close={(outcome) => {
          setVisible(false);
          setResult(outcome);
        }}
      />
      <BleLinkLostDialog />
    </Sample>
  );
}

export default {
  title: 'Sending',
  Classic: () => (
    <>
      <Cloud useNewUI={false} />
      <Direct />
    </>
  ),
  NewLook: () => <Cloud useNewUI />,
} satisfies GallerySection;
