import type { UnreadMessageSummary } from '../../base/types';
import { noRemind, queryUnreadCount } from '../cloud/accountApi';
import { createFields } from './createReducer';
import type { AppThunk } from './thunk';

const initialState = {
  unReadMessage: {} as UnreadMessageSummary,
  /** Announcements that the user closed since signing in. */
  currectColse: [] as string[],
  loading: false,
};

const slice = createFields('notice', initialState, {
  updateunReadMessage: 'unReadMessage',
  updateCurrectColse: 'currectColse',
  setLoading: 'loading',
});

export const { updateunReadMessage, updateCurrectColse, setLoading } = slice.actions;
export const noticeReducer = slice.reducer;

export const getMessageData = (): AppThunk<Promise<void>> => async (dispatch) => {
  dispatch(setLoading(true));
  try {
    dispatch(updateunReadMessage(await queryUnreadCount()));
  } catch (error) {
    console.log('No message counts:', error);
  } finally {
    dispatch(setLoading(false));
  }
};

/** The cloud is not to show this announcement again. */
export const postNoMindMessage =
  (messageId: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    try {
      await noRemind({ messageId });
      dispatch(getMessageData());
    } catch (error) {
      console.log('The announcement stays:', error);
    }
  };
