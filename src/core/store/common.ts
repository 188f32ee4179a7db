import type { PayloadAction } from '@reduxjs/toolkit';
import { type StorageKey, StorageUtils } from '../../base/storage';
import type { OptionEntry } from '../../base/types';
import { getCountryList, getCurrencyList, getStationType, getTimeZoneList, type StationOptionEntry } from '../options';
import { createFields } from './createReducer';
import type { AppThunk } from './thunk';

const initialState = {
  stationTypeList: [] as OptionEntry[],
  countryList: [] as OptionEntry[],
  currencyList: [] as OptionEntry[],
  timeZoneList: [] as OptionEntry[],
  isUpdateStationList: false,
};

/** The lists that station forms choose from. */
const slice = createFields('common', initialState, {
  updateStationTypeList: 'stationTypeList',
  updateCountryList: 'countryList',
  updateCurrencyList: 'currencyList',
  updatetimeZoneList: 'timeZoneList',
  updateStationList: 'isUpdateStationList',
});

export const { updateStationTypeList, updateCountryList, updateCurrencyList, updatetimeZoneList, updateStationList } = slice.actions;
export default slice.reducer;

const loader =
  (source: () => Promise<StationOptionEntry[]>, update: (list: OptionEntry[]) => PayloadAction<OptionEntry[]>, key: StorageKey) =>
  (): AppThunk<Promise<void>> =>
  async (dispatch) => {
    try {
      const list = (await source()).map(({ k, v }) => ({ value: k, text: v }));
      dispatch(update(list));
      await StorageUtils.add(key, list);
    } catch (error) {
      console.log(`The list "${key}" stays as it is:`, error);
    }
  };

export const getStationTypeListData = loader(getStationType, updateStationTypeList, 'stationType');
export const getCoutryListData = loader(getCountryList, updateCountryList, 'country');
const getCurrencyListData = loader(getCurrencyList, updateCurrencyList, 'currency');
const getTimeZoneListData = loader(getTimeZoneList, updatetimeZoneList, 'timeZone');

export const loadCommom = (): AppThunk => (dispatch) => {
  for (const load of [getStationTypeListData, getCoutryListData, getCurrencyListData, getTimeZoneListData]) dispatch(load());
};
