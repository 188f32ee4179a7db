import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

const slice = createSlice({
  name: 'org',
  initialState: {
    /** An organisation or one of its accounts has changed: the pages that show it read it anew. */
    refreshOrgDetail: false,
  },
  reducers: {
    updateRefreshOrgDetail(state, { payload }: PayloadAction<boolean>) {
      state.refreshOrgDetail = payload;
    },
  },
});

export const { updateRefreshOrgDetail } = slice.actions;
export const orgReducer = slice.reducer;
