import { buildSettings } from '../../base/config';
import { store } from '../../core/store';
import { type DeviceMetaData, initialState, simpleActions } from '../../core/store/paramsController';
import type { AppThunk } from '../../core/store/thunk';
import { readRelayed } from '../link/relay/relay';
import { hasSmartLoad, judeCpmainbreakercurrentlimitTip, newAndOldMachines, outputConflicts } from './features';
import { type DeviceMetaRow, getCurrentDeviceInfo } from './rules/deviceInfo';
import { getArmAndDspVer } from './rules/versions';

type Device = { sn: string };

const inFocus = () => store.getState().paramsController;

// The store shows one sign for all that is being read.
let open = 0;
async function whileLoading<T>(work: () => Promise<T>): Promise<T> {
  open += 1;
  store.dispatch(simpleActions.setV3DataLoading(true));
  try {
    return await work();
  } finally {
    open -= 1;
    if (open === 0) store.dispatch(simpleActions.setV3DataLoading(false));
  }
}

/** Everything in the store that follows from a read. */
type ReadFacts = Pick<
  typeof initialState,
  | 'v3DataSN'
  | 'v3DataOrigin'
  | 'registerV3DataRaw'
  | 'armAndDspVer'
  | 'isOldMachine'
  | 'showCpmainbreakercurrentlimitModal'
  | 'showSmartLoad'
  | 'DOSetVerConflict'
>;

const showing = (facts: ReadFacts) => [
  simpleActions.setV3DataOrigin(facts.v3DataOrigin),
  simpleActions.setRegisterV3DataRaw(facts.registerV3DataRaw),
  simpleActions.setArmAndDspVer(facts.armAndDspVer),
  simpleActions.setIsOldMachine(facts.isOldMachine),
  simpleActions.setShowCpmainbreakercurrentlimitModal(facts.showCpmainbreakercurrentlimitModal),
  simpleActions.setShowSmartLoad(facts.showSmartLoad),
  simpleActions.setDOSetVerConflict(facts.DOSetVerConflict),
  simpleActions.setV3DataSN(facts.v3DataSN),
];

let newestRead = 0;
/** Whose values the store holds. */
let valuesOf = '';

/**
 * Reads all parameters of a device through the cloud into the store. The values of another device go at once, and an answer that comes
 * after a newer question, or when another device is in focus, is dropped.
 */
export const initV3Data =
  ({ sn }: Device): AppThunk<Promise<void>> =>
  async (dispatch) => {
    // A late re-read, after a write to the device that was in focus before.
    if (sn && sn !== inFocus().deviceSN) return;
    newestRead += 1;
    const read = newestRead;
    if (sn !== valuesOf) {
      valuesOf = sn;
      for (const action of showing(initialState)) dispatch(action);
    }
    if (inFocus().curNetInfo?.isConnected === false || !sn) {
      dispatch(simpleActions.setPullRefresh(false));
      return;
    }
    const { values, registers, failure } = await whileLoading(() => readRelayed(sn, ['SN']));
    if (read !== newestRead) return;
    dispatch(simpleActions.setPullRefresh(false));
    // A reply without a value says nothing against what was read of this device before.
    const isEmpty = Object.values(values).every((value) => value === null) && inFocus().v3DataSN === sn;
    if (failure || isEmpty || inFocus().deviceSN !== sn) return;

    const context = { sn, values };
    const { arm, dsp } = getArmAndDspVer(values);
    const facts: ReadFacts = {
      v3DataSN: sn,
      v3DataOrigin: values,
      registerV3DataRaw: registers,
      armAndDspVer: { arm: arm || 0, dsp: dsp || 0 },
      isOldMachine: newAndOldMachines(context),
      showCpmainbreakercurrentlimitModal: judeCpmainbreakercurrentlimitTip(context),
      showSmartLoad: hasSmartLoad(context),
      DOSetVerConflict: outputConflicts(context),
    };
    for (const action of showing(facts)) dispatch(action);
  };

/** The maker's list of device models. The portal is no part of the cloud: it learns nothing of the session. */
export async function getDeviceMetaInfo(): Promise<DeviceMetaRow[]> {
  const reply = await fetch(`${buildSettings.portal}/_device_meta_.json`);
  if (!reply.ok) throw new Error(`HTTP error! Status: ${reply.status}`);
  return reply.json();
}

let newestFacts = 0;
/** The list of models as it last came. */
let models: DeviceMetaRow[] | undefined;

/**
 * Puts what is known of a device's model into the store; without the maker's list, what its serial number tells. Each read asks for the list
 * anew, and goes by the last one until it comes.
 */
export const initDeviceMetaInfo =
  ({ sn }: Device): AppThunk<Promise<void>> =>
  async (dispatch) => {
    newestFacts += 1;
    const own = newestFacts;
    const tell = () => dispatch(simpleActions.setDeviceMetaData(getCurrentDeviceInfo(sn, models) as DeviceMetaData));
    tell();
    try {
      const table = await whileLoading(getDeviceMetaInfo);
      if (!Array.isArray(table)) return;
      models = table;
      if (own === newestFacts) tell();
    } catch (error) {
      console.log('The list of device models is missing:', error);
    }
  };
