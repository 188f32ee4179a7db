import { Fragment } from 'react';
import { ScrollView } from 'react-native';
import type { FormScrollProps } from './types';

// A browser has no keyboard that covers the page.
export const FormScroll = ({ bottomOffset: _, ...props }: FormScrollProps) => <ScrollView {...props} />;
export const KeyboardArea = Fragment;
