// A browser has no splash screen.
export const keep = (): void => {};
export const hide = (): void => {};
