import type { ThunkAction, UnknownAction } from '@reduxjs/toolkit';

/** An operation that is dispatched like an action. */
export type AppThunk<Result = void> = ThunkAction<Result, unknown, unknown, UnknownAction>;
