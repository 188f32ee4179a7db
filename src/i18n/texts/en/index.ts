// Written by tools/texts.mjs: do not edit.
import baseTexts from './base.json';
import commonTexts from './common.json';
import messageTexts from './message.json';
import pastTexts from './past.json';
import realtimeTexts from './realtime.json';

const texts: Record<string, string> = {
  ...baseTexts,
  ...commonTexts,
  ...messageTexts,
  ...pastTexts,
  ...realtimeTexts,
};
export default texts;
