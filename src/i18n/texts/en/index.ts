// Written by tools/texts.mjs: do not edit.
import baseTexts from './base.json';

const texts: Record<string, string> = {
  ...baseTexts,
};
export default texts;
