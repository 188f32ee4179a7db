import { Fragment } from 'react';
import { ScrollView, View } from 'react-native';
import type { AboveKeyboardProps, FormScrollProps } from './types';

// A browser has no keyboard that covers the page.
export const FormScroll = ({ bottomOffset: _, ...props }: FormScrollProps) => <ScrollView {...props} />;
export const AboveKeyboard = ({ enabled: _, ...props }: AboveKeyboardProps) => <View {...props} />;
export const KeyboardArea = Fragment;
