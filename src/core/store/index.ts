import { combineReducers, configureStore, type Reducer } from '@reduxjs/toolkit';
import { type TypedUseSelectorHook, useDispatch, useSelector } from 'react-redux';
import { onEvent } from '../../base/events';
import app, { simpleActions } from './app';
import common from './common';
import { noticeReducer } from './notice';
import { orgReducer } from './org';
import paramsController from './paramsController';
import { userReducer } from './user';

const reducers = { app, common, notice: noticeReducer, user: userReducer, org: orgReducer, paramsController };

export const store = configureStore({
  reducer: reducers,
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
  store.replaceReducer(combineReducers({ ...reducers, ...added }) as unknown as Reducer<RootState>);
}

onEvent('sessionEnded', () => store.dispatch(simpleActions.setToken('')));
