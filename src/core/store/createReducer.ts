import { createAction, type PayloadAction, type Reducer, type UnknownAction } from '@reduxjs/toolkit';

type Setter<Value> = (value: Value) => PayloadAction<Value>;

/**
 * A slice whose actions each set one field: `setters` tells which. A field is always replaced as a whole, so no drafts are needed, and
 * records of the cloud are not frozen through and through.
 */
export function createFields<State extends object, Setters extends Record<string, keyof State>>(
  name: string,
  initialState: State,
  setters: Setters,
  extraReducers: Record<string, (state: State, action: PayloadAction<never>) => State> = {},
) {
  const actions: Record<string, Setter<unknown>> = {};
  const reducers = { ...extraReducers } as Record<string, (state: State, action: UnknownAction) => State>;
  for (const [setter, field] of Object.entries(setters)) {
    const type = `${name}/${setter}`;
    actions[setter] = createAction<unknown>(type);
    reducers[type] = (state, { payload }) => (Object.is(state[field], payload) ? state : { ...state, [field]: payload });
  }
  return {
    actions: actions as { [Name in keyof Setters]: Setter<State[Setters[Name]]> },
    reducer: ((state = initialState, action) => reducers[action.type]?.(state, action) ?? state) as Reducer<State>,
  };
}

type SetterName<Field extends string> = `set${Capitalize<Field>}`;

/**
 * A slice with one setter for each field: "set" and the field's name. They are written out, so that a search finds them.
 * Every such slice also answers the action "updateState".
 */
export function createReducer<State extends object>({
  pageIdentify,
  initialState,
  setters,
  extraReducers = {},
}: {
  pageIdentify: string;
  initialState: State;
  setters: { [Field in keyof State & string as SetterName<Field>]: Field };
  extraReducers?: Parameters<typeof createFields<State, never>>[3];
}) {
  const updateState = (state: State, { payload }: PayloadAction<Partial<State>>): State => ({ ...state, ...payload });
  return {
    ...createFields(pageIdentify, initialState, setters, { updateState, ...extraReducers }),
    caseReducer: { updateState },
  };
}
