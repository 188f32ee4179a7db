import { combineReducers, configureStore, type Reducer } from '@reduxjs/toolkit';
import { type TypedUseSelectorHook, useDispatch, useSelector } from 'react-redux';
import { onSessionEnd } from '../../base/perUser';
import app, { withoutUser } from './app';
import common from './common';
import { noticeReducer } from './notice';
import { orgReducer } from './org';
import paramsController from './paramsController';
import { userReducer } from './user';

const reducers = { app, common, notice: noticeReducer, user: userReducer, org: orgReducer, paramsController };

const USER_LEFT = 'session/userLeft';

/** When the user leaves, every slice starts anew, also those that features add. Only what is named here belongs to the phone and stays. */
function rootReducer(added: Record<string, Reducer> = {}) {
  const combined = combineReducers({ ...reducers, ...added });
  const reducer: Reducer<ReturnType<typeof combined>> = (state, action) =>
    combined(state && action.type === USER_LEFT ? { app: withoutUser(state.app), common: state.common } : state, action);
  return reducer;
}

export const store = configureStore({
  reducer: rootReducer(),
  // Actions may carry functions, and the values of a device are many.
  middleware: (defaults) => defaults({ serializableCheck: false, immutableCheck: false }),
});
export default store;

export type RootState = ReturnType<typeof store.getState>;
export type AppDispatch = typeof store.dispatch;
export const useAppDispatch = useDispatch.withTypes<AppDispatch>();
export const useAppSelector: TypedUseSelectorHook<RootState> = useSelector;

const added: Record<string, Reducer> = {};
/** Adds a feature's own slice when the feature is first opened. */
export function addReducer(key: string, reducer: Reducer) {
  if (added[key] === reducer) return;
  added[key] = reducer;
  store.replaceReducer(rootReducer(added));
}

onSessionEnd(() => store.dispatch({ type: USER_LEFT }));
