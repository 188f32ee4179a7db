/** What an option panel holds beside its list. */
const CHROME = 350;
const ROW = 48;
/** However low the window is, this many rows can be seen. */
const LEAST_ROWS = 3;

export const listHeight = (windowHeight: number, chrome = CHROME) => Math.max(windowHeight - chrome, LEAST_ROWS * ROW);
