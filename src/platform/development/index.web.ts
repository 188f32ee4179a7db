/** Handles for tools and tests, such as "open this route", as `window.app`. */
export const expose = (handles: Record<string, unknown>): void => {
  Object.assign(window, { app: { ...(window as { app?: object }).app, ...handles } });
};
