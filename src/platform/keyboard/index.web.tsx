import { Fragment } from 'react';
import { ScrollView, View } from 'react-native';
import type { AboveKeyboardProps, FormScrollProps } from './types';

// A browser lets the Enter key press only those links that lead to an address. A link's own handler keeps the key to itself.
const pressLink = ({ key, repeat, target }: KeyboardEvent) => {
  if (key === 'Enter' && !repeat && target instanceof HTMLElement && target.matches('[role="link"]:not([href])')) target.click();
};
window.addEventListener('keydown', pressLink, true);

// A browser has no keyboard that covers the page.
export const FormScroll = ({ bottomOffset: _, ...props }: FormScrollProps) => <ScrollView {...props} />;
export const AboveKeyboard = ({ enabled: _, ...props }: AboveKeyboardProps) => <View {...props} />;
export const KeyboardArea = Fragment;
