import { createAction } from '@reduxjs/toolkit';
import { createReducer } from './createReducer';

export const pageIdentify = 'paramsController';

// Register values are numbers or texts; each page knows which.
// biome-ignore lint/suspicious/noExplicitAny: see above
export type V3Data = Record<string, any>;

export type DeviceMetaData = {
  standardPower?: number;
  modelType?: string;
  deviceType?: string | number | null;
  phase?: string | number;
  route?: string | number;
  capacity?: number;
};

export type NetInfo = { isConnected?: boolean | null; isInternetReachable?: boolean | null };

/** What the parameter pages of one device share. */
export const initialState = {
  /** The device whose parameters are open. */
  deviceSN: '',
  deviceMetaData: {} as DeviceMetaData,
  /** The device's values as last read, by setting code. A page works out from them what it shows. */
  v3DataOrigin: {} as V3Data,
  /** Whose values these are; empty until a read has succeeded. */
  v3DataSN: '',
  registerV3DataRaw: {} as V3Data,
  v3DataLoading: false,
  /** From a pull to refresh until the new values are there. */
  pullRefresh: false,
  isOldMachine: false,
  showCpmainbreakercurrentlimitModal: false,
  showSmartLoad: false,
  /** Uses of the dry contact that exclude each other on this device. */
  DOSetVerConflict: {
    enableQuickSwitchWithLoadControlMode: false,
    enableLoadControlModeWithQuickSwitch: false,
    enableLoadControlModeWithDieselSelectionOfAccessMethod: false,
    enableDieselSelectionOfAccessMethodWithLoadControlMode: false,
  },
  armAndDspVer: { arm: 0, dsp: 0 },
  curNetInfo: {} as NetInfo,
  isU7PKCaptureRodsForDirect: false,
  showCommunication: { APNRule: false, U7PKPlus: false },
  showCustomSwitch: false,
};
export type ParamsControllerState = typeof initialState;

const slice = createReducer({
  pageIdentify,
  initialState,
  setters: {
    setDeviceSN: 'deviceSN',
    setDeviceMetaData: 'deviceMetaData',
    setV3DataOrigin: 'v3DataOrigin',
    setV3DataSN: 'v3DataSN',
    setRegisterV3DataRaw: 'registerV3DataRaw',
    setV3DataLoading: 'v3DataLoading',
    setPullRefresh: 'pullRefresh',
    setIsOldMachine: 'isOldMachine',
    setShowCpmainbreakercurrentlimitModal: 'showCpmainbreakercurrentlimitModal',
    setShowSmartLoad: 'showSmartLoad',
    setDOSetVerConflict: 'DOSetVerConflict',
    setArmAndDspVer: 'armAndDspVer',
    setCurNetInfo: 'curNetInfo',
    setIsU7PKCaptureRodsForDirect: 'isU7PKCaptureRodsForDirect',
    setShowCommunication: 'showCommunication',
    setShowCustomSwitch: 'showCustomSwitch',
  },
});
export const { actions: simpleActions, caseReducer } = slice;
export const updateState = createAction<Partial<ParamsControllerState>>('updateState');
export default slice.reducer;
