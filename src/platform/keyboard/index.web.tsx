import { Fragment } from 'react';

// A browser has no keyboard that covers the page.
export { ScrollView as FormScroll } from 'react-native';
export const KeyboardArea = Fragment;
