import { isTBQDirectDevice } from '../../../device/identity/directDevice';
import { connectAndBound, type ScannedDevice } from '../../../device/link/ble';
import { changeConnection } from '../../../device/link/connection';
import { isFailure } from '../../../device/link/line';
import { read } from '../../../device/link/protocol';
import { getDirectLoginShowPWD } from '../login/loginRegisters';
import { bleLinkIsDown, endBleLink } from '../session';

const PATIENCE = 10_000;

/** What the login needs to know of a device. */
interface Reached {
  device: Pick<ScannedDevice, 'id' | 'name'>;
  showPWD: boolean;
  isTBQ: boolean;
}

/**
 * Opens the link and asks for the firmware that tells how to log in. Ends in one of the two callbacks, a failure with the link closed.
 * Gives the function that cancels the attempt. Once it is over, it touches nothing: link and session may be another attempt's by then.
 */
export function reach(device: ScannedDevice, onReached: (reached: Reached) => void, onFailed: (error: unknown) => void): () => void {
  const { id, name } = device;
  let isOver = false;
  const timer = setTimeout(() => fail(new Error('The device does not answer.')), PATIENCE);

  function end() {
    isOver = true;
    clearTimeout(timer);
  }
  function cancel() {
    if (isOver) return;
    end();
    endBleLink(id);
  }
  function fail(error: unknown) {
    if (isOver) return;
    cancel();
    onFailed(error);
  }
  async function greet() {
    if (isOver) return;
    changeConnection({ isTcp: false, httpLogin: false, device: { id, name } });
    const { values, failure } = await read(['ModuleFirmwareVersionMain', 'ModuleFirmwareVersionInner']);
    // Old modules refuse to tell their version.
    if (isFailure(failure) && failure !== 'refused') return fail(new Error(`The device is ${failure}.`));
    if (isOver) return;
    end();
    onReached({
      device: { id, name },
      showPWD: getDirectLoginShowPWD(values.ModuleFirmwareVersionMain, name),
      isTBQ: isTBQDirectDevice(name),
    });
  }

  bleLinkIsDown().then(() => {
    if (!isOver) connectAndBound(device, greet, (reason, error) => fail(error ?? new Error(reason)), true);
  });
  return cancel;
}
