import { createSlice, type PayloadAction, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

type Setters<State> = {
  [Field in keyof State & string as `set${Capitalize<Field>}`]: (value: State[Field]) => PayloadAction<State[Field]>;
};

export type SimpleSlice<State> = {
  reducer: Reducer<State>;
  actions: Setters<State>;
  caseReducer: { updateState: (state: State, action: PayloadAction<Partial<State>>) => void };
};

/** A slice with one setter for each field: "set" and the field's name. Every such slice also answers the action "updateState". */
export function createReducer<State extends object>({
  pageIdentify,
  initialState = {} as State,
  extraReducers = {},
}: {
  pageIdentify: string;
  initialState?: State;
  extraReducers?: Record<string, (state: State, action: UnknownAction & { payload?: unknown }) => void>;
}): SimpleSlice<State> {
  const updateState = (state: State, { payload }: PayloadAction<Partial<State>>) => {
    Object.assign(state, payload);
  };
  const setters = Object.fromEntries(
    Object.keys(initialState).map((field) => [
      `set${field[0].toUpperCase()}${field.slice(1)}`,
      (state: Record<string, unknown>, { payload }: PayloadAction<unknown>) => {
        state[field] = payload;
      },
    ]),
  );
  const slice = createSlice({
    name: pageIdentify,
    initialState: initialState as Record<string, unknown>,
    reducers: setters,
    extraReducers: (builder) => {
      builder.addCase('updateState', updateState as never);
      for (const [type, reducer] of Object.entries(extraReducers)) builder.addCase(type, reducer as never);
    },
  });
  return {
    reducer: slice.reducer as unknown as Reducer<State>,
    actions: slice.actions as unknown as Setters<State>,
    caseReducer: { updateState },
  };
}
