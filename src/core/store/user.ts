import { watchSession } from '../../base/perUser';
import { StorageUtils } from '../../base/storage';
import type { Permissions, UserDetail } from '../../base/types';
import { getPermission, getUserInfo } from '../cloud/accountApi';
import { simpleActions } from './app';
import { createFields } from './createReducer';
import type { AppThunk } from './thunk';

export type OwnerStation = { id?: string; name?: string; oldId?: string };

type UserState = {
  /** What the user may not do, or only look at. Absent until the cloud has told. */
  permissions?: Permissions;
  /** The station that the owner looks at; `oldId` is the one before. */
  ownerSelectStation: OwnerStation;
  // Station records are the station pages' own.
  // biome-ignore lint/suspicious/noExplicitAny: see above
  stationList?: any[];
  rejectDisclaimer: boolean;
  /** The last change of the device list, until the list has dealt with it. */
  deviceOperateKey: '' | 'add' | 'delete' | 'refresh';
  isSwitchingStation: boolean;
};

const initialState: UserState = {
  ownerSelectStation: {},
  rejectDisclaimer: false,
  deviceOperateKey: '',
  isSwitchingStation: false,
};

const slice = createFields('user', initialState, {
  updatePermissions: 'permissions',
  updateOwnerSelectStation: 'ownerSelectStation',
  updateStationList: 'stationList',
  updaterRejectDisclaimer: 'rejectDisclaimer',
  updaterDeviceOperateKey: 'deviceOperateKey',
  updateIsSwitchingStation: 'isSwitchingStation',
});

export const {
  updatePermissions,
  updateOwnerSelectStation,
  updateStationList,
  updaterRejectDisclaimer,
  updaterDeviceOperateKey,
  updateIsSwitchingStation,
} = slice.actions;
export const userReducer = slice.reducer;

/** Whether somebody else shares a station with the owner; nothing when the list of stations does not tell. */
export function listedAsShared({ stationList }: UserState, stationId: string | number | null | undefined): boolean | undefined {
  const entry = stationList?.find(({ _id }) => String(_id) === String(stationId));
  return entry && !!entry.isShared;
}

const RIGHTS_REPEAT = 30_000;

export const readPermissions =
  (isQuiet = true): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const permissions = await getPermission(isQuiet);
    dispatch(updatePermissions(permissions));
    await StorageUtils.add('permission', permissions);
  };

/** Without the lists most controls work, so they are asked for until they have come or the user has left. */
export const getUserPermission =
  (isRepeat = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const lasts = watchSession();
    try {
      await dispatch(readPermissions(isRepeat));
    } catch (error) {
      console.log('No permissions:', error);
      setTimeout(() => lasts() && dispatch(getUserPermission(true)), RIGHTS_REPEAT);
    }
  };

/** Reads the user's record anew. What is known of the user stays when the cloud does not answer. */
export const getUserDetail = (): AppThunk<Promise<UserDetail | undefined>> => async (dispatch) => {
  const detail = await getUserInfo();
  if (!detail) return;
  dispatch(simpleActions.setAppUserInfo(detail));
  await StorageUtils.add('userDetail', detail);
  return detail;
};
