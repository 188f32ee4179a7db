import { createFields } from './createReducer';

const initialState = {
  /** An organisation or one of its accounts has changed: the pages that show it read it anew. */
  refreshOrgDetail: false,
};

const slice = createFields('org', initialState, { updateRefreshOrgDetail: 'refreshOrgDetail' });
export const { updateRefreshOrgDetail } = slice.actions;
export const orgReducer = slice.reducer;
