// Written by tools/texts.mjs: do not edit.

const texts: Record<string, string> = {};
export default texts;
