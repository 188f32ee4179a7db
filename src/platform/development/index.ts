/** Handles for tools and tests, such as "open this route": in a debugger's console `app.openRoute('dev/phone')`. A released app has none. */
export const expose = (handles: Record<string, unknown>): void => {
  if (__DEV__) Object.assign(globalThis, { app: { ...(globalThis as { app?: object }).app, ...handles } });
};
