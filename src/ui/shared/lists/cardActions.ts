import { createContext, useContext } from 'react';
import type { AccessibilityProps } from 'react-native';

type Actions = Pick<AccessibilityProps, 'accessibilityActions' | 'onAccessibilityAction'>;

/** What lies behind a card's swipe, for the part of the card that a screen reader stops at. */
export const CardActions = createContext<Actions>({});
export const useCardActions = () => useContext(CardActions);
