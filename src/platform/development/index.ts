/** Handles for tools and tests, such as "open this route". The phone app has none. */
export const expose = (_handles: Record<string, unknown>): void => {};
